/* Checks that the weapons' README lists every weapon with its class and its bullets. */
import { readFileSync } from 'node:fs';
import { suppliesOf } from '@/battle/skills';
import { Excel, loadConfig, type Row } from '@/excel';
import { table } from '../../tables/tables';
import { textOf } from '../../tables/texts';
import type { Findings } from '../findings';

const README = 'src/battle/skills/README.md';

/** The README's rows by weapon id. */
const rowsOf = (text: string) =>
  new Map(Array.from(text.matchAll(/^\| (\d+) \|.*$/gm), ([row, id]) => [Number(id), row]));

/**
 * Builds the exact line that the README must hold. The comparison is by text, so even a different
 * space makes a row wrong.
 */
function rowFor({ id, skillname, skilllogic, isshow }: Row<'dragonskill'>): string {
  const bullets = skilllogic ? suppliesOf(id).bullets : [];
  const prefabs = bullets.map((bullet) => `${bullet} \`${Excel.dragonbullet(bullet)!.attackres}\``);
  const cells = [
    id,
    textOf(skillname).en + (isshow === -1 ? ' (hidden)' : ''),
    skilllogic && `\`${skilllogic}\``,
    prefabs.join(', '),
  ];
  // Empty cells become "none": a passive weapon 7 named Shield gives "| 7 | Shield | none | none
  // |".
  return `| ${cells.map((cell) => cell || 'none').join(' | ')} |`;
}

/**
 * Loads the four tables first, because rowFor and the loop below read them through Excel.
 */
export function wrongRows(readme: string): string[] {
  for (const name of ['dragonskill', 'dragonword', 'dragonbuff', 'dragonbullet'] as const)
    loadConfig(name, table(name));
  const rows = rowsOf(readme);
  return [...Excel.dragonskill_all.values()].flatMap((weapon) => {
    const right = rowFor(weapon);
    // A weapon without a row gets undefined here, so it is reported like one with an outdated row.
    // The result is the right row, ready to be pasted into the README.
    return rows.get(weapon.id) === right ? [] : right;
  });
}

export default async function checkWeaponList(): Promise<Findings> {
  const readme = readFileSync(README, 'utf8');
  return {
    checked: { 'weapons in the README': rowsOf(readme).size },
    gaps: wrongRows(readme).map((what) => ({ kind: 'rows of the weapon list', what, place: README })),
  };
}
