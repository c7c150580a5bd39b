import { readdirSync } from 'node:fs';

// The folders of src/ by layer, lowest first. Imports point down or stay in their layer; `import type` may point up.
const LAYERS = [
  ['engine'],
  ['framework'],
  ['core'],
  ['lib-sdk'],
  ['excel'],
  ['save'],
  ['ui'],
  ['platform'],
  ['battle'],
  ['hall', 'shop', 'liveops'],
  ['side'],
  ['start'],
];

// The only files that may be part of an import cycle. None of them uses another one while it loads.
const CYCLES = [
  // A screen closes itself through the manager, which finds screens by their base class.
  'src/ui/{UIView,UIManager}.ts',
  // The guide's overlay and fingers hand themselves back to their controller.
  'src/ui/guide/{GuideCtrl,GuideMask,GuideShou}.ts',
  // The battle state calls services that read the battle state.
  'src/battle/{Logic_Game,Logic_Math,levelPaths,factories/CoinFactory,items/Item_jinbi}.ts',
];

const entries = readdirSync('src', { withFileTypes: true });
const entryFiles = entries.filter((entry) => entry.isFile()).map(({ name }) => name.replace(/\.ts$/, ''));
const unlisted = entries.find((entry) => entry.isDirectory() && !LAYERS.flat().includes(entry.name));
if (unlisted)
  throw new Error(`src/${unlisted.name} belongs to no layer: add it to LAYERS in oxlint.config.mjs.`);

const outside = (folders) => folders.map((folder) => `**/../${folder}/**`);

const forbidden = [
  { group: ['pixi.js', 'pixi.js/*'], message: 'Only src/engine/draw may import the renderer.' },
  {
    group: ['@/engine/draw/*'],
    message: 'Only entry files set up drawing: the game must also run headless.',
  },
  { group: entryFiles.map((name) => `@/${name}`), message: 'Entry files are above every layer.' },
  { group: [...outside(['tools', 'tests']), '/**'], message: 'The game must not depend on tools or tests.' },
];

function importsUpwards(layer) {
  const folders = LAYERS.slice(layer + 1).flat();
  if (folders.length === 0) return [];
  return [
    {
      group: [...folders.flatMap((folder) => [`@/${folder}`, `@/${folder}/**`]), ...outside(folders)],
      allowTypeImports: true,
      message: 'This module is in a higher layer.',
    },
    { group: outside(['bundles']), message: 'Load content by path; only src/start may import it.' },
  ];
}

const layerRule = (folders, layer) => ({
  files: folders.map((folder) => `src/${folder}/**`),
  rules: {
    'typescript/no-restricted-imports': ['error', { patterns: [...forbidden, ...importsUpwards(layer)] }],
  },
});

/** Time and random numbers come from the engine, so that a seed replays the same battle. */
const gameTime = {
  'no-restricted-globals': ['error', 'setTimeout', 'setInterval', 'requestAnimationFrame'],
  'no-restricted-properties': [
    'error',
    { object: 'Date', property: 'now', message: 'Use `clock`.' },
    { object: 'Math', property: 'random', message: 'Use `random`.' },
  ],
};

export default {
  plugins: ['typescript', 'import', 'unicorn', 'oxc'],
  categories: { correctness: 'error', suspicious: 'error' },
  rules: {
    'no-shadow': 'off',
    'no-underscore-dangle': 'off',
    // Called on other instances of the class, which this rule does not see; the compiler does.
    'no-unused-private-class-members': 'off',
    'typescript/no-this-alias': 'off',
    'typescript/no-explicit-any': 'error',
    'typescript/no-extraneous-class': 'off',
    'unicorn/consistent-function-scoping': 'off',
    'unicorn/no-useless-spread': 'off',
    'unicorn/prefer-add-event-listener': 'off',
    // Mistakes worker threads for windows.
    'unicorn/require-post-message-target-origin': 'off',
    'unicorn/no-array-sort': 'off',
    'unicorn/no-array-reverse': 'off',
    'import/no-cycle': 'error',
    'import/no-named-as-default': 'off',
    'import/no-unassigned-import': 'off',
  },
  overrides: [
    { files: ['src/**', 'bundles/**'], rules: gameTime },
    ...LAYERS.map(layerRule),
    { files: CYCLES, rules: { 'import/no-cycle': 'off' } },
    {
      files: ['src/engine/**', 'src/start/splash/**', 'src/main.ts'],
      rules: { 'no-restricted-globals': 'off', 'no-restricted-properties': 'off' },
    },
    { files: ['src/engine/draw/**'], rules: { 'typescript/no-restricted-imports': 'off' } },
  ],
  ignorePatterns: ['.content', 'dist'],
};
