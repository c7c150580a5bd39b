/*
 * Builds a payout for the `LiveStream` dungeon at half progress: a veteran sees a win, a new
 * player a loss.
 */
import { DungeonPayout } from '@/hall/sidemode/DungeonPayout';
import { DungeonKind, getDrragonenewmodule } from '@/save/dungeonTable';
import type { Sample } from '../../shot/screens';

export default (({ player }) => [
  new DungeonPayout(getDrragonenewmodule(DungeonKind.LiveStream)!, 1, {
    isWin: player === 'veteran',
    progress: 0.5,
  }),
]) satisfies Sample<'FuBenGuiResule'>;
