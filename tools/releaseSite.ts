import { readFileSync, writeFileSync } from 'node:fs';
import { relative } from 'node:path';
import { build, normalizePath, type Rolldown } from 'vite';
import { builtSite, type Site } from './builtSite';

const CHUNK_SOURCES = 'chunk-sources.json';

/**
 * Builds the game with the test hook. The mode "development" has the developer profile. Builds that run in parallel
 * need different folders.
 */
export async function buildGame(
  outDir: string,
  mode: 'production' | 'development' = 'production',
): Promise<void> {
  const { output } = (await build({
    mode,
    logLevel: 'warn',
    define: { 'import.meta.env.VITE_HOOK': 'true' },
    build: { outDir, emptyOutDir: true },
  })) as Rolldown.RolldownOutput;
  const sources = output
    .filter((file) => file.type === 'chunk')
    .map(({ fileName, moduleIds }) => [fileName, moduleIds.map((id) => normalizePath(relative('.', id)))]);
  writeFileSync(`${outDir}/${CHUNK_SOURCES}`, JSON.stringify(Object.fromEntries(sources)));
}

/** The source files of each script of a site that `buildGame` has built. */
export const chunkSources = (outDir: string): Record<string, string[] | undefined> =>
  JSON.parse(readFileSync(`${outDir}/${CHUNK_SOURCES}`, 'utf8')) as Record<string, string[]>;

export async function releaseSite(outDir: string): Promise<Site> {
  await buildGame(outDir);
  return builtSite(outDir);
}
