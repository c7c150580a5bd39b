import type { Shot } from '../shot/shot';
import { fight, isFullFire, toClimax } from './battle';

/** The player aims from the centre while two chains circle around. */
const aiming: Shot = async (setting) => {
  const battle = await fight(setting, 7, 80, { power: 1.2 });
  await toClimax(battle, 0.7, () => isFullFire(battle));
  await battle.play(0.12);
};
export default aiming;
