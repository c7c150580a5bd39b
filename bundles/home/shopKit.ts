/* Prefab parts shared by the shop tab, its popups and the paid offers. */
import { has, type NodeSpec } from '@/engine';
import { PriceTag } from '@/shop/PriceTag';
import { button, picture, shapePath, text, type ButtonOptions } from '../kit/ui';
import { turningRays } from './hallKit';

export const DIAMOND_ICON = 'common/res/prop/prop_1002';

/** The cards of the normal and the fine chest, in the order of `BoxType`. */
export const BOX_LOOKS = [
  {
    prefix: 'pt',
    title: '普通宝箱',
    card: shapePath('goods_ice'),
    chest: 'home/res/shop/box_1',
    on: 'ice',
    video: '商城视频购买普通宝箱',
  },
  {
    prefix: 'gj',
    title: '精致宝箱',
    card: 'home/res/shop/card_fine',
    chest: 'home/res/shop/box_2',
    on: 'lilac',
    video: '商城视频购买精致宝箱',
  },
] as const;

export type BoxLook = (typeof BOX_LOOKS)[number];

/** A chest's name and image, for the top 270 pixels of its card. */
export const boxHeading = ({ title, chest, on }: BoxLook, top: number): NodeSpec[] => [
  turningRays('guang', 300, { y: top - 170, opacity: on === 'ice' ? 150 : 255 }),
  text('title', title, 32, { y: top - 46, w: 260, h: 44, on }),
  picture('chest', chest, { y: top - 166 }),
];

/** A button whose `PriceTag` sets its colour, mark and caption. */
export function priceButton(name: string, options: ButtonOptions = {}): NodeSpec {
  const { size = 'l' } = options;
  const spec = button(name, 'leaf', '', { video: '商店视频购买', ...options, icon: DIAMOND_ICON });
  const shape = shapePath(size === 'l' ? 'button_leaf' : `button_${size}_leaf`).replace(/leaf$/, '');
  return { ...spec, components: [...spec.components, has(PriceTag, { shape })] };
}
