import { MiNiGameMgr } from '../MiNiGameMgr';
import type { MiNiGameRoot } from '../MiNiGameRoot';

declare module '@/core/EVENT_TYPE' {
  interface EventArgs {
    MiNiGameMgr31_WaveEnd: [];
    MiNiGameMgr32_WaveEnd: [];
  }
}

type PotNumber = 31 | 32;

export class PotMgr<Root extends MiNiGameRoot = MiNiGameRoot> extends MiNiGameMgr<Root> {
  /** Units move and attack only while this is true. */
  isFighting = false;
  /** The event that ends a running fight. The armies send it, and so may a host. */
  readonly EveneKey_WaveEnd: `MiNiGameMgr${PotNumber}_WaveEnd`;

  constructor(number: PotNumber) {
    super(`MiNiGame${number}`);
    this.EveneKey_WaveEnd = `MiNiGameMgr${number}_WaveEnd`;
  }

  override reset(root: Root): void {
    super.reset(root);
    this.isFighting = false;
  }
}
