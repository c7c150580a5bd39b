import { UIManager } from '@/ui/UIManager';
import { put } from '../shot/screens';
import type { Shot } from '../shot/shot';
import { fight } from './battle';

/** The four cells in which weapons look for their targets. */
const bodyScope: Shot = async (setting) => {
  await fight(setting, 1, 0);
  await setting.skip(30);
  await put(setting, 'dev', 'prefabs/testRect', UIManager.getUIGuide());
  await setting.skip(0.1);
};
export default bodyScope;
