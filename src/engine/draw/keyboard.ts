/*
 * Lets the player type into an edit box through one HTML input laid over the canvas. A box is
 * announced with `expect` and opened by a touch that ends on it, or opened directly. Typed text
 * then flows to the box until a blur, Enter or a press on the canvas closes the input. At most one
 * box is open at a time.
 */
import { Size } from '../size';
import { faceFor, fontOf, type Face } from '../text/faces';
import { Text } from '../text/text';
import { isTouching } from '../touch/hit';
import { view } from '../view';
import type { EditBox } from '../widgets/edit-box';
import { useKeyboard, type Keyboard } from '../widgets/keyboard';
import { worldPoint } from './pointers';

/** Phones zoom in on inputs with a smaller font size, so the input uses this size and is scaled instead. */
const LETTERS = 16;

/** An HTML input that covers the edit box while the player types. */
class Field implements Keyboard {
  private readonly input = document.createElement('input');
  private box: EditBox | null = null;
  private expected: EditBox | null = null;

  constructor(private readonly canvas: HTMLCanvasElement) {
    const { input } = this;
    Object.assign(input.style, {
      ...{
        position: 'fixed',
        zIndex: '2',
        left: '0',
        top: '0',
        transformOrigin: '0 0',
        boxSizing: 'border-box',
      },
      ...{ border: 'none', outline: 'none', background: 'none', padding: '0 0.4em', margin: '0' },
    });
    input.autocomplete = 'off';
    input.addEventListener('input', (event) => this.take((event as InputEvent).isComposing));
    // Now the box's version of the text may be written back, which `take` holds off while
    // composing.
    input.addEventListener('compositionend', () => this.take(false));
    input.addEventListener('blur', () => this.close());
    input.addEventListener('keydown', (event) => {
      // While composing, Enter belongs to the IME and mustn't close the input.
      if (event.key === 'Enter' && !event.isComposing) this.close();
    });
    canvas.addEventListener('pointerdown', () => this.close());
    // Phones only open their keyboard from within the touch event, not an update later.
    canvas.addEventListener('touchend', (event) => {
      const box = this.expected;
      const { clientX, clientY } = event.changedTouches[0];
      if (!box || !isTouching(box.node, worldPoint(canvas, clientX, clientY))) return;
      // Stops the emulated mouse events, which would take the focus from the input again.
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
    // Removing a focused input can fire blur, which calls this method again. With the box already
    // cleared, that call returns at once.
    this.box = null;
    this.input.remove();
    box.edited = false;
  }

  /** Doesn't modify the input during IME composition. */
  private take(composing: boolean): void {
    if (!this.box) return;
    this.box.string = this.input.value;
    // The box may keep something other than what was typed. Assigning only on a difference leaves
    // the caret alone otherwise.
    if (!composing && this.input.value !== this.box.string) this.input.value = this.box.string;
  }

  /**
   * Does nothing while no box is open. World y grows upwards from the canvas's bottom edge, so the
   * top is measured from `page.bottom`.
   */
  private place(): void {
    const bounds = this.box?.getComponent(Size)?.worldBounds;
    const label = this.box?.label;
    if (!bounds || !label) return;
    const page = this.canvas.getBoundingClientRect();
    const unit = page.width / view.width;
    // With a canvas 750 CSS pixels wide and a view of 1500, `unit` is 0.5, and a label of size 40
    // gives a scale of 1.25. A box 300 wide then gets a CSS width of 120, which scales up to the
    // 150 pixels it covers.
    const scale = (label.fontSize * unit) / LETTERS;
    const sample = this.box!.digitsOnly ? '0' : 'a';
    const face = faceFor(Text.language, sample, label.fontSize, { heavy: label.bold, title: false });
    const left = page.left + bounds.x * unit;
    // As wide as the box, and level with its label.
    const top = page.bottom - (label.node.worldPosition.y + bounds.height / 2) * unit - sagOf(face) * scale;
    Object.assign(this.input.style, {
      transform: `translate(${left}px, ${top}px) scale(${scale})`,
      width: `${(bounds.width * unit) / scale}px`,
      height: `${(bounds.height * unit) / scale}px`,
      font: fontOf(face, LETTERS),
      color: `#${label.color.hex.toString(16).padStart(6, '0')}`,
      textAlign: label.align,
    });
  }
}

/** How much lower an input's baseline is than a label's. */
function sagOf(face: Face): number {
  const context = document.createElement('canvas').getContext('2d')!;
  context.font = fontOf(face, LETTERS);
  const { fontBoundingBoxAscent, fontBoundingBoxDescent } = context.measureText('0');
  // Both baselines are measured down from the middle of the line. With an ascent of 15, a descent
  // of 5 and a `middle` of 0.25, the input's lies at 5 and the label's at 4, so the result is 1,
  // in unscaled pixels.
  return (fontBoundingBoxAscent - fontBoundingBoxDescent) / 2 - face.middle * LETTERS;
}

export function openKeyboard(canvas: HTMLCanvasElement): void {
  useKeyboard(new Field(canvas));
}
