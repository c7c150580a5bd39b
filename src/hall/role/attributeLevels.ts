/* The role's three attributes and its rank. Each rank allows a fixed run of levels per attribute. */
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameStatistics } from '@/core/GameStatistics';
import { RedPointType } from '@/core/RedPointType';
import { User } from '@/core/User';
import { Excel, type Row } from '@/excel';
import { TaskType } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';
import { Logic_GameDataSearch } from '@/save/Logic_GameDataSearch';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';

/** Attack, crit chance and attack speed. */
export const ATTRIBUTES = [0, 1, 2] as const;
export type AttributeIndex = (typeof ATTRIBUTES)[number];

export const ATTRIBUTE_RED_POINTS = [
  RedPointType.canUpPlayerAtt1,
  RedPointType.canUpPlayerAtt2,
  RedPointType.canUpPlayerAtt3,
] as const;

type LevelRow = Row<'player_Uplevel'>;

/** An attribute's progress within the current stage (rank + 1). */
export interface AttributeStage {
  /** Counts from 0 in every stage. */
  readonly level: number;
  readonly rows: readonly LevelRow[];
  /** The level that can be bought next, or null at the stage's cap. */
  readonly next: LevelRow | null;
}

/** For the analytics; the attribute's name follows. */
const SPENDING_REASON = '角色升级_';

const currentStage = () => PlayerDataMgr.playerJieJi + 1;

export const attributeName = (attributeId: number): string => Excel.attributeType(attributeId)?.name ?? '';

export function attributeStage(index: AttributeIndex): AttributeStage {
  const all = Logic_GameDataSearch.playerUpLevel.get(index + 1) ?? [];
  const stage = currentStage();
  const rows = all.filter(({ dengjie }) => dengjie === stage);
  const earlier = all.filter(({ dengjie }) => dengjie < stage).length;
  const level = PlayerDataMgr.GetPlayerAttributeLevel(index) - earlier;
  return { level, rows, next: level < rows.length ? all[earlier + level] : null };
}

export function canUpgradeAttribute(index: AttributeIndex): boolean {
  const { next } = attributeStage(index);
  return next !== null && PlayerDataMgr.GetPropById(next.richType) >= next.richNum;
}

/** Buys one level. A white-listed tester gets the rest of the stage for the same price. */
export function upgradeAttribute(index: AttributeIndex): 'upgraded' | 'capped' | 'unaffordable' {
  const { level, rows, next } = attributeStage(index);
  if (!next) return 'capped';
  const name = attributeName(next.attributeId);
  if (!PlayerDataMgr.UsePropById(next.richType, next.richNum, `${SPENDING_REASON}${name}`))
    return 'unaffordable';
  const gained = User.whiteList ? rows.length - level : 1;
  PlayerDataMgr.SetPlayerAttributeLevel(index, PlayerDataMgr.GetPlayerAttributeLevel(index) + gained);
  HallMgr.AddTaskTypeCount(TaskType.升级角色, 1);
  GameStatistics.develop_levelup(name);
  refreshRedPoints();
  return 'upgraded';
}

/** The player level at which all three attributes have completed the current stage. */
function rankCap(): number {
  const stage = currentStage();
  return [...Excel.player_Uplevel_all.values()].filter(({ dengjie }) => dengjie <= stage).length;
}

/** Raises the rank by one if its stage is complete and another stage follows. */
export function rankUp(): boolean {
  const cap = rankCap();
  if (PlayerDataMgr.playerLevel < cap || cap >= Excel.player_Uplevel_all.size) return false;
  PlayerDataMgr.playerJieJi++;
  refreshRedPoints();
  return true;
}

function refreshRedPoints(): void {
  for (const type of ATTRIBUTE_RED_POINTS) EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange, type);
}
