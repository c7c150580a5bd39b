/*
 * Shows one block of the collection: a banner, a title, the owned count and a tile for each
 * collectible. Every tile gets a callback that runs StartSet again, so a gained level renews the
 * order, the count and the tiles together.
 */
import { Label, Node, Sprite, type Prefab } from '@/engine';
import { qualityNames } from '@/core/Const_Common';
import { ResKeeper } from '@/core/ResKeeper';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { qualityInk } from '@/ui/tones';
import { fillRows } from '../rows';
import type { Collectible } from './collectibleLevels';
import { Item_ColectoblesItem } from './Item_ColectoblesItem';

export class item_colectoblesType_UIBindings extends bindings({
  ribbon: Sprite,
  titleLabel: Label,
  unlockLabel: Label,
  itemFather: Node,
}) {}

const levelOf = ({ id }: Collectible) => PlayerDataMgr.GetCollectiblesLevel(id);

/** The collectibles of one quality, highest level first. */
export class Item_ColectoblesType extends ResKeeper {
  declare readonly auto_ui: item_colectoblesType_UIBindings;

  StartSet(collectibles: readonly Collectible[], tile: Prefab): void {
    const ui = this.auto_ui;
    // The first element speaks for the whole list, which therefore must not be empty or mix
    // qualities.
    const [{ quality }] = collectibles;
    // Sorts a copy, leaving the caller's list as it was. Levels 0, 2, 1 become 2, 1, 0, and the
    // count below reads "2/3".
    const sorted = collectibles.toSorted((a, b) => levelOf(b) - levelOf(a));
    ui.ribbon.path = `home/res/title/banner_${quality}`;
    ui.titleLabel.string = qualityNames[quality - 1];
    ui.titleLabel.outline = qualityInk(quality);
    ui.unlockLabel.string = `${sorted.filter((one) => levelOf(one) > 0).length}/${sorted.length}`;
    fillRows(ui.itemFather, tile, sorted, (node, collectible) =>
      node.getComponent(Item_ColectoblesItem)!.StartSet(collectible, () => this.StartSet(sorted, tile)),
    );
  }
}
