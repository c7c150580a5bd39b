import { has, node, Sprite, type NodeSpec, type Place } from '@/engine';
import { text } from './text';

export type Quality = 0 | 1 | 2 | 3 | 4 | 5;

/** Node names of an item's parts, to match a bindings class. */
export interface ItemParts {
  frame?: string;
  icon?: string;
  count?: string;
  shard?: string;
}

export interface ItemOptions extends Omit<Place, 'w' | 'h'> {
  quality?: Quality;
  /** Sprite path as "bundle/path". */
  icon?: string;
  count?: string;
  /** Shows the shard mark in the corner. */
  shard?: boolean;
  names?: ItemParts;
}

export const ITEM_SIZE = 112;

/** The contents of an item frame, for a node of 112 x 112. */
export function itemParts({
  quality = 3,
  icon = '',
  count = '',
  shard = false,
  names = {},
}: ItemOptions): NodeSpec[] {
  const tone = `q${quality}` as const;
  return [
    node(
      names.frame ?? 'frame',
      { y: -2.5, w: 112, h: 117 },
      has(Sprite, { path: `common/res/prop/propQuality_${quality}` }),
    ),
    node(names.icon ?? 'icon', { y: 4, w: 92, h: 92 }, has(Sprite, { path: icon })),
    node(
      names.shard ?? 'shard',
      { x: 46, y: 46, active: shard },
      has(Sprite, { path: `common/res/icon/shard_${quality || 1}` }),
    ),
    text(names.count ?? 'count', count, 28, { x: -15, y: -37, w: 130, h: 40, align: 'right', on: tone }),
  ];
}

/** An item in its frame: `item('reward', { quality: 3, icon: 'common/res/prop/prop_1002', count: 'x100' })`. */
export const item = (name: string, options: ItemOptions): NodeSpec => {
  const { quality: _q, icon: _i, count: _c, shard: _s, names: _n, ...place } = options;
  return node(name, { ...place, w: ITEM_SIZE, h: ITEM_SIZE }, ...itemParts(options));
};
