import { point, tween, type Point } from '@/engine';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { ResKeeper } from '@/core/ResKeeper';
import { Logic_Game } from '../Logic_Game';

const SCATTER = 0.2;
const FLIGHT = 0.5;
/** How far the flight to the counter curves sideways. */
const BOW = 200;

/** A coin of the coin dungeon: it scatters out of a dead segment and flies to the counter. */
export class Item_jinbi extends ResKeeper {
  private readonly startPos = point();
  private readonly centerPos = point();
  private endPos: Point = point();
  private nowvalue = 0;
  private _time = FLIGHT;

  /** Waits, hops by `offset`, then flies to `target`, where it adds `value` to the counter. */
  init(delay: number, offset: Point, target: Point, value: number): void {
    this.endPos = target;
    this.nowvalue = value;
    this._time = FLIGHT;
    const born = this.node.x;
    tween(this.node)
      .delay(delay)
      .by(SCATTER, offset, { easing: 'quadOut' })
      .call(() => this.fly(born))
      .start();
  }

  private fly(born: number): void {
    const { x, y } = this.node;
    Object.assign(this.startPos, { x, y });
    this.centerPos.x = born + (x > born ? BOW : -BOW);
    this.centerPos.y = y + Math.abs(y - this.endPos.y) / 2;
    this._time = 0;
  }

  override update(dt: number): void {
    if (this._time >= FLIGHT) return;
    this._time += dt;
    const { startPos: from, centerPos: bend, endPos: to } = this;
    const share = Math.min(1, this._time / FLIGHT);
    const rest = 1 - share;
    const along = (a: number, b: number, c: number) =>
      rest * rest * a + 2 * rest * share * b + share * share * c;
    this.node.setPosition(along(from.x, bend.x, to.x), along(from.y, bend.y, to.y));
    if (share < 1) return;
    NodePoolMgr.put(this.node.name, this.node);
    Logic_Game.game?.addCoin(this.nowvalue);
  }
}
