/*
 * Creates the single manager, numbered 31, that this mini-game's code shares.
 */
import { PotMgr } from '@/side/MiNiGameCommon/pot/PotMgr';
import type { MiNiGame31 } from './MiNiGame31';

export const MiNiGameMgr31: PotMgr<MiNiGame31> = new PotMgr(31);
