/*
 * Finds messages by key along a fallback chain of locales and fills in their arguments.
 * `configure` adds messages to one map per locale and can set the current locale, whose change is
 * reported to the listeners. `t` searches from the most specific locale to the least before it
 * settles for a default text or the key.
 */
import { AbstractListeners } from './ListenersList';
import { fillPlaceholders } from './textFormat';

export interface I18nListener {
  onI18nLocaleChanged(i18n: I18n, locale: string): void;
}

export type MessageArgs = readonly unknown[] | Readonly<Record<string, unknown>>;

/** The messages of one locale, by key. */
type LocaleMessageSource = Map<string, string>;

interface I18nOptions {
  defaultLocale?: string;
  localeMessages?: Readonly<Record<string, Readonly<Record<string, string>>>>;
}

/** Localized messages for error codes. Texts on screens come from `LocalizationManager` instead. */
export class I18n extends AbstractListeners<I18nListener> {
  private currentLocale: string | undefined;
  private readonly sources = new Map<string, LocaleMessageSource>();

  get locale(): string | undefined {
    return this.currentLocale;
  }

  set locale(locale: string) {
    if (locale === this.currentLocale) return;
    this.currentLocale = locale;
    // Runs after the field is set, so listeners that call `t` already get the new locale.
    this.listeners.forEachListener((listener) => listener.onI18nLocaleChanged(this, locale));
  }

  get possibleLocales(): string[] {
    return this.currentLocale === undefined ? [] : this.toPossibleLocales(this.currentLocale);
  }

  /** The fallback chain of a locale: "zh_Hans_CN", "zh_Hans", "zh". */
  toPossibleLocales(locale: string): string[] {
    const parts = locale.split('_');
    return parts.map((_, dropped) => parts.slice(0, parts.length - dropped).join('_'));
  }

  configure({ defaultLocale, localeMessages = {} }: I18nOptions): void {
    for (const [locale, messages] of Object.entries(localeMessages)) {
      // Repeated calls add up, and for a key given twice the later message wins.
      this.sources.set(locale, new Map([...(this.sources.get(locale) ?? []), ...Object.entries(messages)]));
    }
    // Comes last, so that listeners told of the new locale find its messages in place.
    if (defaultLocale) this.locale = defaultLocale;
  }

  t(key: string, options: { locale?: string; args?: MessageArgs; defaultMsg?: string } = {}): string {
    // An explicit locale is tried as written, without its own shorter forms, and then the current
    // chain follows.
    const locales = options.locale ? [options.locale, ...this.possibleLocales] : this.possibleLocales;
    // An empty message counts as missing, and the search goes on.
    const message = locales.map((locale) => this.sources.get(locale)?.get(key)).find(Boolean);
    return message ? this.messageFormat(message, options.args) : options.defaultMsg || key;
  }

  tt(key: string, args: MessageArgs): string {
    return this.t(key, { args });
  }

  /** Marks a text as a message key. */
  key(key: string): string {
    return key;
  }

  messageFormat(text: string, args: MessageArgs = []): string {
    // An array yields the names "0", "1" and so on. A name that is present with the value
    // undefined is filled in as "undefined".
    const values = new Map(Object.entries(args));
    return fillPlaceholders(text, (name) => (values.has(name) ? String(values.get(name)) : undefined));
  }
}

export const i18n = new I18n();
