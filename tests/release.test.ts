import { relative } from 'node:path';
import { build, type Rolldown } from 'vite';
import { expect, test } from 'vitest';

const NOT_FOR_PLAYERS = /^(bundles\/dev\/|src\/start\/dev\/|src\/hook\.ts|tests\/|tools\/(?!art\/))/;

test("the site for players holds neither the developer's tools nor the hook for tests", async () => {
  const site = (await build({ logLevel: 'warn', build: { write: false } })) as Rolldown.RolldownOutput;
  const sources = site.output
    .flatMap((file) => (file.type === 'chunk' ? file.moduleIds : []))
    .map((id) => relative('.', id).replaceAll('\\', '/'));
  expect(sources).toContain('bundles/game/index.ts');
  expect(sources.filter((file) => NOT_FOR_PLAYERS.test(file))).toEqual([]);
});
