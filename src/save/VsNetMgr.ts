import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { LogMgr } from '@/core/LogMgr';
import { SingletonMgr } from '@/core/SingletonMgr';
import { platform, random } from '@/engine';
import type { PlatformSdk } from './storage-sdk/StorageNet';
import { User } from './User';
import { VSNetStorage } from './VSNetStorage';

interface LoginData {
  mem_id: string;
  token: string;
  openid: string;
  /** 1, as a number or a text, for yes. */
  is_iaa_ad_free: number | string;
  is_register: number | string;
}

interface Score {
  rank_id: string;
  value: number;
  nickname: string;
  avatar: string;
  extra: unknown;
}

interface RankQuery {
  rank_id: string;
  success(list: unknown): void;
  fail(): void;
}

/** The platform's kit, as a mini-game host hands it over. */
export interface PlatformKit {
  /** Waits for the host's own login. */
  init(): Promise<{ status: number | string; data: LoginData | null }>;
  readonly api: PlatformSdk | null;
  submitRankData(score: Score): void;
  getMemRankList(query: RankQuery): void;
  getProvinceRankList(query: RankQuery): void;
  feedback(message: { title: string; content: string }): void;
}

/** What analytics learns of a login. */
export interface LoginAnalytics {
  init(config: object): void;
  login(account: string): void;
  userSetOnce_RegisterTime(group: number): void;
  trackRegistEvent(): void;
  track(name: string, properties: object): void;
  /** The host's experiment that the player belongs to. */
  userSet_UserGroup(): void;
}

const RANK_PREFIX = 'vess_';
const GROUPS = 5;

/** Logs the player of a mini-game host in, and reaches the leaderboards there. Elsewhere all is well at once. */
class PlatformLogin extends SingletonMgr {
  kit: PlatformKit | null = null;
  analytics: LoginAnalytics | null = null;
  /** The game's number with the platform. */
  clientId = 0;

  private _isInit = false;
  private userName = '';
  /** The player's picture on the leaderboards. */
  userHeadUrl = '';

  get isInit(): boolean {
    return this._isInit;
  }

  /** False when the host's login never ended. */
  async init(analyticsConfig: object): Promise<boolean> {
    if (!platform.isMiniGame) return true;
    const answer = await this.kit?.init();
    if (!answer?.data || Number(answer.status) !== 1) return false;
    const { mem_id, token, openid, is_iaa_ad_free, is_register } = answer.data;
    User.init(mem_id, token, Number(is_iaa_ad_free) === 1, openid);
    this.analytics?.init(analyticsConfig);
    this.analytics?.login(openid);
    this.report(Number(is_register) === 1);
    this._isInit = true;
    return true;
  }

  /** Opens the player's cloud values. */
  getStorage(): Promise<boolean> {
    return VSNetStorage.init(this.clientId, User.uId, this.kit?.api ?? null);
  }

  subPelmarRank(board: string, score: number, extra: unknown): void {
    this.userName ||= User.uId.replaceAll('用户名', '');
    this.kit?.submitRankData({
      rank_id: RANK_PREFIX + board,
      value: Math.round(score),
      nickname: this.userName,
      avatar: this.userHeadUrl,
      extra,
    });
  }

  /** A board's list; nothing when it can't be had. */
  getPelmarRank(board: string): Promise<unknown> {
    return ask(board, this.kit && ((query) => this.kit!.getMemRankList(query)));
  }

  /** The list of the player's province. */
  getPelmarShengFen(board: string): Promise<unknown> {
    return ask(board, this.kit && ((query) => this.kit!.getProvinceRankList(query)));
  }

  subCommitFanKui(title: string, content: string): void {
    this.kit?.feedback({ title, content });
  }

  private report(isNew: boolean): void {
    LogMgr.info(isNew ? '--------新用户------------' : '----------不是新用户---------');
    if (isNew) {
      GameGlobalVariable.firstFenZuId = Math.floor(random.next() * GROUPS);
      this.analytics?.userSetOnce_RegisterTime(GameGlobalVariable.firstFenZuId);
      this.analytics?.trackRegistEvent();
    }
    this.analytics?.track('login', { isregister: isNew });
    this.analytics?.userSet_UserGroup();
  }
}

function ask(board: string, send: ((query: RankQuery) => void) | null): Promise<unknown> {
  return new Promise((resolve) => {
    if (send) send({ rank_id: RANK_PREFIX + board, success: resolve, fail: () => resolve(undefined) });
    else resolve(undefined);
  });
}

export const VsNetMgr = PlatformLogin.getInstance();
