import { has, instantiate, loadBundle, node, openScene, Prefab, Sprite, type Node } from '@/engine';
import { PropId } from '@/core/Const_Common';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { setLocal } from '@/core/LocalizationManager';
import { ResLoader } from '@/core/ResLoader';
import { Excel, ExcelLoader } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { catalogue, type ScreenArgs, type ScreenBundle, type ScreenKey } from '@/ui/catalogue';
import { UIManager } from '@/ui/UIManager';
import { UIScene } from '@/ui/UIScene';
import type { UIView } from '@/ui/UIView';
import { grantDueWeapons } from '@/hall/unlocks';
import { cameras } from '../../bundles/kit/cameras';
import { screen } from '../../bundles/kit/ui';
import { growFor } from '../battle/growth';
import { prepareSave, receiveLevelRewards } from '../prepareSave';
import type { Setting, Shot } from './shot';

/** Returns a screen's arguments for its screenshot, and may set up game state first. */
export type Sample<K> = (setting: Setting) => ScreenArgs<K> | Promise<ScreenArgs<K>>;

const samples = import.meta.glob<Sample<unknown>>('../shots/screens/*.ts', { import: 'default' });

const VETERAN = { chapter: 45, gold: 128_400 };

class Stage extends UIScene {
  override _show(): void {}
}

const stage: Prefab = screen(
  'Canvas',
  { view: Stage },
  ...cameras(),
  node('ground', { w: 1100, h: 1800 }, has(Sprite, { path: 'home/res/hall/room' })),
  node('figures', { y: -170 }, has(Sprite, { path: 'resources/loading/scene' })),
);

/** Sets up the game without the hall: screen layers, tables, a save and the language. */
export async function openStage({ lang, player, skip }: Setting): Promise<void> {
  const bundles = ['resources', 'animation', 'excel', 'common', 'home', ...(lang === 'zh' ? [] : [lang])];
  await Promise.all(bundles.map((name) => loadBundle(name)));
  const tables = ExcelLoader.loadAll();
  await runUntil(() => false, skip, tables);
  setLocal(lang);
  GameGlobalVariable.initPeiZhi(Excel.dragonconfig_all.values());
  await Promise.all([PlayerDataMgr.init(), HallMgr.init(), skip(0.1)]);
  if (player === 'veteran') makeVeteran();
  openScene(instantiate(stage));
}

/** A player after one month: at that chapter, with its recommended power and weapons. */
function makeVeteran(): void {
  prepareSave({ chapter: VETERAN.chapter });
  growFor(Excel.dragonlevel(VETERAN.chapter)!, 0);
  receiveLevelRewards();
  grantDueWeapons();
  PlayerDataMgr.AddPropById(PropId.金币, VETERAN.gold);
}

/** Runs the game, yielding to the network, until the work is done. */
export async function runUntil(
  done: () => boolean,
  skip: Setting['skip'],
  work: Promise<unknown> | null = null,
): Promise<void> {
  let left = 500;
  void work?.finally(() => (left = 0));
  while (left-- > 0 && !done()) {
    await skip(1 / 60);
    await new Promise((later) => setTimeout(later, 10));
  }
}

/** Adds a prefab that is not a screen to the scene. */
export async function put({ skip }: Setting, bundle: string, path: string, parent: Node): Promise<Node> {
  const loading = ResLoader.loadRes(bundle, path, Prefab);
  await runUntil(() => false, skip, loading);
  return parent.addChild(instantiate((await loading)!));
}

/** Runs a screen's sample, and returns a function that requests the screen. `name` may omit the bundle. */
export async function screenOpener(name: string, setting: Setting): Promise<() => Promise<UIView | null>> {
  const key = name.split('/').at(-1) as ScreenKey<ScreenBundle>;
  const bundle = Object.entries(catalogue).find(([, screens]) => key in screens)![0] as ScreenBundle;
  const sample = await samples[`../shots/screens/${key}.ts`]?.();
  const args = (await sample?.(setting)) ?? [];
  return () => UIManager.open(bundle, key, false, ...(args as never));
}

/** Sets up the stage and a screen's sample, and returns a function that opens the screen and lets it settle. */
export async function prepareScreen(name: string, setting: Setting): Promise<() => Promise<UIView | null>> {
  await openStage(setting);
  const open = await screenOpener(name, setting);
  return async () => {
    const opening = open();
    await runUntil(() => false, setting.skip, opening);
    // The hall downloads its first page after it has opened.
    const pages = UIManager.getViewByName('home', 'UI_Hall')?.auto_ui.moduleFather;
    if (pages) await runUntil(() => pages.children.length > 0, setting.skip);
    await setting.skip(1);
    return opening;
  };
}

export const screenShot =
  (name: string): Shot =>
  async (setting) => {
    const open = await prepareScreen(name, setting);
    await open();
  };
