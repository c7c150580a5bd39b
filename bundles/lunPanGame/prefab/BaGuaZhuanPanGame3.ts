/*
 * Fills in the shared later pill-box screen for this mode, with its own box, floor, skins and
 * bullet pictures.
 */
import { BaGuaZhuanPanGame3 } from '@/side/lunPanGame/wheels/BaGuaZhuanPanGame3';
import { laterPillBox } from '../parts/laterPillBox';

export default laterPillBox('BaGuaZhuanPanGame3', {
  mode: BaGuaZhuanPanGame3,
  title: '八格转盘3',
  box: 'eight3',
  floor: 'night',
  skins: ['snot', 'gummy', 'fever'],
  bulletPictures: ['huo_1', 'huo_2', 'huo_3'],
});
