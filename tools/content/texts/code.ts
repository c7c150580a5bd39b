/* Collects the texts in code and prefabs. A displayed Chinese text is the key of its translations. */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { filesOf, hash, hashFiles } from '../files';

import { stringsIn, type Written } from './strings';
import { UNSHOWN } from './unshown';

export interface CodeText extends Written {
  file: string;
}

/** The app SDK shows nothing itself: its texts are log lines and protocol values. */
const SDK = 'src/lib-sdk/';
const CACHE = '.cache/texts.json';
const HAN = /[\u3400-\u9fff]/;

interface Known {
  hash: string;
  texts: Written[];
}

/** Returns every string in code and prefabs. Only files changed since the last run are parsed. */
export async function stringsOfCode(): Promise<CodeText[]> {
  // The engine contains no displayed texts, and the splash screen holds its own translations.
  const files = [...filesOf('src', /\.ts$/), ...filesOf('bundles', /^[^.]+\.ts$/)].filter(
    (file) => !/^src\/(engine|start\/splash)\//.test(file),
  );
  const reader = hashFiles('tools/content/texts/strings.ts');
  const before = readCache();
  const now: Record<string, Known> = {};
  for (const file of files) {
    const source = readFileSync(file, 'utf8');
    const key = hash(reader, source);
    const known = before[file];
    now[file] = known?.hash === key ? known : { hash: key, texts: await stringsIn(file, source) };
  }
  mkdirSync('.cache', { recursive: true });
  writeFileSync(CACHE, JSON.stringify(now));
  return Object.entries(now).flatMap(([file, { texts }]) => texts.map((text) => ({ ...text, file })));
}

/** The Chinese texts that a player can see. */
export const textsOfCode = async (): Promise<CodeText[]> =>
  (await stringsOfCode()).filter(
    ({ text, hidden, file }) => !hidden && !file.startsWith(SDK) && HAN.test(text) && !UNSHOWN.has(text),
  );

function readCache(): Record<string, Known> {
  try {
    return JSON.parse(readFileSync(CACHE, 'utf8')) as Record<string, Known>;
  } catch {
    return {}; // The cache is missing or incomplete, so all files are parsed again.
  }
}
