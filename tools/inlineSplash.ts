import { build, type Plugin, type Rolldown } from 'vite';

const ENTRY = 'src/start/splash/index.ts';
/** The first browsers with modules. In older ones the game's scripts don't even fail. */
const TARGET = 'es2017';

/** Puts the splash screen's script into the game's page, ahead of the scripts whose failures it handles. */
export const inlineSplash: Plugin = {
  name: 'inline-splash',
  transformIndexHtml: {
    order: 'pre',
    async handler(_, { path }) {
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
      return [{ tag: 'script', children: output[0].code, injectTo: 'head' }];
    },
  },
};
