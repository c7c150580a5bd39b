import { handler, has } from '@/engine';
import { ZhiBoGame } from '@/side/sub3/ZhiBoGame';
import { marbleBattle } from '../../kit/marbles/battle';
import { BOARD_Y } from '../../kit/marbles/board';
import { unlockLine } from '../../kit/side/titlePlate';
import { button } from '../../kit/ui';
import { figures } from '../ani/figures';
import { look } from '../look';

export default marbleBattle(look, figures, {
  root: has(ZhiBoGame),
  subtitle: unlockLine(),
  controls: [
    // Below the lowest aim, so that a tap meant for the marble doesn't throw the battle away.
    button('resetGameBtn', 'sky', '重新开始', {
      x: 250,
      y: BOARD_Y - 14,
      w: 164,
      size: 's',
      video: '直播玩法再玩一次',
      button: { clicks: [handler('', ZhiBoGame, 'resetGame')] },
    }),
  ],
});
