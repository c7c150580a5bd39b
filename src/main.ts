import { deviceProfile, instantiate, loadBundle, openScene, Prefab, setPlatform, tween } from '@/engine';
import { useFonts } from '@/engine/draw/fonts';
import { openPage } from '@/engine/draw/page';
import { openSpeaker } from '@/engine/speaker';
import './bundles';
import { fonts } from './fonts';
import { servePage } from './page';

setPlatform({ ...deviceProfile(), devTools: import.meta.env.MODE === 'development' });
servePage();
openSpeaker();
useFonts(fonts);
const [resources, loop] = await Promise.all([loadBundle('resources'), openPage()]);
if (import.meta.env.VITE_HOOK) (await import('./hook')).openHook(loop);

const launch = await resources?.load('launch', Prefab);
if (launch) {
  const scene = openScene(instantiate(launch));
  tween(scene.find('box')!).by(2, { angle: 360, y: 100 }).by(2, { y: -100 }).forever().start();
}
