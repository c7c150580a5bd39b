import { Component } from '@/engine';
import type { itemData } from '@/excel/itemData';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import { withParts } from '@/ui/withParts';
import { MiNiGame47EntryBuff } from './MiNiGame47EntryBuff';
import { MiNiGameMgr47 as mgr } from './MiNiGameMgr47';

const FAR_SCALE = 0.7;
const NEAR_SCALE = 1.2;
/** A gate grows until it reaches this height. */
const NEAR_Y = -420;

/** A gate of two boards that slides down to the wall, where the board on the hero's side is applied. */
export class MiNiGame47EntryNode extends withParts(Component, {
  left: MiNiGame47EntryBuff,
  right: MiNiGame47EntryBuff,
}) {
  /** Pixels per second. */
  moveSpeed = 0;

  private startY = 0;

  /** Places the gate just above `screenTop`. */
  initData([left, right]: readonly itemData[], speed: number, screenTop: number): void {
    const { node } = this;
    this.moveSpeed = speed;
    node.scale = FAR_SCALE;
    node.y = this.startY = screenTop + sizeOf(node).height * FAR_SCALE;
    this.left.initData(left);
    this.right.initData(right);
  }

  override update(dt: number): void {
    if (mgr.isHalted) return;
    const { node } = this;
    const root = mgr.Instance;
    node.y -= this.moveSpeed * dt;
    const farness = Math.max(0, node.y - NEAR_Y) / (this.startY - NEAR_Y);
    node.scale = NEAR_SCALE - (NEAR_SCALE - FAR_SCALE) * farness;
    if (node.y >= root.wallLineOf(node)) return;
    (root.hero.node.x <= 0 ? this.left : this.right).apply();
    mgr.recycle(node);
  }
}
