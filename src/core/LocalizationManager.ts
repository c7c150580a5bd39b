/*
 * The Chinese text is the key. Labels translate it themselves and follow language switches, so give them the
 * key, not its translation. For a text with placeholders, use `label.say(composed(key, args))`.
 */
import { findPicture, Picture, Sprite, storage, Text, type Language, type Node, type Words } from '@/engine';
import { Downloads } from './Downloads';
import { EVENT_TYPE } from './EVENT_TYPE';
import { EventMgr } from './EventMgr';
import { I18nStore } from './I18nStore';
import { LANGUAGE_KEY, preferredLanguage } from './languages';
import { LogMgr } from './LogMgr';
import { ports } from './ports';
import { ResLoader } from './ResLoader';
import {
  hasTextFile,
  loadedTexts,
  loadTextFile,
  TEXT_GROUPS,
  type TextEntry,
  type TextGroup,
} from './textFiles';

export type TextRow = Readonly<Record<Language, string>> & { readonly strkey?: string };

type Args = readonly (string | number)[];

const store = I18nStore.instance;

let currentLanguage: Language = 'en';

/** Chooses the language: the player's pick, else the device's. */
export function LoadLocal(): void {
  currentLanguage = preferredLanguage();
  LogMgr.debug('================ 初始化本地化语言 local:', currentLanguage);
}

/** Without a table server, the text files stand in for the table. */
const hasTextTable = (): boolean => ports.textTable.size > 0;

/** Applies the current language to all labels, using the loaded texts or the given rows. */
export function initLocal(
  rows: Iterable<TextRow> | null = hasTextTable() ? ports.textTable.values() : null,
): void {
  const entries = rows
    ? Array.from(rows, (row): TextEntry => [row.strkey ?? '', row.zh, row[currentLanguage]])
    : loadedTexts(currentLanguage);
  const texts = new Map<string, string>();
  for (const [strkey, zh, translation] of entries) {
    if (strkey) texts.set(strkey, translation);
    texts.set(zh, translation);
  }
  store.loadLanguageData(currentLanguage, texts);
}

/** Downloads texts of the current language; `initLocal` applies them. Resolves to false if a download failed. */
export const loadTexts = async (group: TextGroup): Promise<boolean> =>
  hasTextTable() || loadTextFile(currentLanguage, group);

export const getLocal = (): Language => currentLanguage;

/**
 * Switches to the player's choice and saves it. `getLocal` changes at once; labels and images change, and
 * `Refresh_I18n` is raised, as soon as the texts are loaded. If their download fails, the old language returns.
 */
export function setLocal(code: Language): void {
  if (code === currentLanguage && store.isFilled) return;
  currentLanguage = code;
  if (hasTextTable() || TEXT_GROUPS.every((group) => hasTextFile(code, group))) applyChoice();
  else void downloadChoice(code);
}

async function downloadChoice(code: Language): Promise<void> {
  const isLoaded = await Downloads.require(() => downloadLanguage(code), { canCancel: true });
  if (code !== currentLanguage) return;
  if (isLoaded) return applyChoice();
  currentLanguage = Text.language;
  EventMgr.dispatchEvent(EVENT_TYPE.Refresh_I18n);
}

/** The language's texts, and its images with lettering. Chinese ones belong to the screens that show them. */
async function downloadLanguage(code: Language): Promise<boolean> {
  const loads = TEXT_GROUPS.map((group): Promise<unknown> => loadTextFile(code, group));
  if (code !== 'zh') loads.push(ResLoader.loadBundle(code));
  return (await Promise.all(loads)).every(Boolean);
}

function applyChoice(): void {
  storage.set(LANGUAGE_KEY, currentLanguage);
  initLocal();
  EventMgr.dispatchEvent(EVENT_TYPE.Refresh_I18n);
}

/** Falls back to the key. Runs that never load any texts don't warn about missing ones. */
export function getI18NText(key: string, warn = true): string {
  const text = store.getI18NText(key);
  if (text === undefined && warn && store.isFilled)
    LogMgr.error(`【${key}】 Localization key "${key}" not found!`);
  return text ?? key;
}

/** Translates a text and fills its numbered placeholders. Arguments that are keys are translated too. */
export function getI18NText2(key: string, args: Args = []): string {
  return args.reduce<string>(
    (text, arg, i) => text.replace(`{${i + 1}}`, () => getI18NText(String(arg), false)),
    getI18NText(key),
  );
}

/** Like `getI18NText2`, for text that stays on screen: it is recomposed when the language changes. */
export function composed(key: string, args: Args): Words {
  return () => getI18NText2(key, args);
}

/** The suffix of animations that exist once per language. */
export const getLocalAniStr = (): string => (currentLanguage === 'zh' ? '' : `_${currentLanguage}`);

/**
 * Shows the image at `url` in the current language's bundle, or `zhPicture` for Chinese, which has no bundle.
 */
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
