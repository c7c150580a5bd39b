/*
 * Turns the command line into a list of takes, one page load per name, language and time, and
 * writes a PNG for each frame. Names, output file and ids are checked before the browser host
 * starts, so bad input ends early. Several workers then draw from one shared queue and put the
 * resulting paths back in take order. That order carries into the last step, which joins the
 * pictures into a sheet or makes the README copies.
 */
import { mkdirSync, readdirSync } from 'node:fs';
import { dirname } from 'node:path';
import { build } from 'vite';
import { BrowserHost } from '../browser';
import { builtSite, type Site } from '../builtSite';
import { screenNames } from './screenNames';
import { requireIds } from '../knownIds';
import { listOf, number, oneOf, readOptions, refuse, wholeNumber, type Reader } from '../options';
import { LANGUAGES } from '../tables/texts';
import { README_TAKES, saveForReadme } from './readme';
import { sheetOf } from './sheet';

const OUT = '.cache/shots';
const PAGE = 'tools/shot/index.html';
/** The number of pages that run in parallel. */
const JOBS = 4;
/** The software GPU starts slowly, so only the canvas uses it. */
const PLAIN = ['--disable-gpu-compositing', '--disable-gpu-rasterization', '--disable-accelerated-2d-canvas'];

const size: Reader<{ width: number; height: number }> = {
  expects: 'a width and a height, such as 390x844',
  // For "390x844" the match holds the whole text and both groups, so the first number is NaN and
  // is skipped. Without a match, width is undefined and so is the result.
  read(given) {
    const [, width, height] = (/^([1-9]\d*)x([1-9]\d*)$/.exec(given) ?? []).map(Number);
    return width ? { width, height } : undefined;
  },
};

/**
 * Entries that don't end in .ts, such as the screens folder, yield an empty array and vanish.
 */
const scenes = readdirSync('tools/shots').flatMap((file) => /^(.*)\.ts$/.exec(file)?.[1] ?? []);
const known = [...scenes, ...screenNames];

const { values, names: args } = readOptions({
  usage: 'npm run shot -- <name,...> [sheet.png]',
  about:
    'Takes screenshots of scenes in tools/shots/ and of screens, whose arguments come from tools/shots/screens/. ' +
    'Several are joined into a contact sheet.',
  names: { Scenes: scenes, Screens: screenNames },
  options: {
    all: { help: 'takes every scene and screen' },
    lang: { takes: listOf(oneOf(...LANGUAGES)), example: 'en,zh', initial: ['zh'], help: 'the languages' },
    size: { takes: size, example: '390x844', help: 'the size of the page (default: 750x1334)' },
    player: {
      takes: oneOf('new', 'veteran'),
      example: 'veteran',
      initial: 'new',
      help: 'whose save is loaded',
    },
    level: { takes: wholeNumber(1), example: '7', help: 'the level of a battle' },
    weapons: { takes: listOf(wholeNumber(1)), example: '9,15', help: "a battle's weapons" },
    perks: { takes: listOf(wholeNumber(1)), example: '98', help: "a battle's perks" },
    at: { takes: listOf(number), example: '1,2.5', help: 'the seconds into a battle, one screenshot each' },
    frames: { takes: wholeNumber(1), example: '12', initial: 1, help: 'takes a sequence of screenshots' },
    every: { takes: number, example: '0.2', initial: 0.05, help: 'the seconds between two frames' },
    readme: { help: "remakes the README's screenshots" },
  },
});
const { frames, every, level, weapons, perks } = values;
const { width, height } = values.size ?? { width: 750, height: 1334 };
/**
 * Reduces "home/UI_Hall" to "UI_Hall", so a screen can be named with or without its bundle.
 */
const last = (name: string) => name.split('/').at(-1)!;
const names = values.all ? known : values.readme ? [] : (args[0] ?? '').split(',');
/**
 * With --all no names are given, so the first argument is already the output file.
 */
const [out] = values.all ? args : args.slice(1);

const unknown = names.find((name) => !known.some((one) => last(one) === last(name)));
// A missing name splits into one empty string, which matches nothing known and ends up here. With
// --readme the list is empty, so neither refusal applies.
if (unknown === '') refuse('Name a scene or a screen, or use --all. "npm run shot -- --help" lists them.');
if (unknown) refuse(`There is no scene or screen "${unknown}". "npm run shot -- --help" lists them.`);
if (out && !out.endsWith('.png')) refuse(`The screenshot's file must end in .png, unlike "${out}".`);
if (level) requireIds('level', [level]);
requireIds('weapon', weapons);
requireIds('perk', perks);

/** One page load. */
interface Take {
  readonly name: string;
  readonly lang: string;
  readonly player: string;
  readonly at?: number;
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
  const query = new URLSearchParams();
  // Lists become comma-separated text, so weapons 9 and 15 arrive as "9,15", which the page splits
  // again. Undefined options stay out of the query, otherwise the page would read the text
  // "undefined".
  for (const [key, value] of Object.entries({ ...take, level, weapons, perks }))
    if (value !== undefined) query.set(key, String(value));
  const { page, errors } = await host.open(`${PAGE}?${query}`, { width, height });
  page.setDefaultTimeout(120_000);
  // The page sets this function only after its scene is set up. It also sets an empty one when
  // setup fails, so the wait ends then too.
  await page.waitForFunction(() => window.show);
  const files: string[] = [];
  for (let frame = 0; frame < frames; frame++) {
    // The first frame shows the scene as set up. With three frames and 0.2 seconds between them,
    // the pictures are at 0, 0.2 and 0.4 seconds.
    await page.evaluate((seconds) => window.show!(seconds), frame === 0 ? 0 : every);
    // The frame number is a string because the filter would drop a numeric 0. The first of several
    // frames of battle in English at 2.5 seconds becomes "battle-en-2.5-0.png".
    const marks = [last(take.name), take.lang, take.at, frames > 1 && `${frame}`].filter(Boolean);
    const path = only ?? `${OUT}/${marks.join('-')}.png`;
    mkdirSync(dirname(path), { recursive: true });
    await page.screenshot({ path });
    files.push(path);
    console.log(path);
  }
  await page.close();
  for (const error of errors) console.error(`${take.name}: ${error}`);
  // Errors in a page only set the exit code, so the remaining takes still run.
  if (errors.length > 0) process.exitCode = 1;
  return files;
}

const takesOf = (name: string): Take[] =>
  values.lang.flatMap((lang) =>
    (values.at ?? [undefined]).map((at) => ({ name, lang, player: values.player, at })),
  );
const takes: readonly Take[] = values.readme ? README_TAKES : names.flatMap(takesOf);
/**
 * One take with 12 frames also makes a sheet. Only a single picture is written straight to the
 * given file.
 */
const isSheet = takes.length * frames > 1;
const host = await BrowserHost.start(pictureSite, PLAIN);
try {
  const files: string[][] = [];
  // All workers advance this one iterator, so no take is shot twice.
  const waiting = takes.entries();
  const work = async () => {
    // Takes finish in any order, so the index keeps the files in the order of the takes.
    for (const [i, take] of waiting) files[i] = await shoot(host, take, isSheet ? undefined : out);
  };
  await Promise.all(Array.from({ length: JOBS }, work));
  // The README step pairs files with its takes by index, so it relies on that order and on one
  // frame per take.
  if (values.readme) console.log(await saveForReadme(files.flat()));
  else if (isSheet) console.log(await sheetOf(files.flat(), out ?? `${OUT}/sheet.png`, width / height));
} finally {
  await host.close();
}
