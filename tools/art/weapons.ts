/* Weapon icons, and perk icons made from them. */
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
    at(0.68 * w, 0.3 * w, icon('1f6f0-fe0f', 0.58 * w)),
    at(0.4 * w, 0.75 * w, icon('26a1', 0.48 * w)),
    at(0.44 * w, 0.46 * w, icon('2601-fe0f', 0.84 * w)),
  );

/** Weapons 1 to 27, each in a square of `width`, without an outline. */
const WEAPON_ART: ((width: number) => Recipe)[] = [
  (w) => drawn(weapon.pill(), w),
  (w) => icon('2744-fe0f', w),
  (w) => drawn(weapon.tablet(), w),
  (w) => layers(w, w, at(w / 2, w / 2, drawn(fx.tower(), w * 0.692))),
  (w) => drawn(weapon.scalpel(), w),
  storm,
  (w) => icon('1f9b4', w),
  (w) => drawn(weapon.tadpole(), w),
  (w) => drawn(weapon.swab(), w),
  (w) => drawn(weapon.book(), w),
  (w) => drawn(weapon.laser(), w),
  (w) => icon('1f375', w),
  (w) => drawn(weapon.needle(), w),
  (w) => icon('1f9f4', w),
  (w) => drawn(weapon.pet(), w),
  (w) => icon('1f9e4', w),
  (w) => icon('1f9bf', w),
  (w) => drawn(weapon.bolt(), w),
  roller,
  (w) => icon('1faaa', w),
  (w) => drawn(weapon.hair(), w),
  (w) => icon('1fa79', w),
  (w) => icon('1f5e1-fe0f', w),
  (w) => drawn(weapon.tornado(), w),
  (w) => drawn(weapon.swatter(), w),
  (w) => drawn(weapon.tank(), w),
  (w) => drawn(weapon.roulette(), w),
];

export const WEAPONS = WEAPON_ART.map((_, i) => i + 1);

/** A weapon's icon; `width` includes the white outline. */
export const weaponPicture = (id: number, width = 140): Recipe => sticker(WEAPON_ART[id - 1](width - 16));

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
