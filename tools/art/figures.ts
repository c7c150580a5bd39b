/* Collects the images that a bundle's skeletons use, for the content build to pack into atlas pages. */
import { SkeletonData } from '@/engine';
import { SKINS } from './art';
import { EDGE_ROOM, windowOf } from '../../bundles/kit/parts';
import { drawPart, hollow, type PartDrawing } from './parts';
import { at, drawn, layers, rim, words, type Face, type Pictures, type Recipe, type Sheets } from './recipe';

/** Parts are rendered at most this wide. Larger ones are glows or plain shapes, which scale up well. */
const MAX_WIDTH = 320;
/** Parts without fine detail, rendered at half the resolution. */
const LOW_DETAIL = /^(glow|rays|zone|lane|beam|frame)\b/;
/** The largest font size of a banner title; longer titles shrink to fit. */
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
  const { text, language, ink } = drawing;
  const { w, h } = windowOf(name);
  const face = FACES[language];
  // Latin letters are narrower than the characters of the other fonts.
  const ems = text.length * (face === 'banner' ? 0.62 : 1.05) + 0.6;
  const size = Math.min(TEXT_SIZE, w / ems);
  return layers(w, h, at(w / 2, h / 2, words(text, { face, size, outline: ink, drop: 3 })));
}

type Figures = Readonly<Record<string, unknown>>;

/** Strips the bundle name from a path such as "game/ani/part/foot". */
const inBundle = (picture: string) => picture.slice(picture.indexOf('/') + 1);

const SKIN = new RegExp(`:(${Object.keys(SKINS).join('|')})\\b`);
const LANGUAGE = /\/t\/.*_(hk|en|ja|ko)\b/;

/**
 * Assigns the skeletons' images to atlas pages. Each skin gets its own. Any other image goes to the first of
 * `groups` that matches a skeleton using it, so list the groups in order of need. A group is split by language.
 */
export function partSheets(figures: Figures, groups: Readonly<Record<string, RegExp>> = {}): Sheets {
  const sheets = new Map<string, string>();
  for (const [name, group] of Object.entries(groups)) {
    for (const [path, figure] of Object.entries(figures)) {
      if (!(figure instanceof SkeletonData) || !group.test(path)) continue;
      for (const { picture, edge } of figure.rig.parts) {
        for (const part of [picture, edge?.picture]) {
          if (part && !sheets.has(inBundle(part))) sheets.set(inBundle(part), name);
        }
      }
    }
  }
  return (path) => SKIN.exec(path)?.[1] ?? `${sheets.get(path) ?? ''} ${LANGUAGE.exec(path)?.[1] ?? ''}`;
}

/** The recipes for all images of these skeletons, by their paths within the bundle. */
export function partPictures(figures: Figures): Pictures {
  const widths = new Map<string, number>();
  const names = new Map<string, { name: string; radius: number }>();
  const want = (path: string, name: string, radius: number, width: number) => {
    names.set(path, { name, radius });
    widths.set(path, Math.max(widths.get(path) ?? 0, width));
  };
  for (const figure of Object.values(figures)) {
    if (!(figure instanceof SkeletonData)) continue;
    for (const { picture, edge, shown } of figure.rig.parts) {
      // The bundle's own manifest draws an `imagePart`.
      if (!picture.includes('/ani/part/')) continue;
      const name = picture.slice(picture.indexOf('/ani/part/') + 10);
      want(picture, name, 0, shown);
      if (edge) want(edge.picture, name, Number(edge.picture.split('+').at(-1)), shown);
    }
  }
  const pictures: Pictures = {};
  for (const [path, { name, radius }] of names) {
    const { w } = windowOf(name);
    const width = Math.max(4, Math.min(MAX_WIDTH, widths.get(path)!));
    const k = width / w;
    const picture = recipeOf(name, drawPart(name), width);
    if (LOW_DETAIL.test(name)) picture.scale = 1;
    const edge = { radius: radius * k, margin: (radius + EDGE_ROOM) * k, hollow: hollow(name) };
    pictures[inBundle(path)] = radius > 0 ? rim(picture, edge) : picture;
  }
  return pictures;
}
