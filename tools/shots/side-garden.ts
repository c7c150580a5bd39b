import { MiNiGame45 } from '@/MiNiGame45/MiNiGame45';
import { sideShot } from '../shot/sideGame';

/** Wave 15, with the coins that the waves before it would have paid. `--at 3` shows the store. */
export default sideShot('garden', 30, (round) => {
  const game = round.root.getComponent(MiNiGame45)!;
  game.curWave = 14;
  game.coin = 900;
});
