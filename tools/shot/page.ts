import { deviceProfile, random, setPlatform, type Language } from '@/engine';
import { useFonts } from '@/engine/draw/fonts';
import { openPage } from '@/engine/draw/page';
import { pagesArrived } from '@/engine/draw/textures';
import '@/bundles';
import { fonts } from '@/fonts';
import { screenShot } from './screens';
import type { Setting, Shot } from './shot';

const shots = import.meta.glob<Shot>('../shots/*.ts', { import: 'default' });

/** Sets up what `?name=` asks for, and lets nothing move any more. */
async function setUp(query: URLSearchParams): Promise<() => Promise<void>> {
  const lang = (query.get('lang') ?? 'zh') as Language;
  setPlatform({ ...deviceProfile(), language: lang });
  // The same picture each time.
  random.seed(1);
  useFonts(fonts);
  const loop = await openPage();
  loop.stop();
  const name = query.get('name')!;
  const open = (await shots[`../shots/${name}.ts`]?.()) ?? screenShot(name);
  const player = (query.get('player') ?? 'new') as Setting['player'];
  const numbers = (option: string) => query.get(option)?.split(',').filter(Boolean).map(Number);
  await open({ lang, player, numbers, skip: (seconds) => loop.skip(seconds) });
  return async () => {
    loop.show();
    await Promise.all([pagesArrived(), document.fonts.ready]);
  };
}

declare global {
  interface Window {
    /** Draws the scene once more, and waits for the pictures and letters that were seen for the first time. */
    show?: () => Promise<void>;
  }
}
window.show = await setUp(new URLSearchParams(location.search));
