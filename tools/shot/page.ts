import { deviceProfile, random, setPlatform, type Language } from '@/engine';
import { useFonts } from '@/engine/draw/fonts';
import { openPage } from '@/engine/draw/page';
import '@/bundles';
import { fonts } from '@/fonts';
import { screenShot } from './screens';
import type { Setting, Shot } from './shot';

const shots = import.meta.glob<Shot>('../shots/*.ts', { import: 'default' });

/** Sets up what `?name=` asks for, and lets nothing move any more. */
async function setUp(query: URLSearchParams): Promise<() => void> {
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
  return () => loop.show();
}

declare global {
  interface Window {
    /** Draws the scene once more: pictures and letters arrive when they are first seen. */
    show?: () => void;
  }
}
window.show = await setUp(new URLSearchParams(location.search));
