import { Choice_UIBindings } from '@/battle/ui/pop/ChoicePopup';
import { UI_GameWord } from '@/battle/ui/pop/UI_GameWord';
import { screen } from '../../../kit/ui';
import { choice } from '../../choice';

export default screen('UI_GameWord', { view: UI_GameWord, ui: Choice_UIBindings }, ...choice('强化属性'));
