/*
 * Starts the showcase in a browser: platform, speaker and fonts are set up first, then the hook
 * gets the opened page, and the address's query chooses what the showcase opens with.
 */
import { deviceProfile, setPlatform, type Language } from '@/engine';
import { useFonts } from '@/engine/draw/fonts';
import { openPage } from '@/engine/draw/page';
import { openSpeaker } from '@/engine/speaker';
import { fonts } from '@/fonts';
import { openHook } from '@/hook';
import { openShowcase } from './open';

const query = new URLSearchParams(location.search);

setPlatform({ ...deviceProfile(), devTools: true });
openSpeaker();
useFonts(fonts);
openHook(await openPage());
// `open` counts by its presence alone, so even `?open=0` sets it.
await openShowcase({
  lang: (query.get('lang') ?? 'en') as Language,
  tab: query.get('tab') ?? '',
  find: query.get('find') ?? '',
  open: query.has('open'),
});
