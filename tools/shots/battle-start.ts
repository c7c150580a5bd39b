import type { Shot } from '../shot/shot';
import { fight } from './battle';

/** The first chain rushes in. */
export default (async (setting) => void (await fight(setting, 1, 5.2))) satisfies Shot;
