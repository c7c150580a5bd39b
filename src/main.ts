/*
 * Boots the game: sets up the platform and page, loads resources, opens the renderer and hands
 * over to launch. A step that throws or yields nothing ends at the splash screen instead.
 */
import { deviceProfile, hostProfile, setPlatform } from '@/engine';
import { useFonts } from '@/engine/draw/fonts';
import { openPage } from '@/engine/draw/page';
import { openSpeaker } from '@/engine/speaker';
import { LogMgr } from '@/core/LogMgr';
import './bundles';
import { fonts } from './fonts';
import { connectPage } from './page';
import { headStart } from './start/headStart';
import { launch } from './start/launch';

/**
 * Tries each kind on a new canvas, because a canvas that has given one kind of context returns
 * null for another.
 */
const canDraw = (): boolean =>
  ['webgl2', 'webgl'].some((kind) => document.createElement('canvas').getContext(kind));

async function main(): Promise<void> {
  // Comes before connectPage, which reads platform.isBrowser. Host values override device values.
  setPlatform({ ...deviceProfile(), ...hostProfile(), devTools: import.meta.env.MODE === 'development' });
  connectPage();
  openSpeaker();
  useFonts(fonts);
  const hook = import.meta.env.VITE_HOOK ? import('./hook') : null;
  const resources = await headStart();
  const loop = await openPage().catch((error: unknown) =>
    LogMgr.error('The renderer failed to start:', error),
  );
  if (!loop && !canDraw()) return splash.fail('graphics');
  if (!loop || !resources) return splash.recover();
  (await hook)?.openHook(loop);
  if (!(await launch(resources))) return splash.recover();
}

main().catch((error: unknown) => {
  LogMgr.error('The game failed to start:', error);
  void splash.recover();
});
