// Rooms by storey, lowest first. Imports point down or stay on their storey; types may point up.
const STOREYS = [
  ['engine'],
  ['core', 'ui', 'excel', 'save', 'lib-sdk', 'framework', 'platform'],
  ['battle'],
  ['hall', 'shop', 'liveops'],
  ['sub3', 'sub0', 'rerizerurid', 'lunPanGame', 'MiNiGame*'],
  ['start'],
];

const drawing = [
  { group: ['pixi.js', 'pixi.js/*'], message: 'Only src/engine/draw speaks to the renderer.' },
  { group: ['@/engine/draw/*'], message: 'Only the pages open the drawing; the game runs without a screen.' },
];

const above = (storey) =>
  STOREYS.slice(storey + 1)
    .flat()
    .flatMap((room) => [`@/${room}`, `@/${room}/**`, `**/../${room}/**`]);

const storeyRule = (rooms, storey) => ({
  files: rooms.map((room) => `src/${room}/**`),
  rules: {
    'typescript/no-restricted-imports': [
      'error',
      {
        patterns: [
          ...drawing,
          ...(above(storey).length > 0
            ? [
                {
                  group: above(storey),
                  allowTypeImports: true,
                  message: 'This room lies in a higher storey.',
                },
              ]
            : []),
        ],
      },
    ],
  },
});

/** Game time and chance come from the engine, or battles could not be repeated. */
const gameTime = {
  'no-restricted-globals': ['error', 'setTimeout', 'setInterval', 'requestAnimationFrame'],
  'no-restricted-properties': [
    'error',
    { object: 'Date', property: 'now', message: 'Ask `clock`.' },
    { object: 'Math', property: 'random', message: 'Ask `random`.' },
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
    // It takes threads for windows.
    'unicorn/require-post-message-target-origin': 'off',
    'unicorn/no-array-sort': 'off',
    'unicorn/no-array-reverse': 'off',
    'import/no-named-as-default': 'off',
    'import/no-unassigned-import': 'off',
  },
  overrides: [
    { files: ['src/**', 'bundles/**'], rules: gameTime },
    ...STOREYS.map(storeyRule),
    {
      files: ['src/engine/**', 'src/main.ts'],
      rules: { 'no-restricted-globals': 'off', 'no-restricted-properties': 'off' },
    },
    { files: ['src/engine/draw/**'], rules: { 'typescript/no-restricted-imports': 'off' } },
  ],
  ignorePatterns: ['.content', 'dist'],
};
