import { Component, Node, Skeleton, stopTweens, tween, type Point } from '@/engine';
import { TipMgr } from '@/ui/TipMgr';
import { playOnce } from '@/side/MiNiGameCommon/nodes';
import { positionOver } from '@/side/MiNiGameCommon/pot/motions';
import type { StockIcon } from '@/side/MiNiGameCommon/pot/StockIcon';
import { withParts } from '@/ui/withParts';
import { mergeOf, type CoinRole } from './mergeRules';
import { MiNiGameMgr32 } from './MiNiGameMgr32';

const FLIGHT_SECONDS = 0.3;
const DIVE_SECONDS = 0.2;
/** Seconds from the merge button to the merge animation. */
const MERGE_DELAY = 0.5;
const SLOT_IMAGE_SCALE = 0.85;

interface Slot {
  readonly node: Node;
  readonly home: Point;
  content: { readonly icon: StockIcon; readonly image: Node } | null;
}

/** The pot, a mortar with three slots. It merges three equal roles into one of the next star level. */
export class Game32Gang extends withParts(Component, {
  slotsNode: Node,
  /** The layer in which images fly to the slots. */
  moveNode: Node,
  /** The merge animation. */
  hechengNode: Skeleton,
  mortar: Skeleton,
}) {
  isMerging = false;

  private slots: Slot[] = [];

  override onLoad(): void {
    this.slots = this.slotsNode.children.map((node) => ({ node, home: node.position, content: null }));
    for (const slot of this.slots) slot.node.on('click', () => this.onClick(slot));
  }

  /** The ids of the roles in the slots. */
  get roleIds(): number[] {
    return this.slots.flatMap(({ content }) => content?.icon.id ?? []);
  }

  checkCanPush(): boolean {
    return this.slots.some(({ content }) => !content);
  }

  addItem(icon: StockIcon): void {
    const slot = this.slots.find(({ content }) => !content)!;
    const image = icon.copyImage(this.moveNode);
    slot.content = { icon, image };
    tween(image)
      .to(FLIGHT_SECONDS, { ...positionOver(image, slot.node), scale: SLOT_IMAGE_SCALE })
      .call(() => this.settle(slot))
      .start();
  }

  /** The merge button's handler. */
  onClickHecheng(): void {
    if (MiNiGameMgr32.Instance.fightState) return TipMgr.showToast('战斗中,无法合成');
    if (this.isMerging) return;
    if (this.checkCanPush()) return TipMgr.showToast('请选择3个道具');
    const result = mergeOf(this.roleIds);
    if (typeof result !== 'string') return this.merge(result);
    TipMgr.showToast(result === 'topLevel' ? '已經最高等級了' : '类型不同无法合成');
    for (const slot of this.slots) this.onClick(slot);
  }

  /** Frees all slots without returning their roles to the stock. */
  empty(): void {
    for (const slot of this.slots) this.free(slot);
  }

  /** Returns a slot's role to the stock. The roles of a running merge are spent. */
  private onClick(slot: Slot): void {
    if (this.isMerging) return;
    slot.content?.icon.addNum(1);
    this.free(slot);
  }

  /** Ends the flight of a slot's image. */
  private settle({ node, content }: Slot): void {
    const { image } = content!;
    stopTweens(image);
    node.addChild(image).setPosition(0, 0);
    image.scale = SLOT_IMAGE_SCALE;
    node.getChildByName('plus')!.active = false;
  }

  private free(slot: Slot): void {
    slot.content?.image.destroy();
    slot.content = null;
    slot.node.getChildByName('plus')!.active = true;
  }

  private merge(result: CoinRole): void {
    this.isMerging = true;
    for (const slot of this.slots) {
      this.settle(slot);
      tween(slot.node)
        .to(DIVE_SECONDS, positionOver(slot.node, this.hechengNode.node))
        .set({ active: false })
        .start();
    }
    this.mortar.setAnimation('animation', false);
    this.scheduleOnce(() => {
      MiNiGameMgr32.playCue('zp_hecheng');
      playOnce(this.hechengNode, () => this.reward(result));
    }, MERGE_DELAY);
  }

  private reward(result: CoinRole): void {
    this.empty();
    for (const { node, home } of this.slots) {
      node.position = home;
      node.active = true;
    }
    this.isMerging = false;
    MiNiGameMgr32.Instance.showNewRole(result);
  }
}
