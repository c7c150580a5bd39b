import { has, part, prefab } from '@/engine';
import { Item_IconItem, item_iconItem_UIBindings } from '@/ui/Item_IconItem';
import { ITEM_SIZE, itemParts, pressable } from '../../kit/ui';

export default prefab(
  'item_iconItem',
  { w: ITEM_SIZE, h: ITEM_SIZE },
  has(item_iconItem_UIBindings),
  has(Item_IconItem, { auto_ui: part('', item_iconItem_UIBindings) }),
  ...pressable(),
  ...itemParts({
    names: { frame: 'qualitySprite', icon: 'iconSprite', count: 'countLabel', shard: 'suiPianIcon' },
  }),
);
