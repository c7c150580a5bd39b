/* The end of a battle: the player's records, the reward and the analytics events. */
import { GuideName, UpPlayerLevelGuideIndex, UpSkillLevelGuideIndex } from '@/core/Const_Common';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { TdanalyticsMgr } from '@/core/TdanalyticsMgr';
import { Excel } from '@/excel';
import { ADMgr } from '@/platform/ADMgr';
import type { Stage } from '@/platform/analytics/events';
import { PlatformMgr } from '@/platform/PlatformMgr';
import { TaskType } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { GetPropRewardByID, type Reward } from '@/save/rewards';
import { rememberBattleFee } from '@/save/runFee';
import { dungeonAwards, openNextCoinLevel } from './coinDungeon';
import { GameResultType } from './Const_Game';
import { Logic_Game } from './Logic_Game';
import { hpPercent, stageType } from './reportProgress';

/** The bonus that the coin dungeon pays on top of the coins collected. */
const COIN_BONUS = 100;
/** By difficulty. */
const TASKS = [TaskType.通过简单关卡, TaskType.通过困难关卡, TaskType.通过地狱关卡];
/** Winning this level starts the role upgrade guide. */
const ROLE_GUIDE_LEVEL = 2;
/** The stamina cost if the table has no such level. */
const RESTART_COST = 3;

const isMain = () => Logic_Game._levelModel === 0;
const level = () => Logic_Game.getLevelData(Logic_Game.levelId)!;

/** What the result popup shows. */
export interface BattleResult {
  readonly code: GameResultType;
  /** It has been granted already. */
  readonly reward: Reward;
}

/** The fraction of the level's segments that are dead. */
export function clearedShare(): number {
  if (Logic_Game.IsOnGameOver_Win) return 1;
  const chains = level().dragonId.map((id) => Excel.dragoninfo(id)!);
  const total = chains.reduce((sum, { allbody, cutbody }) => sum + allbody / cutbody, 0);
  return Math.min(1, Logic_Game.GetLevelCurrPro() / total);
}

/**
 * Saves the records and the reward in one step, and returns the reward. Call it as soon as the battle is decided, so that
 * closing the game loses nothing.
 */
export function settle(isWin: boolean): Reward {
  reportResult(isWin);
  if (isMain()) recordLevel(isWin);
  else if (isWin) openNextCoinLevel(Logic_Game.levelId);
  beginGuide(isWin);
  const earned = (isMain() ? levelReward() : dungeonReward()).filter(({ count }) => count >= 1);
  return GetPropRewardByID(earned.map(({ id, count }) => ({ id, count: Math.round(count) })));
}

/** Grants the reward a second time, and returns the total. */
export function doubled(reward: Reward): Reward {
  return GetPropRewardByID(reward).map(({ id, count }) => ({ id, count: 2 * count }));
}

function recordLevel(isWin: boolean): void {
  const { levelId, levelNanDu } = Logic_Game;
  HallMgr.setGameLevelFirst(levelId, isWin ? GameResultType.win : GameResultType.fail);
  if (!isWin) return;
  const { lastPick } = HallMgr.GetLevelNanDuData(levelId);
  HallMgr.SaveLevelNanDuData(levelId, lastPick, lastPick + 1);
  HallMgr.addLevel(levelId + 1);
  if (levelNanDu in TASKS) HallMgr.AddTaskTypeCount(TASKS[levelNanDu], 1);
}

/** Starts a guide that the hall continues. A guide's step never decreases. */
function beginGuide(isWin: boolean): void {
  if (PlayerDataMgr.GetGuideIndexByTaskName(GuideName.武器升级) === 0) {
    PlayerDataMgr.SetGuideIndex(GuideName.武器升级, UpSkillLevelGuideIndex.第一次通关);
  } else if (isWin && isMain() && Logic_Game.levelId === ROLE_GUIDE_LEVEL) {
    PlayerDataMgr.SetGuideIndex(GuideName.人物升级, UpPlayerLevelGuideIndex.通关第二章);
  }
}

