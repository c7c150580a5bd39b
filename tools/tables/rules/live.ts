/*
 * Each table here returns the rows of a differently named sheet, read straight from its CSV files.
 * tables.ts spreads this module into its rules, so export names must be table names.
 */
import { sheet } from '../sheets';

/** Live-stream modes that reuse another mode's rows. */
export const zhibodragonbullet = () => sheet('fuwanfaguidragonbullet');
export const zhibodragonjichuvalue = () => sheet('fuwanfaguidragonjichuvalue');
export const zhibobaguabullet = () => sheet('zhibodaqiangbullet');
export const zhibobaguabullet3 = () => sheet('zhibobaguabullet2');
export const zhibobaguabulletweight = () => sheet('zhibodaqiangbulletweight');
export const zhibosanxianbullet = () => sheet('zhibodaqiangbullet');
export const zhibodongdonglebullet = () => sheet('zhiboguagualebullet');
