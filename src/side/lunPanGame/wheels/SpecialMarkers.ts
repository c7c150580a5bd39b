import { Component, Node, stopTweens, tween } from '@/engine';
import { TipMgr } from '@/ui/TipMgr';
import { withParts } from '@/ui/withParts';
import { Drag } from '../icons/Drag';
import { slotNear } from '../icons/IconTray';
import type { Slot } from '../icons/Slot';
import { LunPanMgr } from '../LunPanMgr';
import type { SlotPrompt } from './SlotPrompt';

const DROP_REACH = 75;

/** The slots of an eight-slot wheel, and its two special markers. On the later wheels the player can move these. */
export class SpecialMarkers extends withParts(Component, {
  /** Each marker has a child "pan", the lid, which turns with its slot, and a highlight "bg". */
  index0Node: Node,
  index4Node: Node,
}) {
  /** Set by the prefab. */
  slots!: readonly Slot[];
  /** Asks where to move a tapped marker. The first wheel, whose markers can't be moved, has none. */
  changePosView: SlotPrompt | null = null;

  /** The slot of the three extra spins. */
  curIndex0 = 0;
  /** The slot of the skill or the surprise. */
  curIndex4 = 4;

  private isMovable = false;
  private readonly drag = new Drag(() => this.isMovable);

  override onLoad(): void {
    for (const marker of [this.index0Node, this.index4Node]) {
      this.drag.enable(
        marker,
        () => this.pickUp(marker),
        () => this.release(marker),
      );
    }
    this.seatMarkers();
  }

  isSpecial(slot: number): boolean {
    return slot === this.curIndex0 || slot === this.curIndex4;
  }

  /** Forbidding moves also ends a drag. */
  allowMoves(isMovable: boolean): void {
    this.isMovable = isMovable;
    this.drag.cancel();
    if (this.changePosView) this.changePosView.node.active = false;
    this.seatMarkers();
  }

  private pickUp(marker: Node): void {
    const at = marker.worldPosition;
    stopTweens(marker);
    this.node.addChild(marker).worldPosition = at;
  }

  private release(marker: Node): void {
    const from = marker === this.index0Node ? this.curIndex0 : this.curIndex4;
    const at = marker.worldPosition;
    const target = slotNear(at, this.slots, DROP_REACH);
    if (target === this.slots[from]) return this.askForSlot(marker, from);
    if (target) return this.changePos(from, this.slots.indexOf(target));
    this.slots[from].node.addChild(marker).worldPosition = at;
    tween(marker).to(0.3, { x: 0, y: 0 }, { easing: 'quadOut' }).start();
    TipMgr.showToast('特殊道具无法丢弃');
  }

  /** A tap on a marker, and then on a slot, does the same as a drag. */
  private askForSlot(marker: Node, from: number): void {
    const others = this.slots.toSpliced(from, 1);
    this.seatMarkers();
    marker.getChildByName('bg')!.active = true;
    this.changePosView?.ask(
      others,
      (slot) => this.changePos(from, this.slots.indexOf(slot)),
      () => this.seatMarkers(),
    );
  }

  /** Swaps a marker with whatever lies on the other slot. */
  private changePos(from: number, to: number): void {
    const swapped = (slot: number) => (slot === from ? to : slot === to ? from : slot);
    this.slots[from].put(this.slots[to].icon);
    this.slots[to].put(null);
    this.curIndex0 = swapped(this.curIndex0);
    this.curIndex4 = swapped(this.curIndex4);
    this.seatMarkers();
    LunPanMgr.playCue('zp_fangru');
  }

  private seatMarkers(): void {
    this.seat(this.index0Node, this.slots[this.curIndex0]);
    this.seat(this.index4Node, this.slots[this.curIndex4]);
  }

  private seat(marker: Node, { node, frameAngle }: Slot): void {
    stopTweens(marker);
    node.addChild(marker).setPosition(0, 0);
    marker.getChildByName('pan')!.angle = frameAngle;
    marker.getChildByName('bg')!.active = false;
  }
}
