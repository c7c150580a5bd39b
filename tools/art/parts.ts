/* The artwork of all skeleton parts, by name. */
import { windowOf } from '../../bundles/kit/parts';
import { ContentError } from '../content/files';
import { ICONS } from './icons';
import { cast } from './parts/cast';
import { chain } from './parts/chain';
import { hero } from './parts/hero';
import { screens } from './parts/interface';
import { light } from './parts/light';
import { patient } from './parts/patient';
import type { Drawings } from './parts/piece';
import { roulette } from './parts/roulette';
import { things } from './parts/things';

/**
 * Turns the name of a part into its content, an SVG or a text. `drawPart` sends names to the
 * icons, the banners or this table, whose functions take the rest of the name as arguments. The
 * spread order matters, since a later group replaces equal names of an earlier one: the nurse's
 * `trunk` from `cast`, which takes a tone, wins over the one from `hero`.
 */
const DRAWINGS: Drawings = {
  ...hero,
  ...chain,
  ...light,
  ...things,
  ...patient,
  ...roulette,
  ...screens,
  ...cast,
};

/** A part's content: an SVG drawing or a text. */
export type PartDrawing =
  | { readonly kind: 'svg'; readonly svg: string }
  | { readonly kind: 'text'; readonly text: string; readonly language: Language; readonly ink: string };

type Language = 'zh' | 'hk' | 'en' | 'ja' | 'ko';

/* Each banner lists its outline colour, then its title in the order of `LANGUAGES`. */
const LANGUAGES: readonly Language[] = ['zh', 'hk', 'en', 'ja', 'ko'];
/**
 * A new language needs an entry in `LANGUAGES` and a text at the same position in each row. The
 * type demands only the ink and does not check the number of texts.
 */
const BANNERS: Readonly<Record<string, readonly [ink: string, ...texts: string[]]>> = {
  win: ['#8F3D00', '胜利!', '勝利!', 'Victory!', '勝利!', '승리!'],
  loss: ['#262A66', '失败', '失敗', 'Defeat', '敗北', '패배'],
  revive: ['#7A0F3E', '别放弃!', '別放棄!', 'Hang on!', 'あきらめないで!', '포기하지 마!'],
  boss: ['#6E0F37', '危险来袭!', '危險來襲!', 'Danger!', '危険接近!', '위험 접근!'],
  unlock: ['#07535C', '解锁啦!', '解鎖啦!', 'Unlocked!', '解放!', '해금!'],
};

/** See-through parts get a ring as their white outline instead of a filled silhouette. */
export const hollow = (name: string) => name === 'flake' || name === 'swatter';

function iconPart(name: string): PartDrawing {
  // The cast admits any string as a key, with `undefined` for an unknown one, so that a misspelt
  // name ends in the `ContentError` below.
  const draw = (ICONS as Readonly<Record<string, (() => string) | undefined>>)[name];
  if (!draw) throw new ContentError(`There is no icon "${name}"`);
  return { kind: 'svg', svg: draw() };
}

export function drawPart(name: string): PartDrawing {
  if (name === 'flake') return iconPart(name);
  if (name.startsWith('i/')) return iconPart(name.slice(2));
  if (name.startsWith('t/')) return banner(name.slice(2));
  // "ribbon:mint:400" calls `ribbon('mint', '400')`. Arguments are always strings; one left off
  // the end takes its default, while an empty one between two colons arrives as an empty string.
  const [kind, ...words] = name.split(':');
  const drawing = DRAWINGS[kind];
  if (!drawing) throw new ContentError(`There is no drawing for the part "${name}"`);
  const drawn = drawing(...words);
  // Some functions return a finished SVG, which passes through unchanged. The others return a body
  // and its defs, which still need a frame.
  if (typeof drawn === 'string') return { kind: 'svg', svg: drawn };
  // The window is looked up by the full name, arguments included. It becomes the `viewBox`, so a
  // part keeps its own coordinates and is shown at a scale of 1.
  const { x, y, w, h } = windowOf(name);
  return {
    kind: 'svg',
    svg: `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="${x} ${y} ${w} ${h}"><defs>${drawn.defs}</defs>${drawn.body}</svg>`,
  };
}

/**
 * "win_en" splits into the key `win` and the language `en`, which is at index 2 and gives
 * "Victory!". A bare "win" means `zh`.
 */
function banner(name: string): PartDrawing {
  const [key, language = 'zh'] = name.split('_');
  const [ink, ...texts] = BANNERS[key];
  return {
    kind: 'text',
    text: texts[LANGUAGES.indexOf(language as Language)],
    language: language as Language,
    ink,
  };
}
