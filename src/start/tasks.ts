import { JsonAsset, platform } from '@/engine';
import { AudioMgr } from '@/core/AudioMgr';
import { BundleNames } from '@/core/BundleNames';
import { GameConfig, type AdConfig, type AppConfig } from '@/core/GameConfig';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { getLocal, initLocal, loadTexts } from '@/core/LocalizationManager';
import { LogMgr } from '@/core/LogMgr';
import type { ProgressMonitor } from '@/core/ProgressMonitor';
import { ResLoader } from '@/core/ResLoader';
import { ExcelLoader, PACKS, remoteTables, tablesIn } from '@/excel';
import { GameStatistics } from '@/platform/GameStatistics';
import { HallMgr } from '@/save/HallMgr';
import { NewNetstorageMgr } from '@/save/NewNetstorageMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { VsNetMgr } from '@/save/VsNetMgr';
import { openFirstScreen, prepareFirstScreen } from './firstScreen';
import { MAIN_BUNDLES } from './headStart';
import { StartFailure, type Task } from './TaskChain';

/** What the loading screen works through: its chains side by side, then the last tasks. */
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

/** Without these there is no game. */
const VITAL_BUNDLES: readonly string[] = [BundleNames.Common, BundleNames.Game];
/** Milliseconds that the game waits for what it can do without. */
const AD_CONFIG_PATIENCE = 5000;
/** So many of the tables that failed are named. */
const NAMED_TABLES = 3;
const NO_LOGIN = '登录失败，请检查网络后重试';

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
  VsNetMgr.clientId = config.ClientID;
  LogMgr.debug('加载游戏本地配置 success:', config.Version);
}

async function _getRemoteConfig(): Promise<void> {
  const { RemoteUrl } = GameConfig.appConfig!;
  if (!RemoteUrl || platform.isBrowser) return;
  const address = `${RemoteUrl.replace(/\/$/, '')}/ADConfig.json`;
  const asset = await ResLoader.loadRemote(address, { ext: '.json', timeout: AD_CONFIG_PATIENCE });
  if (asset instanceof JsonAsset) GameConfig.adConfig = asset.json as AdConfig;
  LogMgr.debug('Load remote ADConfig:', GameConfig.adConfig);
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
    const names = failed.slice(0, NAMED_TABLES).join(', ') + (failed.length > NAMED_TABLES ? ', ...' : '');
    throw new StartFailure('游戏数据（{1}）加载失败，请检查网络后重试', [names]);
  }
  if (!hasTexts) throw new StartFailure();
  GameGlobalVariable.initPeiZhi();
  initLocal();
  GameStatistics.loadProductInfo();
}

/** Only the hosts of mini-games have a login. */
async function _serverLogin(): Promise<void> {
  const analytics = platform.isMiniGame && (await readConfig('Tdanalytics'));
  if (analytics && !(await VsNetMgr.init(analytics))) throw new StartFailure(NO_LOGIN);
}

async function _getUserData(): Promise<void> {
  if (!(await VsNetMgr.getStorage())) throw new StartFailure(NO_LOGIN);
  await NewNetstorageMgr.GetServerTime();
  // An archive that can't be read is locked against uploads, and the game goes on with this device's records.
  const code = await NewNetstorageMgr.getNetStorage();
  if (code === 2) LogMgr.error('云存档数据读取出问题');
  try {
    await PlayerDataMgr.init();
    await AudioMgr.init();
    await HallMgr.init();
  } catch (error) {
    // To play on with empty records would mean to save them over the player's.
    LogMgr.error('load user data error:', error);
    throw new StartFailure('存档读取失败，你的进度没有被改动');
  }
}

/**
 * Only code and lists: pictures and sounds come when they are needed. The battle's are among them, since code that
 * can't be fetched once can't be fetched again without loading the page anew.
 */
async function _loadMainBundle(progress: ProgressMonitor): Promise<void> {
  const pictures = getLocal() === 'zh' ? [] : [getLocal()];
  const names = [...MAIN_BUNDLES, ...pictures];
  let arrived = 0;
  await Promise.all(
    names.map(async (name) => {
      if (await ResLoader.loadBundle(name)) progress.update(++arrived, names.length);
      else if (VITAL_BUNDLES.includes(name)) throw new StartFailure();
    }),
  );
}
