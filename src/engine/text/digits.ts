import { Size } from '../size';
import { advance, FACES } from './faces';
import { Label } from './label';

/** Damage numbers are drawn scaled down, so their glyphs need fewer pixels than the font size suggests. */
const FLYING = { fontSize: 75, outline: '#FFFFFF', outlineWidth: 0, detail: 0.45 } as const;

/** The numbers of a battle. */
const STYLES = {
  hp: { fontSize: 33, color: '#FFFFFF', outline: '#2B1A52', outlineWidth: 8, detail: 1 },
  damage: { ...FLYING, color: '#FFFFFF', outline: '#D92B55' },
  critical: { ...FLYING, color: '#FF0000', fontSize: 90 },
  burn: { ...FLYING, color: '#FF9618' },
  heal: { ...FLYING, color: '#18F147' },
  share: { ...FLYING, color: '#63C0FF' },
} as const;

export type DigitStyle = keyof typeof STYLES;

/** What Digits can write. */
export const DIGITS = '0123456789.weKMB%xX÷°s+-/';

/**
 * A number that changes all the time. It is put together from letters drawn once, in any size and colour, and
 * speaks no language: changing it costs next to nothing. The node takes its size.
 */
export class Digits extends Label {
  static override readonly authored: readonly string[] = ['style', 'detail', 'signs', ...Label.authored];

  /** The size it is mostly drawn in, as a share of its type size. */
  detail = 1;

  /** Letters that stand for pictures, by "bundle/path". They are as large as the digits. */
  signs: Readonly<Record<string, string>> = {};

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

  /** The full width of the outline. Single digits bear a thicker one than a text. */
  get rim(): number {
    return this.outline === null ? 0 : this.outlineWidth || this.fontSize * 0.22;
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
    let width = 0;
    for (const letter of this._i18nKey) width += this.widthOf(letter);
    size.setSize(width, this.fontSize);
  }

  widthOf(letter: string): number {
    return (letter in this.signs ? 1 : advance(FACES.latin, letter)) * this.fontSize;
  }
}
