/*
 * Builds the SVG markup of stretchable interface shapes, together with the measurements needed to
 * place and slice them. Except for the bar filling and the currency field, which write their
 * markup directly, the entries hand a size, a tone and a set of options to one box builder. It
 * looks up the tone's colours, derives the inner face from the border and lip, and stacks shadow,
 * white border, lip, face and decoration in that order. Calls keep no state, so their order
 * doesn't matter.
 */
import { TONES, type Tone } from '@/ui/tones';

/*
 * The UI's nine-slice shapes. Each function of `ui` returns a `Shape`: w x h is the shape itself, and the
 * image is `foot` taller to hold the drop shadow.
 */
const SHADE = 'rgba(18,52,84,.28)';
/**
 * By position, a tone supplies the top of the face, its middle colour, the lip and the ink.
 */
export const COLORS = TONES;
export type { Tone };
/**
 * Distances inwards from the four edges, not coordinates.
 */
type Slice = [left: number, top: number, right: number, bottom: number];

export interface Shape {
  svg: string;
  w: number;
  h: number;
  /** Height of the hard shadow below the shape. */
  foot: number;
  slice: Slice;
  /** Outline colour for text on this shape. */
  ink?: string;
}

interface Look {
  r: number;
  e?: number;
  lip?: number;
  foot?: number;
  hi?: number;
  /**
   * Side and top count from the face, inside the white border: on buttonL, 20 and 7 with a border
   * of 6 put the gloss at x = 26, y = 13.
   */
  gloss?: [side: number, top: number, height: number];
  /**
   * A fraction of the face's height. Below it the middle colour stays flat; 1 stretches the
   * gradient over the whole face.
   */
  mid?: number;
  extra?: string;
  /** The shape is shown tilted: a transparent border keeps its edges smooth. */
  tilted?: boolean;
  slice: Slice;
}

/*
 * A rounded box. Options: r corner radius, e white border, lip height of the dark bottom band, foot drop
 * shadow, hi top highlight, gloss [side, top, height], mid gradient offset of the middle colour, extra SVG
 * drawn on the face.
 */
