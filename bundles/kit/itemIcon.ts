import { has, part, prefab } from '@/engine';
import { Item_IconItem, item_iconItem_UIBindings } from '@/ui/Item_IconItem';
import { ITEM_SIZE, itemParts, pressable } from './ui';

/** Lives in the kit because the battle's result screen shows it before the bundle "home" has loaded. */
export const itemIcon = prefab(
  'item_iconItem',
  { w: ITEM_SIZE, h: ITEM_SIZE },
  has(item_iconItem_UIBindings),
  has(Item_IconItem, { auto_ui: part('', item_iconItem_UIBindings) }),
  ...pressable(),
  ...itemParts({
    names: { frame: 'qualitySprite', icon: 'iconSprite', count: 'countLabel', shard: 'suiPianIcon' },
  }),
);
