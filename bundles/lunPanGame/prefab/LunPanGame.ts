/*
 * Assembles the LunPanGame screen: `turnGame` builds everything around the desk, and the six-slot
 * wheel and icon controls become the children of its desk layer, in that order.
 */
import { TestDragon } from '@/side/lunPanGame/chain/TestDragon';
import { LunPanGame, LunPanGame_UIBindings } from '@/side/lunPanGame/wheels/LunPanGame';
import { figures } from '../ani/figures';
import { WHEEL_FIELD } from '../layout';
import { iconControls } from '../parts/iconControls';
import { sixSlotWheel } from '../parts/sixSlotWheel';
import { turnGame } from '../parts/turnGame';

/**
 * Two nurses make two nodes, playerSpine0 and playerSpine1, which `TurnHero` receives in this
 * order. The floors are also a pair, one per look, so a new look needs an entry in both lists.
 */
export default turnGame(
  'LunPanGame',
  {
    mode: LunPanGame,
    ui: LunPanGame_UIBindings,
    field: WHEEL_FIELD,
    chain: {
      type: TestDragon,
      skins: ['chill', 'gummy'],
      scale: 0.68,
      headSize: 124,
      bodySize: 66,
      labelSize: 29,
    },
    floors: ['sun', 'mint'],
    nurses: [figures.redNurse, figures.blueNurse],
  },
  ...sixSlotWheel(),
  ...iconControls({ slotShape: 'round', bulletPictures: ['zidan_1'] }),
);
