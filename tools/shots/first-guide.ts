import { UIManager } from '@/ui/UIManager';
import { put } from '../shot/screens';
import type { Shot } from '../shot/shot';
import { fight } from './battle';

/** What a new player sees first. */
const firstGuide: Shot = async (setting) => {
  await fight(setting, 1, 0);
  await setting.skip(3);
  const { node } = UIManager.getViewByName('game', 'UI_Game')!;
  (await put(setting, 'game', 'prefabs/pop/FirstGuideNode', node)).y = -520;
  await setting.skip(0.5);
};
export default firstGuide;
