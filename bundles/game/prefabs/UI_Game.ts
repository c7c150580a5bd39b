/*
 * Builds the battle screen as one tree: the field at the back, a touch area over it, then the HUD
 * and two debug buttons. The nodes only describe structure and looks; behaviour comes from the
 * components attached to them, such as `BattleField`, `UI_GameRenderNode` and `BattleHud`.
 * Siblings are drawn in list order, so moving a layer changes what covers what. Node names are
 * part of the contract with those components and should not be changed here alone.
 */
import { has, node, ShownBy, Sprite, Widget, type NodeSpec } from '@/engine';
import { BattleField } from '@/battle/ui/BattleField';
import { BattleHud } from '@/battle/ui/BattleHud';
import { CoinCounter } from '@/battle/ui/CoinCounter';
import { LevelTitle } from '@/battle/ui/LevelTitle';
import { SpeedButton } from '@/battle/ui/SpeedButton';
import { UI_Game, UI_Game_UIBindings } from '@/battle/ui/UI_Game';
import { UI_GameRenderNode } from '@/battle/ui/UI_GameRenderNode';
import { PressedByBack } from '@/ui/PressedByBack';
import {
  button,
  capsule,
  currency,
  picture,
  pressable,
  progress,
  screen,
  shape,
  squareButton,
  text,
  whole,
} from '../../kit/ui';
import { difficultyTags } from '../levelTitle';
import { pad, player } from '../player';
import item_bodydie from './item/item_bodydie';
import item_box from './item/item_box';
import item_hp from './item/item_hp';
import item_hurt from './item/item_hurt';
import item_jianshu from './item/item_jianshu';
import item_line from './item/item_line';
import item_point from './item/item_point';
import itemtag from './item/item_tag';
import item_trail from './item/item_trail';
import item_trail_lv from './item/item_trail_lv';

/**
 * Prefabs handed to `UI_GameRenderNode`. `itemtag` is not among them because its root is placed
 * directly in the layers, inactive.
 */
const items = [
  item_hp,
  item_hurt,
  item_line,
  item_trail,
  item_trail_lv,
  item_box,
  item_point,
  item_jianshu,
  item_bodydie,
];

/**
 * One bullet layer with images below skeletons. It is used twice, under and over `dragonContent`,
 * so the two child names occur twice and are unique only within their parent.
 */
const bullets = (name: string): NodeSpec => node(name, {}, node('BulletImg', {}), node('BulletSpine', {}));

/** The field's layers from back to front. All have their origin at the centre of the screen. */
const layers = node(
  'gamerenderNode',
  {},
  has(UI_GameRenderNode, { items }),
  node('spr', {}),
  pad,
  bullets('bulletBottomNode'),
  { ...itemtag.root, place: { active: false } },
  node('dragonContent', {}),
  node('trailNode', {}),
  node('otherNode', {}),
  bullets('bulletNode'),
  node('effectNode', {}),
  node('hurtNode', {}),
  // Shots that miss disappear behind the walls instead of crossing the HUD.
  node('wall', {}),
  // HP numbers are drawn above all effects.
  node('dragonHpNode', {}),
  node('pipes', {}),
  ...player(),
);

/**
 * Places are fixed here, without a layout. The tag, scaled to about 77 wide, ends near x = -58 and
 * the progress bar begins at 42 - 94 = -52, so widening either one makes them collide.
 */
const title = node(
  'title',
  { w: 304, h: 97 },
  has(Sprite, { path: 'game/res/hud/title' }),
  has(LevelTitle),
  text('levelLb', '第几关', 28, { y: 18, w: 264, h: 40, color: '#FFFFFF' }),
  difficultyTags({ x: -97, y: -17, scale: 0.88 }),
  progress('progress', { x: 42, y: -18, w: 188, label: 'jindu' }),
);

/** The button turns coral while the chains run faster than normal. */
const speed = node(
  'jiashuNode',
  { y: 1, w: 84, h: 89 },
  ...pressable(),
  has(SpeedButton),
  node(
    'speedSteps',
    {},
    ...[1, 2, 3, 4].map((step) =>
      shape(
        `step${step}`,
        step === 1 ? 'square_sky' : 'square_coral',
        { active: step === 1 },
        picture('sign', 'game/res/hud/speed', { x: -16, y: 10 }),
        text('factor', `x${step}`, 27, { x: 17, y: 10, on: step === 1 ? 'sky' : 'coral' }),
      ),
    ),
  ),
  capsule(
    'caption',
    '#0B4C60',
    { y: -24, w: 76, h: 26 },
    text('word', '速度', 20, { y: 1, w: 66, h: 26, color: '#FFFFFF', bold: true }),
  ),
  picture('speedLock', 'game/res/hud/lock', { x: -31, y: 38 }),
);

/** The HUD, from the top of the screen to the foot of the lowest wall. */
const display = node(
  'display',
  { h: 146, anchorY: 0 },
  has(Widget, { left: 0, right: 0, top: 0 }),
  has(BattleHud),
  node(
    'row',
    {},
    title,
    squareButton('yuLanBtnNode', 'sky', 'game/res/hud/perks', { y: 1 }),
    speed,
    shape('pauseBtn', 'pause', { y: 1 }, ...pressable(), has(PressedByBack)),
    node(
      'huobiNode',
      { x: -278, y: -1, rare: true },
      has(CoinCounter),
      currency('coins', { icon: 'common/res/prop/prop_1001', label: 'coinCount', w: 150 }),
    ),
  ),
);

/**
 * The touch area comes after the field and before the HUD, so the HUD's buttons lie on top of it
 * and remain pressable.
 */
export default screen(
  'UI_Game',
  { view: UI_Game, ui: UI_Game_UIBindings },
  node('field', {}, has(ShownBy), has(BattleField), layers),
  node('touchNode', { w: 750, h: 1334 }, whole()),
  display,
  button('GameOverDebug', 'off', '直接胜利', { size: 's' }),
  button('dieDebug', 'off', '死死死', { x: 300, y: -530, size: 's' }),
);
