import { Size } from '../size';
import { advance, FACES } from './faces';
import { Label } from './label';

/** Damage numbers are drawn scaled down, so their glyphs need fewer pixels than the font size suggests. */
const FLYING = { fontSize: 75, outline: '#FFFFFF', outlineWidth: 0, detail: 0.45 } as const;

/** The style of battle numbers. */
const STYLES = {
  hp: { fontSize: 33, color: '#FFFFFF', outline: '#2B1A52', outlineWidth: 8, detail: 1 },
  damage: { ...FLYING, color: '#FFFFFF', outline: '#D92B55' },
  critical: { ...FLYING, color: '#FF0000', fontSize: 90 },
  burn: { ...FLYING, color: '#FF9618' },
  heal: { ...FLYING, color: '#18F147' },
  share: { ...FLYING, color: '#63C0FF' },
} as const;

export type DigitStyle = keyof typeof STYLES;
export const DIGIT_STYLES = Object.keys(STYLES) as DigitStyle[];

/** The characters that Digits supports. */
export const DIGITS = '0123456789.weKMB%xX÷°s+-/';

/**
 * A frequently changing number, assembled from prerendered glyphs in any size and colour. Changing it is
 * almost free, and it is never translated. The node is sized to fit.
 */
export class Digits extends Label {
  static override readonly authored: readonly string[] = ['style', 'detail', 'signs', ...Label.authored];

  /** The usual drawing scale, relative to the font size. */
  detail = 1;

  /** Maps characters to icons ("bundle/path"), which are drawn as large as the digits. */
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

  /** The full outline width. Digits get a thicker outline than text does. */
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
