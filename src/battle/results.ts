/* How a battle ends: what the player's records keep of it, what it pays, and what analytics hears. */
import { GuideName, UpPlayerLevelGuideIndex, UpSkillLevelGuideIndex } from '@/core/Const_Common';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { Excel } from '@/excel';
import type { Stage } from '@/platform/analytics/events';
import { GameStatistics } from '@/platform/GameStatistics';
import { PlatformMgr } from '@/platform/PlatformMgr';
import { TdanalyticsMgr } from '@/platform/TdanalyticsMgr';
import { TaskType } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { GetPropRewardByID, type Reward } from '@/save/rewards';
import { dungeonAwards, openNextCoinLevel } from './coinDungeon';
import { GameResultType } from './Const_Game';
import { Logic_Game } from './Logic_Game';
import { hpPercent, stageType } from './reportProgress';

/** What the coin dungeon pays on top of the coins collected. */
const COIN_BONUS = 100;
/** By difficulty. */
const TASKS = [TaskType.通过简单关卡, TaskType.通过困难关卡, TaskType.通过地狱关卡];
/** Winning it begins the guide to the role's levels. */
const ROLE_GUIDE_LEVEL = 2;
/** Stamina, for a level that names no price. */
const RESTART_COST = 3;

const isMain = () => Logic_Game._levelModel === 0;
const level = () => Logic_Game.getLevelData(Logic_Game.levelId)!;

/** How many of the level's segments are dead, 0 to 1. */
export function clearedShare(): number {
  if (Logic_Game.IsOnGameOver_Win) return 1;
  const chains = level().dragonId.map((id) => Excel.dragoninfo(id)!);
  const total = chains.reduce((sum, { allbody, cutbody }) => sum + allbody / cutbody, 0);
  return Math.min(1, Logic_Game.GetLevelCurrPro() / total);
}

/**
 * The battle is decided. Its records and its reward are saved in one step, so that nothing is lost by closing the
 * game on the result. Answers with what was credited.
 */
export function settle(isWin: boolean): Reward {
  reportResult(isWin);
  if (isMain()) recordLevel(isWin);
  else if (isWin) openNextCoinLevel(Logic_Game.levelId);
  beginGuide(isWin);
  const earned = (isMain() ? levelReward() : dungeonReward()).filter(({ count }) => count >= 1);
  return GetPropRewardByID(earned.map(({ id, count }) => ({ id, count: Math.round(count) })));
}

/** Credits the same once more, and answers with the sum. */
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

/** The hall goes on with them. A guide's step only ever rises. */
function beginGuide(isWin: boolean): void {
  if (PlayerDataMgr.GetGuideIndexByTaskName(GuideName.武器升级) === 0) {
    PlayerDataMgr.SetGuideIndex(GuideName.武器升级, UpSkillLevelGuideIndex.第一次通关);
  } else if (isWin && isMain() && Logic_Game.levelId === ROLE_GUIDE_LEVEL) {
    PlayerDataMgr.SetGuideIndex(GuideName.人物升级, UpPlayerLevelGuideIndex.通关第二章);
  }
}

/** The level's list, as far as it was cleared, with the bonuses of role and cards. Not rounded yet. */
function levelReward(): Reward {
  const { levelaward, levelaward2, levelaward3 } = level();
  const list = [levelaward, levelaward2, levelaward3][Logic_Game.levelNanDu] ?? levelaward;
  const bonus = (HallMgr.playerBaseAttribute?.rewardScale ?? 0) + HallMgr.vipAttribute.gameRewardScale / 100;
  const share = clearedShare();
  return list.map(([id, amount]) => ({ id, count: amount * share * (1 + bonus) }));
}

/** The dungeon's list says only what is paid: its amounts have come as coins. */
function dungeonReward(): Reward {
  return dungeonAwards(Logic_Game.levelId).map(({ id }) => ({
    id,
    count: Logic_Game.havecoint + COIN_BONUS,
  }));
}

/** After a win: whether to offer the host's feed messages now. Between two offers lie some wins. */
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

export function spendRevive(): void {
  Logic_Game.reviveCount--;
  TdanalyticsMgr.track_stage_restart({ ...stage(), gameprogress: hpPercent(Logic_Game) });
}

export function restartCost(): number {
  const row = level();
  return 'needtili' in row ? row.needtili : RESTART_COST;
}

/** False, and the player is told, when he has too little stamina. */
export function payRestart(): boolean {
  GameStatistics.item_system = '重新开始游戏';
  return PlayerDataMgr.SubPower(restartCost());
}

// --- analytics

/** Tells analytics of a battle that begins, and marks its level as played. */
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
  // Asking for the record of an empty slot would make one.
  card_list: PlayerDataMgr.dressUpArray.map((id) => ({
    card_id: id,
    card_level: id > 0 ? PlayerDataMgr.GetEquipDataById(id).level : 0,
  })),
});
