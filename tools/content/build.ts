/* Builds what is out of date: each unit once into the cache, from there into `.content/<bundle>/`. */
import { copyFile, mkdir, readdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { Worker } from 'node:worker_threads';
import type { Kind, Made, Unit } from './kind';
import { kinds } from './kinds';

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
  const units = (await Promise.all(kinds.map((kind) => kind.units()))).map((list, i) => ({
    kind: kinds[i]!,
    list,
  }));
  const cached = new Set(await filesIn(CACHE));
  const stale = units.flatMap(({ kind, list }) =>
    list.filter((unit) => !cached.has(unit.key)).map((unit) => ({ kind, unit })),
  );
  await inTurns(stale, Math.max(1, availableParallelism() - 1), ({ kind, unit }) => make(entry, kind, unit));

  const all = units.flatMap(({ list }) => list);
  for (const bundle of new Set(all.map((unit) => unit.bundle))) {
    for (const { kind, list } of units) {
      await assemble(
        kind,
        bundle,
        list.filter((unit) => unit.bundle === bundle),
      );
    }
  }
  const used = new Set(all.map((unit) => unit.key));
  for (const key of cached) if (!used.has(key)) await rm(join(CACHE, key), { recursive: true, force: true });
  return stale.map(({ unit }) => unit.source);
}

/** The thread's side of a build. */
export async function runJob({ kind, input, folder }: Job): Promise<void> {
  const list = await kinds.find(({ name }) => name === kind)!.make(input, folder);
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
  const folder = join(OUT, bundle);
  await mkdir(folder, { recursive: true });
  const present = (await filesIn(folder)).filter((file) => file.endsWith(kind.extension));
  const wanted = new Set<string>();
  const parts: Made<unknown>[] = [];
  for (const { key, source } of units) {
    for (const file of await filesIn(join(CACHE, key))) {
      if (file === LIST) continue;
      wanted.add(file);
      if (!present.includes(file))
        await swapIn(join(folder, file), (to) => copyFile(join(CACHE, key, file), to));
    }
    parts.push({ source, list: JSON.parse(await readFile(join(CACHE, key, LIST), 'utf8')) });
  }
  const index = join(folder, `${kind.name}.json`);
  const text = parts.length > 0 ? JSON.stringify(kind.join(parts)) : '';
  if (text === '') await rm(index, { force: true });
  else if (text !== (await readFile(index, 'utf8').catch(() => ''))) {
    await swapIn(index, (to) => writeFile(to, text));
  }
  for (const file of present) if (!wanted.has(file)) await rm(join(folder, file), { force: true });
}

/** A file is written aside first, so that nobody ever reads half of it. */
async function swapIn(path: string, write: (aside: string) => Promise<void>): Promise<void> {
  const aside = `${path}.new-${process.pid}`;
  await write(aside);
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
