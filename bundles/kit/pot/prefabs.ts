/* The prefab parts that both merge-pot games use. `bundle` holds the images of tools/art/side/potPictures.ts. */
import {
  BlockInput,
  handler,
  has,
  Layout,
  node,
  prefab,
  Skeleton,
  Sprite,
  type ComponentClass,
  type NodeSpec,
  type Place,
  type Prefab,
  type SkeletonData,
} from '@/engine';
import { DepthOrder } from '@/side/MiNiGameCommon/DepthOrder';
import { NewRolePopup } from '@/side/MiNiGameCommon/pot/NewRolePopup';
import { PotGame } from '@/side/MiNiGameCommon/pot/PotGame';
import type { PotUnit } from '@/side/MiNiGameCommon/pot/PotUnit';
import { StockIcon } from '@/side/MiNiGameCommon/pot/StockIcon';
import { crowdFigure, effectPrefab, lifeBar, loopingEffect, numberLabel, unitBar } from '../side';
import { button, picture, plaster, pressable, text, whole } from '../ui';
import { RANKS, type Rank } from './cast';

type Skeletons = Readonly<Record<string, SkeletonData>>;

export interface UnitLayout {
  /** The node's size, which the rules use for reach and placement. */
  readonly w: number;
  readonly h: number;
  readonly bar: { readonly y: number; readonly w: number };
}

/** The ten unit prefabs and their death effects. */
export function unitPrefabs(
  unit: ComponentClass<PotUnit>,
  figures: Skeletons,
  layoutOf: (rank: Rank) => UnitLayout,
): Prefab[] {
  const units = RANKS.map((rank) => {
    const { bar, ...size } = layoutOf(rank);
    const friendFigure = figures[`folk${rank.star}`];
    return prefab(
      rank.prefab,
      size,
      has(unit, { friendFigure, enemyFigure: figures[`germ${rank.star}`] }),
      node(
        'bodyNode',
        {},
        crowdFigure('MosterSp', friendFigure),
        unitBar('ProgressBarNode', 'friend', bar, numberLabel('HpLabel', 20, bar.w + 14, { y: 12 })),
      ),
    );
  });
  return [...units, ...['friendDeath', 'enemyDeath'].map((name) => effectPrefab(name, figures[name]))];
}

export const unitLayers = (): NodeSpec[] => [node('unitNode', {}, has(DepthOrder)), node('deathNode', {})];

/** A gate's life bar with its percentage. */
export const gateBar = (side: 'friend' | 'enemy', place: Place & { w: number }): NodeSpec =>
  lifeBar('progressBar', side, place, numberLabel('proL', 24, place.w, { y: 2 }));

/** The tray of stock icons. */
export const stockPanel = (bundle: string, cards: readonly NodeSpec[]): NodeSpec =>
  picture('iconContent', `${bundle}/res/tray`, { y: -425 }, ...cards);

/** A stock icon. `frame` is its card's image, and `imageX` moves the role or prop aside for the count. */
export const stockCard = (
  frame: string,
  { imageX = 0, ...place }: Place & { w: number; imageX?: number },
  ...inside: NodeSpec[]
): NodeSpec =>
  picture(
    'card',
    frame,
    { h: 108, ...place },
    has(StockIcon),
    ...pressable(),
    node('holder', { x: imageX, y: 6, opacity: 255 }, node('sprite', {}, has(Sprite))),
    numberLabel('numL', 28, place.w - 24, { x: place.w / 2 - 10, y: -28, anchorX: 1 }),
    ...inside,
  );

export const fightButton = (): NodeSpec =>
  button('fightNode', 'sun', '开战', {
    y: -610,
    w: 340,
    button: { clicks: [handler('', PotGame, 'onFight')] },
  });

/** A line of advice on the dark lower half of the screen. */
export const hint = (words: string, place: Place): NodeSpec =>
  text('hint', words, 23, { on: 'dim', wrap: true, ...place });

/** The reveal popup. `star` is the image of one star, for a game that shows them. */
export const newRolePopup = (figures: Skeletons, star?: string): NodeSpec =>
  node(
    'newRolePopup',
    { active: false, w: 750, h: 1334 },
    whole(),
    has(BlockInput),
    has(NewRolePopup),
    node('shade', { w: 750, h: 1334, opacity: 215 }, whole(), has(Sprite, { color: '#120A30' })),
    loopingEffect('glow', figures.revealGlow, { y: 110 }),
    plaster('title', '合成成功', { y: 420, tone: 'gold', fontSize: 56, title: true }),
    node('roleS', { y: 110 }, has(Skeleton)),
    text('nameL', '', 56, { y: -110, w: 620, h: 76, color: '#FFFFFF', outline: '#7A3400' }),
    node(
      'starsNode',
      { y: -226, w: 380, h: 136 },
      has(Layout, { kind: 'grid', columns: 5, align: 'center', spacingX: 6, spacingY: 4 }),
      ...(star ? RANKS.map(() => picture('star', star, { w: 66, h: 66 })) : []),
    ),
    text('closeHint', '点击任意处关闭', 28, { y: -380, w: 620, h: 40, on: 'dim' }),
  );
