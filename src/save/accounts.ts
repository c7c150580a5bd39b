/*
 * Several accounts may play on one device, and a host doesn't say which one is logged in. So each cloud archive holds an
 * id, and the device remembers which of its saves belongs to which archive. The first save has the plain record keys,
 * every other one a prefix (`playerSaveId`).
 */
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { LocalSave } from './LocalSave';
import { versionOf, type SaveRecord } from './SaveRecord';

export type Archive = Record<string, SaveRecord>;

/** The archive's entry that holds its id. Older releases keep it. */
const ENTRY = 'archive-release-account';
const RECORD = 'archive-release-saves';

/** Belongs to whoever plays while the host has no archive. */
const NO_ARCHIVE = '';

interface Saves extends SaveRecord {
  /** The prefix of the save in use. */
  current: string;
  /** The archive's id by prefix. A save that has never been in an archive is missing. */
  archives: Record<string, string>;
}

const readSaves = (): Saves => ({ current: '', archives: {}, ...LocalSave.read(RECORD) });

function writeSaves({ current, archives }: Saves): void {
  const before = readSaves();
  if (JSON.stringify([current, archives]) === JSON.stringify([before.current, before.archives])) return;
  LocalSave.write(RECORD, { current, archives, versionCount: versionOf(before) + 1 } as Saves);
}

const newId = (): string => crypto.getRandomValues(new Uint32Array(2)).join('');

const idIn = (archive: Archive): string | undefined => (archive[ENTRY] as { id?: string } | undefined)?.id;

/**
 * Uses the save that was played last. For a start without a readable archive, because the player is most likely the same
 * one.
 */
export function useLastSave(archive: Archive): void {
  const { current, archives } = readSaves();
  GameGlobalVariable.playerSaveId = current;
  archive[ENTRY] = { id: archives[current] || newId() } as SaveRecord;
}

/**
 * Uses the save of the account that the archive belongs to. A player without an archive goes on with a copy of the save
 * that was played last, because it may be theirs. The original stays as it is.
 */
export function useSaveOf(archive: Archive): void {
  const { current, archives } = readSaves();
  const isNew = Object.keys(archive).length === 0;
  const id = idIn(archive) ?? newId();
  const own = Object.keys(archives).find((prefix) => archives[prefix] === (isNew ? NO_ARCHIVE : id));
  const isTaken = current in archives;
  const prefix = own ?? (isTaken ? `${id}-` : current);
  if (isNew && isTaken && own === undefined) {
    for (const [key, record] of LocalSave.readAll(current)) LocalSave.write(prefix + key, record);
    archives[prefix] = NO_ARCHIVE;
  }
  if (idIn(archive)) archives[prefix] = id;
  writeSaves({ current: prefix, archives });
  GameGlobalVariable.playerSaveId = prefix;
  archive[ENTRY] = { id } as SaveRecord;
}

/** Remembers that the save in use is in this archive now. */
export function joinArchive(archive: Archive): void {
  const { current, archives } = readSaves();
  writeSaves({ current, archives: { ...archives, [current]: idIn(archive)! } });
}

/** Whether both are archives of the same account, although the first may not have been uploaded yet. */
export function isSameAccount(own: Archive, found: Archive): boolean {
  const { current, archives } = readSaves();
  return idIn(found) === idIn(own) || (idIn(found) === undefined && !archives[current]);
}
