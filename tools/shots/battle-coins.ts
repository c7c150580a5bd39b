import type { Shot } from '../shot/shot';
import { fight } from './battle';

/** The coin dungeon. */
export default (async (setting) =>
  void (await fight(setting, 1, 30, { coins: true, power: 3 }))) satisfies Shot;
