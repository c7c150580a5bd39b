import { Component, Label, Node, tween, type Rect } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { withParts } from '@/ui/withParts';
import { OWN, type Side, type TokenRow } from './field';
import { MiNiGame46Entry, tokenText } from './MiNiGame46Entry';
import { MiNiGameMgr46 as mgr } from './MiNiGameMgr46';

const TIP_SECONDS = 2;
const TIP_Y = { own: -191, foe: 413 };

/** The layer of bonus tokens. A lane holds at most one. */
export class Game46Tokens extends withParts(Component, {
  /** The layer of the texts that announce a taken token. */
  tipsNode: Node,
}) {
  private entriesData: readonly TokenRow[] = [];
  /** The token of each lane that has one. */
  private readonly byLane = new Map<number, MiNiGame46Entry>();

  begin(rows: readonly TokenRow[], interval: number): void {
    this.entriesData = rows;
    this.schedule(this.createEntry, interval);
  }

  tokenIn(lane: number): MiNiGame46Entry | undefined {
    return this.byLane.get(lane);
  }

  place(row: TokenRow, lane: number): void {
    const { x, y } = mgr.Instance.lanes[lane];
    const token = mgr.spawn('entry', this.node, x, y).getComponent(MiNiGame46Entry)!;
    token.init(row);
    this.byLane.set(lane, token);
  }

  /** Removes and announces the lane's token if its centre is within a unit's world bounds. Returns its row. */
  take(lane: number, bounds: Readonly<Rect>, side: Side): TokenRow | null {
    const token = this.tokenIn(lane);
    if (!token || !bounds.contains(token.node.world)) return null;
    mgr.playCue('ddp_token');
    mgr.Instance.effects.play('pickup', token.node.world);
    this.showTip(token.data, token.node.x, side);
    this.byLane.delete(lane);
    mgr.recycle(token.node);
    return token.data;
  }

  private createEntry(): void {
    const entreWeight = mgr.Instance.lanes.map((_, lane) => (this.byLane.has(lane) ? 0 : 1));
    if (mgr.IsGameOver || !entreWeight.includes(1)) return;
    const row = this.entriesData[ArrayUtils.getWeightRandom(this.entriesData.map(({ Weight }) => Weight))];
    this.place(row, ArrayUtils.getWeightRandom(entreWeight));
  }

  private showTip(row: TokenRow, x: number, side: Side): void {
    const tip = mgr.spawn('tips', this.tipsNode, x, side === OWN ? TIP_Y.own : TIP_Y.foe);
    tip.getComponentInChildren(Label)!.say(tokenText(row));
    tip.scale = 0.3;
    tween(tip)
      .to(0.2, { scale: 1 }, { easing: 'backOut' })
      .delay(TIP_SECONDS - 0.2)
      .call(() => mgr.recycle(tip))
      .start();
  }
}
