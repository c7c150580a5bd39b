/* The drags of the build phase: buying, planting, merging and selling. Positions are in world space. */
import type { Point } from '@/engine';
import { composed } from '@/core/LocalizationManager';
import { TipMgr } from '@/ui/TipMgr';
import type { Drag } from '@/side/MiNiGameCommon/DragTracker';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import type { MiNiGame45Plant } from './MiNiGame45Plant';
import type { MiNIGame45StoreItem } from './MiNIGame45StoreItem';
import { MiNiGameMgr45 as mgr } from './MiNiGameMgr45';
import {
  acceptsSeed,
  dearestSeed,
  isSpeed,
  isStick,
  KEEP_SEED_MONEY,
  mergeRefusal,
  roleOf,
  saleGain,
} from './rules';

const BIN_OPEN_SCALE = 1.15;

/** Handles a touch, and returns the drag that it starts. Turning speed is bought by the touch alone. */
export function beginDrag(at: Point): Drag | null {
  const { slots, garden } = mgr.Instance;
  // A sold-out slot has no data and is passed over, so the touch can still reach a plant.
  const slot = slots.find(({ data, node }) => data && sizeOf(node).covers(at));
  if (!slot) {
    const disc = garden.plantAt(at);
    return disc && dragPlant(disc);
  }
  if (!isSpeed(slot.data!)) return dragGoods(slot);
  if (slot.buy()) {
    const { sprinkler, effects } = mgr.Instance;
    sprinkler.speedUp();
    effects.play('levelUp', sprinkler.node.world);
    mgr.playCue('zhuangbei');
  }
  return null;
}

/**
 * Nothing is paid until the drop succeeds, so `release` can simply put the icon back after any
 * outcome.
 */
function dragGoods(slot: MiNIGame45StoreItem): Drag {
  const root = mgr.Instance;
  const { garden, sprinkler } = root;
  const goods = slot.data!;
  // Looked up before the purchase, because `buy` clears the slot's data.
  const role = roleOf(goods);
  // An empty disc takes any seed, but a planted one only a seed that upgrades it.
  const accepts = ({ plant }: MiNiGame45Plant) => (plant ? acceptsSeed(plant, goods) : role !== null);

  function dropOnDisc(disc: MiNiGame45Plant): void {
    // Comes first, so that a player short of coins is told that and not about a mismatch.
    if (!root.canPay(goods.price, 0)) return;
    if (disc.plant && !accepts(disc)) TipMgr.showToast('不是同类型或等级不一致');
    // `buy` stands last because it takes the coins: a refused drop must cost nothing.
    if (!role || !accepts(disc) || !slot.buy()) return;
    if (disc.plant) disc.upDataLevel();
    else disc.createPlant({ role, starLevel: 1 });
  }

  return {
    move(to) {
      slot.lift(to);
      // Runs on every move, but `addStick` does nothing while previews exist.
      if (isStick(goods)) sprinkler.addStick();
      else garden.highlight(accepts, garden.discAt(to));
    },
    drop(at) {
      const preview = sprinkler.previewAt(at);
      const disc = garden.discAt(at);
      if (preview) {
        if (!slot.buy()) return;
        // Takes the stick off the preview list, or `removeStick` in `release` would recycle it. It
        // also has to precede `openDiscs`, which counts solid sticks only.
        sprinkler.keep(preview);
        root.openDiscs();
        root.effects.play('levelUp', at);
        mgr.playCue('zhuangbei');
      } else if (disc) dropOnDisc(disc);
    },
    release() {
      slot.putBack();
      sprinkler.removeStick();
      garden.highlight(() => false);
    },
  };
}

function dragPlant(source: MiNiGame45Plant): Drag {
  const root = mgr.Instance;
  const { garden, saleNode } = root;
  // Kept because `removePlant` clears the source before the target is planted or the gain is paid.
  const plant = source.plant!;
  const accepts = (disc: MiNiGame45Plant) =>
    disc !== source && !(disc.plant && mergeRefusal(plant, disc.plant));
  // Compares the outlines of the plant and the bin, so the finger itself needn't be over the bin.
  const isOverBin = () => sizeOf(saleNode).worldBounds.intersects(sizeOf(source.plantNode!).worldBounds);

  function dropOnDisc(target: MiNiGame45Plant): void {
    const refusal = target.plant && mergeRefusal(plant, target.plant);
    if (refusal) return TipMgr.showToast(refusal);
    // On a merge the source vanishes and the target gains the star; on a move the plant is created
    // anew with its stars.
    source.removePlant();
    if (target.plant) target.upDataLevel();
    else target.createPlant(plant);
  }

  function sell(): void {
    const gain = saleGain(plant);
    const isLast = garden.discs.filter((disc) => disc.plant).length === 1;
    // The last plant can't be sold if that leaves too little for a seed. With 10 coins, a gain of
    // 12 and a dearest seed of 25, the sale is refused, since 22 is below 25.
    if (isLast && root.coin + gain < dearestSeed(root.progress)) return TipMgr.showToast(KEEP_SEED_MONEY);
    root.coin += gain;
    source.removePlant();
    TipMgr.showToast(composed('出售成功,金币+{1}', [gain]));
    mgr.playCue('coins');
  }

  return {
    move(to) {
      source.lift(to);
      const target = garden.discAt(to);
      garden.highlight(accepts, target);
      // The bin opens only where a drop would sell: a disc under the finger takes precedence, as
      // in `drop`.
      saleNode.scale = !target && isOverBin() ? BIN_OPEN_SCALE : 1;
    },
    drop(at) {
      const target = garden.discAt(at);
      // Back on its own disc: `release` settles the plant there.
      if (target === source) return;
      if (target) dropOnDisc(target);
      else if (isOverBin()) sell();
    },
    release() {
      // After a move, merge or sale the source has no plant node left to put back.
      if (source.plant) source.putBack();
      saleNode.scale = 1;
      garden.highlight(() => false);
    },
  };
}
