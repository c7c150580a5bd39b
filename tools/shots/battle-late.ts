import type { Shot } from '../shot/shot';
import { fight, isFullFire, toClimax } from './battle';

/** The second level near its end, with the pet, swabs and rollers: hit points must stay readable. */
const late: Shot = async (setting) => {
  const perks = [2, 10, 10, 5, 5, 17];
  const battle = await fight(setting, 2, 30, { toughness: 12, weapons: [1, 9, 15, 19, 13], perks });
  await toClimax(battle, 0.7, () => isFullFire(battle));
};
export default late;
