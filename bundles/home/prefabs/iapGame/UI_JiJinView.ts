/*
 * Builds the growth fund offer page from the shared track layout, adding a reward total and the
 * role level.
 */
import { has, Layout, node } from '@/engine';
import { UI_JiJinView, UI_JiJinView_UIBindings } from '@/shop/offers/UI_JiJinView';
import { HIGHLIGHT, picture, text } from '../../../kit/ui';
import { offerScreen, trackPage } from '../../offerKit';
import { DIAMOND_ICON } from '../../shopKit';

/**
 * The total starts with width 0 and grows around icon and number, so it stays centred on x -116,
 * in line with the level text below, however many digits it has.
 */
export default offerScreen(
  'UI_JiJinView',
  { view: UI_JiJinView, ui: UI_JiJinView_UIBindings },
  ...trackPage(
    { title: '成长基金', art: 'fund', on: 'blue', hint: '提升角色等级，免费与高级奖励合计' },
    node(
      'total',
      { x: -116, y: -20, w: 0, h: 80 },
      has(Layout, { grow: true, spacingX: 8 }),
      picture('rewardIcon', DIAMOND_ICON, { w: 76, h: 76 }),
      text('rewardCountLabel', '', 68, { on: 'blue', color: HIGHLIGHT, bold: true }),
    ),
    text('roleLevelLabel', '', 25, { x: -116, y: -90, w: 430, h: 36, on: 'blue' }),
  ),
);
