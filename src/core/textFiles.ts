import { JsonAsset, type Language } from '@/engine';
import { BundleNames } from './BundleNames';
import { ResLoader } from './ResLoader';

/** "battle" holds the texts that start-up and battles can show, "hall" all others. The content build sorts them. */
export const TEXT_GROUPS = ['battle', 'hall'] as const;

export type TextGroup = (typeof TEXT_GROUPS)[number];
export type TextEntry = readonly [strkey: string, zh: string, translation: string];

/** The path in the bundle "excel". */
export const textFileOf = (language: Language, group: TextGroup): string => `${language}-${group}.texts`;

const files = new Map<string, readonly TextEntry[]>();

export const hasTextFile = (language: Language, group: TextGroup): boolean =>
  files.has(textFileOf(language, group));

/** Resolves to false if the download failed. */
export async function loadTextFile(language: Language, group: TextGroup): Promise<boolean> {
  if (hasTextFile(language, group)) return true;
  const path = textFileOf(language, group);
  const asset = await ResLoader.loadRes(BundleNames.Excel, path, JsonAsset);
  if (asset) files.set(path, asset.json as TextEntry[]);
  return asset !== null;
}

export const loadedTexts = (language: Language): TextEntry[] =>
  TEXT_GROUPS.flatMap((group) => files.get(textFileOf(language, group)) ?? []);
