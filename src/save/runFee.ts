/*
 * What a battle or a dungeon run has cost is returned if it never starts: a download fails, or the game is closed
 * meanwhile.
 */
import { PropId } from '@/core/Const_Common';
import type { VideoCost } from '@/platform/ADMgr';
import { RunFee } from './Const_Hall';
import type { Dungeon } from './dungeonTable';
import { HallMgr } from './HallMgr';
import { PlayerDataMgr } from './PlayerDataMgr';

function setFee(fee: Partial<RunFee>): void {
  HallMgr.hallData.runFee = Object.assign(new RunFee(), fee);
  HallMgr.SaveHallData();
}

const isFeeDue = ({ dungeonId, items }: RunFee): boolean => dungeonId !== 0 || Object.keys(items).length > 0;

/** Call it together with the payment of a main battle. */
export const rememberBattleFee = (stamina: number): void => setFee({ items: { [PropId.体力]: stamina } });

/** Call it together with the payment. */
export function rememberDungeonFee({ id: dungeonId, tili }: Dungeon, cost: VideoCost | 'stamina'): void {
  const items: RunFee['items'] = {};
  if (cost === 'stamina') items[PropId.体力] = tili;
  // A voucher also stands for a video that was watched.
  if (cost === 'voucher' || cost === 'video') items[PropId.免广卡] = 1;
  setFee({ dungeonId, items, isFreeVideo: cost === 'freeVideo' });
}

/** The battle or the dungeon's mode has started, so the fee is spent. */
export function forgetFee(): void {
  if (isFeeDue(HallMgr.hallData.runFee)) setFee({});
}

/** Returns the fee of a run that never started. Does nothing if there is none. */
export function returnFee(): void {
  const { dungeonId, items, isFreeVideo } = HallMgr.hallData.runFee;
  forgetFee();
  if (dungeonId !== 0) HallMgr.undoFubenData(dungeonId);
  if (isFreeVideo) HallMgr.undoFreeVideo();
  for (const [id, count] of Object.entries(items)) PlayerDataMgr.AddPropById(Number(id), count);
}
