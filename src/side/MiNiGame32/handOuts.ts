/* The flights in which roles reach the stock panel. */
import { tween, type Node, type Sprite } from '@/engine';
import { positionOver } from '@/side/MiNiGameCommon/pot/motions';
import type { StockIcon } from '@/side/MiNiGameCommon/pot/StockIcon';
import { MiNiGameMgr32 } from './MiNiGameMgr32';

const HAND_INTERVAL = 0.1;
const HAND_SECONDS = 0.2;
const REWARD_SECONDS = 0.5;
const REWARD_SCALE = 1.5;

/** Flies one parcel per role from the buy button to its icon, and adds the role's count on arrival. */
export function deliverPurchase(counts: ReadonlyMap<number, number>, from: Node): void {
  const game = MiNiGameMgr32.Instance;
  [...counts].forEach(([id, count], i) => {
    const icon = game.iconOf(id);
    const hand = MiNiGameMgr32.spawnAt('hand', game.effectNode, from.world);
    tween(hand)
      .delay(HAND_INTERVAL * (i + 1))
      .to(HAND_SECONDS, positionOver(hand, icon.node))
      .call(() => {
        MiNiGameMgr32.recycle(hand);
        icon.addNum(count);
      })
      .start();
  });
}

/** Flies a merged role from the pot to its icon. */
export function flyToStock(image: Sprite, icon: StockIcon, onArrival: () => void): void {
  const { node } = image;
  const home = node.position;
  image.picture = icon.sprite.picture;
  node.scale = REWARD_SCALE;
  node.active = true;
  tween(node)
    .to(REWARD_SECONDS, { ...positionOver(node, icon.node), scale: 0 }, { easing: 'quadIn' })
    .set({ active: false, position: home })
    .call(onArrival)
    .start();
}
