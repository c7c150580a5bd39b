import { readFileSync } from 'node:fs';
import { build, type Plugin, type Rolldown } from 'vite';

const STYLES = '<link rel="stylesheet" href="/src/page.css" />';
const ENTRY = 'src/start/splash/index.ts';
/** The first browsers with modules. In older ones the game's scripts don't even fail. */
const TARGET = 'es2017';

/**
 * Puts the styles into the game's page, because no browser reports a wrong response for a style sheet, and the splash
 * screen's script, ahead of the scripts whose failures it handles.
 */
export const inlineSplash: Plugin = {
  name: 'inline-splash',
  transformIndexHtml: {
    order: 'pre',
    async handler(html, { path }) {
      if (path !== '/index.html') return [];
      const [{ output }] = (await build({
        configFile: false,
        logLevel: 'warn',
        build: {
          write: false,
          target: TARGET,
          lib: { entry: ENTRY, formats: ['iife'], name: 'splashScript' },
        },
      })) as Rolldown.RolldownOutput[];
      return {
        html: html.replace(STYLES, () => `<style>${readFileSync('src/page.css', 'utf8')}</style>`),
        tags: [{ tag: 'script', children: output[0].code, injectTo: 'head' }],
      };
    },
  },
};
