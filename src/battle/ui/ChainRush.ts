import { random } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { BuffType } from '../Const_Game';
import type { Chain, ChainHead, LevelRow } from '../contracts';
import { Logic_BuffControl } from '../Logic_BuffControl';

/** A chain with the places on its way that its level names. Where it names none, the head never gets there. */
interface Runner {
  readonly chain: Chain;
  readonly head: ChainHead;
  /** It rushes in up to here, and joins waves up to there. */
  readonly openingEnd: number;
  readonly wavesEnd: number;
  readonly slowFrom: number;
  readonly slowRatio: number;
}

/**
 * What hurries the chains and slows them down, as their level says: at first all of them rush in, later waves let
 * those rush that are still far away, and near the end of their paths they slow down.
 */
export class ChainRush {
  private readonly runners: readonly Runner[];
  /** The chains are still rushing in. */
  private isfristaddspeed = true;
  private speedcd: number;
  private speedtime = 0;

  /** All chains are built. */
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
    const haste = this.getSpeedAdd();
    let isOutburst = false;
    for (const runner of this.runners) {
      const { chain, head } = runner;
      if (chain.isOver) continue;
      chain.jianshubizhi1 = head.moveIndex >= runner.slowFrom ? runner.slowRatio : 0;
      const rushes = haste > 0 && (this.isfristaddspeed ? isRushingIn(runner) : this.isInWave(runner));
      isOutburst ||= rushes && chain.addspeed === 0;
      chain.addspeed = rushes ? haste : 0;
      head.setAni(rushes ? 'nu' : 'zou', chain.nowindex);
    }
    if (isOutburst) EventMgr.dispatchEvent(EVENT_TYPE.Game_Camera_Shark);
  }

  /** By how much a rush is faster than the usual pace; perks take it away. */
  private getSpeedAdd(): number {
    const calm = Logic_BuffControl.publisBuffs.sum(BuffType.减少冲刺效果);
    return this.level.speedchance * (1 - calm / 100);
  }

  private countWaves(dt: number): void {
    const { speedcd, speedtime, speedgailv } = this.level;
    if (this.speedtime > 0) this.speedtime -= dt;
    else if ((this.speedcd -= dt) <= 0) {
      this.speedcd = speedcd;
      if (random.next() < speedgailv) this.speedtime = speedtime;
    }
  }

  /** Whoever rushes already does so to the end of the wave. */
  private isInWave({ chain, head, wavesEnd }: Runner): boolean {
    return this.speedtime > 0 && (chain.addspeed > 0 || head.moveIndex <= wavesEnd);
  }
}

const isRushingIn = ({ chain, head, openingEnd }: Runner): boolean =>
  !chain.isOver && head.moveIndex <= openingEnd;

/**
 * Where a point of the level's path lies on the chain's way. No sampled point may have fallen behind it: then one of
 * its neighbours stands for it. The first place of the way counts as none.
 */
function indexOf(chain: Chain, point: number | undefined, neighbours: readonly number[]): number | undefined {
  if (point === undefined) return undefined;
  return neighbours.map((step) => chain.originalIndices.get(point + step)).find(Boolean);
}
