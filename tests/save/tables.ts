import type { TableName } from '@/excel';

/** The tables that the save managers read. */
export const playerTables = [
  'attributeBase',
  'collectibles',
  'collectibleslevel',
  'dragonskill',
  'gameProp',
  'levelUpReward',
  'module_unlock',
  'player_Uplevel',
  'todayShop',
  'weaponlevel',
  'yuekaconfig',
] satisfies TableName[];
