/*
 * Assembles the BaGuaZhuanPanGame screen from shared pieces. `turnGame` supplies the floor, chain,
 * nurse and HUD, while the pill box and the icon controls are spread into its rest arguments and
 * so land in the desk layer, beneath the node that locks touches.
 */
import { TestDragon } from '@/side/lunPanGame/chain/TestDragon';
import { itemPath } from '@/side/lunPanGame/icons/iconTones';
import { BaGuaZhuanPanGame, BaGuaZhuanPanGame_UIBindings } from '@/side/lunPanGame/wheels/BaGuaZhuanPanGame';
import { picture } from '../../kit/ui';
import { figures } from '../ani/figures';
import { WHEEL_FIELD } from '../layout';
import { iconControls } from '../parts/iconControls';
import { pillBox } from '../parts/pillBox';
import { turnGame } from '../parts/turnGame';

/**
 * No title is passed, so `turnGame` hands the HUD an empty one. `test` replaces the default
 * caption of the developer's test button.
 */
export default turnGame(
  'BaGuaZhuanPanGame',
  {
    mode: BaGuaZhuanPanGame,
    ui: BaGuaZhuanPanGame_UIBindings,
    field: WHEEL_FIELD,
    chain: {
      type: TestDragon,
      skins: ['snot', 'fever'],
      scale: 0.6,
      headSize: 120,
      bodySize: 64,
      labelSize: 29,
    },
    floors: ['lab', 'night'],
    nurses: [figures.redNurse, figures.blueNurse],
    test: '测试子弹',
  },
  ...pillBox('eight', {
    tone: 'night',
    caption: '技能',
    image: picture('skillIconSprite', itemPath('icon_11')),
  }),
  ...iconControls({ slotShape: 'lid', bulletPictures: ['zidan_1'] }),
);
