/*
 * Turns skeletons, pictures, sounds, clips and bursts into exhibits of one shape, so the page can
 * caption and preview them alike. gatherExhibits loads the bundles, allOf wraps and sorts each
 * asset type through its own exhibit function, and moving adds the clips and bursts found in
 * source modules. Previews are built only when look is called.
 */
import bundles from 'virtual:bundles';
import {
  Animation,
  has,
  loadBundle,
  node,
  Particles,
  Picture,
  SkeletonData,
  SoundClip,
  type Asset,
  type AssetType,
  type Bundle,
  type Burst,
  type ClipData,
  type NodeSpec,
} from '@/engine';
import '@/bundles';
import { picture } from '../../bundles/kit/ui';
import { Encore } from './Encore';
import { animationsOf, fitted } from './figure';

/** An asset that the page shows on a card. */
export interface Exhibit {
  /** "bundle/path", as used in code. */
  readonly path: string;
  /** A caption: the size, duration or number of animations. */
  note(): string;
  /** Builds a preview that fits a square with the given side. */
  look(side: number): NodeSpec;
  /**
   * Set for skeletons only; the enlarged view uses it to play the animations.
   */
  readonly figure?: SkeletonData;
  /**
   * Set for sounds only; a tap then plays it and no enlarged view opens.
   */
  readonly sound?: SoundClip;
}

export type Exhibits = Record<'figures' | 'effects' | 'pictures' | 'sounds', readonly Exhibit[]>;

/**
 * A leading slash makes the first segment empty, so '/bundles/common/x' gives 'common'.
 */
const BUNDLES = Object.keys(bundles).map((file) => file.split('/')[2]);

/** Clips and particle bursts are attached to prefabs and have no asset path. */
const movements = import.meta.glob<{ clips?: Record<string, ClipData>; bursts?: Record<string, Burst> }>(
  '/bundles/**/clips.ts',
  { eager: true },
);

/**
 * Divides skeletons between the figures and effects tabs. The word must directly follow a slash:
 * 'game/ani/bullet_1' is an effect, 'game/ani/hero' is not.
 */
const EFFECT = /\/(effect_|bullet_|item_|card|burst\/)/;
/** There are hundreds of chain skins and skeleton parts, so they are listed last. */
const MANY = /\/ani\/(.*_(0[2-9]|[1-9]\d)$|body\/|part\/)/;

/** Skeletons in different folders can have the same name. */
export const nameOf = ({ path, figure }: Exhibit): string =>
  path.replace(figure ? /^.*\/ani\/|^.*\// : /^.*\//, '');

/**
 * Number drops trailing zeros: 1.5 gives '1.5 s' rather than '1.50 s', and 2 gives '2 s'.
 */
export const seconds = (length: number): string => `${Number(length.toFixed(2))} s`;

function figureExhibit(path: string, figure: SkeletonData): Exhibit {
  return {
    path,
    figure,
    note() {
      // With several animations the caption counts them, adding 1 for `first`; a single one shows
      // its length instead.
      const [first, ...others] = animationsOf(figure);
      if (others.length > 0) return `${others.length + 1} animations`;
      return first ? seconds(figure.rig.animation(first).length) : 'stands still';
    },
    // Without animations the name is empty, and fitted measures and shows the skeleton unanimated.
    look: (side) => fitted(figure, animationsOf(figure)[0] ?? '', side),
  };
}

function pictureExhibit(path: string, { width, height }: Picture): Exhibit {
  return {
    path,
    note: () => `${Math.round(width)} x ${Math.round(height)}`,
    // The longer side is fitted, with enlargement limited to 2. For side 160, a 400 x 200 picture
    // gets 0.4, and a 40 x 40 one gets 2 instead of 4.
    look: (side) => picture('picture', path, { scale: Math.min(2, side / Math.max(width, height)) }),
  };
}

function soundExhibit(path: string, sound: SoundClip): Exhibit {
  // Marks distinguish music from effects here, just as they do when the card is tapped.
  const icon = sound.marks ? 'common/res/icon/music' : 'common/res/icon/sound';
  return {
    path,
    sound,
    note: () => seconds(sound.seconds),
    look: (side) => picture('icon', icon, { w: side * 0.7, h: side * 0.7 }),
  };
}

function clipExhibit(path: string, clip: ClipData): Exhibit {
  // autoplay covers the first run; Encore repeats the clip after its length plus a short rest.
  const plays = [has(Animation, { clips: [clip], autoplay: true }), has(Encore, { seconds: clip.length })];
  return {
    path,
    note: () => `clip, ${seconds(clip.length)}`,
    // A clip has nothing to draw by itself, so it moves a sample prop picture.
    look: (side) =>
      node('clip', { scale: side / 220 }, picture('moved', 'common/res/prop/prop_2009', {}, ...plays)),
  };
}

function burstExhibit(path: string, burst: Burst): Exhibit {
  return {
    path,
    note: () => `${burst.count} particles`,
    // The burst is shrunk to suit the card: side 160 gives a scale of 0.32. Encore restarts it
    // after life[1] seconds plus its rest.
    look: (side) =>
      node(
        'burst',
        { scale: side / 500 },
        has(Particles, { burst }),
        has(Encore, { seconds: burst.life[1] }),
      ),
  };
}

/**
 * Wraps all assets of one type. Paths matching MANY go last; within each group numbers compare by
 * value, so 'x_2' comes before 'x_10'.
 */
function allOf<T extends Asset>(
  bundles: readonly Bundle[],
  type: AssetType<T>,
  exhibit: (path: string, asset: T) => Exhibit,
): Exhibit[] {
  // The path comes from the same bundle's list for the same type, which is what the assertion on
  // peek relies on.
  return bundles
    .flatMap((bundle) =>
      bundle.list('', type).map(({ path }) => exhibit(`${bundle.name}/${path}`, bundle.peek(path, type)!)),
    )
    .sort(
      (a, b) =>
        Number(MANY.test(a.path)) - Number(MANY.test(b.path)) ||
        a.path.localeCompare(b.path, 'en', { numeric: true }),
    );
}

/**
 * A module that exports only clips or only bursts is fine, as the other defaults to empty. These
 * exhibits keep module order and are not sorted.
 */
const moving = (): Exhibit[] =>
  Object.entries(movements).flatMap(([file, { clips = {}, bursts = {} }]) => {
    // '/bundles/game/clips.ts' becomes 'game/clips', so a clip called hit is listed as
    // 'game/clips/hit'.
    const folder = file.slice('/bundles/'.length, -'.ts'.length);
    return [
      ...Object.entries(bursts).map(([name, burst]) => burstExhibit(`${folder}/${name}`, burst)),
      ...Object.entries(clips).map(([name, clip]) => clipExhibit(`${folder}/${name}`, clip)),
    ];
  });

/** Lists the assets of all bundles. Images and sounds load when first shown. */
export async function gatherExhibits(): Promise<Exhibits> {
  // A bundle that loads as null is dropped and the others are still listed, while a rejected load
  // fails the whole call.
  const bundles = (await Promise.all(BUNDLES.map((name) => loadBundle(name)))).filter((one) => one !== null);
  const figures = allOf(bundles, SkeletonData, figureExhibit);
  return {
    figures: figures.filter(({ path }) => !EFFECT.test(path)),
    effects: [...figures.filter(({ path }) => EFFECT.test(path)), ...moving()],
    pictures: allOf(bundles, Picture, pictureExhibit),
    sounds: allOf(bundles, SoundClip, soundExhibit),
  };
}
