import { Label, Sprite, type Button, type ColorLike } from '@/engine';
import { TONES } from './tones';

/** The outlines of greyed labels in their own colours. */
const outlines = new WeakMap<Label, ColorLike>();

/** Takes the colour out of a button that has nothing to offer now. A tap on it can still say why. */
export function greyOut(button: Button, isGrey: boolean): void {
  for (const sprite of button.node.getComponentsInChildren(Sprite)) sprite.grey = isGrey;
  for (const label of button.node.getComponentsInChildren(Label)) {
    const own = outlines.get(label) ?? label.outline;
    if (!own) continue;
    outlines.set(label, own);
    label.outline = isGrey ? TONES.off[3] : own;
  }
}
