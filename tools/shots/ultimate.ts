import type { Shot } from '../shot/shot';
import weapons from './weapons';

/** Unless others are asked for: the pill beside the thunder, whose satellite has just struck for the second time. */
const USUAL: Readonly<Record<string, number[]>> = { weapons: [1, 6], perks: [2, 77], at: [1.38] };

/** An ultimate at its height: a spectacle, and still the head and the hit points can be read. */
const ultimate: Shot = (setting) =>
  weapons({ ...setting, numbers: (key) => setting.numbers?.(key) ?? USUAL[key] });
export default ultimate;
