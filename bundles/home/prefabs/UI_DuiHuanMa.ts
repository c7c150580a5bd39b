/*
 * Builds the popup for redeeming a gift code: one input box and one button. The box keeps separate
 * labels for the typed code and the prompt, both in the same place, and accepts at most 16
 * characters.
 */
import { EditBox, has, Label, part } from '@/engine';
import { UI_DuiHuanMa, UI_DuiHuanMa_UIBindings } from '@/liveops/UI_DuiHuanMa';
import { button, capsule, popup, text } from '../../kit/ui';

export default popup(
  'UI_DuiHuanMa',
  { view: UI_DuiHuanMa, ui: UI_DuiHuanMa_UIBindings, title: '兑换码', w: 620, gap: 36, close: 'closeBtn' },
  capsule(
    'codeBox',
    '#F0E0CA',
    { w: 500, h: 88 },
    has(EditBox, { label: part('code', Label), prompt: part('prompt', Label), maxLength: 16 }),
    text('code', '', 36, { w: 440, h: 56 }),
    text('prompt', '请输入兑换码', 28, { w: 440, h: 56, on: 'soft' }),
  ),
  button('redeemBtn', 'sun', '兑换', { w: 320 }),
);
