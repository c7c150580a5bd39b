/* Builds what is out of date: each unit once into the cache, from there into `.content/<bundle>/`. */
import { mkdir, readdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { Worker } from 'node:worker_threads';
import type { Kind, Made, Unit } from './kind';
import { stages } from './kinds';

const CACHE = '.cache/content';
const OUT = '.content';
const LIST = 'list.json';

/** What a thread makes: one unit, into a folder of its own. */
export interface Job {
  kind: string;
  input: unknown;
  folder: string;
}

/** Answers the sources that were built anew. `entry` is the program that runs a job as its worker data says. */
export async function build(entry: string): Promise<string[]> {
  const cached = new Set(await filesIn(CACHE));
  const used = new Set<string>();
  const built: string[] = [];
  for (const stage of stages) {
    const units = await Promise.all(stage.map(async (kind) => ({ kind, list: await kind.units() })));
    const all = units.flatMap(({ kind, list }) => list.map((unit) => ({ kind, unit })));
    const stale = all.filter(({ unit }) => !cached.has(unit.key));
    await inTurns(stale, Math.max(1, availableParallelism() - 1), ({ kind, unit }) =>
      make(entry, kind, unit),
    );
    for (const { kind, list } of units) {
      const byBundle = new Map<string, Unit[]>();
      for (const unit of list) byBundle.set(unit.bundle, [...(byBundle.get(unit.bundle) ?? []), unit]);
      for (const [bundle, own] of byBundle) await assemble(kind, bundle, own);
    }
    for (const { unit } of all) used.add(unit.key);
    built.push(...stale.map(({ unit }) => unit.source));
  }
  for (const key of cached) if (!used.has(key)) await rm(join(CACHE, key), { recursive: true, force: true });
  return built;
}

/** The thread's side of a build. */
export async function runJob({ kind, input, folder }: Job): Promise<void> {
  const list = await stages
    .flat()
    .find(({ name }) => name === kind)!
    .make(input, folder);
  await writeFile(join(folder, LIST), JSON.stringify(list));
}

async function make(entry: string, kind: Kind, unit: Unit): Promise<void> {
  const folder = join(CACHE, `new-${process.pid}-${unit.key}`);
  await mkdir(folder, { recursive: true });
  try {
    const workerData: Job = { kind: kind.name, input: unit.input, folder };
    await new Promise<void>((done, failed) => {
      new Worker(entry, { workerData }).on('error', failed).on('exit', () => done());
    });
    await rename(folder, join(CACHE, unit.key));
  } catch (error) {
    await rm(folder, { recursive: true, force: true });
    throw new Error(`${unit.source}: ${(error as Error).message}`, { cause: error });
  }
}

/** Puts the files of a bundle's units into place, then their list, then takes away what it no longer names. */
async function assemble(kind: Kind, bundle: string, units: Unit[]): Promise<void> {
  const folder = join(OUT, bundle, kind.folder ?? '');
  await mkdir(folder, { recursive: true });
  // What was put together of the same units stands as it is.
  const mark = join(OUT, bundle, `.${kind.name}`);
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
    await swapIn(join(OUT, bundle, `${kind.name}.json`), Buffer.from(JSON.stringify(kind.join(parts))));
  }
  const ours = (file: string) => kind.extension !== undefined && file.endsWith(kind.extension);
  for (const file of await filesIn(folder)) {
    if (ours(file) && !wanted.has(file)) await rm(join(folder, file), { force: true });
  }
  await writeFile(mark, keys);
}

/** A changed file is written aside first, so that nobody ever reads half of it. */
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

async function inTurns<T>(list: T[], atOnce: number, each: (one: T) => Promise<void>): Promise<void> {
  const left = [...list];
  const take = async (): Promise<void> => {
    for (let one = left.shift(); one; one = left.shift()) await each(one);
  };
  await Promise.all(Array.from({ length: atOnce }, take));
}
