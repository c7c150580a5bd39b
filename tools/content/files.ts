import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';

/** Lists the files under a folder in a stable order. A missing folder gives an empty list. */
export function filesOf(folder: string, wanted: RegExp): string[] {
  let entries;
  try {
    entries = readdirSync(folder, { withFileTypes: true });
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === 'ENOENT') return [];
    throw error;
  }
  return entries
    .sort((a, b) => (a.name < b.name ? -1 : 1))
    .flatMap((entry) => {
      const path = `${folder}/${entry.name}`;
      if (entry.isDirectory()) return filesOf(path, wanted);
      return wanted.test(path) ? [path] : [];
    });
}

export const hash = (...parts: (string | Uint8Array)[]): string => {
  const sum = createHash('sha256');
  for (const part of parts) sum.update(part).update('\0');
  return sum.digest('hex').slice(0, 24);
};

/** Hashes a tool's source files, so that changing the tool rebuilds its output. */
export const hashFiles = (...files: string[]): string => hash(...files.map((file) => readFileSync(file)));

/** For example, `bundles/common/ui.pictures.ts` belongs to the bundle "common". */
export const bundleOf = (file: string): string => file.split('/')[1];

/** Formats a position as "bundles/a.json:3:7", which editors can open. */
export function placeIn(file: string, text: string, at = text.length): string {
  const before = text.slice(0, at).split('\n');
  return `${file}:${before.length}:${before.at(-1)!.length + 1}`;
}

/** An error in the content, reported with its file. Any other error is a bug in the tool. */
export class ContentError extends Error {
  override readonly name = 'ContentError';
}
