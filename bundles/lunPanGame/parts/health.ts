/* The HP bar of the later wheels, and the buttons that spend HP. */
import { Digits, has, Label, node, part, Skeleton, type NodeSpec, type Place } from '@/engine';
import { HealthBar } from '@/side/lunPanGame/HealthBar';
import { HpPurchase } from '@/side/lunPanGame/HpPurchase';
import { itemPath } from '@/side/lunPanGame/icons/iconTones';
import { Item_Hurt_MiNi2 } from '@/side/lunPanGame/Item_Hurt_MiNi';
import { effectNode, numberLabel } from '../../kit/side/prefabs';
import { button, picture, progress, text, type ButtonTone } from '../../kit/ui';
import { figures } from '../ani/figures';
import { at } from '../layout';
import { flyingNumber } from './chain';

/**
 * The position in this list gives each effect its name: the first becomes `atkEff1`, the third
 * `atkEff3`. `healthBar` maps the list twice, for the component's references and for the nodes, so
 * an added entry extends both.
 */
const BITES = [figures.bite1, figures.bite2, figures.bite3];
/** The nurse, seen from the bar. */
const NURSE = { x: -34, y: -126 };

/**
 * With `showsPercent`, the second label and the reference to it are created together; without it
 * there is no such node and the component gets null. Change both places together, because `part`
 * finds the label by its name.
 */
export const healthBar = ({ showsPercent = false } = {}): NodeSpec =>
  node(
    'playerHealth',
    at(104, 228),
    has(HealthBar, {
      hpProL2: showsPercent ? part('hpProL2', Digits) : null,
      numItem: part('hpNumItem'),
      atkEffects: BITES.map((_, i) => part(`atkEff${i + 1}`, Skeleton)),
    }),
    progress('playerHpProgress', { w: 170, progress: 1 }),
    picture('heart', itemPath('icon_15'), { x: -76, y: 3, scale: 0.66 }),
    numberLabel('hpProL', 26, 110, { x: 8, y: 3 }),
    ...(showsPercent ? [numberLabel('hpProL2', 24, 80, { x: 8, y: 36 })] : []),
    effectNode('xueEff', figures.heal, NURSE),
    ...BITES.map((data, i) => effectNode(`atkEff${i + 1}`, data, NURSE)),
    flyingNumber('hpNumItem', Item_Hurt_MiNi2),
  );

/** An `HpPurchase` with its price below the caption. */
export function hpButton(
  name: string,
  tone: ButtonTone,
  caption: string,
  place: Place & { w: number },
): NodeSpec {
  // Derived from the button's name, so that two of these buttons in one prefab don't share a price
  // label.
  const price = `${name}Price`;
  // The button's own caption stays empty, because the text moves up to y 20 to leave room for the
  // heart and price at y -10. A button 176 wide leaves 132 for the caption.
  const spec = button(name, tone, '', {
    ...place,
    size: 'm',
    active: false,
    inside: [
      text('caption', caption, 25, { y: 20, w: place.w - 44, h: 32, on: tone }),
      picture('heart', itemPath('icon_15'), { x: -38, y: -10, scale: 0.42 }),
      text(price, '', 25, { x: -20, y: -10, align: 'left', on: tone }),
    ],
  });
  // The bar is found by name, so the prefab must also contain the node from `healthBar`.
  const purchase = has(HpPurchase, {
    costBlood: part(price, Label),
    health: part('playerHealth', HealthBar),
  });
  // Appends to a copy, which keeps the components that `button` has already set up.
  return { ...spec, components: [...spec.components, purchase] };
}
