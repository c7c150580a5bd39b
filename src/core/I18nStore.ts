import { Text, type Language } from '@/engine';

/** The texts of the present language, by their Chinese text and by their numbered key. */
export class I18nStore {
  static readonly instance = new I18nStore();

  private _localizedStrings: ReadonlyMap<string, string> | null = null;

  get isFilled(): boolean {
    return this._localizedStrings !== null;
  }

  /** From now on every label and rich text shows the translation of what it was given, also those on the screen. */
  loadLanguageData(language: Language, texts: ReadonlyMap<string, string>): void {
    this._localizedStrings = texts;
    Text.speak(language, (text) => texts.get(text) || text);
  }

  /** Nothing for a key whose cell is empty. */
  getI18NText(key: string): string | undefined {
    return this._localizedStrings?.get(key) || undefined;
  }
}
