import { Component, Node, Skeleton, stopTweens, tween, type Point } from '@/engine';
import { opacityOf } from '@/ui/opacityOf';
import { TipMgr } from '@/ui/TipMgr';
import { withParts } from '@/ui/withParts';
import { playOnce, sizeOf } from '@/side/MiNiGameCommon/nodes';
import { distance } from '@/side/MiNiGameCommon/vectors';
import { LunPanMgr } from '../LunPanMgr';
import { Recycler } from '../Recycler';
import { Drag } from './Drag';
import { IconBullet } from './IconBullet';
import type { LunPanBulletData } from './LunPanBulletData';
import type { Slot } from './Slot';

export interface TrayRules {
  readonly maxLevel: number;
  /** Whether an icon that can't merge with a slot's icon replaces it. Otherwise it returns to the tray. */
  readonly canReplace: boolean;
  dropTargets(): readonly Slot[];
  /** The toast that refuses a merge, or null if the two may merge. */
  mergeRefusal(dragged: LunPanBulletData, target: LunPanBulletData): string | null;
  /** Called after each deal and each move of an icon. */
  onArranged(): void;
}

const BIN_REACH = 70;
const MERGE_REACH = 150;
const ROW_WIDTH = 700;
const ROW_GAP = 30;
/** The opacity of what can't be used while the tray is closed. */
const CLOSED_OPACITY = 102;
const FADE_SECONDS = 0.25;

/** The nearest slot that has the point within its reach. */
export function slotNear(at: Readonly<Point>, slots: readonly Slot[], reach = Infinity): Slot | undefined {
  const gap = (slot: Slot) => distance(slot.node.world, at);
  return slots.filter((slot) => gap(slot) < Math.min(reach, slot.reach)).sort((a, b) => gap(a) - gap(b))[0];
}

/** Holds the dealt icons, and lets the player drag any icon to a slot, onto another icon or into the bin. */
export class IconTray extends withParts(Component, {
  /** The icon template. */
  bulletItemNode: Node,
  /** The bin. */
  laJiXiangNode: Node,
  /** The merge effect. */
  hechengEffect: Skeleton,
}) {
  /** Set by the prefab: what only serves to place icons, such as the hint. */
  aids!: readonly Node[];

  /** Set by the mode. */
  rules!: TrayRules;
  /** The icons in the tray, including one that is being dragged. */
  readonly icons: IconBullet[] = [];
  /** Whether icons can be picked up. */
  isOpen = false;

  private readonly drag = new Drag(() => this.isOpen);
  private pool!: Recycler<IconBullet>;
  private readonly wired = new Set<IconBullet>();

  override onLoad(): void {
    this.pool = new Recycler(this.bulletItemNode, IconBullet);
  }

  deal(records: readonly LunPanBulletData[]): void {
    this.isOpen = true;
    this.fadeAids(255);
    for (const record of records) {
      const icon = this.pool.take(this.node);
      icon.node.setPosition(0, 0);
      icon.SetData(record, this.rules.maxLevel);
      this.wire(icon);
      this.icons.push(icon);
    }
    this.layOut();
    this.rules.onArranged();
  }

  /** Discards the tray's icons and ends any drag, so that a second finger can't place one afterwards. */
  close(): void {
    this.isOpen = false;
    this.fadeAids(CLOSED_OPACITY);
    this.drag.cancel();
    for (const icon of [...this.icons]) this.discard(icon);
  }

  /** Plays the merge effect over a node. */
  flashAt(node: Node): void {
    this.hechengEffect.node.worldPosition = node.worldPosition;
    playOnce(this.hechengEffect);
  }

  private fadeAids(opacity: number): void {
    for (const aid of this.aids) tween(opacityOf(aid)).to(FADE_SECONDS, { opacity }).start();
  }

  private wire(icon: IconBullet): void {
    if (this.wired.has(icon)) return;
    this.wired.add(icon);
    this.drag.enable(
      icon.node,
      () => this.moveToTray(icon),
      () => this.release(icon),
    );
  }

  /** Also brings the icon to the front. */
  private moveToTray(icon: IconBullet): void {
    const at = icon.node.worldPosition;
    for (const slot of this.rules.dropTargets()) if (slot.icon === icon) slot.put(null);
    if (!this.icons.includes(icon)) this.icons.push(icon);
    stopTweens(icon.node);
    this.node.addChild(icon.node).worldPosition = at;
    icon.SetIsDressUp(false);
  }

  private release(icon: IconBullet): void {
    const at = icon.node.worldPosition;
    // The nearest slots reach into the tray, and must not take an icon that is dropped on its neighbour there.
    const isInRow = Math.abs(icon.node.y) < sizeOf(icon.node).height / 2;
    const slot = isInRow ? undefined : slotNear(at, this.rules.dropTargets());
    if (distance(at, this.laJiXiangNode.world) < BIN_REACH) this.discard(icon);
    else if (slot) this.dropOn(slot, icon);
    else this.mergeInTray(icon);
    this.layOut();
    this.rules.onArranged();
  }

  private dropOn(slot: Slot, icon: IconBullet): void {
    if (slot.icon) {
      if (this.CheckBulletOk(icon, slot.icon) || !this.rules.canReplace) return;
      this.moveToTray(slot.icon);
    }
    this.leave(icon);
    slot.put(icon);
    LunPanMgr.playCue('zp_fangru');
  }

  /** Tries the nearest icon first, so that a neighbour neither takes the merge nor raises a needless toast. */
  private mergeInTray(icon: IconBullet): void {
    const gap = (other: IconBullet) => distance(other.node, icon.node);
    const near = this.icons.filter((other) => other !== icon && gap(other) < MERGE_REACH);
    near.sort((a, b) => gap(a) - gap(b));
    const partner =
      near.find((other) => !this.rules.mergeRefusal(icon.bulletData, other.bulletData)) ?? near[0];
    if (partner) this.CheckBulletOk(icon, partner);
  }

  /** Merges `dragged` into `target` if the rules allow it, and tells the player either way. */
  private CheckBulletOk(dragged: IconBullet, target: IconBullet): boolean {
    const refusal = this.rules.mergeRefusal(dragged.bulletData, target.bulletData);
    TipMgr.showToast(refusal ?? '升级！');
    if (refusal) return false;
    target.AddLevel(dragged.bulletData.level);
    this.discard(dragged);
    LunPanMgr.playCue('zp_hecheng');
    this.flashAt(target.node);
    return true;
  }

  private discard(icon: IconBullet): void {
    this.leave(icon);
    this.pool.put(icon);
  }

  private leave(icon: IconBullet): void {
    stopTweens(icon.node);
    this.icons.splice(this.icons.indexOf(icon), 1);
  }

  /** Slides the icons into a centred row, keeping their order. A row that would be too wide overlaps. */
  private layOut(): void {
    const row = this.icons.filter((icon) => icon.node !== this.drag.held).sort((a, b) => a.node.x - b.node.x);
    const { width } = sizeOf(this.bulletItemNode);
    const pitch = Math.min(width + ROW_GAP, (ROW_WIDTH - width) / Math.max(1, row.length - 1));
    row.forEach(({ node }, i) => {
      stopTweens(node);
      tween(node)
        .to(0.2, { x: (i - (row.length - 1) / 2) * pitch, y: 0 }, { easing: 'quartOut' })
        .start();
    });
  }
}
