/* Weapon icons, and perk icons made from them. */
import { ContentError } from '../content/files';
import { fx, INK, weapon } from './art';
import { marks, sparks } from './drawings/marks';
import { assemble } from './drawings/svg';
import { things } from './parts/things';
import { at, drawn, icon, layers, type Recipe, sticker, words } from './recipe';

/** The roller as it rolls, tilted to fill a square. */
const roller = (w: number) =>
  layers(w, w, at(w / 2, w / 2, drawn(assemble(200, 76, [things.roller()]), w * 1.02), { angle: -38 }));

/** A storm cloud with its satellite. */
const storm = (w: number) =>
  layers(
    w,
    w,
    at(0.7 * w, 0.25 * w, icon('satellite', 0.6 * w)),
    at(0.39 * w, 0.78 * w, icon('bolt', 0.48 * w)),
    at(0.41 * w, 0.52 * w, icon('cloud', 0.78 * w)),
  );

/** The icon of each weapon by its id, in a square of `width` and without an outline. */
const WEAPON_ART: Readonly<Record<number, (width: number) => Recipe>> = {
  1: (w) => drawn(weapon.pill(), w),
  2: (w) => icon('flake', w),
  3: (w) => drawn(weapon.tablet(), w),
  4: (w) => layers(w, w, at(w / 2, w / 2, drawn(fx.tower(), w * 0.692))),
  5: (w) => drawn(weapon.scalpel(), w),
  6: storm,
  7: (w) => icon('bone', w),
  8: (w) => drawn(weapon.tadpole(), w),
  9: (w) => drawn(weapon.swab(), w),
  10: (w) => drawn(weapon.book(), w),
  11: (w) => drawn(weapon.laser(), w),
  12: (w) => icon('tea', w),
  13: (w) => drawn(weapon.needle(), w),
  14: (w) => icon('lotion', w),
  15: (w) => drawn(weapon.pet(), w),
  16: (w) => icon('backScratcher', w),
  17: (w) => icon('rocketLeg', w),
  18: (w) => drawn(weapon.bolt(), w),
  19: roller,
  20: (w) => icon('insuranceCard', w),
  21: (w) => drawn(weapon.hair(), w),
  22: (w) => icon('plaster', w),
  23: (w) => icon('dagger', w),
  24: (w) => drawn(weapon.tornado(), w),
  25: (w) => drawn(weapon.swatter(), w),
  26: (w) => drawn(weapon.tank(), w),
  27: (w) => drawn(weapon.roulette(), w),
};

export const WEAPONS = Object.keys(WEAPON_ART).map(Number);

/** A weapon's icon; `width` includes the white outline. */
export function weaponPicture(id: number, width = 140): Recipe {
  const art = WEAPON_ART[id];
  if (!art)
    throw new ContentError(`Weapon ${id} has no icon. Add one to WEAPON_ART in tools/art/weapons.ts.`);
  return sticker(art(width - 16));
}

/** The mark in the lower right corner of a perk icon says what the perk changes. A number is shown as "+n". */
export type Mark = keyof typeof marks | number;

const markPicture = (mark: Mark): Recipe =>
  typeof mark === 'number'
    ? words(`+${mark}`, { face: 'number', size: mark < 10 ? 54 : 42, outline: INK, width: 12 })
    : sticker(drawn(marks[mark](), 58), 2);

/** The icon of a perk for one weapon or for all. */
export function perkPicture(weapon: number | 'all', mark: Mark): Recipe {
  const plain = weapon === 'all' ? sticker(drawn(sparks(), 116)) : weaponPicture(weapon, 132);
  // Cards show the icon a fifth smaller, so a lower resolution is enough.
  return { ...layers(148, 148, at(68, 68, plain), at(113, 113, markPicture(mark))), scale: 1.5 };
}
