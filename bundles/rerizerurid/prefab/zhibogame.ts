/*
 * Builds the battle screen by attaching the game component to the root of the shared marble
 * battle, with a progress line as subtitle.
 */
import { has } from '@/engine';
import { FuBenGuiGame } from '@/side/rerizerurid/FuBenGuiGame';
import { marbleBattle } from '../../kit/marbles/battle';
import { progressLine } from '../../kit/side/titlePlate';
import { figures } from '../ani/figures';
import { look } from '../look';

export default marbleBattle(look, figures, {
  root: has(FuBenGuiGame),
  subtitle: progressLine(),
});
