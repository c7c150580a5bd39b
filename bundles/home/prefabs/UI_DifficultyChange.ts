/*
 * Builds the difficulty picker: three cards under one root, a shared description panel, two turn
 * arrows and a confirm button. Each card is made from its index into DIFFICULTIES, which also
 * selects its background and skull. The view receives the bindings, while each card carries its
 * own component with references to its lock, label and red dot. A tap target for closing lies
 * first in the screen, beneath the rest.
 */
import { Animation, Button, has, Label, Layout, node, part, Skeleton, Sprite, type NodeSpec } from '@/engine';
import { DIFFICULTIES } from '@/hall/fighting/difficulties';
import { Item_DiffcuiltChangeItem } from '@/hall/fighting/Item_DiffcuiltChangeItem';
import { UI_DifficultyChange, UI_DifficultyChange_UIBindings } from '@/hall/fighting/UI_DifficultyChange';
import { clips } from '../../kit/clips';
import { badge, button, capsule, HIGHLIGHT, picture, plaster, pressable, screen, text } from '../../kit/ui';
import { skulls } from '../ani/figures';
import { turnArrow } from '../fightingKit';
import { tapAnywhere } from '../hallKit';

/**
 * Indexed by difficulty, so the order matters: 0 takes 3106, 1 takes 3105 and 2 takes 3104. A new
 * difficulty needs an entry here too.
 */
const SKULLS = [skulls[3106], skulls[3105], skulls[3104]];

function card(name: string, difficulty: number): NodeSpec {
  // The three cards use the same child names, so the full path tells them apart. It repeats the
  // node names "root" and "cards" from the screen below and must change along with them. For
  // puTongBtn the lock text is root/cards/puTongBtn/suoNode/note/unlockLabel.
  const path = `root/cards/${name}`;
  // The index must exist in DIFFICULTIES, since destructuring a missing entry throws while the
  // module loads.
  const { name: caption, quality } = DIFFICULTIES[difficulty];
  // Image names count from 1 and difficulties from 0, so difficulty 2 uses card_3.
  return picture(
    name,
    `home/res/difficultyChange/card_${difficulty + 1}`,
    { w: 270, h: 330 },
    ...pressable(),
    has(Item_DiffcuiltChangeItem, {
      spine: part(`${path}/spine`, Skeleton),
      suoNode: part(`${path}/suoNode`),
      unlockLabel: part(`${path}/suoNode/note/unlockLabel`, Label),
      nanDuRedPoint: part(`${path}/redPoint`),
    }),
    node('spine', { y: 42, scale: 1.6 }, has(Skeleton, { data: SKULLS[difficulty], autoplay: 'daiji' })),
    text('nameLabel', caption, 48, { y: -98, w: 220, h: 62, on: `q${quality}` }),
    node(
      'suoNode',
      {},
      picture('lock', 'home/res/fighting/lock', { x: 104, y: 138, scale: 0.7 }),
      capsule(
        'note',
        '#2B1A52',
        { y: -158, w: 250, h: 54 },
        text('unlockLabel', '', 32, { y: 1, w: 228, h: 44, color: '#FFFFFF', bold: true }),
      ),
    ),
    badge('redPoint', { x: 116, y: 150, scale: 1.3 }),
  );
}

const line = (string: string) => text('line', string, 30, { w: 560, lineHeight: 40, on: 'q1' });

/**
 * The height starts at 0 and the growing column sets it from the lines inside. The third line and
 * its note sit in a nested column so that they keep a tighter gap, 4 instead of 14.
 */
const description = node(
  'diSprite',
  { y: -116, w: 640, h: 0 },
  has(Sprite, { path: 'home/res/difficultyChange/di_1' }),
  // Takes taps, so that one on the text doesn't close the popup.
  has(Button),
  has(Layout, { kind: 'column', grow: true, spacingY: 14, paddingTop: 30, paddingBottom: 38 }),
  line('虽然是普通的病毒，但也需要谨慎对待'),
  line('开局可抽取全局增益'),
  node(
    'lineWithNote',
    { w: 560, h: 0 },
    has(Layout, { kind: 'column', grow: true, spacingY: 4 }),
    line('龙身会出现金宝箱必出S词条'),
    text('note', '(需升级装备解锁S词条)', 23, { w: 560, on: 'q1' }),
  ),
  node(
    'power',
    { w: 560, h: 44 },
    has(Layout, { align: 'center', spacingX: 12 }),
    text('caption', '推荐战力', 27, { on: 'q1' }),
    text('needPowerLabel', '', 34, { on: 'q1', color: HIGHLIGHT }),
  ),
);

/**
 * The cards get no position of their own here, so they start on the same spot.
 */
export default screen(
  'UI_DifficultyChange',
  { view: UI_DifficultyChange, ui: UI_DifficultyChange_UIBindings },
  tapAnywhere('closeBtn'),
  node(
    'root',
    {},
    has(Animation, { clips: [clips.window_in], autoplay: true }),
    plaster('title', '难度选择', { y: 480, fontSize: 60, title: true, w: 600 }),
    description,
    node('cards', {}, card('puTongBtn', 0), card('kunNanBtn', 1), card('eMengBtn', 2)),
    turnArrow('leftBtn', { x: -250, y: -346 }),
    turnArrow('rightBtn', { x: 250, y: -346 }),
    button('okBtn', 'sun', '确定', { y: -350, w: 320, inside: [badge('nanDuRedPoint', { x: 140, y: 42 })] }),
    text('hint', '点击任意地方关闭', 25, { y: -500, w: 600, h: 36, on: 'dim' }),
  ),
);
