import { sheet } from '../sheets';

/** Modes of the live stream that play by another one's table. */
export const zhibodragonbullet = () => sheet('fuwanfaguidragonbullet');
export const zhibodragonjichuvalue = () => sheet('fuwanfaguidragonjichuvalue');
export const zhibobaguabullet = () => sheet('zhibodaqiangbullet');
export const zhibobaguabullet3 = () => sheet('zhibobaguabullet2');
export const zhibobaguabulletweight = () => sheet('zhibodaqiangbulletweight');
export const zhibosanxianbullet = () => sheet('zhibodaqiangbullet');
export const zhibodongdonglebullet = () => sheet('zhiboguagualebullet');
