/* The pictures of the weapons, and what lies on them: marks of perks, shards. */
import { fx, INK, weapon } from './art';
import { at, drawn, icon, layers, type Recipe, sticker, words } from './recipe';

const turned = (name: string, width: number, angle: number) =>
  layers(width, width, at(width / 2, width / 2, icon(name, width * 0.92), { angle }));

/** A cloud that takes its orders from a satellite. */
const storm = (w: number) =>
  layers(
    w,
    w,
    at(0.68 * w, 0.3 * w, icon('1f6f0-fe0f', 0.58 * w)),
    at(0.4 * w, 0.75 * w, icon('26a1', 0.48 * w)),
    at(0.44 * w, 0.46 * w, icon('2601-fe0f', 0.84 * w)),
  );

/** Weapon 1 to 27 in a square of `width`, without an edge. */
const PLAIN: ((width: number) => Recipe)[] = [
  (w) => icon('1f48a', w),
  (w) => icon('2744-fe0f', w),
  (w) => drawn(weapon.tablet(), w),
  (w) => layers(w, w, at(w / 2, w / 2, drawn(fx.tower(), w * 0.692))),
  (w) => drawn(weapon.scalpel(), w),
  storm,
  (w) => icon('1f9b4', w),
  (w) => drawn(weapon.tadpole(), w),
  (w) => drawn(weapon.swab(), w),
  (w) => icon('1f4d5', w),
  (w) => drawn(weapon.laser(), w),
  (w) => icon('1f375', w),
  (w) => drawn(weapon.needle(), w),
  (w) => icon('1f9f4', w),
  (w) => drawn(weapon.pet(), w),
  (w) => icon('1f9e4', w),
  (w) => icon('1f9bf', w),
  (w) => drawn(weapon.bolt(), w),
  (w) => turned('1f488', w, -55),
  (w) => icon('1faaa', w),
  (w) => drawn(weapon.hair(), w),
  (w) => icon('1fa79', w),
  (w) => icon('1f5e1-fe0f', w),
  (w) => drawn(weapon.tornado(), w),
  (w) => drawn(weapon.swatter(), w),
  (w) => drawn(weapon.tank(), w),
  (w) => drawn(weapon.roulette(), w),
];

export const WEAPONS = PLAIN.map((_, i) => i + 1);

/** A weapon as the player sees it, its white edge included in `width`. */
export const weaponPicture = (id: number, width = 140): Recipe => sticker(PLAIN[id - 1](width - 16));

/** What a perk does, told by a mark at the lower right of the weapon's picture. */
const MARKS = {
  damage: '1f4a5',
  crit: '1f3af',
  speed: '23e9',
  time: '23f1-fe0f',
  size: '1f50d',
  fire: '1f525',
  slow: '1f40c',
  again: '1f501',
  pierce: '1f361',
  split: '1f389',
  bounce: '1f3d3',
  luck: '1f340',
} as const;

/** A number tells how many more there will be. */
export type Mark = keyof typeof MARKS | number;

const markPicture = (mark: Mark): Recipe =>
  typeof mark === 'number'
    ? words(`+${mark}`, { face: 'number', size: mark < 10 ? 54 : 42, outline: INK, width: 12 })
    : sticker(icon(MARKS[mark], mark === 'fire' ? 66 : 54), 1.5);

/** The picture of a perk: of one weapon, or of all of them. */
export function perkPicture(weapon: number | 'all', mark: Mark): Recipe {
  const plain = weapon === 'all' ? sticker(icon('2728', 116)) : weaponPicture(weapon, 132);
  // Cards show it a fifth smaller.
  return { ...layers(148, 148, at(68, 68, plain), at(113, 113, markPicture(mark))), scale: 1.5 };
}
