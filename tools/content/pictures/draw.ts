/* Renders recipes. Each becomes one SVG; parts with pixel effects are embedded in it as bitmaps. */
import sharp from 'sharp';
import type { Face, Part, Recipe, WordStyle } from '../../art/recipe';
import { outline } from '../fonts/outline';
import type { FontSource } from '../fonts/pieces';
import { type Raster, stick, tint } from './raster';
import { whiteRim } from './rim';

/**
 * The weight is part of the file name that `readPiece` opens, so the package must contain that
 * weight.
 */
const FACES: Record<Face, FontSource> = {
  number: { id: 'baloo-2', family: 'Baloo 2', weight: 800 },
  banner: { id: 'bagel-fat-one', family: 'Bagel Fat One', weight: 400 },
  chinese: { id: 'chiron-goround-tc', family: 'Chiron GoRound TC', weight: 900 },
  japanese: { id: 'm-plus-rounded-1c', family: 'M PLUS Rounded 1c', weight: 900 },
  korean: { id: 'bagel-fat-one', family: 'Bagel Fat One', weight: 400 },
};

type Treated = Extract<Recipe, { kind: 'treated' }>;
type Words = Extract<Recipe, { kind: 'words' }>;

/** Renders a recipe at the atlas page's resolution. */
export async function draw(recipe: Recipe, scale: number): Promise<Raster> {
  // Treated recipes are already pixels and need no SVG around them; `treat` calls `draw` again for
  // the recipe inside.
  if (recipe.kind === 'treated') return treat(recipe, scale);
  const size = await sizeOf(recipe);
  // The 0.01 absorbs rounding noise: 140.004 stays at 140 pixels, while 140.5 becomes 141.
  const [width, height] = size.map((length) => Math.ceil(length * scale - 0.01));
  // A drawing is stretched by a fraction of a pixel to fill the last ones, or adjoining images would leave a gap. Bitmaps
  // would lose their sharpness.
  const [right, bottom] = recipe.kind === 'drawn' ? size : [width / scale, height / scale];
  // A drawing 101 wide at scale 1.75 needs 176.75 pixels, gets 177 and is stretched to fill them.
  // Other kinds get a view box of about 101.14 instead and keep their exact scale.
  const view = `width="${width}" height="${height}" viewBox="0 0 ${right} ${bottom}" preserveAspectRatio="none"`;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" ${view}>${await sketch(recipe, scale)}</svg>`;
  // Bitmaps embedded as base64 can exceed the SVG parser's default limits. The pixel effects index
  // four channels, so alpha must be present.
  const image = sharp(Buffer.from(svg), { unlimited: true }).ensureAlpha().raw();
  const { data, info } = await image.toBuffer({ resolveWithObject: true });
  return { data, width: info.width, height: info.height };
}

/**
 * The tint comes first, so that the rim and the sticker edge aren't coloured by it. It changes the
 * raster in place, which `draw` has just created.
 */
async function treat(recipe: Treated, scale: number): Promise<Raster> {
  let raster = await draw(recipe.of, scale);
  if (recipe.tint) tint(raster, recipe.tint);
  if (recipe.rim) raster = whiteRim(raster, recipe.rim, scale);
  // Must add the same margin as `sizeOf` reports. An edge of 4 has a margin of 12 design pixels,
  // which is 21 output pixels a side at scale 1.75.
  if (recipe.edge) raster = stick(raster, recipe.edge * scale, Math.ceil(marginOf(recipe) * scale));
  return raster;
}

/** The margin needed for the outline, the drop shadow and its blur. */
const marginOf = ({ edge = 0, rim }: Treated): number => rim?.margin ?? Math.ceil(edge * 3);

/**
 * Measures in design pixels, before any scale, and without rendering. `draw` and `place` lay
 * images out by this, so it must agree with what `sketch` and `treat` produce.
 */
export async function sizeOf(recipe: Recipe): Promise<readonly [width: number, height: number]> {
  switch (recipe.kind) {
    case 'drawn': {
      const size = /<svg[^>]*? width="([\d.]+)" height="([\d.]+)"/.exec(recipe.svg);
      if (!size) throw new Error(`A drawing without width and height: ${recipe.svg.slice(0, 80)}`);
      const [w, h] = [Number(size[1]), Number(size[2])];
      // A given width keeps the proportions: a 200 by 100 drawing with width 50 becomes 50 by 25.
      const width = recipe.width ?? w;
      return [width, (h * width) / w];
    }
    case 'words': {
      const { width, height } = await outline(recipe.text, FACES[recipe.face], recipe.size);
      // Half of the rim's stroke lies outside the letters on each side, so a rim of 8 adds 8 to
      // both dimensions. The drop adds to the height alone.
      return [width + rimOf(recipe), height + rimOf(recipe) + (recipe.drop ?? 0)];
    }
    case 'layers':
      return recipe.size;
    case 'treated': {
      const [width, height] = await sizeOf(recipe.of);
      return [width + 2 * marginOf(recipe), height + 2 * marginOf(recipe)];
    }
  }
}

