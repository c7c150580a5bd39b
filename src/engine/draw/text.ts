import { Matrix, Texture, type Renderer } from 'pixi.js';
import { Color } from '../color';
import { Size } from '../size';
import { Label } from '../text/label';
import { RichText } from '../text/rich-text';
import type { Text } from '../text/text';
import { darkOf } from './batch';
import { canvasTexture, isHeld, takeCanvas } from './canvas';
import { draws, type Drawer } from './drawers';
import { addPicture } from './inline';
import { paintLetters, type Letters, type Tones } from './letters';
import { QuadDisplay } from './quads';
import { textBudget } from './textBudget';

/** A rasterised text, shared and reference-counted among identical texts. */
interface TextTexture {
  readonly key: string;
  readonly texture: Texture;
  letters: Letters;
  users: number;
}

const textTextures = new Map<string, TextTexture>();

/** Labels are rasterised in white and black and tinted when drawn, so changing their colours is free. */
const WHITE_ON_BLACK: Tones = { fill: 0xffffff, outline: 0x000000 };

const tonesOf = (text: Text): Tones =>
  text instanceof RichText ? { fill: text.color.hex, outline: null } : WHITE_ON_BLACK;

function keyOf(text: Text, scale: number, tones: Tones): string {
  const lines = text.flow.lines.map(({ height, pieces }) => [
    height,
    pieces.map(({ text, picture, style }) => {
      const { face, size, color, outline, outlineWidth, italic, underline } = style;
      const rim = tones.outline === null ? [outline, outlineWidth] : outlineWidth;
      return [text, picture, face.family, face.weight, size, color, rim, italic, underline];
    }),
  ]);
  return JSON.stringify([scale, text.shrink, text.align, text.shadow, tones.fill, lines]);
}

/** Returns the cached texture for a text, rasterising it if necessary; null while its fonts are loading. */
function write(text: Text, scale: number, renderer: Renderer): TextTexture | null {
  const tones = tonesOf(text);
  const key = keyOf(text, scale, tones);
  let writing = textTextures.get(key);
  if (writing && isHeld(writing.texture.source, renderer)) return writing;
  const letters = paintLetters(text, scale, tones);
  if (!letters) return null;
  if (!writing) {
    writing = { key, texture: new Texture({ source: canvasTexture() }), letters, users: 0 };
    textTextures.set(key, writing);
  }
  takeCanvas(writing.texture.source, renderer);
  return writing;
}

function leave(writing: TextTexture | null): void {
  if (!writing || --writing.users > 0) return;
  textTextures.delete(writing.key);
  writing.texture.destroy(true);
}

/** How far a text is stretched before it is rasterised larger. The overshoot of a pop-in stays below that. */
const STRETCH = { atRest: 1.05, overshoot: 1.25 };

const ALONG = { left: 0, center: 0.5, right: 1 };
const DOWN = { top: 0, middle: 0.5, bottom: 1 };

/**
 * A text's display. It is rasterised when it first appears on screen, and again only when its look changes.
 */
class TextQuads extends QuadDisplay {
  private writing: TextTexture | null = null;
  private stale = true;
  /** The rasterisation scale, in device pixels per design pixel. */
  private sharpness = 0;
  /** The text's scale on screen when it was last drawn. */
  private lastSize = 0;
  /** The alignment point on the text's top edge. */
  private startX = 0;
  private startY = 0;
  private readonly snapped = new Matrix();

  constructor(private readonly text: Text) {
    super();
  }

  /** Called after the text has changed. */
  read(): void {
    const { text } = this;
    this.stale = true;
    const size = text.getComponent(Size);
    const width = size?.width ?? 0;
    const height = size?.height ?? 0;
    const left = -width * (size?.anchorX ?? 0);
    const top = -height * (1 - (size?.anchorY ?? 0));
    const { flow, shrink, fontSize } = text;
    this.startX = left + width * ALONG[text.align];
    this.startY = top + (height - flow.height * shrink) * DOWN[text.valign];
    const start = this.startX - flow.width * shrink * ALONG[text.align];
    this.quads.setBounds(
      start - fontSize,
      this.startY - fontSize,
      start + flow.width * shrink + fontSize,
      this.startY + flow.height * shrink + fontSize,
    );
    const rich = text instanceof RichText;
    this.quads.strip.shade(rich ? 0xffffff : text.color.hex, 1);
    this.quads.strip.dark = rich || text.outline === null ? 0 : darkOf(new Color(text.outline).hex);
  }

  override prepare(renderer: Renderer, place: Matrix, alpha: number): void {
    if (!this.writing && textBudget.postpones(alpha)) return;
    const { a, b, c } = place;
    const size = Math.hypot(a, b);
    const isOvershoot = size !== this.lastSize && this.sharpness === renderer.resolution;
    const limit = isOvershoot ? STRETCH.overshoot : STRETCH.atRest;
    this.lastSize = size;
    // Scaled-up text is rasterised larger, in steps of 0.5 so that a scale animation doesn't redo it every
    // frame.
    const enlarged = size > limit ? Math.ceil(size * 2) / 2 : 1;
    const scale = renderer.resolution * enlarged;
    const held = this.writing && isHeld(this.writing.texture.source, renderer);
    if (this.stale || scale !== this.sharpness || !held) this.write(scale, renderer);
    // Text that is neither rotated nor being scaled snaps to screen pixels.
    const rests = b === 0 && c === 0 && Math.abs(a - enlarged) < 1e-3;
    this.quads.ownPlace = this.writing && rests ? this.snap(place, renderer.resolution) : null;
  }

  override destroy(): void {
    leave(this.writing);
  }

  private snap(place: Matrix, resolution: number): Matrix {
    const { left, top } = this.writing!.letters;
    const on = (offset: number, start: number) => {
      const edge = (offset + start) * resolution;
      return offset + (Math.round(edge) - edge) / resolution;
    };
    const x = on(place.tx, (this.startX + left) * place.a);
    const y = on(place.ty, (this.startY + top) * place.d);
    return this.snapped.set(place.a, 0, 0, place.d, x, y);
  }

  private write(scale: number, renderer: Renderer): void {
    const writing = textBudget.charge(() => write(this.text, scale, renderer));
    if (!writing) return;
    writing.users++;
    leave(this.writing);
    this.writing = writing;
    this.sharpness = scale;
    this.stale = false;
    const { left, top, width, height, pictures } = writing.letters;
    const x = this.startX + left;
    const y = this.startY + top;
    this.quads.strip.clear(writing.texture).rect(x, y, x + width, y + height);
    this.quads.strips.length = 1;
    for (const picture of pictures) {
      const frame = { ...picture, left: this.startX + picture.left, top: this.startY + picture.top };
      addPicture(this.quads, frame, () => (this.stale = true));
    }
  }
}

const drawer: Drawer<Text, TextQuads> = {
  create: (text) => new TextQuads(text),
  update: (_, display) => display.read(),
};
draws(Label, drawer);
draws(RichText, drawer);
