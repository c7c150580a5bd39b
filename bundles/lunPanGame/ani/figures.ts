/*
 * Turns the bundle's figure functions into skeletons and gathers them under resource paths.
 * `figures` joins the effects, the skills and the nurses, and bullet.ts takes the skeletons of its
 * skills from it directly. Chain looks are built once per skin with the same four parts, while the
 * tails form a group of their own. The default export merges the three groups into one map from
 * path to skeleton, which figures.pictures.ts reads to find the images to draw.
 */
import type { SkeletonData } from '@/engine';
import { burst } from '../../game/ani/effects';
import { body, tail } from '../../kit/dragon';
import { skeletons, under } from '../../kit/figures';
import type { Skin, Worn } from '../../kit/skins';
import { sideNurse, steppingHead, uprightNurse } from './cast';
import { effects } from './effects';
import { skills } from './skills';

/**
 * Later entries replace earlier ones of the same name, so a new skill must not reuse the name of
 * an effect.
 */
export const figures = skeletons('lunPanGame', {
  ...effects,
  ...skills,
  redNurse: () => sideNurse('red'),
  blueNurse: () => sideNurse('blue'),
  uprightNurse,
});

/**
 * Everything after the skin goes to the head alone, in the order given. The two bodies and the
 * burst depend only on the skin.
 */
const chainLook = (skin: Skin, ...worn: Worn[]) =>
  skeletons('lunPanGame', {
    head: () => steppingHead(skin, worn),
    body: () => body(skin),
    darkBody: () => body(skin, 1),
    burst: () => burst(skin),
  });

/** The properties of a `ChainLook`, by skin. */
export const CHAIN_LOOKS = {
  chill: chainLook('chill', 'icebag', 'snot'),
  snot: chainLook('snot', 'plaster', 'thermo', 'snot'),
  vapour: chainLook('vapour', 'plaster', 'snot', 'thermo'),
  fever: chainLook('fever', 'icebag', 'thermo', 'snot'),
  honey: chainLook('honey', 'plaster', 'snot'),
  gummy: chainLook('gummy', 'icebag', 'thermo'),
  mould: chainLook('mould', 'thermo', 'snot'),
  berry: chainLook('berry', 'plaster'),
} satisfies Record<Skin, unknown>;

/** Only the card modes' grubs have a tail. */
export const GRUB_TAILS: Partial<Record<Skin, SkeletonData>> = skeletons('lunPanGame', {
  // Skins without an entry have no tail, and looking one up gives undefined. That is why the type
  // is `Partial` and callers have to check.
  fever: () => tail('fever'),
  berry: () => tail('berry'),
  honey: () => tail('honey'),
});

/**
 * The prefixes keep the groups apart: the skin `fever` yields `ani/fever/head` as well as
 * `ani/tail/fever`. figures.pictures.ts compares against the plain `ani/` paths of effects and
 * skills, so that prefix has to change in both places.
 */
export default Object.assign(
  under('ani/', figures),
  under('ani/tail/', GRUB_TAILS as Record<string, SkeletonData>),
  ...Object.entries(CHAIN_LOOKS).map(([skin, look]) => under(`ani/${skin}/`, look)),
) as Record<string, SkeletonData>;
