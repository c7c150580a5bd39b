import { runUntil } from '../shot/screens';
import type { Shot } from '../shot/shot';
import { fight } from './battle';

/** The hint that a new player sees before the first touch. */
const firstGuide: Shot = async (setting) => {
  const { screen } = await fight(setting, 1, 0, { hint: true });
  await runUntil(() => screen.node.find('FirstGuideNode') !== null, setting.skip);
  await setting.skip(3.5);
};
export default firstGuide;
