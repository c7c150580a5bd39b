import type { Run } from './flow';
import { parseMarkup, withoutMarkup } from './markup';
import { Text } from './text';

/**
 * A text with markup: `<color=#FFE36B>`, `<outline color=#000000 width=3>`, `<size=40>`, `<b>`, `<i>`, `<u>`,
 * `<br/>` and `<img src="bundle/path" width=40 height=40/>`.
 */
export class RichText extends Text {
  protected override runs(): Run[] {
    const { string } = this;
    // A highlighted number keeps the font of its sentence.
    const text = withoutMarkup(string);
    return parseMarkup(string, (size, bold) => this.styleOf(text, size, bold));
  }
}
