/*
 * Builds outdated content. Each unit is built once into the cache and copied from there to
 * `.content/<bundle>/`.
 */
import { existsSync } from 'node:fs';
import { mkdir, readdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { ContentError } from './files';
import { asciiJson, validateJson } from './json';
import type { Kind, Made, Unit } from './kind';
import { stages } from './kinds';
import { inThreads } from './threads';

const CACHE = '.cache/content';
const OUT = '.content';
const LIST = 'list.json';

/** A worker's task: build one unit into its own folder. */
interface Job {
  kind: string;
  unit: Unit;
  folder: string;
}

/** Resolves to the sources that were rebuilt. `entry` is the worker script, which calls `runJob`. */
export async function build(entry: string): Promise<string[]> {
  await validateJson('bundles');
  const cached = new Set(await filesIn(CACHE));
  const used = new Set<string>();
  const built: string[] = [];
  for (const stage of stages) {
    const units = await Promise.all(stage.map(async (kind) => ({ kind, list: await kind.units() })));
    const jobs = units.flatMap(({ kind, list }) =>
      list.map((unit) => ({ kind: kind.name, unit, folder: join(CACHE, `new-${process.pid}-${unit.key}`) })),
    );
    const stale = jobs.filter(({ unit }) => !cached.has(unit.key));
    await inThreads(entry, stale, keep);
    for (const { kind, list } of units) {
      // A bundle that has lost its last unit of a kind is assembled once more, to remove the old files.
      const before = (await filesIn(OUT)).filter((bundle) => existsSync(markOf(kind, bundle)));
      for (const bundle of new Set([...list.map((unit) => unit.bundle), ...before])) {
        const own = list.filter((unit) => unit.bundle === bundle);
        await assemble(kind, bundle, own);
      }
    }
    for (const { unit } of jobs) used.add(unit.key);
    built.push(...stale.map(({ unit }) => unit.source));
  }
  for (const key of cached) if (!used.has(key)) await rm(join(CACHE, key), { recursive: true, force: true });
  return built;
}

/** Builds one unit in a worker thread. */
export async function runJob({ kind: name, unit, folder }: Job): Promise<void> {
  const kind = stages.flat().find((one) => one.name === name)!;
  await mkdir(folder, { recursive: true });
  const list = await kind.make(unit.input, folder);
  await writeFile(join(folder, LIST), JSON.stringify(list));
}

async function keep({ unit, folder }: Job, error: string | null): Promise<void> {
  if (error !== null) {
    await rm(folder, { recursive: true, force: true });
    throw new ContentError(`${unit.source}: ${error}`);
  }
  const place = join(CACHE, unit.key);
  await rm(place, { recursive: true, force: true }); // Another build may have made it meanwhile.
  await rename(folder, place);
}

/** The file that records from which units a bundle's files of this kind were assembled. */
const markOf = (kind: Kind, bundle: string): string => join(OUT, bundle, `.${kind.name}`);

/**
 * Copies the units' files into the bundle, writes their manifest, then removes files that it no longer lists.
 */
async function assemble(kind: Kind, bundle: string, units: Unit[]): Promise<void> {
  const folder = join(OUT, bundle, kind.folder ?? '');
  await mkdir(folder, { recursive: true });
  // Nothing to do if the units are unchanged.
  const mark = markOf(kind, bundle);
  const keys = units.map(({ key }) => key).join();
  if (keys === (await readFile(mark, 'utf8').catch(() => ''))) return;

  const wanted = new Set<string>();
  const parts: Made<unknown>[] = [];
  for (const { key, source } of units) {
    for (const file of await filesIn(join(CACHE, key))) {
      if (file === LIST) continue;
      wanted.add(file);
      await swapIn(join(folder, file), await readFile(join(CACHE, key, file)));
    }
    parts.push({ source, list: JSON.parse(await readFile(join(CACHE, key, LIST), 'utf8')) });
  }
  if (kind.join) {
    await swapIn(join(OUT, bundle, `${kind.name}.json`), Buffer.from(asciiJson(kind.join(parts))));
  }
  const ours = (file: string) => kind.extension !== undefined && file.endsWith(kind.extension);
  for (const file of await filesIn(folder)) {
    if (ours(file) && !wanted.has(file)) await rm(join(folder, file), { force: true });
  }
  await writeFile(mark, keys);
}

/** Writes to a temporary file and renames it, so that readers never see a partial file. */
async function swapIn(path: string, data: Buffer): Promise<void> {
  const old = await readFile(path).catch(() => null);
  if (old?.equals(data)) return;
  const aside = `${path}.new-${process.pid}`;
  await writeFile(aside, data);
  await rename(aside, path);
}

const filesIn = async (folder: string): Promise<string[]> => {
  await mkdir(folder, { recursive: true });
  return (await readdir(folder)).sort();
};
