/*
 * Builds the figures of the kettle game: the shared cast, sized by star, and the kettle that idles
 * over its fire and stirs on demand. The stir is timed by STIR_SECONDS from the gang script, so
 * most of its moves stretch along with that constant. SURFACE_Y is shared with the prefab, which
 * places items over the brew.
 */
import type { Figure } from '@/engine';
import { STIR_SECONDS } from '@/side/MiNiGame31/Game31Gang';
import { skeletons, spray, under } from '../../kit/figures';
import { loop, M, once, wave } from '../../kit/moves';
import { imagePart } from '../../kit/parts';
import { castFigures, type Rank } from '../../kit/pot/cast';

/**
 * One star gives 70 and five give 98.
 */
export const sizeOf = ({ star }: Rank): number => 63 + 7 * star;

const SIMMER_SECONDS = 2.4;
/** The height of the brew's surface above the kettle's centre. */
export const SURFACE_Y = 62;

const bubbles = (name: string, count: number, t: number, d: number) =>
  spray(name, 0, 0, SURFACE_Y + 10, 'bubble', count, { t, d, R: 120, w: 30, a: 35, arc: 110, fall: -10 });

/** "daiji" simmers over the fire, and "animation" stirs. */
function kettle(): Figure {
  // The late bubbles start at 1 s and last 1.4 s, so they end at 2.4 s, just as the loop restarts.
  // A longer pair would be cut off.
  const simmer = [bubbles('early', 3, 0, 1.5), bubbles('late', 2, 1, 1.4)];
  // Starting at 0.3 s with the rest of the time as its length, the boil ends together with the
  // stir.
  const boil = bubbles('boil', 10, 0.3, STIR_SECONDS - 0.3);
  const flames = 'flameL flameM flameR';
  // The sprays bring their own bones, merged in by name, so early, late and boil must stay
  // distinct or one would overwrite another. Flames come before the kettle and burn behind it.
  return {
    bones: {
      flameL: [0, -52, -136, 'flame', 50],
      flameR: [0, 52, -136, 'flame', 50],
      flameM: [0, 0, -140, 'flame', 66, { lag: 0.1 }],
      kettle: [0, 0, -122, imagePart('res/kettle', 316, 252, 158, 248)],
      spoon: [0, 0, SURFACE_Y - 6, imagePart('res/spoon', 24, 130, 12, 128), 0, { o: 0 }],
      flash: [0, 0, SURFACE_Y + 20, 'flash', 300, { o: 0 }],
      ...Object.assign({}, ...[...simmer, boil].map(({ bones }) => bones)),
    },
    anims: {
      daiji: loop(
        SIMMER_SECONDS,
        M.breathe(flames, SIMMER_SECONDS, 0.2, 5),
        ...simmer.map(({ keys }) => keys),
      ),
      animation: once(
        STIR_SECONDS,
        M.breathe(flames, STIR_SECONDS, 0.7, 6),
        M.breathe('kettle', STIR_SECONDS, 0.04, 4),
        M.flash('flash', STIR_SECONDS - 0.2, 0.2),
        {
          spoon: { o: '0 0, .1 1, 1 1, 1.1 0', x: wave(STIR_SECONDS, 64, 3), r: wave(STIR_SECONDS, -16, 3) },
        },
        boil.keys,
      ),
    },
  };
}

export const figures = skeletons('MiNiGame31', { ...castFigures({ sizeOf }), kettle });

export default under('ani/', figures);
