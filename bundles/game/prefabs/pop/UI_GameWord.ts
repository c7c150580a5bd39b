/*
 * Defines the perk choice screen from the shared choice parts, plus a hidden picker with three id
 * boxes and a confirm button.
 */
import { Choice_UIBindings } from '@/battle/ui/pop/ChoicePopup';
import { UI_GameWord } from '@/battle/ui/pop/UI_GameWord';
import { EditBox, handler, has, Label, node, part, type NodeSpec } from '@/engine';
import { button, capsule, screen, text } from '../../../kit/ui';
import { choice } from '../../choice';

/**
 * The index keeps the names apart, so box 0 refers to its own typed0 and prompt0 labels. Input is
 * limited to four digits.
 */
const idBox = (x: number, i: number): NodeSpec =>
  capsule(
    `id${i}`,
    '#0B4C60',
    { x, w: 130, h: 54 },
    has(EditBox, {
      label: part(`typed${i}`, Label),
      prompt: part(`prompt${i}`, Label),
      digitsOnly: true,
      maxLength: 4,
    }),
    text(`typed${i}`, '', 27, { color: '#FFFFFF' }),
    text(`prompt${i}`, 'id', 25, { on: 'dim' }),
  );

/**
 * The boxes are 145 apart and 130 wide, leaving gaps of 15. The click handler names its method as
 * a string, so renaming onZiSelectWord means changing it here too. The picker stays hidden until
 * something activates it.
 */
const picker = node(
  'picker',
  { y: -500, active: false },
  ...[-225, -80, 65].map(idBox),
  button('pickBtn', 'off', '确定', {
    x: 215,
    size: 's',
    button: { clicks: [handler('', UI_GameWord, 'onZiSelectWord')] },
  }),
);

export default screen(
  'UI_GameWord',
  { view: UI_GameWord, ui: Choice_UIBindings },
  ...choice('强化属性'),
  picker,
);
