/*
 * Works out from the tables and the weapon classes what a weapon can fire, show and play, and
 * loads it ahead of use. The path runs from the weapon's row to its perks, from both to bullets,
 * and from bullets to further buffs, effects and sounds. The lists of several weapons are then
 * merged, turned from ids into resource names and loaded in parallel.
 */
import { classNamed } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { ResLoader } from '@/core/ResLoader';
import { Excel } from '@/excel';
import { effectOf } from '../bullets/harm';
import { soundsOfShow } from '../bullets/ultimates/shows';
import { BuffType } from '../Const_Game';
import { BulletFactory } from '../factories/BulletFactory';
import { EffectFactory } from '../factories/EffectFactory';
import { Logic_BuffControl } from '../Logic_BuffControl';
import type { BaseSkill, Supplies } from './BaseSkill';

/** Every bullet, effect and sound that a weapon may need with any of its perks. */
export function suppliesOf(skillId: number): Required<Supplies> {
  const { skilllogic, attackstate } = Excel.dragonskill(skillId)!;
  const type = classNamed(skilllogic) as typeof BaseSkill | null;
  const { bullets = [], late = [], effects = [], sounds = [] } = type?.supplies ?? {};
  const perks = Logic_BuffControl.getMyAllWords(skillId).flatMap((word) => word.citiaoshuzhitype);
  const added = rows(perks).flatMap(({ valuetype, value }) =>
    valuetype === BuffType.获得一个新攻击 ? [value[0]] : [],
  );
  // Ids without a row are dropped here, so the `!` in prefabsOf holds for these bullets. Ids in
  // `late` skip this check and must have a row.
  const fired = [...new Set([...attackstate, ...added, ...bullets])].flatMap(
    (id) => Excel.dragonbullet(id) ?? [],
  );
  const buffs = rows([...perks, ...fired.flatMap(({ cumbuff }) => cumbuff)]);
  const left = buffs.flatMap(({ valuetype }) => effectOf(valuetype) ?? []);
  const shown = fired.flatMap(({ attackres }) => soundsOfShow(attackres));
  return {
    bullets: fired.map(({ id }) => id),
    late,
    effects: [...new Set([...effects, ...left])],
    sounds: [...sounds, ...shown],
  };
}

const prefabsOf = (bullets: readonly number[]) => [
  ...new Set(bullets.flatMap((id) => Excel.dragonbullet(id)!.attackres || [])),
];

const rows = (ids: readonly number[]) => ids.flatMap((id) => Excel.dragonbuff(id) ?? []);

/**
 * Preloads these weapons, so that no first shot has to wait: the starting weapon before a battle, and offered
 * ones as soon as their cards are shown.
 */
export async function prepareWeapons(skillIds: readonly number[]): Promise<void> {
  const all = skillIds.map(suppliesOf);
  // Lateness counts per weapon: if bullet 7 is late for one weapon but not for another, its prefab
  // lands in both lists.
  const bullets = prefabsOf(all.flatMap((one) => one.bullets.filter((id) => !one.late.includes(id))));
  const late = prefabsOf(all.flatMap((one) => one.late));
  const effects = all.flatMap((one) => one.effects.map((id) => Excel.dragoneffect(id)!.effectres));
  const sounds = [...new Set(all.flatMap((one) => one.sounds))];
  // Without sounds the last entry is `false`, which Promise.all takes as already resolved. One
  // rejected load rejects the whole call.
  await Promise.all([
    ...bullets.map((name) => BulletFactory.prepare(name)),
    ...late.map((name) => BulletFactory.prepare(name, { onlyFiles: true })),
    ...[...new Set(effects)].map((name) => EffectFactory.prepare(name)),
    sounds.length > 0 && ResLoader.preload(BundleNames.Audio, sounds),
  ]);
}
