/*
 * Turns a delivery list into icons that share one prefab, and gives the weapon icons a tap handler
 * that opens the equipment popup.
 */
import type { Node, Prefab } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { fillRows } from '@/hall/rows';
import { cardData } from '@/hall/weapons/Item_CardItem';
import { Item_IconItem } from '@/ui/Item_IconItem';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';
import type { DeliveryList } from '../delivery';

function previewWeapon(id: number): void {
  // The spread makes a new object, so justLook is not written into the one that cardData returned.
  const openData = { ...cardData(id), justLook: true };
  void UIManager.open(BundleNames.Home, UIView_Home.UI_EquipInfo, true, { openData });
}

/** Shows the items and then the weapons as icons under `holder`. A tap on an icon opens its details. */
export function showDeliveryIcons(holder: Node, icon: Prefab, { reward, weaponIds }: DeliveryList): void {
  fillRows(holder, icon, [...reward, ...weaponIds], (node, goods) => {
    const item = node.getComponent(Item_IconItem)!;
    // Weapons are bare ids in the merged list and items are objects, so the type of the entry
    // tells them apart.
    if (typeof goods === 'number') item.init(goods, 0, true, false, () => previewWeapon(goods));
    else item.init(goods.id, goods.count);
  });
}
