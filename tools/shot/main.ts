/*
 * Takes screenshots: `npm run shot -- <name> [out.png] [--lang en] [--size 750x1334] [--player new|veteran]`.
 * The name is a scene in `tools/shots/` or a screen's key, such as `common/UI_Setting`; a screen's arguments
 * come from `tools/shots/screens/`. Battles accept `--level 7 --weapons 9,15 --perks 98 --at 2.5`. Several
 * screenshots are joined into a contact sheet: use `--all [sheet.png]`, comma-separated names, languages or
 * times, or `--frames 12 [--every 0.05]` for a sequence. `--readme` remakes the README's screenshots.
 */
import { mkdirSync, readdirSync } from 'node:fs';
import { dirname } from 'node:path';
import { parseArgs } from 'node:util';
import { build } from 'vite';
import { BrowserHost } from '../browser';
import { builtSite, type Site } from '../builtSite';
import { builtScreens } from './builtScreens';
import { README_TAKES, saveForReadme } from './readme';
import { sheetOf } from './sheet';

const OUT = '.cache/shots';
const PAGE = 'tools/shot/index.html';
/** The number of pages that run in parallel. */
const JOBS = 4;
/** The software GPU starts slowly, so only the canvas uses it. */
const PLAIN = ['--disable-gpu-compositing', '--disable-gpu-rasterization', '--disable-accelerated-2d-canvas'];

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    all: { type: 'boolean', default: false },
    readme: { type: 'boolean', default: false },
    lang: { type: 'string', default: 'zh' },
    size: { type: 'string', default: '750x1334' },
    player: { type: 'string', default: 'new' },
    level: { type: 'string' },
    weapons: { type: 'string' },
    perks: { type: 'string' },
    at: { type: 'string' },
    frames: { type: 'string', default: '1' },
    every: { type: 'string', default: '0.05' },
  },
});
const scenes = readdirSync('tools/shots').flatMap((file) => /^(.*)\.ts$/.exec(file)?.[1] ?? []);
const known = [...scenes, ...builtScreens];
const last = (name: string) => name.split('/').at(-1)!;
const names = values.all ? known : (positionals.shift() ?? '').split(',');
const [out] = positionals;
const [width, height] = values.size.split('x').map(Number);
const frames = Number(values.frames);

/** One page load. */
interface Take {
  readonly name: string;
  readonly lang: string;
  readonly player: string;
  readonly at?: string;
}

/** A bundled page opens far faster than a thousand separate modules. */
async function pictureSite(): Promise<Site> {
  const outDir = '.cache/shot-site';
  await build({
    logLevel: 'error',
    // Includes the developer screens.
    mode: 'development',
    build: { outDir, emptyOutDir: true, minify: false, rolldownOptions: { input: PAGE } },
  });
  return builtSite(outDir);
}

/** Resolves to the file of each frame. */
async function shoot(host: BrowserHost, take: Take, only?: string): Promise<string[]> {
  const { level, weapons, perks } = values;
  const query = new URLSearchParams();
  for (const [key, value] of Object.entries({ ...take, level, weapons, perks }))
    if (value) query.set(key, value);
  const { page, errors } = await host.open(`${PAGE}?${query}`, { width, height });
  page.setDefaultTimeout(120_000);
  await page.waitForFunction(() => window.show);
  const files: string[] = [];
  for (let frame = 0; frame < frames; frame++) {
    await page.evaluate((seconds) => window.show!(seconds), frame === 0 ? 0 : Number(values.every));
    const marks = [last(take.name), take.lang, take.at, frames > 1 && `${frame}`].filter(Boolean);
    const path = only ?? `${OUT}/${marks.join('-')}.png`;
    mkdirSync(dirname(path), { recursive: true });
    await page.screenshot({ path });
    files.push(path);
    console.log(path);
  }
  await page.close();
  for (const error of errors) console.error(`${take.name}: ${error}`);
  if (errors.length > 0) process.exitCode = 1;
  return files;
}

const isKnown = (name: string) => known.some((one) => last(one) === last(name));
if (!(values.readme || names.every(isKnown)) || ![width, height, frames].every((number) => number > 0)) {
  console.error(
    `npm run shot -- <name> [out.png] [--size 750x1334], the name being one of: ${known.join(', ')}`,
  );
  process.exit(2);
}
const moments = values.at?.split(',') ?? [undefined];
const takesOf = (name: string): Take[] =>
  values.lang.split(',').flatMap((lang) => moments.map((at) => ({ name, lang, player: values.player, at })));
const takes: readonly Take[] = values.readme ? README_TAKES : names.flatMap(takesOf);
const isSheet = takes.length * frames > 1;
const host = await BrowserHost.start(pictureSite, PLAIN);
try {
  const files: string[][] = [];
  const waiting = takes.entries();
  const work = async () => {
    for (const [i, take] of waiting) files[i] = await shoot(host, take, isSheet ? undefined : out);
  };
  await Promise.all(Array.from({ length: JOBS }, work));
  if (values.readme) console.log(await saveForReadme(files.flat()));
  else if (isSheet) console.log(await sheetOf(files.flat(), out ?? `${OUT}/sheet.png`, width / height));
} finally {
  await host.close();
}
