import { Item_Hurt } from '@/battle/items/Item_Hurt';
import { Digits, has, node, part, prefab } from '@/engine';

const picture = (kind: string) => `game/res/hurt/${kind}`;

/** The number with its icon. It is made large and drawn small, so that it stays sharp while it pops. */
export default prefab(
  'item_hurt',
  { opacity: 255 },
  has(Item_Hurt, { txt_hurt: part('txt_hurt', Digits), iconLb: part('iconLb', Digits) }),
  node('txt_hurt', { scale: 0.6 }, has(Digits, { style: 'damage' })),
  node(
    'iconLb',
    { scale: 0.6 },
    has(Digits, { fontSize: 70, signs: { b: picture('b'), z: picture('z'), h: picture('h') } }),
  ),
);
