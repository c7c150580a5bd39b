import { Fight } from '../battle/Fight';
import { openStage } from '../shot/screens';
import type { Shot } from '../shot/shot';

/** What a new player sees before his first touch. */
const firstGuide: Shot = async (setting) => {
  await openStage(setting);
  await Fight.begin({ level: 1, seed: 7, hint: true });
  await setting.skip(3.5);
};
export default firstGuide;
