/* The game's own popups. Their controls are named like those of the hub's popups. */
import {
  Animation,
  BlockInput,
  handler,
  has,
  node,
  part,
  Skeleton,
  Sprite,
  type ComponentSpec,
  type NodeSpec,
  type SkeletonData,
} from '@/engine';
import { Game0 } from '@/side/sub0/Game0';
import { ResultPopup } from '@/side/sub0/popups/ResultPopup';
import { SelectPopup, SKILL_NAME_Y } from '@/side/sub0/popups/SelectPopup';
import { failSpine, winSpine } from '../kit/banners';
import { clips } from '../kit/clips';
import { skeletons } from '../kit/figures';
import {
  button,
  line,
  picture,
  plaster,
  pressable,
  shape,
  soundSettings,
  text,
  whole,
  type ButtonOptions,
  type ButtonTone,
} from '../kit/ui';

/** The hub's bundle has these banners' images. */
const banners = skeletons('home', { winSpine, failSpine });

/**
 * A function, so that each node that pops in gets a component spec of its own.
 */
const popsIn = () => has(Animation, { clips: [clips.window_in], autoplay: true });

/**
 * An overlay starts inactive and covers the whole screen. BlockInput keeps touches from the game
 * beneath, and the dim sheet comes before the contents so that it lies behind them.
 */
const overlay = (name: string, ...inside: (ComponentSpec | NodeSpec)[]): NodeSpec =>
  node(
    name,
    { w: 750, h: 1334, active: false },
    whole(),
    has(BlockInput),
    node('dim', { w: 750, h: 1334, opacity: 200 }, whole(), has(Sprite, { color: '#140E38' })),
    ...inside,
  );

const title = (string: string, y: number) =>
  plaster('title', string, { y, fontSize: 60, title: true, w: 570 });

/** A button that calls a method of the root. */
export const rootButton = (
  name: string,
  tone: ButtonTone,
  string: string,
  method: 'back' | 'again' | 'hideJixuPop' | 'onClickClearBall' | 'onClickSkill',
  options: ButtonOptions,
): NodeSpec => button(name, tone, string, { ...options, button: { clicks: [handler('', Game0, method)] } });

/**
 * The index only names the item, while y places it. The click is sent to the node 'selectPopup',
 * so that overlay must keep its name. The name and desc labels start empty.
 */
const skillItem = (y: number, index: number): NodeSpec =>
  node(
    `item${index}`,
    { y, w: 620, h: 190 },
    ...pressable({ clicks: [handler('selectPopup', SelectPopup, 'onClickItem')] }),
    shape(
      'card',
      'panel',
      { w: 620, h: 190 },
      shape('socket', 'bubble_q4', { x: -205, y: 6, w: 144, h: 144 }),
      picture('icon', 'sub0/res/icon/skill_27', { x: -205, y: 6, scale: 0.85 }),
      text('name', '', 38, { x: 85, y: SKILL_NAME_Y, w: 390, h: 52, align: 'left', bold: true }),
      text('desc', '', 28, { x: 85, y: -22, w: 390, h: 44, align: 'left', on: 'soft' }),
    ),
  );

/**
 * Both result popups have a node 'controls', so the part is given with its popup's name as a path;
 * the banners have different names and need none. The controls start inactive and are handed to
 * ResultPopup along with the banner.
 */
const result = (name: string, bannerName: string, data: SkeletonData, idle: string): NodeSpec =>
  overlay(
    name,
    has(ResultPopup, { banner: part(bannerName, Skeleton), idle, controls: part(`${name}/controls`) }),
    node(bannerName, { y: 70, rare: true }, has(Skeleton, { data })),
    node(
      'controls',
      { y: -190, active: false },
      popsIn(),
      rootButton('ResetBtn', 'sun', '再试一次', 'again', { y: 72, w: 400 }),
      rootButton('closeBtn', 'sky', '返回主页', 'back', { y: -72, w: 400 }),
    ),
  );

/**
 * The map passes each y with its index, so item0 is the top one; steps of 210 leave gaps of 20
 * between items 190 high. In the pause panel the title's y of 318 is half the height of 636, which
 * sets it across the top edge. The two buttons there reach from -291 to 291, as wide as the line
 * of 582 above them: -156 - 135 on the left and 145 + 146 on the right.
 */
export const popups: readonly NodeSpec[] = [
  overlay(
    'selectPopup',
    has(SelectPopup),
    title('词条选择', 360),
    node('items', {}, ...[170, -40, -250].map(skillItem)),
  ),
  overlay(
    'jixuPopup',
    shape(
      'panel',
      'panel',
      { w: 670, h: 636 },
      popsIn(),
      soundSettings({ y: 73 }),
      line(-120, 582),
      rootButton('exitBtn', 'coral', '返回主页', 'back', { x: -156, y: -204, w: 270 }),
      rootButton('closeBtn', 'sun', '继续游戏', 'hideJixuPop', { x: 145, y: -204, w: 292 }),
      title('游戏暂停', 318),
    ),
  ),
  result('winPopup', 'winSp', banners.winSpine, 'idle1'),
  result('lostPopup', 'failSp', banners.failSpine, 'idle'),
];
