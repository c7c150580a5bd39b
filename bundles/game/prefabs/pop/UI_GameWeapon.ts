import { Choice_UIBindings } from '@/battle/ui/pop/ChoicePopup';
import { UI_GameWeapon } from '@/battle/ui/pop/UI_GameWeapon';
import { has, node, Sprite } from '@/engine';
import { screen, whole } from '../../../kit/ui';
import { choice } from '../../choice';

export default screen(
  'UI_GameWeapon',
  { view: UI_GameWeapon, ui: Choice_UIBindings },
  // It lets touches through, but white letters need a dark ground.
  node('shade', { w: 750, h: 1334, opacity: 200 }, whole(), has(Sprite, { color: '#140E38' })),
  ...choice('武器选择'),
);
