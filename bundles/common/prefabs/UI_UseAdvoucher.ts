/*
 * Lays out the prompt that offers a video or a voucher, with the count and the question left empty
 * here.
 */
import { has, Layout, node } from '@/engine';
import { UI_UseAdvoucher, UI_UseAdvoucher_UIBindings } from '@/platform/UI_UseAdvoucher';
import { button, item, popup, text } from '../../kit/ui';

/**
 * Two buttons of 264 and a spacing of 20 take 548 of the popup's 640, so longer captions have
 * little room to widen them.
 */
export default popup(
  'UI_UseAdvoucher',
  { view: UI_UseAdvoucher, ui: UI_UseAdvoucher_UIBindings, title: '提示', w: 640, h: 560, close: 'closeBtn' },
  item('voucher', { y: 120, scale: 1.2, quality: 3, icon: 'common/res/prop/prop_1004' }),
  text('haveCount', '', 25, { y: 20, w: 520, h: 34, on: 'soft' }),
  text('question', '', 29, { y: -46, w: 540, h: 84, wrap: true }),
  node(
    'buttons',
    { y: -172, w: 0, h: 111 },
    has(Layout, { grow: true, spacingX: 20 }),
    button('videoBtn', 'sky', '看视频', { w: 264, fontSize: 36 }),
    button('voucherBtn', 'sun', '用一张', { w: 264, fontSize: 36 }),
  ),
);
