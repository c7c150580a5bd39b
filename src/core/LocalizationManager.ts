import { Text, type Language } from '@/engine';
import { Excel } from '@/excel';

let texts = new Map<string, string>();
let local: Language = 'zh';

export function setLocal(code: Language): void {
  local = code;
  texts = new Map([...Excel.i18n_all.values()].map((row) => [row.zh, row[code]]));
  Text.speak(code, (text) => texts.get(text) || text);
}

/** The text in the present language with its numbered places filled. */
export function getI18NText2(key: string, args: readonly (string | number)[] = []): string {
  return args.reduce<string>(
    (text, arg, i) => text.replace(`{${i + 1}}`, () => texts.get(String(arg)) || String(arg)),
    texts.get(key) || key,
  );
}

/** The ending of animations that exist once for each language. */
export const getLocalAniStr = (): string => (local === 'zh' ? '' : `_${local}`);
