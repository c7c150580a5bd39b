/*
 * Builds the general dialog: a title, a text, an optional row of items and two buttons. The item
 * row starts with no width and grows with its children, while `FitWidth` is given 550 as the width
 * to keep to.
 */
import { has, Layout, node } from '@/engine';
import { FitWidth } from '@/ui/FitWidth';
import { UI_Dialog, UI_Dialog_UIBindings } from '@/ui/UI_Dialog';
import { button, early, popup, text } from '../../kit/ui';

/**
 * Two buttons of 250 and the gap of 24 take 524 of the row's 560. The row is centred, so a single
 * remaining button would stand in the middle.
 */
export default early(
  popup(
    'UI_Dialog',
    { view: UI_Dialog, ui: UI_Dialog_UIBindings, title: '提示', titleLabel: 'txt_title', w: 640, gap: 34 },
    text('txt_desc', '', 29, { w: 530, lineHeight: 42 }),
    node(
      'ItemListNode',
      { w: 0, h: 118 },
      has(Layout, { grow: true, spacingX: 18 }),
      has(FitWidth, { width: 550 }),
    ),
    node(
      'buttons',
      { w: 560, h: 111 },
      has(Layout, { align: 'center', spacingX: 24 }),
      button('btn_cancel', 'sky', '取消', { label: 'cancelLabel', w: 250 }),
      button('btn_confirm', 'sun', '确认', { label: 'confirmLabel', w: 250 }),
    ),
  ),
);
