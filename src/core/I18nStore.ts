import { Text, type Language } from '@/engine';

/** The current language's texts, keyed by Chinese text and by numbered key. */
export class I18nStore {
  static readonly instance = new I18nStore();

  private _localizedStrings: ReadonlyMap<string, string> | null = null;

  get isFilled(): boolean {
    return this._localizedStrings !== null;
  }

  /** Switches all labels and rich texts to this language, including those on screen. */
  loadLanguageData(language: Language, texts: ReadonlyMap<string, string>): void {
    this._localizedStrings = texts;
    Text.speak(language, (text) => texts.get(text) || text);
  }

  /** Undefined if the key has no translation. */
  getI18NText(key: string): string | undefined {
    return this._localizedStrings?.get(key) || undefined;
  }
}
