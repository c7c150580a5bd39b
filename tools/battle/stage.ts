import '@/bundles';
import { clock, loadBundle, step } from '@/engine';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { LogMgr } from '@/core/LogMgr';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { Excel, ExcelLoader } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { LocalSave } from '@/save/LocalSave';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { UIManager } from '@/ui/UIManager';
import { cameras } from '../../bundles/kit/cameras';
import { openStage } from '../stage';

/** A fixed date, because cards and shops depend on it. */
const DATE = Date.UTC(2027, 0, 5, 9);

let loading: Promise<void> | null = null;

/** Loads the bundles and tables that battles need, once. */
export const loadGame = (): Promise<void> => (loading ??= load());

async function load(): Promise<void> {
  LogMgr.quiet = true;
  await Promise.all(['game', 'common', 'excel', 'audio'].map((name) => loadBundle(name)));
  const tables: { missing?: readonly string[] } = {};
  void ExcelLoader.loadAll().then((missing) => (tables.missing = missing));
  while (!tables.missing) {
    await step();
    // Download timeouts run on the game clock, which must not race ahead of the network.
    await new Promise((later) => setTimeout(later, 15));
  }
  if (tables.missing.length > 0) throw new Error(`Tables are missing: ${tables.missing.join(', ')}`);
  GameGlobalVariable.initPeiZhi(Excel.dragonconfig_all.values());
}

/** Resets to an empty scene and a new player's save. */
export async function clearStage(date = DATE): Promise<void> {
  await loadGame();
  UIManager.closeAll();
  NodePoolMgr.clearAll();
  clock.reset(date);
  LocalSave.clear();
  await Promise.all([PlayerDataMgr.init(), HallMgr.init()]);
  openStage(...cameras());
}
