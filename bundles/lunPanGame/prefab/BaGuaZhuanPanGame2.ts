/*
 * Gives the shared later pill-box screen what differs in this mode, including one bullet picture
 * per chain skin.
 */
import { BaGuaZhuanPanGame2 } from '@/side/lunPanGame/wheels/BaGuaZhuanPanGame2';
import { laterPillBox } from '../parts/laterPillBox';

export default laterPillBox('BaGuaZhuanPanGame2', {
  mode: BaGuaZhuanPanGame2,
  title: '八格转盘2',
  box: 'eight2',
  floor: 'cellar',
  skins: ['honey', 'chill', 'fever'],
  bulletPictures: ['dao_1', 'dao_2', 'dao_3'],
});
