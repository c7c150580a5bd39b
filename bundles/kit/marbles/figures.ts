/*
 * Gathers the skeletons of the marble battle under short keys, which the prefabs then read.
 * Definitions are handed over as functions, so none is built here, and `skeletons` pairs each with
 * a lookup for part images in the look's bundle.
 */
import { beams } from '../../game/ani/beams';
import { burst, effects } from '../../game/ani/effects';
import { flying } from '../../game/ani/flying';
import { people } from '../../game/ani/hero';
import { storms } from '../../game/ani/storms';
import { ultimates } from '../../game/ani/ultimates';
import { body, head, tail } from '../dragon';
import { skeletons } from '../figures';
import { skinOf } from '../skins';
import type { MarbleLook } from './look';

/** The main battle's skeletons that the marble battle uses. Its bundle renders their images for itself. */
export function marbleFigures(look: MarbleLook) {
  // Only the head takes `worn`; the other chain pieces need just the skin.
  const { skin, worn } = skinOf(look.skin);
  return skeletons(look.bundle, {
    hero: people.hero,
    shot: flying.bullet_aixin,
    slowMark: effects.item_jianshu,
    // The arrows bind the arguments, since a definition must be callable without any. Bodies with
    // index 0 are the light ones and those with 1 the dark ones.
    head: () => head(skin, worn),
    lightFirst: () => body(skin, 0, true),
    light: () => body(skin, 0),
    darkFirst: () => body(skin, 1, true),
    dark: () => body(skin, 1),
    tail: () => tail(skin),
    burst: () => burst(skin),

    maxSealOpen: storms['bullet_maxyiliao.ani1'],
    maxSealHold: storms['bullet_maxyiliao.ani2'],
    maxSealClose: storms['bullet_maxyiliao.ani3'],
    maxTablets: storms.bullet_maxyaopian,
    maxThunder: ultimates.bullet_maxmoguyun,
    maxPack: storms['bullet_maxlonglong.spine'],
    maxDragon: storms['bullet_maxlonglong.ani2'],
    maxHairs: ultimates.bullet_maxliangmao,
    maxTadpoles: storms.bullet_maxkedou,
    // Wrapped for the same reason, while the neighbouring definitions need no arguments and are
    // passed as they are.
    maxCotton: () => ultimates.bullet_maxbandage('cotton', 360),
    maxCottonBurst: () => ultimates['bullet_maxbandage.baozha']('cotton', 220),
    maxSpurs: ultimates.bullet_maxguci,
    maxBeam: beams['bullet_jiguang.jiguang'],
  });
}

export type MarbleFigures = ReturnType<typeof marbleFigures>;
