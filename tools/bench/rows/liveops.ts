/*
 * Hands `listRow` three popups, addressed by their catalogue keys.
 */
import { listRow } from '../lists/listRow';

export default listRow('the sign-in, the tasks and the side-game hub', {
  'sign-in': { screen: 'UI_Signin' },
  tasks: { screen: 'UI_TaskView' },
  hub: { screen: 'UI_MoreGame' },
});
