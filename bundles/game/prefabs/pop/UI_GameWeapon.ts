import { Choice_UIBindings } from '@/battle/ui/pop/ChoicePopup';
import { UI_GameWeapon } from '@/battle/ui/pop/UI_GameWeapon';
import { screen } from '../../../kit/ui';
import { choice, shade } from '../../choice';

export default screen(
  'UI_GameWeapon',
  { view: UI_GameWeapon, ui: Choice_UIBindings },
  // The shade doesn't block touches; it makes the white text readable.
  shade(),
  ...choice('武器选择'),
);
