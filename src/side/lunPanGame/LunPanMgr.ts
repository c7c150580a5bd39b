import { MiNiGameMgr } from '@/side/MiNiGameCommon/MiNiGameMgr';

/** The shot pools and sounds of all turn-based modes. Only one mode runs at a time. */
export const LunPanMgr = new MiNiGameMgr('lunPanGame');
