import { useFonts } from '@/engine/draw/fonts';
import { openPage } from '@/engine/draw/page';
import { fonts } from '@/fonts';
import type { BattleOptions } from '../../tools/battle/Fight';
import { playBattle, type Outcome } from '../../tools/battle/play';

declare global {
  interface Window {
    playBattle?: (options: BattleOptions) => Promise<Outcome>;
    /** Lets the test inspect the rendered frame. */
    lookAtBattle: () => Promise<void>;
  }
}

/** In updates: only half a second of each minute is rendered. */
const MINUTE = 3600;
const DRAWN = { from: 1200, to: 1230 };

useFonts(fonts);
const loop = await openPage();
loop.stop();

window.playBattle = (options) => {
  let updates = 0;
  return playBattle(options, async () => {
    const now = updates++ % MINUTE;
    if (now < DRAWN.from || now > DRAWN.to) return;
    loop.show();
    await new Promise(requestAnimationFrame);
    if (now === DRAWN.to) await window.lookAtBattle();
  });
};
