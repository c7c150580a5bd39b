import { ClipData, type Node } from '@/engine';
import type { Row } from '@/excel';
import { User } from './User';
import { BundleNames } from './BundleNames';
import { GameControlConfig, GMControlData, type ConstName } from './Const_Common';
import { LogMgr } from './LogMgr';
import { ports } from './ports';
import { ResLoader } from './ResLoader';
import { StringUtils } from './StringUtils';

/** Values that one screen hands to another. */
export interface SharedSlots {
  /** Continues the guide once the fighting tab is shown. */
  GuideFunction?: () => void;
  /** The hall's button of the fighting tab. */
  战斗按钮?: Node;
  serverName?: string;
  OnLoginServerEnd?: number;
}

const ENDLESS = 99999;

/** Shared run-time state. None of it is saved. */
export class GameGlobalVariable {
  static readonly config = new GameControlConfig();
  static readonly gmControlData = new GMControlData();
  static readonly selfMap: SharedSlots = {};
  /** The prefix of every local record's key. */
  static playerSaveId = '';
  /** The analytics group of a newly registered player. */
  static firstFenZuId = -1;
  /** A battle is on the screen. */
  static isGameTime = false;
  /** How many perk refreshes and "take all" offers videos can still buy in this battle. */
  static wordshuaxincount = GameGlobalVariable.config.wordshuaxincount;
  static wordhuodecount = GameGlobalVariable.config.wordhuodecount;
  /**
   * Markers in the hall's `unlockIds`: the perk choice's video buttons were introduced; a perk choice was
   * shown.
   */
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

  private static configMap: Map<string, Row<'dragonconfig'>> | null = null;
  private static readonly animationClips = new Map<string, ClipData | null>();

  /** Replaces the tuning values that the table "dragonconfig" holds, once. Only a remote table changes any. */
  static initPeiZhi(table: Iterable<Row<'dragonconfig'>>): void {
    if (!GameGlobalVariable.configMap) {
      const rows = new Map(Array.from(table, (row) => [row.configkey, row]));
      GameGlobalVariable.configMap = rows;
      for (const [field, standard] of Object.entries(GameGlobalVariable.config)) {
        const row = rows.get(field);
        if (row) Object.assign(GameGlobalVariable.config, { [field]: cellFor(standard, row) });
      }
    }
    GameGlobalVariable.resetCount();
  }

  /** Called at the start of every battle. */
  static resetCount(): void {
    const { config } = GameGlobalVariable;
    GameGlobalVariable.wordhuodecount = User.whiteList ? ENDLESS : config.wordhuodecount;
    GameGlobalVariable.wordshuaxincount = config.wordshuaxincount;
  }

  /** Returns a shared clip. The first call only starts loading it, and returns null. */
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

  /** Only this one host accepts event reports. */
  static wxEvent(name: string, data: object): void {
    const host = ports.miniGameHost;
    if (host?.name !== 'wx') return;
    host.reportEvent?.(name, data);
    LogMgr.debug('上报', name, data);
  }
}

/** Picks the row's cell that has the same type as the default value. */
function cellFor(standard: unknown, row: Row<'dragonconfig'>): unknown {
  if (typeof standard === 'number') return row.value;
  if (typeof standard === 'string') return row.stringvalue;
  if (!Array.isArray(standard)) return standard;
  return Array.isArray(standard[0]) ? row.content : row.arrayvalue;
}
