import type { Shot } from '../shot/shot';
import { fight } from './battle';

/** The coin dungeon. */
export default (async (setting) =>
  void (await fight(setting, 1, 52, { coins: true, power: 1.3 }))) satisfies Shot;
