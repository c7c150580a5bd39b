import { loadBundle } from '@/engine';
import { openCanvas } from './canvas';
import { evening } from './evening';
import { longestFrames } from './moments';
import { drawFullBattle, usualBattle } from './pictures';

await Promise.all(['resources', 'animation', 'home'].map((name) => loadBundle(name)));
const draw = await openCanvas();

const battles = {
  drawFull: () => drawFullBattle(draw),
  usual: () => usualBattle(draw),
  evening: () => evening(draw),
  longestFrames: () => longestFrames(draw),
};

declare global {
  interface Window {
    battles?: typeof battles;
  }
}
window.battles = battles;
