/*
 * Defines the animated figures of the side game: the courier, the tables, the defenders, the
 * germs, the bosses and the effects. Most come from shared builders, to which this code passes a
 * look, a size and a direction of attack. Defenders attack upwards and germs downwards, so the two
 * face each other. In joystickHint the knob hangs 52 from a spinning arm, which carries it and the
 * hand in a circle.
 */
import type { Figure } from '@/engine';
import { fx, fxLoop, skeletons, spray, under } from '../../kit/figures';
import { loop, M } from '../../kit/moves';
import { imagePart } from '../../kit/parts';
import {
  bossFigure,
  explosion,
  fireball,
  folkFigure,
  germFigure,
  hitSpark,
  levelUp,
  nurseFigure,
  type FolkKind,
  type FolkTool,
  type GermLook,
} from '../../kit/side';
import { SIZES } from '../floorPlan';

/** The kinds of goods on the tables, which are also the names of the table's animations. */
export const GOODS = ['waimai_1', 'waimai_2', 'waimai_3', 'waimai_4', 'waimai_5'] as const;

/**
 * Returns a function rather than a figure, because the table below holds builders.
 */
const rider = (kind: FolkKind, hold: FolkTool) => () =>
  folkFigure({ kind, hat: 'helmet', hold }, { size: SIZES.defender, attacks: 'up' });

const germ = (look: GermLook, size: number) => () => germFigure(look, { size, attacks: 'down' });

/**
 * Adds a bowl to the shared nurse. The bowl's parent is the bone armL, so it follows the arm
 * through the nurse's animations; the name has to match a bone that nurseFigure makes.
 */
function courier(): Figure {
  const nurse = nurseFigure({ size: SIZES.courier });
  return { ...nurse, bones: { ...nurse.bones, bowl: ['armL', 44, 112, imagePart('res/bowl', 64, 64), 120] } };
}

/**
 * One figure serves all the goods: an animation named after the goods swaps the picture on the top
 * bone at time 0 and then lets it breathe. At rest the table shows the first goods. A new entry in
 * GOODS gets its animation here by itself, but it also needs a picture, and so a menu at the same
 * index.
 */
function table(): Figure {
  const laid = (goods: string) => imagePart(`res/${goods}`, 140, 136, 70, 126);
  return {
    bones: {
      shadow: [0, 0, -35, 'groundShadow', SIZES.table],
      top: [0, 0, -37, laid(GOODS[0]), SIZES.table],
    },
    anims: Object.fromEntries(
      GOODS.map((goods) => [goods, loop(2.4, { top: { p: [0, laid(goods)] } }, M.breathe('top', 2.4, 0.02))]),
    ),
  };
}

/** Grains of rice and splinters fly from a table. */
const tableSmash = (): Figure =>
  fx(0.45, [
    ['flare', [0, 0, 0, 'star', 130, { o: 0 }], (bone) => M.flash(bone, 0, 0.25)],
    spray('puff', 0, 0, -14, 'puff:FFFFFF', 4, { d: 0.4, R: 44, w: 52, fall: -10, spin: 40 }),
    spray('bit', 0, 0, 0, ['bead:2CC9B0', 'bead:FFB21E', 'bead:F7475F'], 8, {
      d: 0.45,
      R: 84,
      w: 16,
      up: 30,
      fall: 44,
    }),
  ]);

/** A hand that circles the joystick's knob. */
const joystickHint = (): Figure =>
  fxLoop(2.4, [
    ['base', [0, 0, 0, imagePart('res/joystick', 212, 212)]],
    ['arm', [0, 0, 0], (bone) => M.spin(bone, 2.4)],
    ['knob', ['arm', 52, 0, imagePart('res/knob', 92, 92)], (bone) => M.spin(bone, 2.4, 1)],
    ['hand', ['knob', 0, 0, 'hand', 92]],
  ]);

/**
 * The numbers from ymy_5 to ymy_9 carry a swab and those from ymy_10 to ymy_13 a dropper, which
 * are also the tools on the emblems for melee and long.
 */
export const figures = skeletons('MiNiGame44', {
  courier,
  cashier: () => folkFigure({ kind: 'bottle', hat: 'cap' }, { size: SIZES.defender }),
  table,
  ymy_5: rider('plaster', 'swab'),
  ymy_9: rider('tablet', 'swab'),
  ymy_8: rider('soap', 'swab'),
  ymy_6: rider('warmer', 'swab'),
  ymy_7: rider('kit', 'swab'),
  ymy_13: rider('drop', 'dropper'),
  ymy_10: rider('cotton', 'dropper'),
  ymy_12: rider('syringe', 'dropper'),
  ymy_11: rider('roll', 'dropper'),
  ymy_1: germ({ kind: 'knob', skin: 'snot' }, SIZES.germ),
  ymy_2: germ({ kind: 'sneeze', skin: 'vapour' }, SIZES.germ),
  ymy4: germ({ kind: 'drip', skin: 'honey', wear: 'wings' }, SIZES.brute),
  ymy_3: germ({ kind: 'brute', skin: 'berry', wear: 'plaster' }, SIZES.brute),
  // The three bosses share one size and one thing to hold, so skin and wear alone tell them apart.
  cdfboss_1: () => bossFigure({ skin: 'snot', holds: 'glob', size: SIZES.boss }),
  cfwboss_2: () => bossFigure({ skin: 'fever', wear: ['thermo', 'snot'], holds: 'glob', size: SIZES.boss }),
  mwrgboss_3: () =>
    bossFigure({ skin: 'mould', wear: ['icebag', 'thermo'], holds: 'glob', size: SIZES.boss }),
  hit: () => hitSpark(),
  tableSmash,
  levelUp: () => levelUp(200),
  fireball,
  explosion: () => explosion(180),
  joystickHint,
  awardRays: () => fxLoop(12, [['rays', [0, 0, 0, 'rays:FFE36B:12', 360], (bone) => M.spin(bone, 12)]]),
});

/**
 * The picture recipes take this prefixed form to draw the parts that the figures use.
 */
export default under('ani/', figures);
