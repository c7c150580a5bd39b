import { Component, Digits, Node, RADIANS, Skeleton, tween } from '@/engine';
import { playThen } from '@/side/MiNiGameCommon/nodes';
import type { StockIcon } from '@/side/MiNiGameCommon/pot/StockIcon';
import { withParts } from '@/ui/withParts';
import { brew, POT_SIZE } from './brewRules';
import { MiNiGameMgr31 } from './MiNiGameMgr31';

/** The length of the kettle's stirring animation. */
export const STIR_SECONDS = 1.2;
const STIR_TURNS = 2;
const FLIGHT_SECONDS = 0.3;
/** The props float on an ellipse with these radii. */
const SURFACE = { x: 74, y: 13 };
const FLOATING_SCALE = 0.8;

/** Where a prop floats after `turns` of stirring. The first three fill the back of the kettle. */
function floatingPlace(index: number, turns = 0, spread = 1) {
  const radians = (150 - 360 * (index / POT_SIZE + turns)) * RADIANS;
  return { x: SURFACE.x * spread * Math.cos(radians), y: SURFACE.y * spread * Math.sin(radians) };
}

/** The pot, a kettle that brews a role as soon as it holds six props. Props can't be taken back out. */
export class Game31Gang extends withParts(Component, {
  /** The surface on which the props float. */
  itemNode: Node,
  /** The layer in which props fly to the kettle. It has the same origin as `itemNode`. */
  moveNode: Node,
  ani: Skeleton,
  countL: Digits,
}) {
  /** The props in the pot, in order of entry. */
  propIds: number[] = [];

  override onLoad(): void {
    this.initCount();
  }

  checkCanPush(): boolean {
    return this.propIds.length < POT_SIZE;
  }

  addItem(icon: StockIcon): void {
    const index = this.propIds.push(icon.id) - 1;
    this.initCount();
    const image = icon.copyImage(this.moveNode);
    tween(image)
      .to(FLIGHT_SECONDS, { ...floatingPlace(index), scale: FLOATING_SCALE }, { easing: 'quadOut' })
      .call(() => {
        this.itemNode.addChild(image);
        if (index === POT_SIZE - 1) this.stir();
      })
      .start();
  }

  private stir(): void {
    MiNiGameMgr31.playCue('搅动');
    this.itemNode.children.forEach((image, index) => {
      const whirl = (_: Node, t: number) => (image.position = floatingPlace(index, STIR_TURNS * t, 1 - t));
      tween(image).to(STIR_SECONDS, { scale: 0 }, { easing: 'quadIn', onUpdate: whirl }).start();
    });
    playThen(this.ani, 'animation', () => {
      const role = brew(this.propIds);
      this.ani.setAnimation('daiji', true);
      this.itemNode.destroyAllChildren();
      this.propIds = [];
      this.initCount();
      MiNiGameMgr31.Instance.showNewRole(role);
    });
  }

  private initCount(): void {
    this.countL.string = `${this.propIds.length}/${POT_SIZE}`;
  }
}
