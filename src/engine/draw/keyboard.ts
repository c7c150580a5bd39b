import type { Point } from '../math';
import { Size } from '../size';
import { faceFor, fontOf } from '../text/faces';
import { Text } from '../text/text';
import { isTouching } from '../touch/hit';
import { view } from '../view';
import type { EditBox } from '../widgets/edit-box';
import { useKeyboard, type Keyboard } from '../widgets/keyboard';

/** Phones zoom into a field with smaller letters; it is laid out with these and scaled. */
const LETTERS = 16;

/** A real input field, which lies over the edit box as long as the player writes in it. */
class Field implements Keyboard {
  private readonly input = document.createElement('input');
  private box: EditBox | null = null;
  private expected: EditBox | null = null;

  constructor(private readonly canvas: HTMLCanvasElement) {
    const { input } = this;
    Object.assign(input.style, {
      ...{ position: 'fixed', left: '0', top: '0', transformOrigin: '0 0', boxSizing: 'border-box' },
      ...{ border: 'none', outline: 'none', background: 'none', padding: '0 0.4em', margin: '0' },
    });
    input.autocomplete = 'off';
    input.addEventListener('input', (event) => this.take((event as InputEvent).isComposing));
    input.addEventListener('compositionend', () => this.take(false));
    input.addEventListener('blur', () => this.close());
    input.addEventListener('keydown', (event) => {
      if (event.key === 'Enter' && !event.isComposing) this.close();
    });
    canvas.addEventListener('pointerdown', () => this.close());
    // Phones raise their keyboard only from within the event of the finger, not an update later.
    canvas.addEventListener('touchend', (event) => {
      const box = this.expected;
      if (!box || !isTouching(box.node, this.worldPoint(event.changedTouches[0]))) return;
      event.preventDefault();
      this.open(box);
    });
    view.on('resize', () => this.place());
  }

  expect(box: EditBox | null): void {
    this.expected = box;
  }

  open(box: EditBox): void {
    this.expected = null;
    if (this.box === box) return;
    this.close();
    this.box = box;
    box.edited = true;
    this.input.value = box.string;
    this.input.inputMode = box.digitsOnly ? 'numeric' : 'text';
    this.place();
    document.body.append(this.input);
    this.input.focus();
  }

  close(): void {
    const { box } = this;
    if (!box) return;
    this.box = null;
    this.input.remove();
    box.edited = false;
  }

  /** While a word is being composed the field is left alone. */
  private take(composing: boolean): void {
    if (!this.box) return;
    this.box.string = this.input.value;
    if (!composing && this.input.value !== this.box.string) this.input.value = this.box.string;
  }

  private worldPoint({ clientX, clientY }: globalThis.Touch): Point {
    const page = this.canvas.getBoundingClientRect();
    const scale = view.width / page.width;
    return { x: (clientX - page.left) * scale, y: (page.bottom - clientY) * scale };
  }

  private place(): void {
    const bounds = this.box?.getComponent(Size)?.worldBounds;
    const label = this.box?.label;
    if (!bounds || !label) return;
    const page = this.canvas.getBoundingClientRect();
    const unit = page.width / view.width;
    const scale = (label.fontSize * unit) / LETTERS;
    const face = faceFor(Text.language, 'a', label.fontSize, { heavy: label.bold, title: false });
    Object.assign(this.input.style, {
      transform: `translate(${page.left + bounds.x * unit}px, ${page.bottom - bounds.top * unit}px) scale(${scale})`,
      width: `${(bounds.width * unit) / scale}px`,
      height: `${(bounds.height * unit) / scale}px`,
      font: fontOf(face, LETTERS),
      color: `#${label.color.hex.toString(16).padStart(6, '0')}`,
      textAlign: label.align,
    });
  }
}

export function openKeyboard(canvas: HTMLCanvasElement): void {
  useKeyboard(new Field(canvas));
}
