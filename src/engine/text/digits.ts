import { Size } from '../size';
import { advance, FACES } from './faces';
import { Label } from './label';

/** The numbers of a battle. Sizes of damage are those of nodes scaled to 0.6. */
const STYLES = {
  hp: { fontSize: 33, color: '#FFFFFF', outline: '#2B1A52' },
  damage: { fontSize: 75, color: '#FFFFFF', outline: '#D92B55' },
  critical: { fontSize: 90, color: '#FF0000', outline: '#FFFFFF' },
  burn: { fontSize: 75, color: '#FF9618', outline: '#FFFFFF' },
  heal: { fontSize: 75, color: '#18F147', outline: '#FFFFFF' },
  share: { fontSize: 75, color: '#63C0FF', outline: '#FFFFFF' },
} as const;

export type DigitStyle = keyof typeof STYLES;

/** What Digits can write. */
export const DIGITS = '0123456789.we%x+-/';

/**
 * A number that changes all the time. It is put together from letters drawn once, in any size and colour, and
 * speaks no language: changing it costs next to nothing. The node takes its size.
 */
export class Digits extends Label {
  static override readonly authored: readonly string[] = ['style', ...Label.authored];

  private named: DigitStyle = 'hp';

  constructor() {
    super();
    this.style = 'hp';
  }

  /** Sets size and colours; each can still be changed by itself. */
  get style(): DigitStyle {
    return this.named;
  }

  set style(style: DigitStyle) {
    this.named = style;
    Object.assign(this, STYLES[style]);
  }

  override get string(): string {
    return this._i18nKey;
  }

  override set string(text: string) {
    this._i18nKey = text;
  }

  protected override reflow(): void {
    this.touched();
    if (!this.node) return;
    const size = this.getComponent(Size) ?? this.addComponent(Size);
    size.setSize(widthOf(this._i18nKey) * this.fontSize, this.fontSize);
  }
}

function widthOf(text: string): number {
  let width = 0;
  for (const letter of text) width += advance(FACES.latin, letter);
  return width;
}
