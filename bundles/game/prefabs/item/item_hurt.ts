import { Item_Hurt } from '@/battle/items/Item_Hurt';
import { Digits, has, node, prefab } from '@/engine';

const picture = (kind: string) => `game/res/hurt/${kind}`;

/** Keeps even critical hits smaller than the HP numbers, which matter more. */
const SCALE = 0.36;

/** A damage number with its icon. */
export default prefab(
  'item_hurt',
  { opacity: 255 },
  has(Item_Hurt),
  node('txt_hurt', { scale: SCALE }, has(Digits, { style: 'damage' })),
  node(
    'iconLb',
    { scale: SCALE },
    has(Digits, { fontSize: 70, signs: { b: picture('b'), z: picture('z'), h: picture('h') } }),
  ),
);
