import type { EditBox } from './edit-box';

/** Whoever lets the player type: the page has an input field for it, which alone raises a phone's keyboard. */
export interface Keyboard {
  /** A finger lies on the box and may open it when it lifts; null: it won't. */
  expect(box: EditBox | null): void;
  /** Takes what is typed into the box from now on; another box is closed. */
  open(box: EditBox): void;
  close(): void;
}

/** Without a page nobody types but a test. */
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

  /** Adds to the open box, key by key as it would come. */
  type(text: string): void {
    for (const key of text) if (this.box) this.box.string += key;
  }
}

let used: Keyboard = new KeyboardTwin();

/** The page puts its own in place when it opens. */
export function useKeyboard(own: Keyboard): void {
  used = own;
}

export const keyboard: Keyboard = {
  expect: (box) => used.expect(box),
  open: (box) => used.open(box),
  close: () => used.close(),
};
