import { storage } from '@/engine';

const LEVEL_RECORD = 'hallSaveData-release-levelData';

/** Read raw: no manager has its records yet. */
export function savedMaxLevel(): number {
  try {
    const record = JSON.parse(storage.get(LEVEL_RECORD) || '{}') as { levelInfo?: { levelId: number }[] };
    return Math.max(0, ...Object.values(record.levelInfo ?? {}).map(({ levelId }) => levelId || 0));
  } catch {
    return 0; // The hall's manager meets the damage later, and keeps the record aside.
  }
}
