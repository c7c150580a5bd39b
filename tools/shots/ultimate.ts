import type { Shot } from '../shot/shot';
import weapons from './weapons';

/** Defaults: the pill and the thunder, just after the satellite's second strike. */
const USUAL: Readonly<Record<string, number[]>> = { weapons: [1, 6], perks: [2, 77], at: [1.38] };

/** An ultimate at its peak. The head and the HP labels must stay readable. */
const ultimate: Shot = (setting) =>
  weapons({ ...setting, numbers: (key) => setting.numbers?.(key) ?? USUAL[key] });
export default ultimate;
