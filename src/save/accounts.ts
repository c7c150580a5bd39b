/*
 * Several accounts may play on one device, and a host doesn't say which one is logged in. But each player has begun at
 * another moment, so `playerStartTime` tells whose a save or an archive is. The first save on a device has the plain record
 * keys, every other one a prefix (`playerSaveId`).
 */
import { clock } from '@/engine';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import type { PlayerGlobalData } from './Const_Player';
import { LocalSave } from './LocalSave';
import { versionOf, type SaveRecord } from './SaveRecord';

export type Archive = Record<string, SaveRecord>;

/** The record that holds `playerStartTime`. */
const GLOBAL = 'playerData-release-global';
const RECORD = 'archive-release-saves';

interface Saves extends SaveRecord {
  /** The prefix of the save in use. */
  current: string;
  /** The prefix of the save of whoever has no archive; null if there is none. */
  unarchived: string | null;
}

const readSaves = () => LocalSave.read(RECORD) as Saves | null;

function useSave(current: string, unarchived: string | null): void {
  GameGlobalVariable.playerSaveId = current;
  const before = readSaves();
  if (before?.current === current && before.unarchived === unarchived) return;
  LocalSave.write(RECORD, { current, unarchived, versionCount: versionOf(before) + 1 } as Saves);
}

/** Null if there is no save, or only a provisional one, which the archive of whoever plays replaces. */
function beginningOf(global: SaveRecord | null | undefined): number | null {
  const { playerStartTime, isProvisional } = { ...global } as SaveRecord & Partial<PlayerGlobalData>;
  return !isProvisional && Number(playerStartTime) > 0 ? Number(playerStartTime) : null;
}

const beginningOfSave = (prefix: string) => beginningOf(LocalSave.read(prefix + GLOBAL));

function copySave(from: string): string {
  const playerStartTime = clock.now();
  const to = `${playerStartTime}-`;
  for (const [key, record] of LocalSave.readAll(from))
    LocalSave.write(to + key, key === GLOBAL ? ({ ...record, playerStartTime } as SaveRecord) : record);
  return to;
}

/** For a start without a readable archive, because the player is most likely the same one as before. */
export function useLastSave(): void {
  GameGlobalVariable.playerSaveId = readSaves()?.current ?? '';
}

/**
 * Uses the save of the account that the archive belongs to. A player without an archive goes on with a copy of the save
 * that was played last, because it may be theirs. The original stays as it is.
 */
export function useSaveOf(archive: Archive): void {
  const first = beginningOfSave('');
  // Older releases have archived their saves, but don't say so.
  const { current, unarchived } = readSaves() ?? { current: '', unarchived: first === null ? '' : null };
  if (Object.keys(archive).length === 0) {
    const own = unarchived ?? copySave(current);
    return useSave(own, own);
  }
  const beginning = beginningOf(archive[GLOBAL]);
  if (beginning === null) return useSave(current, unarchived);
  const prefix = `${beginning}-`;
  const isFirst = first === beginning || (first === null && beginningOfSave(prefix) === null);
  const own = isFirst ? '' : prefix;
  useSave(own, own === unarchived ? null : unarchived);
}

/** Whether the save in use has never been seen in an archive. */
function isUnarchived(): boolean {
  const saves = readSaves();
  return saves?.current === saves?.unarchived;
}

/** Call it once the save in use is in an archive: the next account without one must go on with a copy then. */
export function noteArchive(): void {
  if (isUnarchived()) useSave(GameGlobalVariable.playerSaveId, null);
}

/** Whether an archive that was read during the run belongs to the account that plays. A wipe leaves empty records. */
export function isSameAccount(own: Archive, found: Archive): boolean {
  if (Object.keys(found).length === 0) return isUnarchived();
  const [one, other] = [own, found].map((archive) => beginningOf(archive[GLOBAL]));
  return one === null || other === null || one === other;
}
