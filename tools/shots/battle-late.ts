import type { Shot } from '../shot/shot';
import { fight, isFullFire, toClimax } from './battle';

/** The second level near its end, with the pet, swabs and rollers: hit points must stay readable. */
const late: Shot = async (setting) => {
  const perks = [2, 10, 10, 5, 5, 17];
  const battle = await fight(setting, 2, 30, { toughness: 3, weapons: [1, 15, 9, 19, 13], perks });
  await toClimax(
    battle,
    0.45,
    () => isFullFire(battle) && battle.screen.node.find('bullet_longtou') !== null,
  );
};
export default late;
