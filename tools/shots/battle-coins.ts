import type { Shot } from '../shot/shot';
import { fight, toClimax } from './battle';

/** The coin dungeon, with coins on their way to the counter. */
const coins: Shot = async (setting) => {
  const battle = await fight(setting, 2, 30, { coins: true, power: 2.5 });
  await toClimax(battle, 0.7, () => Boolean(battle.screen.node.getChildByName('item_jinbi')));
  await battle.play(0.3);
};
export default coins;
