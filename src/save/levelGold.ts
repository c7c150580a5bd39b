import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { PlayerDataMgr } from './PlayerDataMgr';

/** A gold amount that grows with the role level. `fixed` applies while that growth is switched off. */
export function levelGold(multiplier: number, fixed: number): number {
  const { baseGoldNum, goldLevelNum, isOpenGoldChange } = GameGlobalVariable.config;
  if (isOpenGoldChange !== 1) return fixed;
  const bonus = Math.floor(PlayerDataMgr.playerLevel / goldLevelNum) * goldLevelNum;
  return Math.floor((baseGoldNum + bonus) * multiplier);
}
