import type { Figure } from '@/engine';
import { fx, fxLoop, skeletons, spray, under } from '../../kit/figures';
import { M } from '../../kit/moves';
import { imagePart } from '../../kit/parts';
import { folkFigure, germFigure, hitSpark, levelUp, nurseFigure, splat } from '../../kit/side';
import { DEFENDER_SIZES, DEFENDERS, MONSTERS } from '../cast';

/** A blow lands when its animation ends, so these lengths tune the difficulty. */
const ATTACK_SECONDS = { defender: 0.4, monster: 0.7 };

/** Drops that fly from a stick towards the side that it has just passed. */
const droplets = (): Figure =>
  fxLoop(
    0.5,
    [0, 1, 2, 3, 4].map((i) => [
      `drop${i}`,
      [0, 86 + ((i * 31) % 70), 12, 'bead:FFFFFF', 7 + (i % 3) * 2, { lag: i * 0.1 }],
      { y: '0 0, out .5 66', x: '0 0, lin .5 -14', o: '0 1, .3 1, .5 0' },
    ]),
  );

const earthBurst = (): Figure =>
  fx(0.4, [
    spray('clod', 0, 0, -18, imagePart('res/clod', 20, 18), 6, {
      d: 0.4,
      R: 52,
      w: 15,
      a: 20,
      arc: 140,
      fall: 46,
    }),
    ['glint', [0, 12, 16, 'flash', 110, { o: 0 }], (bone) => M.flash(bone, 0, 0.25)],
  ]);

const defenders = Object.entries(DEFENDERS).map(([name, look]) => [
  name,
  () => folkFigure(look, { size: DEFENDER_SIZES.at(-1), attackSeconds: ATTACK_SECONDS.defender }),
]);

const monsters = Object.entries(MONSTERS).flatMap(([name, { size, ...look }]) => [
  [name, () => germFigure(look, { size, attacks: 'down', attackSeconds: ATTACK_SECONDS.monster })],
  [`${name}_splat`, () => splat(look.skin, size * 1.15)],
]);

/** The figures of defenders and monsters, by the names of their prefabs. */
export const units = skeletons<Record<string, () => Figure>>(
  'MiNiGame45',
  Object.fromEntries([...defenders, ...monsters]),
);

export const figures = skeletons('MiNiGame45', {
  nurse: () => nurseFigure({ size: 78 }),
  droplets,
  earthBurst,
  hit: () => hitSpark(70),
  levelUp: () => levelUp(130),
});

export default under('ani/', { ...units, ...figures });
