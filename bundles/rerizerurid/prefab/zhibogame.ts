import { has } from '@/engine';
import { FuBenGuiGame } from '@/rerizerurid/FuBenGuiGame';
import { marbleBattle } from '../../kit/marbles/battle';
import { progress, text } from '../../kit/ui';
import { figures } from '../ani/figures';
import { look } from '../look';

export default marbleBattle(look, figures, {
  root: has(FuBenGuiGame),
  subtitle: [
    progress('progressBar', { x: -66, y: -17, w: 236, scale: 0.72 }),
    text('jindu', '', 21, { x: 92, y: -16, w: 130, h: 30, color: '#CFFBEF' }),
  ],
});
