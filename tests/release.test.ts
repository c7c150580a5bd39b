/*
 * Builds the site once in memory and then checks the result from several sides: source modules,
 * texts, imports, file names and sizes. The build runs in `beforeAll` and fills `chunks` and
 * `files`, which the tests only read. Checks that expect an empty list are mostly paired with one
 * that expects a known entry, because an empty or wrongly read build would pass otherwise.
 */
import { relative } from 'node:path';
import { gzipSync } from 'node:zlib';
import { build, normalizePath, type Rolldown } from 'vite';
import { beforeAll, expect, test, vi } from 'vitest';

/**
 * Everything under `tools/` is barred except `tools/art/`, which the lookahead lets through.
 */
const NOT_FOR_PLAYERS = /^(bundles\/dev\/|src\/start\/dev\/|src\/hook\.ts|tests\/|tools\/(?!art\/))/;
const SERVER_CLIENT = /^(src\/(framework|platform\/server|shop\/server)\/|bundles\/templates)/;

let chunks: Rolldown.OutputChunk[];
let files: string[];

/**
 * Module ids are made relative and get forward slashes, because the patterns above are anchored at
 * the start of such paths.
 */
const sourcesOf = (some: Iterable<Rolldown.OutputChunk>): string[] =>
  [...some].flatMap(({ moduleIds }) => moduleIds.map((id) => normalizePath(relative('.', id))));

beforeAll(async () => {
  // Both variables must be set before the build, which puts the values that the code reads into
  // the chunks.
  vi.stubEnv('VITE_UNKNOWN', 'not for players');
  vi.stubEnv('VITE_PARTNER_URL', 'https://partner.example');
  const site = (await build({ logLevel: 'warn', build: { write: false } })) as Rolldown.RolldownOutput;
  files = site.output.map(({ fileName }) => fileName);
  chunks = site.output.filter((file) => file.type === 'chunk');
});

test('the release build contains neither the developer tools nor the test hook', () => {
  const sources = sourcesOf(chunks);
  expect(sources).toContain('bundles/game/index.ts');
  expect(sources.filter((file) => NOT_FOR_PLAYERS.test(file))).toEqual([]);
});

test('the release build contains no environment variables but those that the game reads', () => {
  const containing = (text: string) => chunks.filter(({ code }) => code.includes(text)).length;
  expect([containing('https://partner.example'), containing('not for players')]).toEqual([1, 0]);
});

test('neither the page nor any bundle of the game brings the server client with it', () => {
  const isGameBundle = (file: string) => /^bundles\/(?!templates)[^/]+\/index\.ts$/.test(file);
  // A `Set` also iterates over entries added during the loop, so this follows static imports to
  // any depth. Chunks already present are not added again, which ends cycles.
  const reached = new Set(chunks.filter((chunk) => chunk.isEntry || sourcesOf([chunk]).some(isGameBundle)));
  for (const { imports } of reached)
    for (const chunk of chunks) if (imports.includes(chunk.fileName)) reached.add(chunk);
  // The server client has to be somewhere in the build, or its absence from `reached` would prove
  // nothing.
  expect(sourcesOf(chunks)).toContain('src/platform/server/gameGlobal.ts');
  expect(sourcesOf(reached)).toContain('bundles/home/index.ts');
  expect(sourcesOf(reached).filter((file) => SERVER_CLIENT.test(file))).toEqual([]);
});

test('the page needs no style sheet, because no browser reports a wrong response for one', () => {
  expect(files).toContain('index.html');
  expect(files.filter((file) => file.endsWith('.css'))).toEqual([]);
});

test('no script is so large that a slow connection breaks before it has arrived', () => {
  const MAX_BYTES = 80_000;
  // The compressed size counts, and exactly 80,000 bytes still pass.
  const large = chunks.filter(({ code }) => gzipSync(code).length > MAX_BYTES);
  expect(large.map(({ fileName }) => fileName)).toEqual([]);
});