/**
 * The level's listed reward, scaled by the cleared fraction and the bonuses of role and cards. Not yet
 * rounded.
 */
function levelReward(): Reward {
  const { levelaward, levelaward2, levelaward3 } = level();
  const list = [levelaward, levelaward2, levelaward3][Logic_Game.levelNanDu] ?? levelaward;
  const bonus = (HallMgr.playerBaseAttribute?.rewardScale ?? 0) + HallMgr.vipAttribute.gameRewardScale / 100;
  const share = clearedShare();
  return list.map(([id, amount]) => ({ id, count: amount * share * (1 + bonus) }));
}

/** The dungeon's list only names the item. The amount comes from the collected coins. */
function dungeonReward(): Reward {
  return dungeonAwards(Logic_Game.levelId).map(({ id }) => ({
    id,
    count: Logic_Game.havecoint + COIN_BONUS,
  }));
}

/**
 * Whether to offer the host's feed subscription after this win. Several wins must pass between two offers.
 */
export function isFeedDue(): boolean {
  if (!PlatformMgr.isDyGame() || !PlatformMgr.HaveFeedGame()) return false;
  const { config } = GameGlobalVariable;
  const today = HallMgr.hallDayResetData;
  const isDue =
    today.dingYueCdTime <= 0 &&
    !today.isSendDYDingYue &&
    !HallMgr.hallData.isDingYue &&
    (HallMgr.getMaxLevel()?.levelId ?? 0) >= config.sendFeedTanChuangLevel;
  today.dingYueCdTime = isDue ? config.dingYueGameCD : Math.max(0, today.dingYueCdTime - 1);
  HallMgr.SaveDayResetData();
  return isDue;
}

// --- other ways out

/** The ad placement of the revive. */
export const REVIVE = '战斗复活';

/** How often the player can still revive in this battle. */
export const revivesLeft = (): number => ADMgr.usesLeft(REVIVE, Logic_Game.reviveCount);

export function spendRevive(): void {
  Logic_Game.reviveCount--;
  TdanalyticsMgr.track_stage_restart({ ...stage(), gameprogress: hpPercent(Logic_Game) });
}

/** In the coin dungeon, the main level with the difficulty's number sets the price. */
export const restartCost = (): number => Excel.dragonlevel(Logic_Game.levelId)?.needtili ?? RESTART_COST;

/** Returns false and shows a toast if the player lacks the stamina. */
export function payRestart(): boolean {
  const stamina = restartCost();
  if (!PlayerDataMgr.SubPower(stamina, '重新开始游戏')) return false;
  rememberBattleFee(stamina);
  return true;
}

// --- analytics

/** Reports the battle's start to analytics, and marks its level as played. */
export function reportStart(): void {
  const { levelId } = Logic_Game;
  TdanalyticsMgr.track_stage_start({ ...stage(), is_first: HallMgr.getGameLevelFirst(levelId, 0) === 0 });
  HallMgr.setGameLevelFirst(levelId, 0);
}

export function reportQuit(): void {
  TdanalyticsMgr.track_stage_quit({
    ...stage(),
    stage_ipu: Logic_Game.gameVideoCount,
    gameprogress: hpPercent(Logic_Game),
  });
}

function reportResult(isWin: boolean): void {
  const kind = isWin ? GameResultType.win : GameResultType.fail;
  const is_first = isMain() && HallMgr.getGameLevelFirst(Logic_Game.levelId, kind) === 0;
  const record = { ...stage(), is_first, stage_ipu: Logic_Game.gameVideoCount };
  if (isWin) TdanalyticsMgr.track_stage_suc(record);
  else TdanalyticsMgr.track_stage_fail({ ...record, gameprogress: hpPercent(Logic_Game) });
}

const stage = (): Stage => ({
  stage_id: Logic_Game.levelId,
  stage_type: stageType(Logic_Game.levelNanDu),
  // Skip empty slots, because reading their record would create one.
  card_list: PlayerDataMgr.dressUpArray.map((id) => ({
    card_id: id,
    card_level: id > 0 ? PlayerDataMgr.GetEquipDataById(id).level : 0,
  })),
});
