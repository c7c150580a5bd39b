import { Component, Node, Skeleton, Sprite, stopTweens, tween, type Touch } from '@/engine';
import type { Row } from '@/excel';
import type { itemData } from '@/excel/itemData';
import { opacityOf } from '@/ui/opacityOf';
import { GateBoard } from '@/side/MiNiGameCommon/GateBoard';
import { playOnce, playThen } from '@/side/MiNiGameCommon/nodes';
import { withParts } from '@/ui/withParts';
import { GATE_STATS } from './gateStats';
import { MiNiGameMgr48 as mgr } from './MiNiGameMgr48';

/** The slide starts with the first touch, or after this many seconds. */
const MAX_WAIT = 10;
const RUN_SECONDS = 6;
/** Seconds between two rows of gates. */
const ROW_INTERVAL = 1.5;
/** The middle of the left and the right lane. */
export const LANE_X = 205;
const FIRE_RATE = 2;

type Side = 0 | 1;

/** The opening: the nurse slides towards the bridge through three pairs of gates, and a swipe picks one of each. */
export class MiNiGame48KaiMu extends withParts(Component, {
  bgNode: Node,
  /** The bridge in the distance. */
  qiaoNode: Node,
  /** The slide with everything on it but the nurse. */
  slideNode: Node,
  /** Flickering speed lines. */
  ciNode: Sprite,
  /** The rows of gates, named from "1". */
  gateRows: Node,
  /** Two halos, left and right, where the gates arrive. */
  guanghuanNode: Node,
  hintNode: Node,
  handNode: Node,
  player: Node,
  playerSp: Skeleton,
  /** The effects of sliding, upgrading and landing. */
  huaSp: Skeleton,
  upSp: Skeleton,
  zadanSp: Skeleton,
}) {
  private side: Side = 0;
  private interval = 0;
  private rows: readonly Row<'zhiboweikongbc'>[] = [];

  /** Shows the gates, and gives the player time to read them. */
  begin(rows: readonly Row<'zhiboweikongbc'>[]): void {
    this.interval = mgr.Instance.playerData.speed;
    this.rows = rows;
    rows.forEach(({ buff }, index) => {
      this.gatesOf(index).forEach((gate, side) => {
        const { key, value } = buff[side];
        gate.getComponent(GateBoard)!.show(GATE_STATS[key].name, GATE_STATS[key].text(value), true);
      });
    });
    this.gateRows.active = true;
    tween(this.handNode).set({ x: 40 }).to(1, { x: 245 }).repeat(Infinity).start();
    // The root owns the touch, so a finger that stays down drags the squad once this node is gone.
    mgr.Instance.node.on('touchstart', this.setOff, this);
    mgr.Instance.node.on('touchmove', this.onSwipe, this);
    this.scheduleOnce(this.setOff, MAX_WAIT);
  }

  private setOff(): void {
    this.unschedule(this.setOff);
    mgr.Instance.node.off('touchstart', this.setOff, this);
    let frame = 0;
    this.schedule(() => mgr.loadIcon(this.ciNode, `xian_${(++frame % 2) + 1}`), 0.1);
    this.ciNode.node.active = this.huaSp.node.active = true;
    this.rows.forEach(({ buff }, index) => this.sendRow(index, buff));
    tween(this.bgNode).to(RUN_SECONDS, { x: -50, y: -700, scale: 1.5 }).start();
    tween(this.qiaoNode)
      .to(RUN_SECONDS, { y: -75, scale: 1 })
      .call(() => this.land())
      .start();
  }

  private onSwipe({ position, start }: Touch): void {
    const side = position.x > start.x ? 1 : 0;
    this.hintNode.active = false;
    if (side === this.side) return;
    this.side = side;
    this.player.scaleX = side ? -1 : 1;
    stopTweens(this.player);
    tween(this.player)
      .to(0.2, { x: side ? LANE_X : -LANE_X })
      .start();
  }

  private gatesOf(index: number): readonly Node[] {
    return this.gateRows.getChildByName(String(index + 1))!.children;
  }

  private sendRow(index: number, options: readonly itemData[]): void {
    const gates = this.gatesOf(index);
    const seconds = ROW_INTERVAL * (index + 1);
    gates.forEach((gate, side) => {
      const { x, y } = this.guanghuanNode.children[side];
      tween(gate).to(seconds, { x, y, scale: 1.3 }).start();
    });
    this.scheduleOnce(() => this.passRow(gates, options[this.side]), seconds);
  }

  private passRow(gates: readonly Node[], { key, value }: itemData): void {
    // The squad's volleys start only with the fight.
    if (key === FIRE_RATE) this.interval /= value;
    else GATE_STATS[key].apply(mgr.Instance.squad, value);
    mgr.playCue('up');
    playOnce(this.upSp);
    playOnce(this.guanghuanNode.children[this.side].getComponent(Skeleton)!);
    gates.forEach((gate, side) => {
      stopTweens(gate);
      tween(gate)
        .to(0.2, { scale: side === this.side ? 1.7 : 0 })
        .set({ active: false })
        .start();
      tween(opacityOf(gate)).to(0.2, { opacity: 0 }).start();
    });
  }

  private land(): void {
    const { player, playerSp } = this;
    const squad = mgr.Instance.squad.node;
    mgr.Instance.node.off('touchmove', this.onSwipe, this);
    tween(opacityOf(this.bgNode)).to(0.2, { opacity: 0 }).start();
    tween(opacityOf(this.qiaoNode)).delay(0.2).to(0.2, { opacity: 0 }).start();
    this.slideNode.active = this.huaSp.node.active = false;
    stopTweens(player);
    player.setPosition(0, 0);
    player.scale = 1;
    playerSp.setAnimation('luo', true);
    mgr.playCue('jianjiao');
    tween(player)
      .to(0.5, { x: squad.x, y: squad.y, scale: 0.6 })
      .call(() => {
        mgr.playCue('luodi');
        playOnce(this.zadanSp);
        playThen(playerSp, 'xia', () => {
          this.node.active = false;
          mgr.Instance.startFight(this.interval);
        });
      })
      .start();
  }
}
