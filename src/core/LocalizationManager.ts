/*
 * The Chinese text is the key. Labels translate what they are given by themselves, and follow a change of
 * language: hand them the key, not its translation. For a text with places to fill:
 * `label.say(composed(key, args))`.
 */
import { findPicture, Picture, Sprite, storage, type Language, type Node, type Words } from '@/engine';
import { Excel } from '@/excel';
import { EVENT_TYPE } from './EVENT_TYPE';
import { EventMgr } from './EventMgr';
import { I18nStore } from './I18nStore';
import { deviceLanguage, LANGUAGE_KEY, savedLanguage } from './languages';
import { LogMgr } from './LogMgr';
import { ResLoader } from './ResLoader';

export type TextRow = Readonly<Record<Language, string>> & { readonly strkey?: string };

type Args = readonly (string | number)[];

const store = I18nStore.instance;

let currentLanguage: Language = 'en';

/** Chooses the language: the player's pick, else the device's. */
export function LoadLocal(): void {
  currentLanguage = savedLanguage() ?? deviceLanguage() ?? currentLanguage;
  LogMgr.debug('================ 初始化本地化语言 local:', currentLanguage);
}

/** Makes all texts speak the chosen language: those of the table, or the few that are needed before it has come. */
export function initLocal(rows: Iterable<TextRow> = Excel.i18n_all.values()): void {
  const texts = new Map<string, string>();
  for (const row of rows) {
    if (row.strkey) texts.set(row.strkey, row[currentLanguage]);
    texts.set(row.zh, row[currentLanguage]);
  }
  store.loadLanguageData(currentLanguage, texts);
}

export const getLocal = (): Language => currentLanguage;

/** The player's pick: it is kept, and all texts and language pictures change at once. */
export function setLocal(code: Language): void {
  if (code === currentLanguage && store.isFilled) return;
  currentLanguage = code;
  storage.set(LANGUAGE_KEY, code);
  initLocal();
  EventMgr.dispatchEvent(EVENT_TYPE.Refresh_I18n);
}

/** The key itself where it has no text. A run that never loads texts misses none. */
export function getI18NText(key: string, warn = true): string {
  const text = store.getI18NText(key);
  if (text === undefined && warn && store.isFilled)
    LogMgr.error(`【${key}】 Localization key "${key}" not found!`);
  return text ?? key;
}

/** The text with its numbered places filled; an argument that is a key is translated too. */
export function getI18NText2(key: string, args: Args = []): string {
  return args.reduce<string>(
    (text, arg, i) => text.replace(`{${i + 1}}`, () => getI18NText(String(arg), false)),
    getI18NText(key),
  );
}

/** The same for what stays in sight: it is composed anew whenever the language changes. */
export function composed(key: string, args: Args): Words {
  return () => getI18NText2(key, args);
}

/** The ending of animations that exist once for each language. */
export const getLocalAniStr = (): string => (currentLanguage === 'zh' ? '' : `_${currentLanguage}`);

/** Shows the picture at `url` in the bundle of the present language; Chinese has no bundle, but this picture. */
export async function i18n_LoadImage(url: string, node: Node, zhPicture: Picture | null): Promise<void> {
  const code = currentLanguage;
  const sprite = node.getComponent(Sprite);
  if (!sprite) return LogMgr.error(`【${url}】 spr not found!`);
  const picture =
    code === 'zh'
      ? zhPicture
      : (findPicture(`${code}/${url}`) ?? (await ResLoader.loadRes(code, url, Picture)));
  if (!sprite.isValid || code !== currentLanguage) return;
  if (picture || code === 'zh') sprite.picture = picture;
  else LogMgr.error(`【${url}】 res not found!`);
}
