import { Skeleton, type Point, type SkeletonData } from '@/engine';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { ResKeeper } from '@/core/ResKeeper';
import { withParts } from '@/ui/withParts';
import { Logic_Game } from '../Logic_Game';
import { PoolType } from '../PoolType';

/** Seconds between the bursts of neighbours, and how long each lasts. */
const STAGGER = 0.04;
const LENGTH = 0.5;

/** The burst effect where a chain piece died. */
export class Item_BodyDie extends withParts(ResKeeper, { playerAni: Skeleton }) {
  /** The name of the pool that the effect returns to. */
  pool: string = PoolType.itme_bodydie;

  /** `index` staggers the bursts along a row of pieces. */
  init(index: number, figure: SkeletonData | null): void {
    this.playerAni.data = figure;
    this.playerAni.node.active = false;
    this.scheduleOnce(this.play, STAGGER * index);
  }

  private play(): void {
    this.playerAni.node.active = true;
    this.playerAni.setAnimation('animation', false);
    this.scheduleOnce(this.end, LENGTH);
  }

  private end(): void {
    NodePoolMgr.put(this.pool, this.node);
  }
}

/** Plays bursts one after another at these world positions. */
export function burst(places: readonly Point[], figure: SkeletonData | null): void {
  places.forEach((place, i) => {
    const node = NodePoolMgr.get(PoolType.itme_bodydie);
    if (!node) return;
    Logic_Game.renderView!.addOhterNode(node);
    node.worldPosition = place;
    node.getComponent(Item_BodyDie)!.init(i, figure);
  });
}
