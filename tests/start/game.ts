import { onTestFinished, vi } from 'vitest';
import { MemoryDisk } from '@/engine/storage';

/** Loads a fresh, headless copy of every module, so that each test is a first start on its own storage. */
export async function install(disk = new MemoryDisk()) {
  vi.resetModules();
  vi.stubGlobal('window', { localStorage: disk });
  onTestFinished(() => void vi.unstubAllGlobals());
  const engine = await import('@/engine');
  const time = await import('../time');
  await import('@/bundles');
  const modules = {
    ...engine,
    ...(await import('@/ui/AudioMgr')),
    ...(await import('@/core/GameConfig')),
    ...(await import('@/core/GameGlobalVariable')),
    ...(await import('@/core/LogMgr')),
    ...(await import('@/core/ports')),
    ...(await import('@/excel')),
    ...(await import('@/core/GameStatistics')),
    ...(await import('@/core/TdanalyticsMgr')),
    ...(await import('@/save/HallMgr')),
    ...(await import('@/save/PlayerDataMgr')),
    ...(await import('@/start/launch')),
    ...(await import('@/ui/UIManager')),
  };
  const { LogMgr, UIManager, launch, loadBundle, world, Label } = modules;
  const errors: string[] = [];
  engine.random.seed(1);
  LogMgr.quiet = true;
  LogMgr.warn = () => {};
  LogMgr.error = (...words) => void errors.push(words.join(' '));
  // Dynamic imports take real time, not game time, so they are done up front.
  await Promise.all(
    ['resources', 'excel', 'animation', 'audio', 'common', 'game', 'home'].map((name) => loadBundle(name)),
  );

  const screens = () => UIManager.getAllViews().map(({ uiName }) => uiName);
  const labelOf = (name: string) => world.find(name)?.getComponent(Label)?.string;

  /** Advances the game until exactly these screens are open. */
  const until = (...wanted: string[]) => time.until(() => String(screens()) === String(wanted));

  const start = async () => void launch(await loadBundle('resources'));

  function tap(name: string): void {
    const button = world.find(name)!.getComponent(engine.Button)!;
    button.node.emit('click', button);
  }

  return { ...modules, disk, errors, screens, labelOf, play: time.wait, until, start, tap };
}

export type Game = Awaited<ReturnType<typeof install>>;
