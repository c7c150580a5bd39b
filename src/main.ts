import './bundles';
import {
  deviceProfile,
  instantiate,
  loadBundle,
  openScene,
  Prefab,
  setPlatform,
  step,
  tween,
} from '@/engine';
import { openStage } from '@/engine/draw/stage';
import { openSpeaker } from '@/engine/speaker';

// Nothing here may wait at the module's top: bundles import it, and would wait for it in turn.
async function open(): Promise<void> {
  setPlatform({ ...deviceProfile(), devTools: import.meta.env.MODE === 'development' });
  openSpeaker();
  const draw = await openStage(document.querySelector('canvas')!);
  async function refresh(): Promise<void> {
    await step();
    draw();
    requestAnimationFrame(() => void refresh());
  }
  void refresh();

  const resources = await loadBundle('resources');
  const launch = await resources?.load('launch', Prefab);
  if (!launch) return;
  const scene = openScene(instantiate(launch));
  tween(scene.find('box')!).by(2, { angle: 360, y: 100 }).by(2, { y: -100 }).forever().start();
}
void open();
