import { handler, has } from '@/engine';
import { ZhiBoGame } from '@/sub3/ZhiBoGame';
import { marbleBattle } from '../../kit/marbles/battle';
import { unlockLine } from '../../kit/side/titlePlate';
import { button } from '../../kit/ui';
import { figures } from '../ani/figures';
import { look } from '../look';

export default marbleBattle(look, figures, {
  root: has(ZhiBoGame),
  subtitle: unlockLine(),
  controls: [
    button('resetGameBtn', 'sky', '重新开始', {
      x: 272,
      y: -190,
      w: 180,
      size: 's',
      video: true,
      button: { clicks: [handler('', ZhiBoGame, 'resetGame')] },
    }),
  ],
});
