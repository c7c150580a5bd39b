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
import { Quads } from './quads';

/** A painted text. Equal ones share it; the last to leave lets it go. */
interface Writing {
  readonly key: string;
  readonly texture: Texture;
  letters: Letters;
  users: number;
}

const writings = new Map<string, Writing>();

/** Labels are painted in white and black; their colours come with the drawing and may change for nothing. */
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

/** The writing for a text, painted if it must be; null while its fonts are on their way. */
function write(text: Text, scale: number, renderer: Renderer): Writing | null {
  const tones = tonesOf(text);
  const key = keyOf(text, scale, tones);
  let writing = writings.get(key);
  if (writing && isHeld(writing.texture.source, renderer)) return writing;
  const letters = paintLetters(text, scale, tones);
  if (!letters) return null;
  if (!writing) {
    writing = { key, texture: new Texture({ source: canvasTexture() }), letters, users: 0 };
    writings.set(key, writing);
  }
  takeCanvas(writing.texture.source, renderer);
  return writing;
}

function leave(writing: Writing | null): void {
  if (!writing || --writing.users > 0) return;
  writings.delete(writing.key);
  writing.texture.destroy(true);
}

const ALONG = { left: 0, center: 0.5, right: 1 };
const DOWN = { top: 0, middle: 0.5, bottom: 1 };

/** A text is painted when it is first on screen, and again only when it looks different. */
class Lettering extends Quads {
  private writing: Writing | null = null;
  private stale = true;
  /** Device pixels to a design pixel on the canvas. */
  private sharpness = 0;
  /** The point the text is aligned to, at its upper edge. */
  private startX = 0;
  private startY = 0;
  private readonly snapped = new Matrix();

  constructor(private readonly text: Text) {
    super();
  }

  /** Looks at the text anew. */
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
    this.setBounds(
      start - fontSize,
      this.startY - fontSize,
      start + flow.width * shrink + fontSize,
      this.startY + flow.height * shrink + fontSize,
    );
    const rich = text instanceof RichText;
    this.strip.shade(rich ? 0xffffff : text.color.hex, 1);
    this.strip.dark = rich || text.outline === null ? 0 : darkOf(new Color(text.outline).hex);
  }

  override prepare(renderer: Renderer, place: Matrix): void {
    const { a, b, c } = place;
    const size = Math.hypot(a, b);
    // Enlarged texts are painted larger, but not anew at each step of an animation.
    const enlarged = size > 1.05 ? Math.ceil(size * 2) / 2 : 1;
    const scale = renderer.resolution * enlarged;
    const held = this.writing && isHeld(this.writing.texture.source, renderer);
    if (this.stale || scale !== this.sharpness || !held) this.write(scale, renderer);
    // At rest the letters lie exactly on the screen's pixels.
    const rests = b === 0 && c === 0 && Math.abs(a - enlarged) < 1e-3;
    this.ownPlace = this.writing && rests ? this.snap(place, renderer.resolution) : null;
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
    const writing = write(this.text, scale, renderer);
    if (!writing) return;
    writing.users++;
    leave(this.writing);
    this.writing = writing;
    this.sharpness = scale;
    this.stale = false;
    const { left, top, width, height, pictures } = writing.letters;
    const x = this.startX + left;
    const y = this.startY + top;
    this.strip.clear(writing.texture).rect(x, y, x + width, y + height);
    this.strips.length = 1;
    for (const picture of pictures) {
      const frame = { ...picture, left: this.startX + picture.left, top: this.startY + picture.top };
      addPicture(this, frame, () => (this.stale = true));
    }
  }
}

const drawer: Drawer<Text, Lettering> = {
  create: (text) => new Lettering(text),
  update: (_, display) => display.read(),
};
draws(Label, drawer);
draws(RichText, drawer);
