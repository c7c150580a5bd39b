import type { TableName } from '@/excel';

/** What the player's data are worked out from. */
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
