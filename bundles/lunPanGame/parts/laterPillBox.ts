/* The screen of the second and third eight-slot wheels. */
import { has, Mask, node, part, Sprite, type NodeSpec, type Prefab } from '@/engine';
import { TestDragon } from '@/side/lunPanGame/chain/TestDragon';
import { framePath, itemPath } from '@/side/lunPanGame/icons/iconTones';
import {
  BaGuaZhuanPanGame2_UIBindings,
  type BaGuaZhuanPanGame2,
} from '@/side/lunPanGame/wheels/BaGuaZhuanPanGame2';
import { DragonAtkL } from '@/side/lunPanGame/wheels/DragonAtkL';
import { JingXiDaoItem, JingXiZhuan } from '@/side/lunPanGame/wheels/JingXiZhuan';
import type { Floor } from '../../kit/floors';
import { effectNode, numberLabel } from '../../kit/side/prefabs';
import type { Skin } from '../../kit/skins';
import { button, capsule, picture, plaster, shape } from '../../kit/ui';
import { figures } from '../ani/figures';
import { at, WHEEL_CENTRE, WHEEL_FIELD } from '../layout';
import { healthBar, hpButton } from './health';
import { iconControls, REFRESH_PLACE, slotPrompt, sparkle, START_PLACE } from './iconControls';
import { pillBox } from './pillBox';
import { deskPicture, turnGame } from './turnGame';

/**
 * What differs between the wheels that share this screen. The chain's sizes, the nurse, the
 * surprise box and the controls are fixed in `laterPillBox`.
 */
interface LaterPillBox {
  /**
   * The class itself, not an instance.
   */
  readonly mode: typeof BaGuaZhuanPanGame2;
  readonly title: string;
  /** The folder of the box's image. */
  readonly box: string;
  /**
   * Passed on as a list of one, so the stages change the chain's skin but not the scenery.
   */
  readonly floor: Floor;
  /** One per stage. */
  readonly skins: readonly [Skin, Skin, Skin];
  /**
   * Ordered from the weakest to the strongest and never empty, since the icon template shows the
   * first entry. The reel gets the same list as the tray.
   */
  readonly bulletPictures: readonly string[];
}

/**
 * A hidden layer whose panel lies over the wheel and whose button takes the start button's place.
 * Only what is put under `p1` is clipped to the window. `daoItem` stays outside the mask as a
 * hidden template; at 148 high it fits the window's 170.
 */
const reel = (bulletPictures: readonly string[]): NodeSpec =>
  node(
    'jingXiZhuan',
    { active: false },
    has(JingXiZhuan, { bulletPictures }),
    shape(
      'panel',
      'panel',
      { ...WHEEL_CENTRE, w: 720, h: 330 },
      picture('well', deskPicture('trough'), { y: -14, w: 660, h: 180 }),
      picture('halo', deskPicture('halo'), { y: -14, scale: 1.2 }),
      node('window', { y: -14, w: 636, h: 170 }, has(Mask), node('p1', {})),
      picture('pointer', 'lunPanGame/texture/six/pointer', { y: 88, scale: 0.7 }),
      effectNode('effNode', figures.picked, { y: -14, scale: 1.3 }),
      plaster('heading', '惊喜礼盒', { y: 172, tone: 'pink' }),
    ),
    button('runNode', 'sun', '抽奖', { ...START_PLACE, fontSize: 46 }),
    node(
      'daoItem',
      { w: 148, h: 148, active: false },
      has(JingXiDaoItem, {
        frame: part('daoFrame', Sprite),
        picture: part('daoPicture', Sprite),
      }),
      picture('daoFrame', framePath('tray', 'grey'), { y: -3, scale: 1.15 }),
      picture('daoPicture', itemPath('surprise'), { y: 17 }),
      numberLabel('numL', 44, 110, { y: -32 }),
    ),
  );

/**
 * The component sits on the outer node, which stays active while the badge inside starts hidden.
 * It finds the chain by the name `testDragon`, which `chain` gives its root node. This one spec is
 * shared by every prefab built here, so don't modify it in place.
 */
const attackBadge = node(
  'dragonAtkL',
  {},
  has(DragonAtkL, { chain: part('testDragon', TestDragon) }),
  capsule(
    'badge',
    '#6E0F37',
    { w: 112, h: 36, active: false },
    picture('blade', itemPath('dao_3'), { x: -38, scale: 0.5 }),
    numberLabel('atkL', 26, 66, { x: 14, y: 1 }, { color: '#FFE36B' }),
  ),
);

/**
 * The order of the parts matters: the controls follow the slots so that a dragged icon is drawn
 * above them, and the prompt comes last to cover everything. The `true` makes the markers movable,
 * which is why `changePosView` must exist. The HP button stands exactly where `iconControls` puts
 * its own refresh button, and both start hidden. At a chain scale of 0.48, 480 pixels of path
 * count as 1000 chain units.
 */
export const laterPillBox = (
  name: string,
  { mode, title, box, floor, skins, bulletPictures }: LaterPillBox,
): Prefab =>
  turnGame(
    name,
    {
      mode,
      ui: BaGuaZhuanPanGame2_UIBindings,
      title,
      field: WHEEL_FIELD,
      chain: { type: TestDragon, skins, scale: 0.48, headSize: 116, bodySize: 62, labelSize: 26 },
      floors: [floor],
      nurses: [figures.blueNurse],
      health: healthBar({ showsPercent: true }),
      overField: [
        attackBadge,
        effectNode('upAtkEff', figures.rage),
        sparkle('fazhenEff', { ...at(70, 354), scale: 1.6 }),
      ],
      overLock: [reel(bulletPictures)],
      test: '测试子弹',
    },
    ...pillBox(
      box,
      { tone: 'pink', caption: '惊喜礼盒', image: picture('gift', itemPath('surprise')) },
      true,
    ),
    ...iconControls(
      { slotShape: 'lid', bulletPictures, sparkles: true },
      hpButton('shuaxinBtn', 'sky', '刷新', REFRESH_PLACE),
    ),
    slotPrompt('changePosView', '点击任意槽位进行替换！'),
  );
