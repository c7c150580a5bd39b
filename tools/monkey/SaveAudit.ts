import { HallMgr } from '@/save/HallMgr';
import { LocalSave } from '@/save/LocalSave';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { recordsInMemory, recordsInStorage, type Records } from '../savedRecords';
import { wrap } from './wrap';

/** -1 marks a locked slot, and a player who hasn't started yet. */
const MAY_BE_NEGATIVE = /\.(dressUpArray|playerStartTime)\b/;

/** Every plain value in a tree, by its path. */
function leaves(tree: unknown, path = ''): [path: string, value: unknown][] {
  if (typeof tree !== 'object' || tree === null)
    return tree === undefined || tree === null ? [] : [[path, tree]];
  return Object.entries(tree).flatMap(([key, value]) => leaves(value, path ? `${path}.${key}` : key));
}

function assertEqual(claim: string, expected: Records, found: Records): void {
  const [wanted, actual] = [expected, found].map((records) => new Map(leaves(records)));
  const differences = [...new Set([...wanted.keys(), ...actual.keys()])]
    .filter((path) => wanted.get(path) !== actual.get(path))
    .map((path) => `${path} is ${actual.get(path)} instead of ${wanted.get(path)}`);
  if (differences.length > 0) throw new Error(`${claim}: ${differences.slice(0, 5).join('; ')}.`);
}

/** Checks that the records hold sane values, and that storage holds what memory does. */
export class SaveAudit {
  private isLoaded = false;
  /** While the disk rejects a transaction, a restart must load the state of the last one that it accepted. */
  private committed: Records | null = null;
  private isBehind = false;

  /** `expected` is what the previous visit left, or null if that is unknown. */
  constructor(private readonly expected: Records | null) {
    wrap(LocalSave, 'flush', (flush) => {
      this.isBehind = !flush();
      if (this.isLoaded && !this.isBehind) this.committed = recordsInMemory();
      return !this.isBehind;
    });
  }

  /** What the next visit must load. Null after the developer's panel has wiped the save. */
  get legacy(): Records | null {
    if (!this.isLoaded) return this.expected;
    if (LocalSave['closed']) return null;
    return this.isBehind ? this.committed : recordsInMemory();
  }

  /** Call as soon as the game has loaded its records. */
  checkReload(): void {
    this.isLoaded = true;
    if (!this.expected) return;
    const loaded = recordsInMemory();
    // Loading on a later day starts that day's tasks.
    const tasks = HallMgr._getKey('taskSaveData');
    const isSameDay =
      (this.expected[tasks] as { dayTime: number }).dayTime === HallMgr['_taskSaveData'].dayTime;
    const expected = isSameDay ? this.expected : { ...this.expected, [tasks]: loaded[tasks] };
    assertEqual('The reloaded save differs from the closed one', expected, loaded);
  }

  /** Call between updates. */
  check(): void {
    if (!this.isLoaded || LocalSave['closed']) return;
    const inMemory = recordsInMemory();
    for (const [path, value] of leaves(inMemory)) {
      if (typeof value !== 'number' || MAY_BE_NEGATIVE.test(path)) continue;
      if (!(value >= 0 && value < Infinity)) throw new Error(`Negative or invalid: ${path} is ${value}.`);
    }
    for (const [id, count] of Object.entries(PlayerDataMgr.globalData.propMap))
      if (!Number.isInteger(count)) throw new Error(`The player has ${count} of item ${id}.`);
    const { legacy } = this;
    if (legacy) assertEqual('Storage differs from memory', legacy, recordsInStorage());
  }
}
