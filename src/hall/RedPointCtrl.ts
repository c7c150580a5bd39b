/*
 * Answers whether a red point is due by looking up its type in a table of rules. Each rule reads
 * the current save and tables when asked, so an answer holds only for that moment and callers have
 * to ask again after a change. Rules for features that unlock test the unlock first, which keeps a
 * dot from pointing at something the player can't open.
 */
import { ModuleUnlockType } from '@/core/Const_Common';
import { RedPointType } from '@/core/RedPointType';
import { Excel } from '@/excel';
import { listedTasks, taskState } from '@/liveops/tasks/dailyTasks';
import { boxesForClaimAll, PERIODS } from '@/liveops/tasks/pointBoxes';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { allCards, hasDailyReward } from '@/shop/offers/cards';
import { fund } from '@/shop/offers/fund';
import { pass } from '@/shop/offers/pass';
import { hasClaimable } from '@/shop/offers/RewardTrack';
import { canUpgradeAttribute, type AttributeIndex } from './role/attributeLevels';
import { isModuleUnlocked } from './unlocks';
import { EMPTY_SLOT } from './weapons/loadout';
import { canLevelUp } from './weapons/weaponLevels';
import { listedWeapons } from './weapons/weaponLists';

/**
 * One empty slot is enough, even if no weapon can be levelled up.
 */
const CheckCanUpEquip = (): boolean =>
  PlayerDataMgr.dressUpArray.includes(EMPTY_SLOT) || listedWeapons().some(({ id }) => canLevelUp(id));

const CheckCanUpPlayer = (index: AttributeIndex): boolean =>
  isModuleUnlocked(ModuleUnlockType.Module_UpLevel) && canUpgradeAttribute(index);

/**
 * Due while at least one id in the table has no mark in the save; an empty table gives false.
 */
const CheckNewGongGao = (): boolean =>
  [...Excel.dragongongao_all.keys()].some((id) => !HallMgr.getGongGao(id));

function CheckHaveTask(): boolean {
  if (!isModuleUnlocked(ModuleUnlockType.UI_TaskView)) return false;
  // A page left open overnight must not advertise yesterday's tasks.
  HallMgr.CheckTaskTime();
  // Either source suffices: a point box that can be claimed or a listed task in the state `ready`.
  // The boxes are checked first, and the tasks are skipped if one is found.
  return (
    PERIODS.some((period) => boxesForClaimAll(period).length > 0) ||
    listedTasks().some((task) => taskState(task) === 'ready')
  );
}

const CheckZhanLing = (): boolean => isModuleUnlocked(ModuleUnlockType.UI_ZhanLingView) && hasClaimable(pass);

const CheckJiJin = (): boolean => isModuleUnlocked(ModuleUnlockType.UI_JiJinView) && hasClaimable(fund);

const CheckYueKa = (): boolean => isModuleUnlocked('UI_YueKaView') && allCards().some(hasDailyReward);

/**
 * The `Record` type makes the compiler demand a rule for every `RedPointType`, so a new type can't
 * be added without one.
 */
const RULES: Readonly<Record<RedPointType, () => boolean>> = {
  // Due while today's count is still 0; the first one counted turns it off.
  [RedPointType.freeDiamond]: () => HallMgr.shopData.todayBuyDiamondCount === 0,
  [RedPointType.freeGold]: () => HallMgr.shopData.videoBuyGoldCount === 0,
  [RedPointType.upEquip]: CheckCanUpEquip,
  [RedPointType.taskViewFinish]: CheckHaveTask,
  [RedPointType.signin]: () => !HallMgr.hallDayResetData.isSigninEnd,
  // The types count from 1 but the attributes from 0, so `canUpPlayerAtt1` asks about index 0.
  [RedPointType.canUpPlayerAtt1]: () => CheckCanUpPlayer(0),
  [RedPointType.canUpPlayerAtt2]: () => CheckCanUpPlayer(1),
  [RedPointType.canUpPlayerAtt3]: () => CheckCanUpPlayer(2),
  [RedPointType.newgonggao]: CheckNewGongGao,
  [RedPointType.zhanLing]: CheckZhanLing,
  [RedPointType.jiJin]: CheckJiJin,
  [RedPointType.yueKa]: CheckYueKa,
};

/** Decides red points from the save and the tables. Nothing is cached. */
export const RedPointCtrl = {
  /** Types also come from table cells, so an unknown one is simply not due. */
  GetRedPointByType: (type: RedPointType): boolean => type in RULES && RULES[type](),
};
