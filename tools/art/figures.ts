/* Which pictures the figures of a bundle are made of; the picture build lays them on pages. */
import { SkeletonData } from '@/engine';
import { EDGE_ROOM, windowOf } from '../../bundles/kit/parts';
import { SKINS } from '../../bundles/kit/skins';
import { drawPart, hollow, type PartDrawing } from './parts';
import { at, drawn, icon, layers, rim, words, type Face, type Pictures, type Recipe } from './recipe';

/** Larger than this a part is light or a plain shape, and stays good when it is drawn larger. */
const WIDEST = 320;
/** The text fits into its window whatever its language. */
const TEXT_SIZE = 88;

const FACES: Record<string, Face> = {
  zh: 'chinese',
  hk: 'chinese',
  en: 'banner',
  ja: 'japanese',
  ko: 'korean',
};

function recipeOf(name: string, drawing: PartDrawing, width: number): Recipe {
  if (drawing.kind === 'svg') return drawn(drawing.svg, width);
  if (drawing.kind === 'icon') return icon(drawing.icon, width);
  const { text, language, ink } = drawing;
  const { w, h } = windowOf(name);
  const ems = text.length * (language === 'en' ? 0.62 : 1.05) + 0.6;
  const size = Math.min(TEXT_SIZE, w / ems);
  return layers(w, h, at(w / 2, h / 2, words(text, { face: FACES[language], size, outline: ink, drop: 3 })));
}

type Figures = Readonly<Record<string, unknown>>;

const inBundle = (picture: string) => picture.slice(picture.indexOf('/') + 1);

/** Every picture that figures wear, with the name of its part and the figure's own path. */
function* worn(figures: Figures) {
  for (const [figure, data] of Object.entries(figures)) {
    if (!(data instanceof SkeletonData)) continue;
    for (const { picture, edge, shown } of data.rig.parts) {
      const path = inBundle(picture);
      const name = path.replace('ani/part/', '');
      yield { figure, path, name, radius: 0, width: shown };
      if (!edge) continue;
      const radius = Number(edge.picture.split('+').at(-1));
      yield { figure, path: inBundle(edge.picture), name, radius, width: shown };
    }
  }
}

/** The pictures of these figures, under the paths by which they look for them in their bundle. */
export function partPictures(figures: Figures): Pictures {
  const wanted = new Map<string, { name: string; radius: number; width: number }>();
  for (const { path, name, radius, width } of worn(figures)) {
    const known = wanted.get(path);
    if (known) known.width = Math.max(known.width, width);
    else wanted.set(path, { name, radius, width });
  }
  const pictures = [...wanted].map(([path, { name, radius, width: shown }]): [string, Recipe] => {
    const width = Math.max(4, Math.min(WIDEST, shown));
    const picture = recipeOf(name, drawPart(name), width);
    if (radius === 0) return [path, picture];
    const k = width / windowOf(name).w;
    return [
      path,
      rim(picture, { radius: radius * k, margin: (radius + EDGE_ROOM) * k, hollow: hollow(name) }),
    ];
  });
  return Object.fromEntries(pictures);
}

/** `t/win_en` belongs to the texts of one language. */
const TEXT = /^t\/[a-z]+/;
const SKIN = new RegExp(`:(${SKINS.join('|')})`);

/**
 * Which pictures share pages. Each skin and each language has its own; the rest lies on the page of the first
 * group, by importance, that has a figure in need of it. So a battle's beginning does not bring the ultimates.
 */
export function partSheets(figures: Figures, groups: readonly RegExp[]): (path: string) => string {
  const sheets = new Map<string, number>();
  const apart = new Map<string, string>();
  for (const { figure, path, name } of worn(figures)) {
    const own = SKIN.exec(name)?.[1] ?? (TEXT.test(name) ? name.replace(TEXT, 'text') : '');
    if (own) apart.set(path, own);
    const group = groups.findIndex((one) => one.test(figure));
    const place = group < 0 ? groups.length : group;
    sheets.set(path, Math.min(place, sheets.get(path) ?? place));
  }
  return (path) => apart.get(path) ?? String(sheets.get(path));
}
