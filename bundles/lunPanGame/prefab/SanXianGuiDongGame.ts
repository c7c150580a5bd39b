/*
 * Assembles the shell-game screen, where icons are dragged under three bowls and the player later
 * picks one. Each bowl is a node with its own cover, lifted cover, pick button and afterimage,
 * which its `Bowl` component receives by name. A holding spot beside the table is a further
 * `Slot`. Controls for the later stages, such as the pick prompt and the button for another turn,
 * start inactive.
 */
import { has, node, part, type NodeSpec } from '@/engine';
import { TestDragon_SanXian } from '@/side/lunPanGame/chain/TestDragon_SanXian';
import { Slot } from '@/side/lunPanGame/icons/Slot';
import { Bowl } from '@/side/lunPanGame/shell/Bowl';
import {
  SanXianGuiDongGame,
  SanXianGuiDongGame_UIBindings,
} from '@/side/lunPanGame/shell/SanXianGuiDongGame';
import { button, capsule, picture, plaster, pressable, text } from '../../kit/ui';
import { figures } from '../ani/figures';
import { at, SHELL_FIELD } from '../layout';
import { iconControls, START_PLACE } from '../parts/iconControls';
import { deskPicture, turnGame } from '../parts/turnGame';

/**
 * Path of a picture in the bowls folder, for example lunPanGame/texture/bowls/saucer.
 */
const crockery = (name: string) => `lunPanGame/texture/bowls/${name}`;

/**
 * `i` is the index that `map` passes along with `x`: 138, 375 and 612 become bowl0, bowl1 and
 * bowl2. The centres are 237 apart and a pick button is 224 wide, so neighbouring touch areas stay
 * 13 apart.
 */
function bowl(x: number, i: number): NodeSpec {
  // Suffixes the name with the bowl's index, as in gaizi2, so that the names differ between bowls.
  // The `part` references and the nodes below must both go through it, or the component would look
  // for a node that does not exist.
  const own = (name: string) => name + i;
  // One picture serves the cover and its afterimage, so the two have the same shape and offset.
  const closed = picture('closed', crockery('closed'), { y: 20 });
  // The bowl starts open: the lifted cover is active, while the closed cover, the afterimage and
  // the pick button are not.
  return node(
    own('bowl'),
    at(x, 982),
    has(Bowl, {
      holder: part(own('bulletPoint')),
      gaizi: part(own('gaizi')),
      gaizikai: part(own('gaizikai')),
      pickBtn: part(own('pickBtn')),
      afterimage: part(own('afterimage')),
    }),
    node(
      own('pickBtn'),
      { y: 10, w: 224, h: 220, active: false },
      ...pressable(),
      picture('halo', deskPicture('halo'), { scale: 1.6, opacity: 140 }),
    ),
    picture('saucer', crockery('saucer'), { y: -42 }),
    picture(own('gaizikai'), crockery('lifted'), { x: 6, y: 96, angle: -10, opacity: 180 }),
    node(own('bulletPoint'), { y: -4 }),
    node(own('afterimage'), { active: false, opacity: 110 }, closed),
    node(own('gaizi'), { active: false }, closed),
  );
}

/**
 * An icon is held by the inner parked node, whose scale of 0.7 shrinks it while it waits here.
 */
const holdingSpot = node(
  'zanCunChuNode',
  at(646, 726),
  has(Slot, { holder: part('parked'), reach: 70 }),
  picture('dish', crockery('dish'), { y: -16 }),
  node('parked', { scale: 0.7 }),
  text('caption', '暂存处', 26, { y: -62, w: 170, h: 34, on: 'tray' }),
);

/**
 * The table is a plain node that groups the bowls and adds no offset of its own.
 */
export default turnGame(
  'SanXianGuiDongGame',
  {
    mode: SanXianGuiDongGame,
    ui: SanXianGuiDongGame_UIBindings,
    field: SHELL_FIELD,
    chain: {
      type: TestDragon_SanXian,
      skins: ['vapour'],
      scale: 0.51,
      headSize: 124,
      bodySize: 60,
      labelSize: 30,
    },
    floors: ['kids'],
    nurses: [figures.uprightNurse],
  },
  capsule(
    'hint',
    '#063444',
    { ...at(150, 748), w: 264, h: 42, opacity: 215 },
    text('words', '拖到碗下 记住位置', 23, { w: 236, h: 34, color: '#DDFBF1' }),
  ),
  holdingSpot,
  node('tableNode', {}, ...[138, 375, 612].map(bowl)),
  ...iconControls(
    { slotShape: 'round', bulletPictures: ['zidan_1'], keepsHint: true },
    plaster('pickPrompt', '请选择一个碗', { ...at(375, 1152), tone: 'gold', active: false }),
    button('changeAgainBtn', 'sky', '再转一次', {
      ...START_PLACE,
      fontSize: 38,
      icon: deskPicture('again_sky'),
      active: false,
    }),
    text('againLabel', '', 28, { ...at(644, 1270), w: 180, h: 40, on: 'tray', active: false }),
  ),
);
