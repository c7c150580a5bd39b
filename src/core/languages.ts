import { platform, storage, type Language } from '@/engine';

export const LANGUAGES = ['zh', 'hk', 'en', 'ja', 'ko'] as const satisfies readonly Language[];

/** The storage key of the language that the player has picked, if any. */
export const LANGUAGE_KEY = 'local_key';

const SIMPLIFIED = ['zh', 'zh-cn', 'zh_cn', 'zh-hans-cn', 'zh_hans_cn'];

function savedLanguage(): Language | undefined {
  const saved = storage.get(LANGUAGE_KEY);
  return LANGUAGES.find((code) => code === saved);
}

/** Undefined if the game doesn't support the device's language. */
function deviceLanguage(): Language | undefined {
  const spoken = platform.language;
  if (spoken.includes('zh')) return SIMPLIFIED.includes(spoken) ? 'zh' : 'hk';
  return (['en', 'ko', 'ja'] as const).find((code) => spoken.includes(code));
}

export const preferredLanguage = (): Language => savedLanguage() ?? deviceLanguage() ?? 'en';
