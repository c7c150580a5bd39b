import { Component, deviceProfile, random, setPlatform, Trail, world, type Language } from '@/engine';
import { useFonts } from '@/engine/draw/fonts';
import { openPage } from '@/engine/draw/page';
import { pagesArrived } from '@/engine/draw/textures';
import '@/bundles';
import { fonts } from '@/fonts';
import { screenShot } from './screens';
import type { Setting, Shot } from './shot';

const shots = import.meta.glob<Shot>('../shots/*.ts', { import: 'default' });

/**
 * Trails record their points when drawn, but nothing is drawn while time is skipped, so this records them.
 */
class TrailKeeper extends Component {
  override update(): void {
    for (const trail of world.getComponentsInChildren(Trail)) trail.follow();
  }
}

/** Sets up the scene named by `?name=` and freezes it. */
async function setUp(query: URLSearchParams): Promise<(seconds: number) => Promise<void>> {
  const lang = (query.get('lang') ?? 'zh') as Language;
  setPlatform({ ...deviceProfile(), language: lang });
  // A fixed seed makes screenshots reproducible.
  random.seed(1);
  useFonts(fonts);
  const loop = await openPage();
  loop.stop();
  world.addComponent(TrailKeeper);
  const name = query.get('name')!;
  const open = (await shots[`../shots/${name}.ts`]?.()) ?? screenShot(name);
  const player = (query.get('player') ?? 'new') as Setting['player'];
  const numbers = (option: string) => query.get(option)?.split(',').filter(Boolean).map(Number);
  await open({ lang, player, numbers, skip: (seconds) => loop.skip(seconds) });
  return async (seconds) => {
    await loop.skip(seconds);
    // Drawing triggers downloads, which can trigger further ones.
    for (let i = 0; i < 2; i++) {
      loop.show();
      await Promise.all([pagesArrived(), document.fonts.ready]);
    }
    loop.show();
  };
}

declare global {
  interface Window {
    /** Advances the given time and draws the scene once its images and fonts have loaded. */
    show?: (seconds: number) => Promise<void>;
  }
}
window.show = await setUp(new URLSearchParams(location.search)).catch((error: unknown) => {
  // The screenshot tool sees this error at once and moves on to the next scene.
  console.error(error);
  return async () => {};
});
