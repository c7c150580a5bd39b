/*
 * Builds the weapon detail popup. From top to bottom it stacks a summary with level and shard
 * progress, three stat capsules, a scrolling affix list, an unlock line and the action buttons.
 * The affix row is a prefab passed to the view, so the list itself starts empty. Labels whose
 * content depends on the weapon are named nodes for the view to fill.
 */
import { has, Layout, Mask, node, part, prefab, RichText, ScrollView, Sprite, type NodeSpec } from '@/engine';
import { AFFIX_HEIGHT, AffixRow } from '@/hall/weapons/AffixRow';
import { UI_EquipInfo, UI_EquipInfo_UIBindings } from '@/hall/weapons/UI_EquipInfo';
import { button, capsule, picture, popup, progress, text } from '../../kit/ui';
import { figures } from '../ani/figures';
import { effect, FIELD, GAIN, leadsTo, popsIn, portrait } from '../growthKit';

/**
 * The row height comes from AffixRow's module, so the layout and the code that uses the rows share
 * one number. The lock group is last and centred on the icon's x of -242, so the padlock and the
 * level tag lie over the frame and icon.
 */
const citiaoItem = prefab(
  'citiaoItem',
  { w: 600, h: AFFIX_HEIGHT },
  popsIn(),
  has(AffixRow),
  picture('tiao', 'home/res/equipInfo/tiaokuang_1', { w: 600, h: 115 }),
  // Scaled as a whole: sliced to a smaller size, the frame would show a seam.
  node('affixFrame', { x: -242, y: 3, w: 112, h: 117, scale: 0.8 }, has(Sprite)),
  node('affixIcon', { x: -242, y: 7, w: 74, h: 74 }, has(Sprite)),
  node(
    'infoLabel',
    { x: 48, y: 6, w: 464, h: 84 },
    has(RichText, { fontSize: 25, wrap: true, align: 'left', color: '#2B1A52' }),
  ),
  node(
    'isLock',
    { x: -242 },
    picture('lock', 'common/res/icon/lock', { x: -34, y: 38, w: 44, h: 44 }),
    capsule(
      'level',
      '#2B1A52',
      { y: -34, w: 88, h: 34 },
      text('lockLevelLabel', '', 23, { y: 1, w: 74, h: 30, color: '#FFFFFF', bold: true }),
    ),
  ),
);

/**
 * The progress bar spans 106 - 192 = -86 to 298, just inside the block's right edge at 300. The
 * shard icon at x -88 therefore covers the bar's left end, and it has to come after the bar to be
 * on top.
 */
const overview = node(
  'overview',
  { w: 600, h: 186 },
  portrait('qualitySprite', { x: -214 }, text('levelLabel', '', 28, { y: -62, on: 'q1' })),
  text('decLabel', '', 25, { x: 94, y: 44, w: 404, h: 92, wrap: true, align: 'left', on: 'soft' }),
  text('currLevelLabel', '', 28, { x: 0, y: -24, w: 130, h: 38, bold: true }),
  leadsTo({ x: 104, y: -24, w: 22, h: 30 }),
  text('nextLevelLabel', '', 28, { x: 208, y: -24, w: 130, h: 38, color: GAIN, bold: true }),
  progress('expProgress', { x: 106, y: -68, w: 384, label: 'suiPianCountLabel' }),
  picture('shardIcon', 'common/res/icon/shard_1', { x: -88, y: -64, w: 54, h: 54 }),
  effect('upLevelAni', figures.upLevelAni, { x: -214 }),
);

/**
 * Makes one stat capsule. The caller names the value label, because that name is what
 * distinguishes the three capsules, which are all called "value". Extra nodes go in last and are
 * drawn over the rest, as the damage gain is.
 */
const value = (label: string, caption: string, icon: string, ...inside: NodeSpec[]): NodeSpec =>
  capsule(
    'value',
    FIELD,
    { w: 192, h: 88 },
    popsIn(),
    picture('icon', icon, { x: -64 }),
    text('caption', caption, 21, { x: 28, y: 21, w: 116, h: 30, on: 'soft' }),
    text(label, '', 32, { x: 28, y: -14, w: 116, h: 42, bold: true }),
    ...inside,
  );

/**
 * The title text is blank and its label is named nameLabel, so the view can put the weapon's name
 * in the title bar. The stat row is exactly full: 3 * 192 + 2 * 12 = 600, so a wider capsule or
 * gap needs a wider row. The list content is anchored at its top edge and grows downwards, which
 * keeps the first affix at the top.
 */
export default popup(
  'UI_EquipInfo',
  {
    view: UI_EquipInfo,
    ui: UI_EquipInfo_UIBindings,
    prefabs: { citiaoItem },
    title: '',
    titleLabel: 'nameLabel',
    close: 'closeBtn',
    gap: 20,
  },
  overview,
  node(
    'values',
    { w: 600, h: 88 },
    has(Layout, { align: 'center', spacingX: 12 }),
    value(
      'shuXingValue1',
      '伤害',
      'common/res/attributeType/shuxing_1_xiao',
      node(
        'gain',
        { x: 62, y: 34 },
        text('damageGain', '', 34, { on: 'leaf', color: '#B6F27A', active: false }),
      ),
    ),
    value('shuXingValue2', '冷却', 'common/res/attributeType/shuxing_2_xiao'),
    value('shuXingValue3', '射程', 'home/res/equipInfo/range'),
  ),
  node(
    'affixList',
    { w: 610, h: 0 },
    has(ScrollView, { content: part('citiaoFather') }),
    has(Mask),
    node('citiaoFather', { w: 610, h: 0, anchorY: 1 }, has(Layout, { kind: 'column', grow: true })),
  ),
  text('unLockLabel', '', 31, { w: 560, h: 48, color: '#B81D48', bold: true }),
  node(
    'buttons',
    { w: 600, h: 111 },
    has(Layout, { align: 'center', spacingX: 28 }),
    button('useBtn', 'sky', '使用', { w: 260 }),
    button('clearBtn', 'coral', '移除', { w: 260 }),
    button('upLevelBtn', 'leaf', '升级', { w: 280, label: 'upLevelLabel' }),
  ),
);
