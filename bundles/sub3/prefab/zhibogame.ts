import { handler, has, node } from '@/engine';
import { ZhiBoGame } from '@/sub3/ZhiBoGame';
import { marbleBattle } from '../../kit/marbles/battle';
import { button, text } from '../../kit/ui';
import { figures } from '../ani/figures';
import { look } from '../look';

export default marbleBattle(look, figures, {
  root: has(ZhiBoGame),
  subtitle: [node('unlockTag', { y: -16 }, text('unlockLabel', '', 21, { w: 310, h: 30, color: '#CFFBEF' }))],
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
