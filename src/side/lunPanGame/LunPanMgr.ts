import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { MiNiGameMgr } from '@/side/MiNiGameCommon/MiNiGameMgr';
import { NO_DUNGEON } from '@/side/MiNiGameCommon/MiNiGameRoot';

/** The shot pools and sounds of all turn-based modes. Only one mode runs at a time. */
export const LunPanMgr = new MiNiGameMgr('lunPanGame');

export const isDungeon = (): boolean => GameGlobalVariable.fuBenId !== NO_DUNGEON;
