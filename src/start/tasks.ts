import { JsonAsset, platform } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { GameConfig, type AppConfig } from '@/core/GameConfig';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { GameStatistics } from '@/core/GameStatistics';
import { getLocal, initLocal, loadTexts } from '@/core/LocalizationManager';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import type { ProgressMonitor } from '@/core/ProgressMonitor';
import { ResLoader } from '@/core/ResLoader';
import { Excel, ExcelLoader, PACKS, remoteTables, tablesIn } from '@/excel';
import { _getRemoteConfig } from '@/platform/adConfig';
import { HallMgr } from '@/save/HallMgr';
import { NewNetstorageMgr } from '@/save/NewNetstorageMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { SaveStorageMgr } from '@/save/SaveStorageMgr';
import { AudioMgr } from '@/ui/AudioMgr';
import { openFirstScreen, prepareFirstScreen } from './firstScreen';
import { MAIN_BUNDLES } from './headStart';
import { StartFailure, type Task } from './TaskChain';

/** The loading screen's tasks: the chains run in parallel, then `last`. */
export interface StartPlan {
  readonly chains: readonly (readonly Task[])[];
  readonly last: readonly Task[];
}

export const START: StartPlan = {
  chains: [
    [
      { weight: 10, run: _getGameConfig },
      { weight: 1, run: _getRemoteConfig },
      { weight: 80, run: _loadExcelData },
      { weight: 1, run: _serverLogin },
      { weight: 10, run: _getUserData },
    ],
    [{ weight: 100, run: _loadMainBundle }],
  ],
  last: [
    { weight: 600, run: prepareFirstScreen },
    { weight: 100, run: openFirstScreen },
  ],
};

/** The game can't start without these bundles. It starts without another one only if a reload of the page wouldn't help. */
const REQUIRED_BUNDLES: readonly string[] = [BundleNames.Common, BundleNames.Game];
const MAX_NAMED_TABLES = 3;
const LOGIN_FAILED = '登录失败，请检查网络后重试';

async function readConfig(name: string): Promise<object | null> {
  const asset = await ResLoader.loadRes(BundleNames.Resouce, `config/${name}`, JsonAsset);
  asset?.release();
  return (asset?.json as object | undefined) ?? null;
}

async function _getGameConfig(): Promise<void> {
  const isIOSApp = platform.isNative && platform.os === 'iOS';
  const config = (await readConfig(isIOSApp ? 'GameConfig2' : 'GameConfig')) as AppConfig | null;
  if (!config) throw new StartFailure();
  GameConfig.appConfig = config;
  ports.hostAccount?.configure(config);
  LogMgr.debug('加载游戏本地配置 success:', config.Version);
}

async function _loadExcelData(): Promise<void> {
  const { RemoteUrl, Version } = GameConfig.appConfig!;
  ExcelLoader.remote = RemoteUrl ? remoteTables(RemoteUrl, Version) : null;
  // A table server may have newer texts than the game's own text files.
  const tables = [...tablesIn(PACKS.main), ...(RemoteUrl ? tablesIn(PACKS.allLanguages) : [])];
  const [failed, hasTexts] = await Promise.all([
    ExcelLoader.loadAll(tables),
    RemoteUrl || loadTexts('battle'),
  ]);
  if (failed.length > 0) {
    const names =
      failed.slice(0, MAX_NAMED_TABLES).join(', ') + (failed.length > MAX_NAMED_TABLES ? ', ...' : '');
    throw new StartFailure('游戏数据（{1}）加载失败，请检查网络后重试', [names]);
  }
  if (!hasTexts) throw new StartFailure();
  GameGlobalVariable.initPeiZhi(Excel.dragonconfig_all.values());
  initLocal();
  GameStatistics.loadProductInfo();
}

/** Only mini-game hosts have a login. */
async function _serverLogin(): Promise<void> {
  if (!ports.hostAccount) return;
  const analytics = await readConfig('Tdanalytics');
  if (analytics && !(await ports.hostAccount.login(analytics))) throw new StartFailure(LOGIN_FAILED);
}

async function _getUserData(): Promise<void> {
  if (ports.hostAccount && !(await ports.hostAccount.loadValues())) throw new StartFailure(LOGIN_FAILED);
  await NewNetstorageMgr.GetServerTime();
  // If the cloud archive can't be fetched, uploads stay locked and the game uses this device's records.
  const code = await NewNetstorageMgr.getNetStorage();
  if (code === 2) LogMgr.error('云存档数据读取出问题');
  try {
    await PlayerDataMgr.init();
    await AudioMgr.init();
    await HallMgr.init();
    // Not before everything is loaded: the archive must never hold a purchase without its goods.
    void NewNetstorageMgr.upload();
    SaveStorageMgr.SaveWhenHidden();
  } catch (error) {
    // Continuing with empty records would overwrite the player's save.
    LogMgr.error('load user data error:', error);
    throw new StartFailure('存档读取失败，你的进度没有被改动');
  }
}

/**
 * Loads code and manifests; images and sounds load when they are needed. Returning players get the battle too,
 * because a failed import can only be retried by reloading the page, which is harmless now but not later.
 */
async function _loadMainBundle(progress: ProgressMonitor): Promise<void> {
  const languageBundles = getLocal() === 'zh' ? [] : [getLocal()];
  const names = [...MAIN_BUNDLES, ...languageBundles];
  let loaded = 0;
  await Promise.all(
    names.map(async (name) => {
      if (await ResLoader.loadBundle(name)) progress.update(++loaded, names.length);
      else if (REQUIRED_BUNDLES.includes(name) || (await ports.needsRefetch({ isScriptLost: true })))
        throw new StartFailure();
    }),
  );
}
