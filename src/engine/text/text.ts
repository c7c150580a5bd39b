import { Color, type ColorLike } from '../color';
import { Component } from '../component';
import { fields } from '../fields';
import { world } from '../scene';
import { Size } from '../size';
import { faceFor, type Language } from './faces';
import { clamp, flow, type Flow, type Run, type TextStyle } from './flow';

/**
 * What happens when a text and its node's size differ: it shrinks, it is cut, the node takes the text's size,
 * or the node keeps its width and takes the height.
 */
export type Overflow = 'shrink' | 'clamp' | 'grow' | 'height';

/** A text as it is given, or a way to compose it in whatever language is spoken. */
export type Words = string | (() => string);

export const spell = (words: Words): string => (typeof words === 'string' ? words : words());

/** The language of all texts, and where a given text finds what is shown for it. */
const speech = {
  language: 'zh' as Language,
  translate: (text: string): string => text,
  /** Counts the changes: a text that was away reads itself again when it is back. */
  version: 0,
};

/** Wrapped texts don't shrink further to save a line. */
const SMALLEST = 0.5;

/** What plain and rich texts share. Their size is known at once, also without a screen. */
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
    'bold',
    'title',
    'overflow',
    '_i18nKey',
  ];

  declare fontSize: number;
  /** 0 follows the type size. */
  declare lineHeight: number;
  /** The colour of the stroke under the letters; null draws none. */
  declare outline: ColorLike | null;
  /** Its full width, of which half shows; 0 takes a fifth of the type size. */
  declare outlineWidth: number;
  /** How far down a hard shadow in the outline's colour falls. */
  declare shadow: number;
  declare align: 'left' | 'center' | 'right';
  declare valign: 'top' | 'middle' | 'bottom';
  /** Breaks lines at the node's width, or at the width given here. */
  declare wrap: boolean | number;
  /** Heavy letters also below the size of headings. Outlined texts always have them. */
  declare bold: boolean;
  /** The letters of popup titles and banners. */
  declare title: boolean;
  /**
   * Left alone, it follows the node: a text shrinks into a node with a size; a node with only a width takes the
   * height, one without a size takes both from the text.
   */
  declare overflow: Overflow | null;
  /** The text as it was given; what is shown for it depends on the language. */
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
        bold: false,
        title: false,
        overflow: null,
        _i18nKey: '',
      },
      (text) => text.reflow(),
    );
    fields(this, { shadow: 0, valign: 'middle' }, (text) => text.touched());
  }

  /** Makes a composed text anew when the language changes. It goes with its text. */
  i18nData: { getText(): string } | null = null;

  private readonly fill = new Color(0xffffff, () => this.touched(), this);
  private version = speech.version;
  private flowed: Flow | null = null;
  private scaled = 1;
  private boxWidth = 0;
  private boxHeight = 0;

  /** Changes the language of every text. `translate` answers what is shown for a text as it was given. */
  static speak(language: Language, translate: (text: string) => string): void {
    speech.language = language;
    speech.translate = translate;
    speech.version++;
    for (const text of world.getComponentsInChildren(Text)) text.reread();
  }

  static get language(): Language {
    return speech.language;
  }

  /** Reading answers what is shown. */
  get string(): string {
    return speech.translate(this._i18nKey);
  }

  set string(text: string) {
    this.i18nData = null;
    this._i18nKey = text;
  }

  /** Like setting `string`, but a composed text too follows a change of language. */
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

  /** The text in lines, at its authored size; `shrink` says how much smaller it is drawn. */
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

  /** The pieces of the text with their looks. */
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

  /** The text, its type or its language changed. */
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

  /** Lays the text out, unless nothing changed since. */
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
        even: this.align === 'center',
      });
    let text = lay(1);
    let scale = 1;
    if (overflow === 'shrink') {
      // Smaller letters may break into other lines, so a wrapped text is tried in steps.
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

/** How much a text must shrink to fit into a box. The room between lines may stand out. */
function fit(text: Flow, box: Size): number {
  const last = text.lines[text.lines.length - 1];
  const height = text.height - last.height + last.tallest;
  return Math.min(1, box.width / (text.width || 1), box.height / height);
}

/** The house rule for outlines. */
const outlineFor = (size: number) => Math.max(5, size * 0.2);
