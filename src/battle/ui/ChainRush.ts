import { random } from '@/engine';
import { BuffType } from '../Const_Game';
import type { Chain, LevelRow } from '../contracts';
import { Logic_BuffControl } from '../Logic_BuffControl';
import { Logic_Game } from '../Logic_Game';

/**
 * What hurries the chains and slows them down, as their level says: at first all of them rush in, later waves let
 * those rush that are still far away, and near the end of their paths they slow down. The level names points of
 * its paths; a chain knows where they lie on its way.
 */
export class ChainRush {
  /** The chains are still rushing in. */
  private isOpening = true;
  private isWave = false;
  private untilRoll: number;
  private waveLasts = 0;

  constructor(private readonly level: LevelRow) {
    this.untilRoll = level.speedcd;
  }

  onUpdate(dt: number): void {
    const chains = Logic_Game.dragonView.filter((chain) => !chain.isOver && chain.head);
    for (const chain of chains) this.slow(chain);
    if (this.isOpening) this.isOpening = this.rushIn(chains);
    if (!this.isOpening) this.waves(chains, dt);
  }

  /** By how much a rush is faster than the usual pace; perks take it away. */
  private get haste(): number {
    const calm = Logic_BuffControl.publisBuffs.sum(BuffType.减少冲刺效果);
    return Math.max(0, this.level.speedchance * (1 - calm / 100));
  }

  private slow(chain: Chain): void {
    const [point, ratio] = this.level.twaddspeed[chain.nowindex] ?? [];
    const from = indexOf(chain, point, 0, 1, -1);
    chain.jianshubizhi1 = from && chain.head!.moveIndex >= from ? ratio : 0;
  }

  /** Answers whether one of them is still on its way. */
  private rushIn(chains: readonly Chain[]): boolean {
    let isAny = false;
    for (const chain of chains) {
      const end = indexOf(chain, this.level.startstopspeed[chain.nowindex], 0);
      const isRushing = end !== undefined && chain.head!.moveIndex <= end;
      setPace(chain, isRushing ? this.haste : 0);
      isAny ||= isRushing;
    }
    return isAny;
  }

  private waves(chains: readonly Chain[], dt: number): void {
    const { speedcd, speedtime, speedgailv } = this.level;
    if (this.isWave) {
      this.waveLasts -= dt;
      this.isWave = this.waveLasts > 0;
    } else {
      this.untilRoll -= dt;
      if (this.untilRoll <= 0) {
        this.untilRoll = speedcd;
        this.waveLasts = speedtime;
        this.isWave = random.next() < speedgailv;
      }
    }
    // Whoever rushes already does so to the end of the wave.
    for (const chain of chains) {
      setPace(chain, this.isWave && (chain.addspeed > 0 || this.joins(chain)) ? this.haste : 0);
    }
  }

  private joins(chain: Chain): boolean {
    const last = indexOf(chain, this.level.stopaddspeed[chain.nowindex], 0, 1);
    return last !== undefined && chain.head!.moveIndex <= last;
  }
}

/** Asked at each update: a head that was cut off shows another face. */
function setPace(chain: Chain, haste: number): void {
  chain.addspeed = haste;
  chain.head!.setAni(haste > 0 ? 'nu' : 'zou', chain.nowindex);
}

/**
 * Where a point of the level's path lies on the chain's way. A bend may have swallowed it: then one of its
 * neighbours stands for it. The first place of the way counts as none.
 */
function indexOf(chain: Chain, point: number | undefined, ...neighbours: number[]): number | undefined {
  if (point === undefined) return undefined;
  for (const step of neighbours) {
    const index = chain.originalIndices.get(point + step);
    if (index) return index;
  }
  return undefined;
}
