import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';

/** All files below a folder, in a stable order; a folder that isn't there has none. */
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

/** One hash over the code that makes something: a changed tool makes everything anew. */
export const hashFiles = (...files: string[]): string => hash(...files.map((file) => readFileSync(file)));

/** `bundles/common/ui.pictures.ts` lies in the bundle "common". */
export const bundleOf = (file: string): string => file.split('/')[1];

/** "bundles/a.json:3:7", as editors open it. */
export function placeIn(file: string, text: string, at = text.length): string {
  const before = text.slice(0, at).split('\n');
  return `${file}:${before.length}:${before.at(-1)!.length + 1}`;
}

/** A fault of the content, told with the file that it stands in; any other error is one of the tool. */
export class ContentError extends Error {
  override readonly name = 'ContentError';
}
