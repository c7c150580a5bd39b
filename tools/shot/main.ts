/*
 * Pictures of the game: `npm run shot -- <name> [out.png] [--lang en] [--size 750x1334] [--player new|veteran]`,
 * the name being that of a scene in `tools/shots/` or the key of a screen: `common/UI_Setting`. What a screen is
 * opened with stands in `tools/shots/screens/`. `--all` makes every picture, and a sheet of them.
 * The scene "weapons" takes `--weapons 9,15 --perks 98 --at 2,2.5,3`: several moments make a sheet as well.
 */
import { existsSync, mkdirSync, readdirSync } from 'node:fs';
import { dirname } from 'node:path';
import { parseArgs } from 'node:util';
import { BundleNames } from '@/core/BundleNames';
import { catalogue, type Screens } from '@/ui/catalogue';
import { BrowserHost } from '../browser';
import { sheetOf } from './sheet';

const OUT = '.cache/shots';

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    all: { type: 'boolean', default: false },
    lang: { type: 'string', default: 'zh' },
    size: { type: 'string', default: '750x1334' },
    player: { type: 'string', default: 'new' },
    weapons: { type: 'string' },
    perks: { type: 'string' },
    at: { type: 'string' },
  },
});
const scenes = readdirSync('tools/shots').flatMap((file) => /^(.*)\.ts$/.exec(file)?.[1] ?? []);
/** Those whose prefabs are built. */
const screens = Object.entries(catalogue).flatMap(([bundle, entries]) => {
  const folder = `bundles/${bundle === BundleNames.Resouce ? 'resources' : bundle}`;
  return Object.entries(entries as Screens).flatMap(([key, { prefab, dev }]) =>
    existsSync(`${dev ? 'bundles/dev' : folder}/${prefab}.ts`) ? `${bundle}/${key}` : [],
  );
});
const known = [...scenes, ...screens];
const last = (name: string) => name.split('/').at(-1)!;
const [name = '', out] = positionals;
const [width, height] = values.size.split('x').map(Number);

async function shoot(host: BrowserHost, name: string, file: string, at?: string): Promise<void> {
  const { lang, player, weapons, perks } = values;
  const query = new URLSearchParams({ name });
  for (const [key, value] of Object.entries({ lang, player, weapons, perks, at }))
    if (value) query.set(key, value);
  const { page, errors } = await host.open(`tools/shot/index.html?${query}`, { width, height });
  await page.waitForFunction(() => window.show, null, { timeout: 60_000 });
  // What is seen for the first time is fetched, and may need something else in its turn.
  for (let i = 0; i < 3; i++) {
    await page.evaluate(() => window.show!());
    await page.waitForTimeout(100);
  }
  await page.evaluate(() => window.show!());
  mkdirSync(dirname(file), { recursive: true });
  await page.screenshot({ path: file });
  await page.close();
  for (const error of errors) console.error(error);
  if (errors.length > 0) process.exitCode = 1;
  console.log(file);
}

const wanted = values.all ? known : known.filter((one) => last(one) === last(name));
if (wanted.length === 0 || !(width > 0) || !(height > 0)) {
  console.error(
    `npm run shot -- <name> [out.png] [--size 750x1334], the name being one of: ${known.join(', ')}`,
  );
  process.exit(2);
}
const host = await BrowserHost.start();
try {
  const takes = wanted.flatMap((name) => (values.at?.split(',') ?? [undefined]).map((at) => ({ name, at })));
  const isSheet = values.all || takes.length > wanted.length;
  const files = takes.map(
    ({ name, at }) => (isSheet ? undefined : out) ?? `${OUT}/${last(name)}${at ?? ''}.png`,
  );
  for (const [i, { name, at }] of takes.entries()) await shoot(host, name, files[i], at);
  if (isSheet) console.log(await sheetOf(files, out ?? `${OUT}/sheet.png`));
} finally {
  await host.close();
}
