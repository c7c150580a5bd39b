/*
 * Builds the node tree of a side game in which two gates stand above two unit areas, with a
 * merging pot below them. The pieces are made as constants first, and the closing sideGame call
 * puts them under one root. They find one another by node name: a gate asks for its area with
 * part, and the merge button's handler names the pot's node, so a rename has to be made at both
 * ends.
 */
import { handler, has, node, part, Skeleton, Sprite, Widget } from '@/engine';
import { Game32Gang } from '@/side/MiNiGame32/Game32Gang';
import { Game32Shan } from '@/side/MiNiGame32/Game32Shan';
import { MiNiGame32 } from '@/side/MiNiGame32/MiNiGame32';
import { RANKS } from '../../kit/pot/cast';
import {
  fightButton,
  gateBar,
  hint,
  newRolePopup,
  stockCard,
  stockPanel,
  unitLayers,
} from '../../kit/pot/prefabs';
import { backdrop, effectNode, numberLabel, pauseButton, sideGame, unlockTag } from '../../kit/side';
import { button, picture, pressable, text } from '../../kit/ui';
import { figures } from '../ani/figures';

const BUNDLE = 'MiNiGame32';
const image = (name: string) => `${BUNDLE}/res/${name}`;

/** A unit area. A fight switches its own sprite off, which leaves the faint mat below. */
function area(name: string, mat: string, x: number) {
  // Both pictures take this one place, so the mat stays exactly behind the sprite. Areas 345 wide,
  // centred at -189 and 189, stop 16.5 short of the middle, which leaves a gap of 33 between the
  // two sides.
  const place = { x, y: 133, w: 345, h: 384 };
  return [picture('mat', image(mat), { ...place, opacity: 70 }), picture(name, image(mat), place)];
}

/**
 * The node diquNode is a sibling that area() adds to the root, while touxiang_1 is the gate's own
 * child.
 */
const playerGate = node(
  'selfShan',
  { x: -245, y: 420 },
  has(Game32Shan, { isLeft: true, playerPoint2: part('diquNode'), avatar: part('touxiang_1') }),
  picture('touxiang_1', image('clinic')),
  gateBar('friend', { y: 112, w: 164 }),
);

const enemyGate = node(
  'otherShan',
  { x: 245, y: 420 },
  has(Game32Shan, { isLeft: false, playerPoint2: part('diquNode2'), avatar: part('touxiang_2') }),
  picture('touxiang_2', image('den')),
  gateBar('enemy', { y: 112, w: 164 }),
);

/**
 * The three slots share one name, so a lookup by name cannot tell them apart. Their order under
 * slotsNode runs from left to right.
 */
const slot = (x: number, y: number) =>
  picture('slot', image('slot'), { x, y, w: 90, h: 90 }, ...pressable(), picture('plus', image('plus')));

/**
 * Slots 90 wide and 92 apart leave 2 between neighbours. Later children draw over earlier ones, so
 * the merge effect covers both the mortar and the slots.
 */
const pot = node(
  'game32GangNode',
  { y: -219 },
  has(Game32Gang),
  node('mortar', {}, has(Skeleton, { data: figures.mortar })),
  node('slotsNode', {}, slot(-92, 72), slot(0, 86), slot(92, 72)),
  effectNode('hechengNode', figures.merge, { y: 24 }),
  node('moveNode', {}),
  node('imgNode', { active: false, y: 60 }, has(Sprite)),
);

const buttons = node(
  'btnLayoutNode',
  { y: -232 },
  button('saleBtn', 'leaf', '', {
    x: -249,
    w: 224,
    size: 'm',
    button: { clicks: [handler('', MiNiGame32, 'onSaleBtnClick')] },
    inside: [
      text('saleLabel', '购买', 31, { x: -44, y: 5, w: 92, h: 44, on: 'leaf' }),
      picture('coin', image('coin'), { x: 26, y: 4, scale: 0.68 }),
      numberLabel('saleCoinLab', 31, 48, { x: 70, y: 5 }, { outline: '#14692A' }),
    ],
  }),
  button('mergeBtn', 'sky', '合成', {
    x: 249,
    w: 224,
    size: 'm',
    button: { clicks: [handler('game32GangNode', Game32Gang, 'onClickHecheng')] },
  }),
  hint('幸存者会攻击敌方大门', { x: -255, y: 84, w: 216, h: 62 }),
  hint('3个相同的伙伴升1星', { x: 255, y: 84, w: 216, h: 62 }),
);

/**
 * Two neighbouring ranks share a card picture, and five cards fill a row. Index 7 gives card_4, x
 * = (2 - 2) * 140 = 0 and the lower row. There are just two rows, so an eleventh rank would land
 * on top of the sixth.
 */
const cards = RANKS.map((_, i) =>
  stockCard(
    image(`card_${1 + Math.floor(i / 2)}`),
    { x: ((i % 5) - 2) * 140, y: i < 5 ? 55 : -59, w: 124 },
    picture(
      'star',
      image('star'),
      { x: -46, y: 36, w: 52, h: 52 },
      numberLabel('starL', 21, 26, { y: -2 }, { color: '#7A3400', outline: '#FFE878' }),
    ),
  ),
);

const purse = picture(
  'purse',
  image('purse'),
  { w: 130, h: 55 },
  has(Widget, { top: 30, left: 46 }),
  picture('coin', image('coin'), { x: -56, y: 2 }),
  numberLabel('coinLab', 30, 70, { x: 14, y: 3 }, { string: '0', outline: null }),
);

const wavePlate = picture(
  'wavePlate',
  image('plate'),
  { w: 200, h: 73 },
  has(Widget, { top: 22 }),
  text('waveLab', '', 34, { y: 3, w: 160, h: 46, color: '#FFFFFF' }),
);

/**
 * The order of this list is the drawing order: the bullets pass over the units, and the popup
 * comes last so that it covers the rest. The flag's x of -189 is the centre of the player's area,
 * and its anchorY of 0 makes it stand up from its node.
 */
export default sideGame(
  BUNDLE,
  has(MiNiGame32),
  backdrop(image('scenery'), '#0B5A5E'),
  picture('swords', image('swords'), { y: 420, scale: 0.85 }),
  playerGate,
  enemyGate,
  ...area('diquNode', 'ownMat', -189),
  ...area('diquNode2', 'enemyMat', 189),
  ...unitLayers(),
  node('bullectNode', {}),
  stockPanel(BUNDLE, cards),
  buttons,
  fightButton(),
  pot,
  node('effectNode', {}),
  effectNode('fightStartNode', figures.fightStart, { y: 150 }),
  node('capitulateNode', { active: false, x: -189, y: 10 }, picture('di', image('flag'), { anchorY: 0 })),
  purse,
  wavePlate,
  unlockTag({ top: 100 }),
  pauseButton(),
  newRolePopup(figures, image('star')),
);
