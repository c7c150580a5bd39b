import { storage } from '@/engine';

const LEVEL_RECORD = 'hallSaveData-release-levelData';

/** Reads the record directly from storage, because the save managers are not initialised yet. */
export function savedMaxLevel(): number {
  try {
    const record = JSON.parse(storage.get(LEVEL_RECORD) || '{}') as { levelInfo?: { levelId: number }[] };
    return Math.max(0, ...Object.values(record.levelInfo ?? {}).map(({ levelId }) => levelId || 0));
  } catch {
    return 0; // `HallMgr` detects the damaged record later and keeps a backup of it.
  }
}
