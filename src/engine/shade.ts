import { Component } from './component';
import { fields } from './fields';

/**
 * The shadow of a row of children: one band through their places, below them all. Single shadows would lie on
 * the neighbours, and show twice where they meet.
 */
export class Shade extends Component {
  static override readonly authored: readonly string[] = ['width', 'drop', 'gap'];

  declare width: number;
  /** How far down it falls. */
  declare drop: number;
  /** Neighbours that are farther apart let the light through. */
  declare gap: number;

  static {
    fields(this, { width: 72, drop: 7, gap: 60 }, (shade) => shade.touched());
  }
}
