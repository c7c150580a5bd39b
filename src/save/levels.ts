import { levelData, LevelInfo, type ById } from './Const_Hall';
import { versionOf, type SaveRecord } from './LocalSave';

type Levels = ById<LevelInfo>;

/** The levels of a stored record. Old saves hold them as a map. */
export function levelsIn(record: object | null): Levels | null {
  const { levelInfo = null } = (record ?? {}) as { levelInfo?: unknown };
  const levels = levelInfo instanceof Map ? Object.fromEntries(levelInfo) : levelInfo;
  if (typeof levels !== 'object' || !levels) return null;
  const entries = Object.entries(levels as Record<string, Partial<LevelInfo> | null>);
  return Object.fromEntries(
    entries.flatMap(([key, stored]) => {
      const levelId = Number(key);
      if (!levelId) return [];
      return [[key, Object.assign(new LevelInfo(), stored, { levelId, levelpro: { ...stored?.levelpro } })]];
    }),
  );
}

/** Every level that either copy has unlocked, with the better progress at each difficulty. */
export function mergeLevels(local: SaveRecord | null, cloud: SaveRecord): levelData & SaveRecord {
  const merged: Levels = levelsIn(local) ?? {};
  for (const [id, { levelId, levelpro }] of Object.entries(levelsIn(cloud) ?? {})) {
    const level = (merged[Number(id)] ??= Object.assign(new LevelInfo(), { levelId }));
    for (const [difficulty, progress] of Object.entries(levelpro)) {
      const at = Number(difficulty);
      level.levelpro[at] = Math.max(level.levelpro[at] ?? 0, progress);
    }
  }
  return Object.assign(new levelData(), {
    levelInfo: merged,
    versionCount: Math.max(versionOf(local), versionOf(cloud)),
  });
}
