import { ClipData, type Node } from '@/engine';
import { Excel, type Row } from '@/excel';
import { User } from '@/save/User';
import { BundleNames } from './BundleNames';
import { GameControlConfig, GMControlData, type ConstName } from './Const_Common';
import { LogMgr } from './LogMgr';
import { ports } from './ports';
import { ResLoader } from './ResLoader';
import { StringUtils } from './StringUtils';

/** What one screen leaves for another. */
export interface SharedSlots {
  /** Goes on with the guide once the fighting tab is shown. */
  GuideFunction?: () => void;
  /** The hall's button of the fighting tab. */
  战斗按钮?: Node;
  serverName?: string;
  OnLoginServerEnd?: number;
}

const ENDLESS = 99999;
const ONLY_SCENE = 1;
/** So many loads make the game. */
const LOADS = 3;

/** The state of the running game that rooms share. Nothing of it is saved. */
export class GameGlobalVariable {
  static readonly config = new GameControlConfig();
  static readonly gmControlData = new GMControlData();
  static readonly selfMap: SharedSlots = {};
  /** Stands before the name of every local record. */
  static playerSaveId = '';
  /** The analytics group of a newly registered player. */
  static firstFenZuId = -1;
  /** A battle is on the screen. */
  static isGameTime = false;
  /** What videos can still buy in this battle: new offers of perks, and all three at once. */
  static wordshuaxincount = 3;
  static wordhuodecount = 1;
  /** Marks among the hall's `unlockIds`: the choice's videos were introduced; the choice was shown at all. */
  static readonly gameWordGuideIndex = 999999;
  static readonly gameWordFirstGuideIndex = 999998;
  /** The host launched the game for its side games. */
  static isNeedOpenFuWanFa = false;
  /** The live-stream mode being played. */
  static zhiBoGameId = 1;
  /** The dungeon being played; -1 in the main game. */
  static fuBenId = -1;
  /** The player is marked for an interstitial after a battle. */
  static isLaJiLao = false;
  /** What has been loaded so far. */
  static readonly loadnames: string[] = [];
  /** The host's experiment that the player takes part in; -1 for none. */
  static nowWxExpKey = -1;

  private static configMap: Map<string, Row<'dragonconfig'>> | null = null;
  private static readonly animationClips = new Map<string, ClipData | null>();

  /** Lays the table's tuning values over the defaults, once. */
  static initPeiZhi(): void {
    if (!GameGlobalVariable.configMap) {
      const rows = new Map([...Excel.dragonconfig_all.values()].map((row) => [row.configkey, row]));
      GameGlobalVariable.configMap = rows;
      for (const [field, standard] of Object.entries(GameGlobalVariable.config)) {
        const row = rows.get(field);
        if (row) Object.assign(GameGlobalVariable.config, { [field]: cellFor(standard, row) });
      }
    }
    GameGlobalVariable.resetCount();
  }

  /** At the start of every battle. */
  static resetCount(): void {
    const { config } = GameGlobalVariable;
    GameGlobalVariable.wordhuodecount = User.whiteList ? ENDLESS : config.wordhuodecount;
    GameGlobalVariable.wordshuaxincount = config.wordshuaxincount;
  }

  /** A shared movement. The first request only begins to load it. */
  static GetAnimationClip(name: ConstName): ClipData | null {
    const clip = GameGlobalVariable.animationClips.get(name);
    if (clip !== undefined) return clip;
    void ResLoader.loadRes(BundleNames.Animation, name, ClipData).then((loaded) =>
      GameGlobalVariable.animationClips.set(name, loaded),
    );
    return null;
  }

  static formatMoney(value: number, decimals?: number): string {
    return StringUtils.formatMoney(value, decimals);
  }

  /** Only this one host takes reports. */
  static wxEvent(name: string, data: object): void {
    const host = ports.miniGameHost;
    if (host?.name !== 'wx') return;
    host.reportEvent?.(name, data);
    LogMgr.debug('上报', name, data);
  }

  static getSceneId(): number {
    return ONLY_SCENE;
  }

  static isGameLoad(): boolean {
    return GameGlobalVariable.loadnames.length >= LOADS;
  }

  static getWechatExpLevelKey(): number {
    return GameGlobalVariable.nowWxExpKey;
  }
}

/** The cell of a row that is of the same kind as a tuning value. */
function cellFor(standard: unknown, row: Row<'dragonconfig'>): unknown {
  if (typeof standard === 'number') return row.value;
  if (typeof standard === 'string') return row.stringvalue;
  if (!Array.isArray(standard)) return standard;
  return Array.isArray(standard[0]) ? row.content : row.arrayvalue;
}