/**
 * Shared by `nested` and `lettering`, because fragments from both can end up in one SVG.
 */
let ids = 0;

/**
 * Converts a recipe to an SVG fragment from (0, 0) to its size. `density` is output pixels per design pixel.
 */
async function sketch(recipe: Recipe, density: number): Promise<string> {
  switch (recipe.kind) {
    case 'drawn':
      return nested(recipe.svg, ...(await sizeOf(recipe)));
    case 'words':
      return lettering(recipe);
    case 'treated': {
      const { data, width, height } = await treat(recipe, density);
      const raw = { width, height, channels: 4 as const };
      // Compressed lightly, since the PNG is only embedded and decoded again. Dividing by the
      // density turns its pixels back into design pixels.
      const png = await sharp(data, { raw }).png({ compressionLevel: 2 }).toBuffer();
      return image(png, width / density, height / density);
    }
    case 'layers':
      // The parts are sketched concurrently but joined in recipe order, so later parts cover
      // earlier ones.
      return (await Promise.all(recipe.parts.map((part) => place(part, density)))).join('');
  }
}

const image = (png: Buffer, width: number, height: number): string =>
  `<image width="${width}" height="${height}" href="data:image/png;base64,${png.toString('base64')}"/>`;

/** Embeds one SVG in another, with ids that can't collide. */
function nested(svg: string, width: number, height: number): string {
  const id = `d${ids++}-`;
  return svg
    .replace(/ id="/g, ` id="${id}`)
    .replace(/url\(#/g, `url(#${id}`)
    .replace(/<svg([^>]*?) width="([\d.]+)" height="([\d.]+)"([^>]*)>/, (_, before, w, h, after) => {
      // Without a view box, the new width and height would crop the drawing or leave space instead
      // of scaling it.
      const view = /viewBox/.test(before + after) ? '' : ` viewBox="0 0 ${w} ${h}"`;
      return `<svg${before} width="${width}" height="${height}"${view}${after}>`;
    });
}

/**
 * The default is a fifth of the letter size but at least 5: size 40 gives 8, size 20 gives 5.
 */
const rimOf = ({ outline: color, width, size }: WordStyle): number =>
  color ? (width ?? Math.max(5, size * 0.2)) : 0;

async function lettering(style: Words): Promise<string> {
  const { path } = await outline(style.text, FACES[style.face], style.size);
  const rim = rimOf(style);
  const { fill = '#fff', drop } = style;
  const id = `t${ids++}`;
  const [gradient, paint] =
    typeof fill === 'string'
      ? ['', fill]
      : [
          `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1"><stop offset=".15" stop-color="${fill[0]}"/><stop offset=".85" stop-color="${fill[1]}"/></linearGradient>`,
          `url(#${id})`,
        ];
  const stroke = `d="${path}" fill="${style.outline}" stroke="${style.outline}" stroke-width="${rim}" stroke-linejoin="round"`;
  const under = rim ? `<path ${stroke}/>` : '';
  const shadow = rim && drop ? `<path transform="translate(0 ${drop})" ${stroke}/>` : '';
  // Paints the shadow, then the rim, then the letters, which hide the inner half of the stroke.
  // The shift makes room for its outer half at the left and top.
  return `<g transform="translate(${rim / 2} ${rim / 2})">${gradient}${shadow}${under}<path d="${path}" fill="${paint}"/></g>`;
}

async function place(part: Part, density: number): Promise<string> {
  const [width, height] = await sizeOf(part.of);
  const scale = part.width ? part.width / width : 1;
  // An enlarged part needs denser bitmaps: at density 1.75 and scale 2, they are rendered at 3.5.
  const body = await sketch(part.of, density * scale);
  // Unrotated parts snap to whole pixels to stay sharp.
  const snap = (value: number) => (part.angle ? value : Math.round(value * density) / density);
  // A part's x and y are its centre. With x 100, width 61 and density 1.75, the left edge moves
  // from 69.5 to 122 / 1.75, about 69.71.
  const [left, top] = [snap(part.x - (width * scale) / 2), snap(part.y - (height * scale) / 2)];
  const turn = part.angle ? `rotate(${part.angle} ${part.x} ${part.y}) ` : '';
  // Mirrors about the part's own centre line: with x 100, a point at 90 lands at 110.
  const flip = part.mirrored ? `translate(${2 * part.x} 0) scale(-1 1) ` : '';
  const opacity = part.opacity === undefined ? '' : ` opacity="${part.opacity}"`;
  // SVG applies these from right to left: scale, move, mirror, rotate.
  return `<g transform="${turn}${flip}translate(${left} ${top}) scale(${scale})"${opacity}>${body}</g>`;
}
