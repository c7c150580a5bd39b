/*
 * Loads the bundles, opens one canvas and offers the measurements on `window`, all sharing the
 * same draw function.
 */
import { loadBundle } from '@/engine';
import '../pageReference';
import { openCanvas } from './canvas';
import { battleSeries } from './battleSeries';
import { longestFrames } from './longestFrames';
import { drawFullBattle, usualBattle } from './rendering';

await Promise.all(['resources', 'animation', 'home'].map((name) => loadBundle(name)));
const draw = await openCanvas();

const battles = {
  drawFull: () => drawFullBattle(draw),
  usual: () => usualBattle(draw),
  battleSeries: () => battleSeries(draw),
  longestFrames: () => longestFrames(draw),
};

declare global {
  interface Window {
    battles?: typeof battles;
  }
}
// Comes after the awaits above, so whoever finds it defined has bundles and canvas ready.
window.battles = battles;
