import { Component, deviceProfile, random, setPlatform, Trail, world, type Language } from '@/engine';
import { useFonts } from '@/engine/draw/fonts';
import { openPage } from '@/engine/draw/page';
import { pagesArrived } from '@/engine/draw/textures';
import '@/bundles';
import { fonts } from '@/fonts';
import { screenShot } from './screens';
import type { Setting, Shot } from './shot';

const shots = import.meta.glob<Shot>('../shots/*.ts', { import: 'default' });

/** A trail takes its points when it is drawn, and here nothing is drawn while time passes. */
class TrailKeeper extends Component {
  override update(): void {
    for (const trail of world.getComponentsInChildren(Trail)) trail.follow();
  }
}

/** Sets up what `?name=` asks for, and lets nothing move any more. */
async function setUp(query: URLSearchParams): Promise<(seconds: number) => Promise<void>> {
  const lang = (query.get('lang') ?? 'zh') as Language;
  setPlatform({ ...deviceProfile(), language: lang });
  // The same picture each time.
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
    // What is seen for the first time is fetched, and may need something else in its turn.
    for (let i = 0; i < 2; i++) {
      loop.show();
      await Promise.all([pagesArrived(), document.fonts.ready]);
    }
    loop.show();
  };
}

declare global {
  interface Window {
    /** Lets so many seconds pass and draws the scene, with all its pictures and letters. */
    show?: (seconds: number) => Promise<void>;
  }
}
window.show = await setUp(new URLSearchParams(location.search)).catch((error: unknown) => {
  // Whoever waits for the picture hears of it at once, and goes on to the next one.
  console.error(error);
  return async () => {};
});
