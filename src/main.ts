import { node, has, instantiate, openScene, prefab, Sprite, step, tween } from '@/engine';
import { openStage } from '@/engine/draw/stage';

const box = prefab('Canvas', {}, node('box', { w: 200, h: 200 }, has(Sprite, { color: '#2EC4B6' })));

const draw = await openStage(document.querySelector('canvas')!);
const scene = openScene(instantiate(box));
tween(scene.find('box')!).by(2, { angle: 360, y: 100 }).by(2, { y: -100 }).forever().start();

async function refresh(): Promise<void> {
  await step();
  draw();
  requestAnimationFrame(() => void refresh());
}
void refresh();
