import { readdirSync, readFileSync } from 'node:fs';
import { hash } from './kind';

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

/** One hash over the code that makes something: a changed tool makes everything anew. */
export const hashFiles = (...files: string[]): string => hash(...files.map((file) => readFileSync(file)));

/** `bundles/common/ui.pictures.ts` lies in the bundle "common". */
export const bundleOf = (file: string): string => file.split('/')[1];
