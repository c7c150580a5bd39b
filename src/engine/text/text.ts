import { Color, type ColorLike } from '../color';
import { Component } from '../component';
import { fields } from '../fields';
import { world } from '../scene';
import { Size } from '../size';
import { faceFor, type Language } from './faces';
import { clamp, flow, type Flow, type Run, type TextStyle } from './flow';

/**
 * How a text and its node's size are reconciled: shrink the text, truncate it, resize the node to the text,
 * or keep the node's width and adjust its height.
 */
export type Overflow = 'shrink' | 'clamp' | 'grow' | 'height';

/** A text key, or a function that composes the text in the current language. */
export type Words = string | (() => string);

export const spell = (words: Words): string => (typeof words === 'string' ? words : words());

/** The current language and its translation function. */
const speech = {
  language: 'zh' as Language,
  translate: (text: string): string => text,
  /** Incremented at each language switch, so that a detached text can catch up when it is enabled. */
  version: 0,
};

/** The smallest scale at which wrapped text is laid out again. */
const SMALLEST = 0.5;

/** The base of plain and rich text. Its size is available immediately, also in headless runs. */
export abstract class Text extends Component {
  static override readonly authored: readonly string[] = [
    'color',
    'fontSize',
    'lineHeight',
    'outline',
    'outlineWidth',
    'shadow',
    'align',
    'valign',
    'wrap',
    'even',
    'bold',
    'title',
    'overflow',
    '_i18nKey',
  ];

  declare fontSize: number;
  /** 0 derives it from the font size. */
  declare lineHeight: number;
  /** The outline colour; null draws none. */
  declare outline: ColorLike | null;
  /** The full stroke width, of which half is visible. 0 uses a fifth of the font size. */
  declare outlineWidth: number;
  /** The downward offset of a hard shadow in the outline's colour. */
  declare shadow: number;
  declare align: 'left' | 'center' | 'right';
  declare valign: 'top' | 'middle' | 'bottom';
  /** Breaks lines at the node's width, or at the width given here. */
  declare wrap: boolean | number;
  /** Makes the lines of a centred text about equally long. Names such as "Dagger Ring shards" break better without it. */
  declare even: boolean;
  /** Uses the heavy font even below heading size, as outlined text does, unless that font is too fat. */
  declare bold: boolean;
  /** Uses the font of popup titles and banners. */
  declare title: boolean;
  /**
   * By default this follows from the node: 'shrink' if it has a size, 'height' if it has only a width, else
   * 'grow'.
   */
  declare overflow: Overflow | null;
  /** The untranslated text, which is its localization key. */
  declare _i18nKey: string;

  static {
    fields(
      this,
      {
        fontSize: 30,
        lineHeight: 0,
        outline: null,
        outlineWidth: 0,
        align: 'center',
        wrap: false,
        even: true,
        bold: false,
        title: false,
        overflow: null,
        _i18nKey: '',
      },
      (text) => text.reflow(),
    );
    fields(this, { shadow: 0, valign: 'middle' }, (text) => text.touched());
  }

  /** Recomposes the text when the language changes. Setting `string` clears it. */
  i18nData: { getText(): string } | null = null;

  private readonly fill = new Color(0xffffff, () => this.touched(), this);
  private version = speech.version;
  private flowed: Flow | null = null;
  private scaled = 1;
  private boxWidth = 0;
  private boxHeight = 0;

  /** Switches the language of every text. `translate` maps a key to the text to show. */
  static speak(language: Language, translate: (text: string) => string): void {
    speech.language = language;
    speech.translate = translate;
    speech.version++;
    for (const text of world.getComponentsInChildren(Text)) text.reread();
  }

  static get language(): Language {
    return speech.language;
  }

  /** Set the key; reading returns its translation. */
  get string(): string {
    return speech.translate(this._i18nKey);
  }

  set string(text: string) {
    this.i18nData = null;
    this._i18nKey = text;
  }

  /** Like setting `string`, but also keeps a composed text up to date when the language changes. */
  say(words: Words): void {
    this.string = spell(words);
    if (typeof words !== 'string') this.i18nData = { getText: words };
  }

  get color(): Color {
    return this.fill;
  }

  set color(value: ColorLike) {
    this.fill.set(value);
  }

  /** The text laid out in lines at its full font size. `shrink` is the scale at which it is drawn. */
  get flow(): Flow {
    this.settle();
    return this.flowed!;
  }

  get shrink(): number {
    this.settle();
    return this.scaled;
  }

  override onEnable(): void {
    if (this.version !== speech.version) this.reread();
  }

  /** The text as styled runs. */
  protected abstract runs(): Run[];

  protected styleOf(text: string, size = this.fontSize, bold = this.bold): TextStyle {
    const { outline, title } = this;
    return {
      face: faceFor(speech.language, text, size, { heavy: bold || outline !== null, title }),
      size,
      color: null,
      outline,
      outlineWidth: outline === null ? 0 : this.outlineWidth || outlineFor(size),
      italic: false,
      underline: false,
    };
  }

  /** Called when the text, its style or the language has changed. */
  protected reflow(): void {
    this.flowed = null;
    this.touched();
    if (!this.node) return;
    this.overflow ??= this.overflowOfNode();
    if (this.overflow === 'height') this.node.on('resized', this.settle, this);
    if (this.overflow === 'grow' || this.overflow === 'height') this.settle();
  }

  private reread(): void {
    this.version = speech.version;
    if (this.i18nData) this._i18nKey = this.i18nData.getText();
    this.reflow();
  }

  private overflowOfNode(): Overflow {
    const size = this.getComponent(Size);
    if (!size || (size.width === 0 && size.height === 0)) return 'grow';
    return size.height === 0 ? 'height' : 'shrink';
  }

  /** Lays the text out if anything has changed. */
  private settle(): void {
    const size = this.getComponent(Size) ?? this.addComponent(Size);
    if (this.flowed && size.width === this.boxWidth && size.height === this.boxHeight) return;
    const { overflow, wrap } = this;
    const limit = typeof wrap === 'number' ? wrap : wrap || overflow === 'height' ? size.width : Infinity;
    const runs = this.runs();
    const lay = (scale: number) =>
      flow(runs, {
        limit: limit / scale || Infinity,
        lineHeight: this.lineHeight,
        even: this.even && this.align === 'center',
      });
    let text = lay(1);
    let scale = 1;
    if (overflow === 'shrink') {
      // A smaller font may wrap differently, so try the sizes step by step.
      const smallest = limit < Infinity ? SMALLEST : 1;
      while (scale > smallest && (text.cut || fit(text, size) < scale)) text = lay((scale -= 0.05));
      scale = Math.min(scale, fit(text, size));
    } else if (overflow === 'clamp') text = clamp(text, size.width, size.height);
    this.flowed = text;
    this.scaled = scale;
    if (overflow === 'grow') size.setSize(text.width, text.height);
    else if (overflow === 'height') size.height = text.height;
    this.boxWidth = size.width;
    this.boxHeight = size.height;
  }
}

/** The scale at which a text fits a box. The last line's leading may overflow. */
function fit(text: Flow, box: Size): number {
  const last = text.lines[text.lines.length - 1];
  const height = text.height - last.height + last.tallest;
  return Math.min(1, box.width / (text.width || 1), box.height / height);
}

/** The default outline width of the game's style. */
const outlineFor = (size: number) => Math.max(5, size * 0.2);
