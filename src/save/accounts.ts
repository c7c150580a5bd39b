/*
 * Several accounts may play on one device, and a host doesn't say which one is logged in. But each player has begun at
 * another moment, so `playerStartTime` tells whose a save or an archive is. The first save on a device has the plain record
 * keys, every other one a prefix (`playerSaveId`).
 *
 * Without an archive, because the account is new or the player is logged out, the game goes on with a copy of the last
 * save. Its first upload makes it an account's own save. If the archive of the original comes back before that, both are
 * merged.
 */
import { clock } from '@/engine';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import type { IapGlobalData, PlayerGlobalData } from './Const_Player';
import { LocalSave, RECORD_KEY } from './LocalSave';
import { versionOf, type SaveRecord } from './SaveRecord';

export type Archive = Record<string, SaveRecord>;

/** The record that holds `playerStartTime`. */
const GLOBAL = 'playerData-release-global';
const PURCHASES = 'playerData-release-iapGlobalData';
const RECORD = 'archive-release-saves';
const DAY_MS = 86_400_000;

type Purchases = SaveRecord & Partial<IapGlobalData>;

interface Saves extends SaveRecord {
  /** The prefix of the save in use. */
  current: string;
  /** The prefix of the save of whoever has no archive; null if there is none. */
  unarchived: string | null;
  /** The prefixes of the copies that have never been in an archive, by the beginning of the save that each continues. */
  copies: { readonly [beginning: string]: string | undefined };
}

function readSaves(): Saves {
  // Older releases have archived their saves, but don't say so.
  const unarchived = beginningOfSave('') === null ? '' : null;
  return { current: '', unarchived, copies: {}, ...LocalSave.read(RECORD) };
}

/** Reads nothing, which would end the running transaction. */
function useSaves(before: Saves, change: Partial<Saves>): void {
  const after = { ...before, ...change };
  GameGlobalVariable.playerSaveId = after.current;
  if (before.versionCount && JSON.stringify(before) === JSON.stringify(after)) return;
  LocalSave.write(RECORD, { ...after, versionCount: versionOf(before) + 1 } as Saves);
}

/** Null if there is no save, or only a provisional one, which the archive of whoever plays replaces. */
function beginningOf(global: SaveRecord | null | undefined): number | null {
  const { playerStartTime, isProvisional } = { ...global } as SaveRecord & Partial<PlayerGlobalData>;
  return !isProvisional && Number(playerStartTime) > 0 ? Number(playerStartTime) : null;
}

const beginningOfSave = (prefix: string) => beginningOf(LocalSave.read(prefix + GLOBAL));

function copySave(from: string, to: string, playerStartTime: number): void {
  for (const [key, record] of LocalSave.readAll(from))
    LocalSave.write(to + key, key === GLOBAL ? ({ ...record, playerStartTime } as SaveRecord) : record);
}

/** Removes `GLOBAL` last: if the app dies meanwhile, that still says whose save it is, and whether it is provisional. */
function removeSave(prefix: string): void {
  const keys = [...LocalSave.readAll(prefix).keys()].filter((key) => key !== GLOBAL);
  for (const key of [...keys, GLOBAL]) LocalSave.write(prefix + key, null);
}

/** Saves all records at once, because the app may die now and start offline next. It would go on with half a save. */
function saveArchive(archive: Archive, prefix: string): void {
  removeSave(prefix);
  LocalSave.flush();
  for (const [key, record] of Object.entries(archive))
    if (RECORD_KEY.test(key)) LocalSave.write(prefix + key, record);
}

/** Whether there is no save, or one that was begun while no archive could be read. */
const isReplaceable = (prefix: string): boolean =>
  LocalSave.read(prefix + GLOBAL)?.isProvisional ?? LocalSave.readAll(prefix).size === 0;

/** For a start without a readable archive, because the player is most likely the same one as before. */
export function useLastSave(): void {
  GameGlobalVariable.playerSaveId = readSaves().current;
}

/** The shop delivers these orders to the other save, too. */
function copyOrders(from: string, to: string): void {
  const [bought, own] = [from, to].map((prefix) => LocalSave.read(prefix + PURCHASES) as Purchases | null);
  const paidOrders = [...(own?.paidOrders ?? []), ...(bought?.paidOrders ?? [])];
  // Slightly newer, or the backup would not restore it.
  const versionCount = versionOf(own) + 2 ** -30;
  if (bought?.paidOrders) LocalSave.write(to + PURCHASES, { ...own, paidOrders, versionCount } as SaveRecord);
}

const withoutCopy = (copies: Saves['copies'], copy: string): Saves['copies'] =>
  Object.fromEntries(Object.entries(copies).filter(([, prefix]) => prefix !== copy));

/** Uses the save of the account that the archive belongs to, or of whoever has no archive. */
export function useSaveOf(archive: Archive): void {
  const saves = readSaves();
  const beginning = beginningOf(archive[GLOBAL]);
  if (Object.keys(archive).length === 0) goOnWithoutArchive(saves);
  else if (beginning === null) useSaves(saves, {});
  else useSaveBegunAt(beginning, archive, saves);
}

/** Goes on with a copy of the save that was played last, because it may be someone else's. */
function goOnWithoutArchive(saves: Saves): void {
  const { current, unarchived, copies } = saves;
  if (unarchived !== null) return useSaves(saves, { current: unarchived });
  const original = beginningOfSave(current);
  const now = clock.now();
  const copy = `${now}-`;
  copySave(current, copy, now);
  useSaves(saves, {
    current: copy,
    unarchived: copy,
    copies: original === null ? copies : { ...copies, [original]: copy },
  });
}

function useSaveBegunAt(beginning: number, archive: Archive, saves: Saves): void {
  const { unarchived, copies } = saves;
  const prefix = `${beginning}-`;
  const first = beginningOfSave('');
  const isFirst = first === beginning || (first === null && beginningOfSave(prefix) === null);
  const own = isFirst ? '' : prefix;
  const copy = copies[beginning];
  if (copy !== undefined) {
    // The player was logged out meanwhile. The copy is now merged with the archive as another device's save would be.
    copySave(copy, own, beginning);
    removeSave(copy);
  } else if (isReplaceable(own)) saveArchive(archive, own);
  // On a new device, most players begin a save before they log in. They won't come back to it.
  const isFromBeforeLogin = unarchived === '' && !isFirst && clock.now() - (first ?? 0) < DAY_MS;
  if (isFromBeforeLogin) copyOrders('', own);
  const isGuests =
    unarchived !== own && !isFromBeforeLogin && !Object.values(copies).includes(unarchived ?? '');
  useSaves(saves, {
    current: own,
    unarchived: isGuests ? unarchived : null,
    // The save may itself have begun as a copy of another account's.
    copies: withoutCopy(copies, copy ?? own),
  });
}

/** Whether the save in use has never been in an archive. */
const isUnarchived = ({ current, unarchived }: Saves): boolean => current === unarchived;

/** Call it once the save in use is in an archive: the next account without one must go on with a copy then. */
export function noteArchive(): void {
  const saves = readSaves();
  const { current, copies } = saves;
  if (isUnarchived(saves)) useSaves(saves, { unarchived: null, copies: withoutCopy(copies, current) });
}

/** Whether an archive that was read during the run belongs to the account that plays. A wipe leaves empty records. */
export function isSameAccount(own: Archive, found: Archive): boolean {
  if (Object.keys(found).length === 0) return isUnarchived(readSaves());
  const [one, other] = [own, found].map((archive) => beginningOf(archive[GLOBAL]));
  return one === null || other === null || one === other;
}
