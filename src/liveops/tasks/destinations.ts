/* Where each task's "go" button leads. */
import { EVENT_TYPE, type ShopScroll } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { ModuleIndexs } from '@/hall/Const_Module';
import { newestChapterAt } from '@/hall/fighting/chapters';
import { isDifficultyOpen } from '@/hall/fighting/difficulties';
import { goToShop } from '@/hall/goToShop';
import { TaskType } from '@/save/Const_Hall';
import type { Difficulty } from '@/save/HallMgr';

/**
 * `TaskRow` greys out the button while `isOpen` is false. `UI_TaskView` asks again on the tap: if
 * false it shows a toast and stays open, otherwise it closes itself before calling `go`.
 */
export interface Destination {
  isOpen(): boolean;
  go(): void;
}

const shop = (section: ShopScroll): Destination => ({
  isOpen: () => true,
  go: () => goToShop(section),
});

const tab = (index: ModuleIndexs): Destination => ({
  isOpen: () => true,
  go: () => EventMgr.dispatchEvent(EVENT_TYPE.Hall_ChangeModule, index, true),
});

const chapterAt = (difficulty: Difficulty): Destination => ({
  // Both must hold: an open difficulty for which `newestChapterAt` gives null still counts as
  // closed. Evaluated at each call, not when the table is built.
  isOpen: () => isDifficultyOpen(difficulty) && newestChapterAt(difficulty) !== null,
  go: () => EventMgr.dispatchEvent(EVENT_TYPE.ShowNanDuByTask, difficulty),
});

/**
 * The `Record` type makes the compiler demand an entry for each `TaskType`, so `TaskRow` and
 * `UI_TaskView` can index it without a check for undefined.
 */
export const DESTINATIONS: Readonly<Record<TaskType, Destination>> = {
  [TaskType.观看视频次数]: shop({ isUp: true }),
  [TaskType.升级角色]: tab(ModuleIndexs.UpLevel),
  [TaskType.升级武器]: tab(ModuleIndexs.WareHouse),
  [TaskType.通过简单关卡]: chapterAt(0),
  [TaskType.通过困难关卡]: chapterAt(1),
  [TaskType.通过地狱关卡]: chapterAt(2),
  [TaskType.开启高级宝箱]: shop({ isCenter: true }),
  [TaskType.开启普通宝箱]: shop({ isCenter: true }),
  [TaskType.购买武器碎片]: shop({ isUp: true }),
  [TaskType.购买金币]: shop({ isBottom: true }),
  [TaskType.购买钻石]: shop({ isUp: true }),
  [TaskType.消耗体力]: tab(ModuleIndexs.Fighting),
};
