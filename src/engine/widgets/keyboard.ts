import type { EditBox } from './edit-box';

/**
 * Text input for edit boxes. The page implements it with an input element, the only way to open a phone's
 * keyboard.
 */
export interface Keyboard {
  /** Announces the box that the current touch may open when it ends, or null for none. */
  expect(box: EditBox | null): void;
  /** Directs typing into this box, and closes any other. */
  open(box: EditBox): void;
  close(): void;
}

/** The headless keyboard, on which tests type. */
export class KeyboardTwin implements Keyboard {
  private box: EditBox | null = null;

  expect(): void {}

  open(box: EditBox): void {
    this.close();
    this.box = box;
    box.edited = true;
  }

  close(): void {
    const { box } = this;
    this.box = null;
    if (box) box.edited = false;
  }

  /** Types into the open box, one character at a time. */
  type(text: string): void {
    for (const key of text) if (this.box) this.box.string += key;
  }
}

let used: Keyboard = new KeyboardTwin();

/** The page installs its own keyboard when it opens. */
export function useKeyboard(own: Keyboard): void {
  used = own;
}

export const keyboard: Keyboard = {
  expect: (box) => used.expect(box),
  open: (box) => used.open(box),
  close: () => used.close(),
};
