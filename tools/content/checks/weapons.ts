/* Checks that every weapon's class exists. Without it the weapon would silently do nothing. */
import { classNamed } from '@/engine';
import '@/battle/skills';
import { sheet } from '../../tables/sheets';
import type { Findings } from '../findings';

export default async function checkWeapons(): Promise<Findings> {
  // A passive weapon has no class.
  const weapons = sheet('dragonskill').filter(({ skilllogic }) => skilllogic);
  const broken = weapons.filter(({ skilllogic }) => !classNamed(String(skilllogic)));
  return {
    checked: { weapons: weapons.length },
    gaps: broken.map(({ id, skilllogic }) => ({
      kind: 'weapon classes',
      what: `src/battle/skills/${skilllogic}.ts`,
      place: `dragonskill ${id}`,
    })),
  };
}
