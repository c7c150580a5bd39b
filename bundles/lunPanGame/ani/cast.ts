/* The nurse and the chain's head, with the animations that the turn-based modes add. */
import type { Figure } from '@/engine';
import type { Tone } from '../../../tools/art/side/shapes';
import { FACE, heroMoves, muzzle, people } from '../../game/ani/hero';
import { head, roar } from '../../kit/dragon';
import { puppet } from '../../kit/figures';
import { loop, M, once, swing } from '../../kit/moves';
import type { Skin, Worn } from '../../kit/skins';

/** Makes the shot loop, and adds "kong": the empty cannon only coughs. */
function turnMoves(anims: Figure['anims']): Figure['anims'] {
  const kong = once(0.9, M.squash('gun', 0, 0.2, 0.4), M.ring('puff', 0.02, 0.4, 0.3, 1.2), {
    eyes: { p: '0 eyes, hold .3 eyesScared' },
    brows: { o: '0 1, hold .3 0' },
    mouth: { p: '0 grin, hold .3 oh' },
  });
  return { ...anims, gongji: { ...anims.gongji, loop: true }, kong };
}

/** The nurse with her cannon at the hip, pointing right. The origin is the muzzle. */
export const sideNurse = (tone: Tone): Figure => ({
  bones: puppet({
    all: [0, -153, 22, '', 0, { s: 0.617, at: [102, 137] }],
    footL: ['all', -26, -113, `foot:${tone}+`],
    footR: ['all', 26, -113, `foot:${tone}+`],
    armL: ['trunk', `armDown:${tone}+`],
    armR: ['trunk', `armUp:${tone}+`],
    trunk: ['all', `trunk:${tone}+`],
    ...FACE,
    cap: ['trunk', `cap:${tone}+`, { lag: 0.05 }],
    aim: ['all', 62, -36, '', 0, { r: -90 }],
    gun: ['aim', 0, 0, 'gun+', 123],
    ...muzzle(180),
  }),
  anims: turnMoves(heroMoves(0)),
});

/** The main battle's nurse, who fires upwards. */
export function uprightNurse(): Figure {
  const { bones, anims } = people.hero();
  return { bones, anims: turnMoves(anims) };
}

/** Adds "hou" (roar), "gongji" (bite) and "beiji" (flinch). */
export function steppingHead(skin: Skin, worn: readonly Worn[]): Figure {
  const { bones, anims } = head(skin, worn);
  return {
    bones,
    anims: {
      ...anims,
      hou: once(1.9, roar(skin, 0.12, 1.2), M.shake('skull', 0.14, 1, 5), {
        all: { s: '0 1, out .1 .9, in .2 1.22, 1.15 1.16, 1.45 1' },
      }),
      gongji: once(0.8, roar(skin, 0.05, 0.34), {
        all: { x: '0 0, out .2 24, in .32 -70, .42 -62, .8 0', s: '0 1, .2 1.2, .32 1.1, .8 1' },
      }),
      beiji: loop(0.24, roar(skin, 0.01, 0.23), {
        skull: { sx: swing(0.24, 0.92, 1.04), r: swing(0.24, -7, 2) },
      }),
    },
  };
}
