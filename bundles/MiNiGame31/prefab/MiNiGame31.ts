/*
 * Lays out the kettle game: two mirrored gates with the unit layers between them, the panel of
 * eight prop cards below, and the kettle in the middle. The scripts receive their nodes by path or
 * find them by name, so names matter as much as positions. Later nodes are drawn over earlier
 * ones.
 */
import { BlockInput, has, node, part, Skeleton, Sprite } from '@/engine';
import { Game31Gang } from '@/side/MiNiGame31/Game31Gang';
import { Game31Shan } from '@/side/MiNiGame31/Game31Shan';
import { MiNiGame31 } from '@/side/MiNiGame31/MiNiGame31';
import {
  fightButton,
  gateBar,
  hint,
  newRolePopup,
  stockCard,
  stockPanel,
  unitLayers,
} from '../../kit/pot/prefabs';
import { backdrop, numberLabel, pauseButton, sideGame } from '../../kit/side';
import { picture } from '../../kit/ui';
import { figures, SURFACE_Y } from '../ani/figures';

const BUNDLE = 'MiNiGame31';
const image = (name: string) => `${BUNDLE}/res/${name}`;
/**
 * Fills two rows of four; the card positions below count on that.
 */
const PROP_COUNT = 8;

/**
 * The side's sign mirrors everything. The left gate stands at -283 with its spawn point 208 to the
 * right, at -75; the right one gives 283 and 75. The part paths start with the gate's own name, so
 * they follow when it changes.
 */
function gate(name: string, isLeft: boolean) {
  const side = isLeft ? -1 : 1;
  return node(
    name,
    { x: side * 283, y: 206 },
    has(Game31Shan, {
      isLeft,
      playerPoint: part(`${name}/playerPoint`),
      building: part(`${name}/building`, Sprite),
    }),
    picture('building', image(isLeft ? 'clinic' : 'den')),
    gateBar(isLeft ? 'friend' : 'enemy', { y: 146, w: 140 }),
    node('playerPoint', { x: side * -208, y: -156 }),
  );
}

/**
 * Both item layers sit 18 above the brew's surface, at 80 from the pot's centre, and come after
 * the counter, so props pass in front of it.
 */
const pot = node(
  'game31GangNode',
  { y: -158 },
  has(Game31Gang),
  node('ani', {}, has(Skeleton, { data: figures.kettle, autoplay: 'daiji' })),
  picture(
    'counter',
    image('plate'),
    { y: -34 },
    numberLabel('countL', 42, 110, { y: 3 }, { color: '#FFE36B', outline: null }),
  ),
  node('itemNode', { y: SURFACE_Y + 18 }),
  node('moveNode', { y: SURFACE_Y + 18 }),
);

/**
 * The column is i modulo 4, shifted by 1.5 to centre the row: card 0 lands at x -258 and card 3 at
 * 258, both at y 55, while card 4 starts the second row at -258 and -59.
 */
const cards = Array.from({ length: PROP_COUNT }, (_, i) =>
  stockCard(image('card'), { x: ((i % 4) - 1.5) * 172, y: i < 4 ? 55 : -59, w: 154, imageX: -12 }),
);

/**
 * The lock follows the card panel so that, once active, it covers the cards and swallows their
 * touches. The pot comes after it and stays uncovered.
 */
export default sideGame(
  BUNDLE,
  has(MiNiGame31),
  backdrop(image('scenery'), '#1C1552'),
  gate('selfShan', true),
  gate('otherShan', false),
  ...unitLayers(),
  hint('放入6个道具，熬出3个伙伴', { x: -268, y: -220, w: 190, h: 96 }),
  hint('5种以上的道具可能熬出稀有伙伴', { x: 268, y: -220, w: 190, h: 96 }),
  stockPanel(BUNDLE, cards),
  picture('lockNode', image('tray'), { active: false, y: -425 }, has(BlockInput)),
  fightButton(),
  pot,
  node('dropAniNode', {}),
  pauseButton(),
  newRolePopup(figures),
);
