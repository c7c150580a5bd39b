/* What a dungeon run has cost is returned if its mode never starts: the load fails, or the game is closed meanwhile. */
import { PropId } from '@/core/Const_Common';
import type { VideoCost } from '@/platform/ADMgr';
import { RunFee } from '@/save/Const_Hall';
import type { Dungeon } from '@/save/dungeonTable';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';

/** Call it together with the payment. */
export function rememberFee(dungeon: Dungeon, cost: VideoCost | 'stamina'): void {
  const { hallData } = HallMgr;
  hallData.runFee = Object.assign(new RunFee(), { dungeonId: dungeon.id, isFreeVideo: cost === 'freeVideo' });
  if (cost === 'stamina') hallData.runFee.items[PropId.体力] = dungeon.tili;
  // A voucher also stands for a video that was watched.
  if (cost === 'voucher' || cost === 'video') hallData.runFee.items[PropId.免广卡] = 1;
  HallMgr.SaveHallData();
}

/** The mode has started, so the fee is spent. */
export function forgetFee(): void {
  HallMgr.hallData.runFee = new RunFee();
  HallMgr.SaveHallData();
}

/** Returns the fee of a run that never started. Does nothing if there is none. */
export function returnFee(): void {
  const { dungeonId, items, isFreeVideo } = HallMgr.hallData.runFee;
  if (dungeonId === 0) return;
  forgetFee();
  HallMgr.undoFubenData(dungeonId);
  if (isFreeVideo) HallMgr.undoFreeVideo();
  for (const [id, count] of Object.entries(items)) PlayerDataMgr.AddPropById(Number(id), count);
}
