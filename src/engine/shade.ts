import { Component } from './component';
import { fields } from './fields';

/**
 * Draws one continuous shadow under a chain of children. Individual shadows would fall on neighbours, and
 * look darker where they overlap.
 */
export class Shade extends Component {
  static override readonly authored: readonly string[] = ['width', 'drop', 'gap'];

  declare width: number;
  /** The shadow's downward offset. */
  declare drop: number;
  /** The shadow is interrupted between children that are further apart than this. */
  declare gap: number;

  static {
    fields(this, { width: 72, drop: 7, gap: 60 }, (shade) => shade.touched());
  }
}
