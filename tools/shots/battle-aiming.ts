import type { Shot } from '../shot/shot';
import { fight } from './battle';

/** The player stands in the middle and aims, two chains wind round him. */
export default (async (setting) => void (await fight(setting, 7, 110, { power: 1.8 }))) satisfies Shot;
