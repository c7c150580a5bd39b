import { MiNiGameMgr } from '../MiNiGameMgr';
import type { MiNiGameRoot } from '../MiNiGameRoot';

export class PotMgr<Root extends MiNiGameRoot = MiNiGameRoot> extends MiNiGameMgr<Root> {
  /** Units move and attack only while this is true. */
  isFighting = false;

  override reset(root: Root): void {
    super.reset(root);
    this.isFighting = false;
  }
}
