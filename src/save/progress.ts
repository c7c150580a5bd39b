import { PropId } from '@/core/Const_Common';
import { HallDayResetData, ShopSaveData } from './Const_Hall';
import type { SaveRecord } from './SaveRecord';

/**
 * Fields that change without the player, on every device alike: regenerated stamina, the days of the daily allowances, the
 * goods of the day, and what has been announced.
 */
const CHANGED_BY_TIME = new Set([
  String(PropId.体力),
  'lastAddPowerTime',
  'usedDays',
  'dayTime',
  'nextResetTime',
  'freeVideoDays',
  'freeVideoTime',
  'todayIsAddLoginTime',
  'isUseDayCount',
  'totalLoginDay',
  'unlockIds',
  'shopId',
  'discount',
]);

/** Fields that a new day empties. */
const RENEWED_DAILY = new Set([
  ...Object.keys({ ...new HallDayResetData(), ...new ShopSaveData() }),
  'dayMap',
  'dayExp',
  'dayBoxIds',
  'dayGetFinishIds',
  'todayOpenView',
  'freeVideoCount',
]);

/** The text of each field of a record, without those that describe the record itself. */
export type Fields = ReadonlyMap<string, string>;

export function fieldsOf(record: SaveRecord | null): Fields {
  const { versionCount: _, isProvisional: __, ...fields } = record ?? {};
  return new Map(Object.entries(fields).map(([field, value]) => [field, JSON.stringify(value) ?? '']));
}

/** Drops what is empty, because screens and newer releases add it as a default. */
function withoutEmpty(value: unknown): unknown {
  if (typeof value !== 'object' || value === null) return value || undefined;
  const entries = Object.entries(value)
    .filter(([field]) => !CHANGED_BY_TIME.has(field))
    .map(([field, part]) => [field, withoutEmpty(part)] as const)
    .filter(([, part]) => part !== undefined);
  return entries.length > 0 ? Object.fromEntries(entries) : undefined;
}

const achievement = (text?: string): string | undefined =>
  text ? JSON.stringify(withoutEmpty(JSON.parse(text))) : undefined;

/** Whether the player has changed this field. */
function isPlayed(field: string, before: Fields, after: Fields): boolean {
  if (CHANGED_BY_TIME.has(field)) return false;
  const [old, now] = [before, after].map((fields) => achievement(fields.get(field)));
  return old !== now && (now !== undefined || !RENEWED_DAILY.has(field));
}

/** How a record differs from `before`. Only what the player has changed makes it newer than another device's copy. */
export function compare(before: Fields, after: Fields): 'same' | 'aged' | 'played' {
  const fields = [...new Set([...before.keys(), ...after.keys()])];
  const changed = fields.filter((field) => before.get(field) !== after.get(field));
  if (changed.length === 0) return 'same';
  return changed.some((field) => isPlayed(field, before, after)) ? 'played' : 'aged';
}
