import { levelData, LevelInfo, type ById } from './Const_Hall';
import { mapOf, overlay, amount, recordOf, withDefault, type FieldReaders, type Reader } from './readers';
import { changesIn, versionOf, type SaveRecord } from './SaveRecord';

const createLevel = () => new LevelInfo();

/** A level is unlocked by having an entry, so a damaged entry is reset instead of dropped. */
const levelEntries = mapOf(withDefault(recordOf(createLevel, { levelpro: mapOf(amount) }), createLevel));

/** Old saves hold the levels as a `Map`. */
const levels: Reader<ById<LevelInfo> | null> = (stored, onRepair) => {
  if (stored === null) return null;
  const entries = levelEntries(stored instanceof Map ? Object.fromEntries(stored) : stored, onRepair);
  if (!entries) return undefined;
  const byId: ById<LevelInfo> = {};
  for (const [key, level] of Object.entries(entries)) {
    const levelId = Number(key);
    if (Number.isInteger(levelId) && levelId > 0) byId[levelId] = Object.assign(level, { levelId });
    else onRepair();
  }
  return byId;
};

export const levelFields: FieldReaders<levelData> = { levelInfo: levels };

/** Adds the cloud's levels to `local`, keeping the better progress at each difficulty. */
export function mergeLevels(local: levelData & SaveRecord, cloud: SaveRecord): levelData & SaveRecord {
  const merged = (local.levelInfo ??= {});
  // Damaged parts of the cloud record add nothing to the merge.
  const { levelInfo } = overlay(new levelData(), cloud, levelFields, () => {});
  for (const { levelId, levelpro } of Object.values(levelInfo ?? {})) {
    const level = (merged[levelId] ??= Object.assign(createLevel(), { levelId }));
    for (const [key, progress] of Object.entries(levelpro)) {
      const difficulty = Number(key);
      level.levelpro[difficulty] = Math.max(level.levelpro[difficulty] ?? 0, progress);
    }
  }
  // Levels that the cloud lacks make the merged record the newer one, so that it is uploaded.
  const isAhead = JSON.stringify(merged) !== JSON.stringify(levelInfo);
  local.versionCount = Math.max(versionOf(local), changesIn(cloud) + Number(isAhead));
  return local;
}
