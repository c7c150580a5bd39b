import { build } from 'vite';
import { builtSite, type Site } from './browser';

/** The game as players get it, with the hook for tests. Runs that go on side by side take different folders. */
export async function buildRelease(outDir: string): Promise<void> {
  await build({
    logLevel: 'warn',
    define: { 'import.meta.env.VITE_HOOK': 'true' },
    build: { outDir, emptyOutDir: true },
  });
}

export async function releaseSite(outDir: string): Promise<Site> {
  await buildRelease(outDir);
  return builtSite(outDir);
}
