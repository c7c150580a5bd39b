import { FirstGuideNode } from '@/ui/guide/FirstGuideNode';
import { runUntil } from '../shot/screens';
import type { Shot } from '../shot/shot';
import { fight } from './battle';

/** The hint that a new player sees before the first touch. `--level 3` shows the one on aiming. */
const firstGuide: Shot = async (setting) => {
  const { screen } = await fight(setting, 1, 0, { hint: !setting.numbers?.('level') });
  await runUntil(() => screen.node.getComponentInChildren(FirstGuideNode) !== null, setting.skip);
  await setting.skip(3.5);
};
export default firstGuide;
