/*
 * Hands `listRow` a single popup, addressed by its catalogue key.
 */
import { listRow } from '../lists/listRow';

export default listRow('the chapter picker with every chapter unlocked', {
  'chapter picker': { screen: 'UI_ChangeLevel' },
});