function box(w: number, h: number, col: Tone, o: Look): Shape {
  // Defaults replace only omitted options, so an explicit 0 for lip, foot or hi does switch that
  // part off.
  const c = COLORS[col],
    { r, e = 5, lip = 8, foot = 6, hi = 3, gloss, mid = 0.62, extra = '' } = o;
  // The face is shorter than the coloured area by the lip, which is what leaves the dark band
  // visible below it. For buttonS the face is 58 - 8 - 6 = 44 high, so its corner radius is capped
  // at 22 instead of 25.
  const ri = Math.max(2, r - e),
    fw = w - 2 * e,
    fh = h - 2 * e - lip;
  // The border widens only the viewBox, not the image size, so a tilted shape is scaled down
  // slightly: plaster fits 262 units into a width of 260.
  const border = o.tilted ? 1 : 0;
  // The group that holds the face refers to the clip path literally as #a, so this id must stay
  // the same. Highlight, gloss and extra lie in that group and are cropped to the face.
  const id = 'a',
    svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h + foot}" viewBox="${-border} ${-border} ${w + 2 * border} ${h + foot + 2 * border}" preserveAspectRatio="none"><defs>
    <linearGradient id="f" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${c[0]}"/><stop offset="${mid}" stop-color="${c[1]}"/></linearGradient>
    ${gloss ? `<linearGradient id="g" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff" stop-opacity=".62"/><stop offset="1" stop-color="#fff" stop-opacity=".08"/></linearGradient>` : ''}
    <clipPath id="${id}"><rect x="${e}" y="${e}" width="${fw}" height="${fh}" rx="${Math.min(ri, fh / 2)}"/></clipPath></defs>
    ${foot ? `<rect y="${foot}" width="${w}" height="${h}" rx="${r}" fill="${SHADE}"/>` : ''}<rect width="${w}" height="${h}" rx="${r}" fill="#fff"/>
    <rect x="${e}" y="${e}" width="${fw}" height="${h - 2 * e}" rx="${ri}" fill="${c[2]}"/>
    <g clip-path="url(#a)"><rect x="${e}" y="${e}" width="${fw}" height="${fh}" fill="url(#f)"/>${hi ? `<path fill-rule="evenodd" fill="#fff" fill-opacity=".55" d="M0 0 H${w} V${e + ri + hi} H0 Z M${e} ${e + ri + hi} V${e + ri + hi} A${ri} ${ri} 0 0 1 ${e + ri} ${e + hi} H${w - e - ri} A${ri} ${ri} 0 0 1 ${w - e} ${e + ri + hi} Z"/>` : ''}${gloss ? `<rect x="${e + gloss[0]}" y="${e + gloss[1]}" width="${fw - 2 * gloss[0]}" height="${gloss[2]}" rx="${gloss[2] / 2}" fill="url(#g)"/>` : ''}${extra}</g></svg>`;
  return { svg, w, h, foot, ink: c[3], slice: o.slice };
}
/**
 * The slices are matched by hand to size, radius and decoration, so change them together. On
 * buttonL the side insets of 54 clear the radius of 52, and 51 + 52 leaves one row of the height
 * of 104.
 */
export const ui = {
  buttonL: (c: Tone) =>
    box(208, 104, c, { r: 52, e: 6, lip: 10, foot: 7, hi: 4, gloss: [20, 7, 30], slice: [54, 51, 54, 52] }),
  buttonM: (c: Tone) =>
    box(160, 80, c, { r: 40, lip: 8, foot: 5, gloss: [16, 5, 23], slice: [42, 39, 42, 40] }),
  buttonS: (c: Tone) =>
    box(120, 58, c, { r: 29, e: 4, lip: 6, foot: 4, hi: 2, gloss: [12, 4, 16], slice: [31, 28, 31, 29] }),
  square: (c: Tone) => box(84, 84, c, { r: 28, lip: 8, foot: 5, gloss: [9, 5, 25], slice: [30, 41, 30, 42] }),
  panel: () =>
    box(160, 160, 'paper', { r: 40, e: 7, lip: 10, foot: 9, hi: 0, mid: 1, slice: [48, 48, 48, 56] }),
  tray: () => box(160, 160, 'tray', { r: 42, e: 7, lip: 0, foot: 8, hi: 0, mid: 1, slice: [50, 50, 50, 50] }),
  // The left inset is wider than the right one because it has to hold the tilted glint, which
  // would otherwise be stretched.
  item: (q: Tone) =>
    box(112, 112, q, {
      r: 28,
      lip: 7,
      foot: 5,
      hi: 0,
      mid: 0.75,
      extra:
        '<rect x="16" y="13" width="34" height="13" rx="6.500" fill="#fff" opacity=".75" transform="rotate(-14 33 19)"/>',
      slice: [52, 40, 32, 40],
    }),
  weapon: (q: Tone) =>
    box(160, 200, q, { r: 28, lip: 8, foot: 5, hi: 0, mid: 0.68, slice: [32, 90, 32, 90] }),
  // The gradient ends near y = 231, above the cream field that starts at 250. The field's rounded
  // corners lie within the insets, so only its straight sides stretch.
  perk: (q: Tone) =>
    box(232, 456, q, {
      r: 34,
      e: 6,
      lip: 11,
      foot: 9,
      hi: 0,
      mid: 0.52,
      extra: '<rect x="15" y="250" width="202" height="183" rx="22" fill="#FFF9EC"/>',
      slice: [48, 300, 48, 60],
    }),
  goods: (c: Tone = 'paper') =>
    box(222, 252, c, { r: 32, e: 6, lip: 8, foot: 6, hi: 0, mid: 1, slice: [40, 100, 40, 100] }),
  // The dots sit inside the 90 wide end pieces and keep their shape, while the pad between them
  // stretches.
  plaster: (c: Tone) => {
    const d = COLORS[c][3],
      dots = (x: number) =>
        [0, 1, 2]
          .map((i) =>
            [0, 1, 2]
              .map(
                (j) => `<circle cx="${x + i * 15}" cy="${29 + j * 15}" r="3.200" fill="${d}" opacity=".4"/>`,
              )
              .join(''),
          )
          .join('');
    return box(260, 92, c, {
      r: 46,
      e: 6,
      lip: 8,
      foot: 6,
      mid: 1,
      extra: `${dots(36)}${dots(194)}<rect x="82" y="0" width="96" height="92" fill="#fff" opacity=".3"/><path d="M83.500 0 V92 M176.500 0 V92" stroke="#fff" stroke-width="3" opacity=".55"/>`,
      tilted: true,
      slice: [90, 45, 90, 46],
    });
  },
  // The inactive tab has no border, lip or shadow, so its face covers the whole image; the active
  // one is also larger.
  tab: (on: boolean) =>
    on
      ? box(160, 140, 'tabOn', {
          r: 26,
          e: 6,
          lip: 9,
          foot: 5,
          hi: 0,
          gloss: [12, 6, 34],
          mid: 0.7,
          slice: [44, 60, 44, 60],
        })
      : box(130, 112, 'tab', {
          r: 26,
          e: 0,
          lip: 0,
          foot: 0,
          hi: 0,
          gloss: [8, 8, 42],
          mid: 1,
          slice: [36, 55, 36, 56],
        }),
  /** A flat list row. */
  row: (c: Tone) => box(200, 110, c, { r: 30, lip: 8, foot: 5, hi: 0, mid: 0.9, slice: [40, 50, 40, 54] }),
  // The extra rectangles cover the tray gradient completely. Of the dark strip's 9 units, the
  // border crops the first 4.
  track: () =>
    box(80, 34, 'tray', {
      r: 17,
      e: 4,
      lip: 0,
      foot: 4,
      hi: 0,
      extra:
        '<rect width="80" height="34" fill="#1B4B66"/><rect width="80" height="9" fill="#000" opacity=".2"/>',
      slice: [19, 16, 19, 17],
    }),
  // Takes plain colours instead of a tone and sets no ink. The glint ends at y = 10, inside the
  // top inset of 12, so it keeps its thickness.
  fill: (a = '#C8FF8A', b = '#4FCB45', c = '#239447'): Shape => ({
    w: 60,
    h: 26,
    foot: 0,
    slice: [16, 12, 16, 13],
    svg: `<svg xmlns="http://www.w3.org/2000/svg" width="60" height="26"><defs><linearGradient id="f" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${a}"/><stop offset=".55" stop-color="${b}"/><stop offset="1" stop-color="${c}"/></linearGradient></defs><rect width="60" height="26" rx="13" fill="url(#f)"/><rect x="9" y="4" width="42" height="6" rx="3" fill="#fff" opacity=".65"/></svg>`,
  }),
  // The SVG height of 54 is h plus foot, and has to be kept in step by hand here.
  currency: (): Shape => ({
    w: 150,
    h: 50,
    foot: 4,
    slice: [27, 24, 27, 25],
    svg: `<svg xmlns="http://www.w3.org/2000/svg" width="150" height="54"><defs><linearGradient id="f" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#0B4C60"/><stop offset="1" stop-color="#12657A"/></linearGradient></defs><rect y="4" width="150" height="50" rx="25" fill="${SHADE}"/><rect width="150" height="50" rx="25" fill="#fff"/><rect x="4" y="4" width="142" height="42" rx="21" fill="url(#f)"/></svg>`,
  }),
  badge: () => box(34, 34, 'coral', { r: 17, e: 4, lip: 0, foot: 3, hi: 0, mid: 1, slice: [16, 16, 17, 17] }),
};
