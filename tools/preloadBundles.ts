import type { Plugin, Rolldown } from 'vite';

/**
 * Adds preload links for these bundles to the page, so that they download in parallel with the entry script.
 */
export const preloadBundles = (...names: string[]): Plugin => ({
  name: 'preload-bundles',
  apply: 'build',
  transformIndexHtml(html, { bundle = {}, path }) {
    if (path !== '/index.html') return [];
    const chunks = Object.values(bundle).filter((one) => one.type === 'chunk');
    const isNamed = ({ facadeModuleId }: Rolldown.OutputChunk) =>
      names.some((name) => facadeModuleId?.endsWith(`/bundles/${name}/index.ts`));
    const files = new Set(chunks.filter(isNamed).flatMap(({ fileName, imports }) => [fileName, ...imports]));
    return [...files]
      .filter((file) => !html.includes(file))
      .map((file) => ({
        tag: 'link',
        attrs: { rel: 'modulepreload', crossorigin: true, href: `./${file}` },
        injectTo: 'head',
      }));
  },
});
