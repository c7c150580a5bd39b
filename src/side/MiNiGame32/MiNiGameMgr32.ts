import { PotMgr } from '@/side/MiNiGameCommon/pot/PotMgr';
import type { MiNiGame32 } from './MiNiGame32';

class CoinPotMgr extends PotMgr<MiNiGame32> {
  /** A merge has ended, and its role is on the way to the stock. */
  isCompound = false;
  /** Hits on all units since the hit sound was last reset. */
  soundCount = 0;

  override reset(root: MiNiGame32): void {
    super.reset(root);
    this.isCompound = false;
    this.soundCount = 0;
  }
}

export const MiNiGameMgr32 = new CoinPotMgr(32);
