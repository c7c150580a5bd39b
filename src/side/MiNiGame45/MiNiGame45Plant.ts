import { Collider, Component, Skeleton, Sprite, stopTweens, tween, type Node, type Point } from '@/engine';
import { updateZIndex } from '@/side/MiNiGameCommon/DepthOrder';
import { playOnce, sizeOf } from '@/side/MiNiGameCommon/nodes';
import { MiNiGameMgr45 as mgr } from './MiNiGameMgr45';
import { seedOf, type Plant } from './rules';

/** A defender appears this far to the right of and above its disc. */
const SPROUT_OFFSET = 15;
const MASK_REFILL_DELAY = 0.8;
const STAR_SPACING = 19;

/**
 * A disc, which is one bed of soil, and the plant on it. The plant's node lives on a layer of its own with the same
 * origin, so that it stands upright and in front of the rods.
 */
export class MiNiGame45Plant extends Component {
  /** The index in `RINGS`. */
  declare readonly ring: number;

  plant: Plant | null = null;
  plantNode: Node | null = null;

  /** Sweeps since the last defender. */
  private count = 0;

  override onLoad(): void {
    this.getComponent(Collider)!.on('end', this.onSweep, this);
  }

  createPlant(plant: Plant): void {
    const node = mgr.spawn('plant', mgr.Instance.plantNode);
    this.plantNode = node;
    this.plant = plant;
    mgr.loadIcon(this.part('img').getComponent(Sprite)!, seedOf(plant.role).seedImg);
    mgr.loadIcon(this.mask, `yingzi_${plant.role.id}`);
    this.part('tu').active = false;
    this.putBack();
    this.upStar();
    this.resetCount();
    this.burst();
    mgr.playCue('zhuangbei');
  }

  /** Raises the plant by one star. */
  upDataLevel(): void {
    const { role, starLevel } = this.plant!;
    this.plant = { role, starLevel: starLevel + 1 };
    this.upStar();
    this.bounce();
    mgr.Instance.effects.play('levelUp', this.node.world);
    mgr.playCue('merge');
  }

  removePlant(): void {
    mgr.recycle(this.plantNode!);
    this.plant = this.plantNode = null;
  }

  /** Whether a plant stands here, and not under the finger, and covers that world position. */
  covers(at: Point): boolean {
    return this.plantNode?.parent === mgr.Instance.plantNode && sizeOf(this.plantNode).covers(at);
  }

  /** Holds the plant above everything else, at a world position. */
  lift(to: Point): void {
    mgr.Instance.dragNode.addChild(this.plantNode!).worldPosition = to;
  }

  putBack(): void {
    const layer = mgr.Instance.plantNode;
    layer.addChild(this.plantNode!).position = this.node.position;
    updateZIndex(layer);
  }

  resetCount(): void {
    this.count = 0;
    this.setMask();
  }

  private get mask(): Sprite {
    return this.part('mask').getComponent(Sprite)!;
  }

  private part(name: string): Node {
    return this.plantNode!.getChildByName(name)!;
  }

  /** A stick has passed over the disc. */
  private onSweep(): void {
    if (!mgr.GameStart || !this.plant || !this.node.activeInTree) return;
    this.count++;
    this.setMask();
    mgr.playSound('tanqiu_atk');
    if (this.count < this.plant.role.guaiwuCD) return this.bounce();
    this.count = 0;
    this.burst();
    const { x, y } = this.node;
    mgr.Instance.battle.createMyHero(this.plant, { x: x + SPROUT_OFFSET, y: y + SPROUT_OFFSET });
    this.scheduleOnce(this.setMask, MASK_REFILL_DELAY);
  }

  /** The mask shows the share of sweeps that the next defender still needs. */
  private setMask(): void {
    if (this.plant) this.mask.filled = 1 - this.count / this.plant.role.guaiwuCD;
  }

  /** Shows the plant's stars in a centred row. */
  private upStar(): void {
    const { starLevel } = this.plant!;
    this.part('Layout').children.forEach((star, i) => {
      star.active = i < starLevel;
      star.x = (i - (starLevel - 1) / 2) * STAR_SPACING;
    });
  }

  private burst(): void {
    playOnce(this.part('tu').getComponent(Skeleton)!);
    this.bounce();
  }

  private bounce(): void {
    const image = this.part('img');
    stopTweens(image);
    image.setScale(1.2, 0.8);
    tween(image).to(0.25, { scaleX: 1, scaleY: 1 }, { easing: 'backOut' }).start();
  }
}
