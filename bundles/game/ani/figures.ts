/*
 * Collects the figures of this bundle into skeletons. The named ones are merged into `figures` for
 * direct use by prefabs; the chain pieces are generated per skin number. The default export puts
 * all of them under path prefixes.
 */
import { bossComming, failSpine, reviveAni, winSpine } from '../../kit/banners';
import { body, head, tail } from '../../kit/dragon';
import { skeletons, under } from '../../kit/figures';
import { guideHand } from '../../kit/guide-hand';
import { numbered, skinOf } from '../../kit/skins';
import { beams } from './beams';
import { cards } from './cards';
import { burst, effects } from './effects';
import { flying } from './flying';
import { patients, people } from './hero';
import { standing } from './standing';
import { storms } from './storms';
import { swings } from './swings';
import { ultimates } from './ultimates';

/** This bundle's skeletons: `has(Skeleton, { data: figures.hero, autoplay: 'daiji' })`. */
export const figures = skeletons('game', {
  ...people,
  ...flying,
  ...standing,
  ...beams,
  ...swings,
  ...ultimates,
  ...storms,
  ...effects,
  ...cards,
  winSpine,
  failSpine,
  reviveAni,
  bossComming,
  GuideShou: guideHand,
});

/* Chain skeletons, by the skin numbers used in the tables. */
const heads = numbered('bd_', (i) => () => {
  // Only the head also uses `worn`; body, burst and tail take just the skin.
  const { skin, worn } = skinOf(i);
  return head(skin, worn);
});
/**
 * Tone and bandage stay out of the names, so the four variants share the same `st_` names and are
 * told apart by folder alone.
 */
const bodies = (tone: 0 | 1, bandage: boolean) =>
  numbered('st_', (i) => () => body(skinOf(i).skin, tone, bandage));
/**
 * These repeat the `st_` names of the bodies, so they need a folder of their own.
 */
const bursts = numbered('st_', (i) => () => burst(skinOf(i).skin));
const tails = numbered('wb_', (i) => () => tail(skinOf(i).skin));

/**
 * Spreading lets a later entry replace an earlier one with the same key, so sets with equal names
 * must keep different prefixes.
 */
export default {
  ...under('ani/', figures),
  ...under('ani/guigui/', skeletons('game', patients)),
  ...under('ani/head/', skeletons('game', heads)),
  // Every second segment is darker, and the first piece of each wears a bandage.
  ...under('ani/body/', skeletons('game', bodies(0, false))),
  ...under('ani/body/band/', skeletons('game', bodies(0, true))),
  ...under('ani/body/dark/', skeletons('game', bodies(1, false))),
  ...under('ani/body/dark/band/', skeletons('game', bodies(1, true))),
  ...under('ani/burst/', skeletons('game', bursts)),
  ...under('ani/tail/', skeletons('game', tails)),
};
