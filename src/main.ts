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
import { useFonts } from '@/engine/draw/fonts';
import { openStage } from '@/engine/draw/stage';
import { openSpeaker } from '@/engine/speaker';
import './bundles';
import { fonts } from './fonts';

setPlatform({ ...deviceProfile(), devTools: import.meta.env.MODE === 'development' });
openSpeaker();
useFonts(fonts);
const [draw, resources] = await Promise.all([
  openStage(document.querySelector('canvas')!),
  loadBundle('resources'),
]);

async function refresh(): Promise<void> {
  await step();
  draw();
  requestAnimationFrame(() => void refresh());
}
void refresh();

const launch = await resources?.load('launch', Prefab);
if (launch) {
  const scene = openScene(instantiate(launch));
  tween(scene.find('box')!).by(2, { angle: 360, y: 100 }).by(2, { y: -100 }).forever().start();
}
