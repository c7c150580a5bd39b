/*
 * Builds the notice popup, a scrolling column of rows that fold open.
 */
import { has, Layout, prefab } from '@/engine';
import { NoticeRow, UI_GameGongGao, UI_GameGongGao_UIBindings } from '@/liveops/UI_GameGongGao';
import { badge, picture, popup, pressable, shape, text } from '../../kit/ui';
import { scrollColumn } from '../liveopsKit';

/**
 * The body starts inactive, so a new row is its header alone, 104 high like the prefab. The column
 * layout makes room below the header once the body is shown. Only the header is pressable, so the
 * body text is not part of the button.
 */
const row = prefab(
  'item_notice',
  { w: 600, h: 104 },
  has(NoticeRow),
  has(Layout, { kind: 'column', grow: true, spacingY: 12 }),
  picture(
    'header',
    'home/res/liveops/card',
    { w: 600, h: 104 },
    ...pressable({ zoom: 0.98 }),
    text('noticeTitle', '', 29, { x: -34, y: 6, w: 470, h: 44, align: 'left' }),
    shape('foldMark', 'arrow', { x: 248, y: 6, angle: 90, scale: 0.6 }),
    badge('unreadDot', { x: -282, y: 34 }),
  ),
  text('body', '', 25, { w: 550, align: 'left', active: false }),
);

export default popup(
  'UI_GameGongGao',
  { view: UI_GameGongGao, ui: UI_GameGongGao_UIBindings, prefabs: { row }, title: '公告', close: 'closeBtn' },
  scrollColumn('notices', { w: 610, h: 0 }, 14),
);
