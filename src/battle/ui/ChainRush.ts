import { random } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { BuffType } from '../Const_Game';
import type { Chain, ChainHead, LevelRow } from '../contracts';
import { Logic_BuffControl } from '../Logic_BuffControl';

/**
 * A chain with its level's speed markers, as path indices. A missing marker gets a value that never applies.
 */
interface Runner {
  readonly chain: Chain;
  readonly head: ChainHead;
  /** The opening rush ends at `openingEnd`; later rush waves only start up to `wavesEnd`. */
  readonly openingEnd: number;
  readonly wavesEnd: number;
  readonly slowFrom: number;
  readonly slowRatio: number;
}

/**
 * Controls the chains' speed by the level's row: all chains rush in at the start, random waves speed up those
 * still far from the goal, and chains slow down near the end of their paths.
 */
export class ChainRush {
  private readonly runners: readonly Runner[];
  /** True during the opening rush. */
  private isfristaddspeed = true;
  private speedcd: number;
  private speedtime = 0;

  /** All chains must be fully built. */
  constructor(
    private readonly level: LevelRow,
    chains: readonly Chain[],
  ) {
    this.speedcd = level.speedcd;
    this.runners = chains.map((chain, i) => ({
      chain,
      head: chain.head!,
      openingEnd: indexOf(chain, level.startstopspeed[i], [0]) ?? -1,
      wavesEnd: indexOf(chain, level.stopaddspeed[i], [0, 1]) ?? -1,
      slowFrom: indexOf(chain, level.twaddspeed[i]?.[0], [0, 1, -1]) ?? Infinity,
      slowRatio: level.twaddspeed[i]?.[1] ?? 0,
    }));
  }

  dragonSpeed(dt: number): void {
    this.isfristaddspeed &&= this.runners.some(isRushingIn);
    if (!this.isfristaddspeed) this.countWaves(dt);
    const extraSpeed = this.getSpeedAdd();
    let hasRushStarted = false;
    for (const runner of this.runners) {
      const { chain, head } = runner;
      if (chain.isOver) continue;
      chain.jianshubizhi1 = head.moveIndex >= runner.slowFrom ? runner.slowRatio : 0;
      const rushes = extraSpeed > 0 && (this.isfristaddspeed ? isRushingIn(runner) : this.isInWave(runner));
      hasRushStarted ||= rushes && chain.addspeed === 0;
      chain.addspeed = rushes ? extraSpeed : 0;
      head.setAni(rushes ? 'nu' : 'zou', chain.nowindex);
    }
    if (hasRushStarted) EventMgr.dispatchEvent(EVENT_TYPE.Game_Camera_Shark);
  }

  /** The extra speed of a rush, reduced by perks. */
  private getSpeedAdd(): number {
    const reduction = Logic_BuffControl.publisBuffs.sum(BuffType.减少冲刺效果);
    return this.level.speedchance * (1 - reduction / 100);
  }

  private countWaves(dt: number): void {
    const { speedcd, speedtime, speedgailv } = this.level;
    if (this.speedtime > 0) this.speedtime -= dt;
    else if ((this.speedcd -= dt) <= 0) {
      this.speedcd = speedcd;
      if (random.next() < speedgailv) this.speedtime = speedtime;
    }
  }

  /** A chain that is already rushing continues until the wave ends. */
  private isInWave({ chain, head, wavesEnd }: Runner): boolean {
    return this.speedtime > 0 && (chain.addspeed > 0 || head.moveIndex <= wavesEnd);
  }
}

const isRushingIn = ({ chain, head, openingEnd }: Runner): boolean =>
  !chain.isOver && head.moveIndex <= openingEnd;

/**
 * Maps a point index of the level's path file to an index of the chain's resampled path. If resampling
 * skipped the point, the `neighbours` offsets are tried in order. Index 0 counts as not found.
 */
function indexOf(chain: Chain, point: number | undefined, neighbours: readonly number[]): number | undefined {
  if (point === undefined) return undefined;
  return neighbours.map((step) => chain.originalIndices.get(point + step)).find(Boolean);
}
