import { Item_tag } from '@/battle/items/Item_tag';
import { has, Label, node, prefab, Skeleton, Sprite } from '@/engine';

/** The patient at the end of a path. */
export default prefab(
  'itemtag',
  {},
  has(Item_tag),
  node('speakSkeleton', {}, has(Skeleton)),
  node(
    'speakNode',
    { x: 70, y: 105, w: 170, h: 96 },
    has(Sprite, { path: 'common/ui/speech' }),
    node('text', { y: 8, w: 130, h: 50 }, has(Label, { string: '救救我', fontSize: 32, color: '#2B1A52' })),
  ),
);
