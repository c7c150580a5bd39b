import type { Run } from './flow';
import { Text } from './text';

/** A text in a single style. */
export class Label extends Text {
  protected override runs(): Run[] {
    const text = this.string;
    return [{ text, style: this.styleOf(text) }];
  }
}
