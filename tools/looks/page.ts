/*
 * Makes the pictures, registers a small bundle with the coin icon, builds the looks scene from
 * them and redraws it on the page's canvas in every animation frame. Two tweens move the masks
 * meanwhile. The pictures must be finished before the scene is built, because the scene takes them
 * as plain values.
 */
import {
  addBundles,
  instantiate,
  loadBundle,
  openScene,
  ScratchMask,
  Size,
  step,
  Text,
  tween,
  view,
  type Language,
} from '@/engine';
import { useFonts } from '@/engine/draw/fonts';
import { openStage } from '@/engine/draw/stage';
import { body, chest, weapon } from '../art/art';
import { floor } from '../art/floors';
import { ui } from '../art/ui';
import { FONTS } from './fonts';
import { drawn, icon, shape } from './pictures';
import { looksScreen, type Pictures } from './screen';
import { translate } from './words';

/**
 * These are promises, already running when the module loads. The cast in `open` hides a missing
 * name from the type checker, so keep the keys equal to those of `Pictures`.
 */
const PICTURES = {
  ground: drawn(floor('mint'), 750, 1334),
  panel: shape(ui.panel()),
  plaster: shape(ui.plaster('mint')),
  sun: shape(ui.buttonL('sun')),
  sky: shape(ui.buttonL('sky')),
  leaf: shape(ui.buttonM('leaf')),
  small: shape(ui.buttonS('sky')),
  track: shape(ui.track()),
  fill: shape(ui.fill()),
  swab: drawn(weapon.swab(), 90, 90),
  chest: drawn(chest('blue', 'up'), 90, 90),
  worm: drawn(body('vapour', 0), 72, 72),
  pale: drawn(body('vapour', 1), 72, 72),
  bang: icon('1f4a5', 44),
  fire: icon('1f525', 44),
};

/** What there is to see of pictures, texts, shapes and masks, in the language of `?lang=`. */
async function open(): Promise<void> {
  const coin = await icon('1fa99', 40);
  // The rich text on the screen asks for this icon as `page/coin`.
  const modules = { './icons.ts': { default: { coin } } };
  addBundles({ './page/index.ts': async () => ({ modules, lists: {}, files: {} }) });
  await loadBundle('page');
  const made = Object.entries(PICTURES).map(async ([name, picture]) => [name, await picture]);
  const pictures = Object.fromEntries(await Promise.all(made)) as Pictures;

  useFonts(FONTS);
  view.setPage(innerWidth * devicePixelRatio, innerHeight * devicePixelRatio);
  const scene = openScene(instantiate(looksScreen(pictures)));
  const language = new URLSearchParams(location.search).get('lang') as Language | null;
  if (language) Text.speak(language, translate(language));

  const hole = scene.find('hole')!.getComponent(Size)!;
  // It reopens to the size that the scene gives it, so the loop repeats without a jump.
  tween(hole).to(1, { width: 0, height: 0 }).to(1, { width: 120, height: 60 }).forever().start();
  const card = scene.find('scratched')!.getComponent(ScratchMask)!;
  const brush = { at: 0 };
  let last = { x: -80, y: -40 };
  // As `at` goes from 0 to 1, x goes from -80 to 80 while y swings about four times between -40
  // and 40, which stays within the 200 by 120 cover. Each stroke starts where the last one ended,
  // so the track has no gaps.
  const rub = ({ at }: typeof brush) => {
    const next = { x: -80 + at * 160, y: Math.sin(at * 25) * 40 };
    card.stroke(last, next, 30);
    last = next;
  };
  tween(brush).to(2, { at: 1 }, { onUpdate: rub }).start();

  const draw = await openStage(document.querySelector('canvas')!);
  async function refresh(): Promise<void> {
    await step();
    draw();
    // Requested only after the step and the drawing, so that two steps can't overlap.
    requestAnimationFrame(() => void refresh());
  }
  void refresh();
}
void open();
