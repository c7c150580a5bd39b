/* Measures the frames in which one tab, popup or list of the hall opens and is scrolled to its end. */
import { loadedBundle, Picture, ScrollView, step, touches, UPDATE, type Node } from '@/engine';
import { pagesArrived } from '@/engine/draw/textures';
import '@/bundles';
import { LogMgr } from '@/core/LogMgr';
import { Excel } from '@/excel';
import { hallModuleData, ModuleIndexs } from '@/hall/Const_Module';
import { UIManager } from '@/ui/UIManager';
import { prepareSave } from '../../prepareSave';
import { openStage, runUntil, screenOpener } from '../../shot/screens';
import type { Setting } from '../../shot/shot';
import { gpuIdle, openCanvas } from '../battle/canvas';
import '../pageReference';

/** A screen by its catalogue key, or a tab of the hall. */
export type ListTarget = { readonly screen: string } | { readonly tab: ModuleIndexs };

/** The longest frame of each phase in milliseconds. `scrolling` is null if nothing needs to be scrolled. */
export interface ListFrames {
  readonly opening: number;
  readonly scrolling: number | null;
}

/** Long enough for rows that are built or animated over many frames. */
const OPENING_SECONDS = 2;
/** A fast flick: so many design pixels in each of so many frames. */
const FLICK = { pixels: 60, frames: 6 };
const FRAMES_BETWEEN_FLICKS = 10;
const MOST_FLICKS = 200;
const FINGER = 1;

const draw = await openCanvas();

/** Runs and draws frames, and returns the longest. `act` is the player's input before each, and counts too. */
async function longestOf(frames: number, act?: (frame: number) => void): Promise<number> {
  let longest = 0;
  for (let frame = 0; frame < frames; frame++) {
    const start = performance.now();
    act?.(frame);
    await step();
    draw();
    longest = Math.max(longest, performance.now() - start);
    await pagesArrived();
    await gpuIdle();
  }
  return longest;
}

const setting: Setting = {
  lang: 'zh',
  player: 'veteran',
  skip: async (seconds) => void (await longestOf(Math.round(seconds / UPDATE))),
};

/** The hall of a player in the last chapter, with every image of the hall loaded. */
async function openVeteranHall() {
  LogMgr.quiet = true;
  await openStage(setting);
  prepareSave({ chapter: Excel.dragonlevel_all.size });
  const images = ['home', 'common'].map((name) => {
    const bundle = loadedBundle(name)!;
    const paths = bundle.list('', Picture).map(({ path }) => path);
    return bundle.preload(paths, { type: Picture });
  });
  await runUntil(() => false, setting.skip, Promise.all([...images, UIManager.open('home', 'UI_Hall')]));
  await setting.skip(OPENING_SECONDS);
  return UIManager.getViewByName('home', 'UI_Hall')!;
}

/** Flicks a list upwards with a finger until it has reached its end. */
async function scrollToEnd(list: ScrollView): Promise<number | null> {
  const { x, y } = list.node.worldPosition;
  const flick = (frame: number) => {
    const kind = frame === 0 ? 'start' : frame < FLICK.frames ? 'move' : 'end';
    if (frame <= FLICK.frames) touches.feed(kind, FINGER, x, y + (frame - FLICK.frames / 2) * FLICK.pixels);
  };
  const start = list.offset.y;
  let longest = 0;
  for (let i = 0; i < MOST_FLICKS; i++) {
    const before = list.offset.y;
    longest = Math.max(longest, await longestOf(FLICK.frames + FRAMES_BETWEEN_FLICKS, flick));
    if (list.offset.y - before < FLICK.pixels) break;
  }
  return list.offset.y > start ? longest : null;
}

async function measureList(target: ListTarget): Promise<ListFrames> {
  const hall = await openVeteranHall();
  const open =
    'tab' in target ? () => hall.ShowViewByType(target.tab) : await screenOpener(target.screen, setting);
  const opening = await longestOf(OPENING_SECONDS / UPDATE, (frame) => void (frame === 0 && open()));
  const shown: Node | null | undefined =
    'tab' in target
      ? hall.node.find(hallModuleData[target.tab].viewName)
      : UIManager.getAllViews().find(({ uiName }) => uiName === target.screen)?.node;
  if (!shown?.activeInTree) throw new Error(`${JSON.stringify(target)} did not open.`);
  const list = shown.getComponentsInChildren(ScrollView).find((one) => one.vertical && one.node.activeInTree);
  list?.scrollToTop();
  return { opening, scrolling: list ? await scrollToEnd(list) : null };
}

declare global {
  interface Window {
    measureList?: typeof measureList;
  }
}
window.measureList = measureList;
