import { platform } from '@/engine';
import { SingletonMgr } from '@/core/SingletonMgr';
import { TdanalyticsMgr } from '@/core/TdanalyticsMgr';
import { reportLogin } from '@/platform/reportLogin';
import type { PlatformSdk } from './storage-sdk/StorageNet';
import { User } from '@/core/User';
import { VSNetStorage } from './VSNetStorage';

interface LoginData {
  mem_id: string;
  token: string;
  openid: string;
  /** The number 1 or the string "1" means yes. */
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

/** The platform SDK that a mini-game host provides. */
export interface PlatformKit {
  /** Waits for the host's own login. */
  init(): Promise<{ status: number | string; data: LoginData | null }>;
  readonly api: PlatformSdk | null;
  submitRankData(score: Score): void;
  getMemRankList(query: RankQuery): void;
  getProvinceRankList(query: RankQuery): void;
  feedback(message: { title: string; content: string }): void;
}

const RANK_PREFIX = 'vess_';

/**
 * Login and leaderboards on mini-game hosts. On other platforms the login succeeds without doing anything.
 */
class PlatformLogin extends SingletonMgr {
  kit: PlatformKit | null = null;
  /** The game's id on the platform. */
  clientId = 0;

  private _isInit = false;
  private userName = '';
  /** The player's avatar on the leaderboards. */
  userHeadUrl = '';

  get isInit(): boolean {
    return this._isInit;
  }

  /** Resolves to false if the host's login failed. */
  async init(analyticsConfig: object): Promise<boolean> {
    if (!platform.isMiniGame) return true;
    const response = await this.kit?.init();
    if (!response?.data || Number(response.status) !== 1) return false;
    const { mem_id, token, openid, is_iaa_ad_free, is_register } = response.data;
    User.init(mem_id, token, Number(is_iaa_ad_free) === 1, openid);
    TdanalyticsMgr.init(analyticsConfig);
    TdanalyticsMgr.login(openid);
    reportLogin(Number(is_register) === 1);
    this._isInit = true;
    return true;
  }

  /** Loads the player's cloud key-value store. */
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

  /** Resolves to a leaderboard, or undefined if it failed to load. */
  getPelmarRank(board: string): Promise<unknown> {
    return fetchLeaderboard(board, this.kit && ((query) => this.kit!.getMemRankList(query)));
  }

  /** Resolves to the leaderboard of the player's province. */
  getPelmarShengFen(board: string): Promise<unknown> {
    return fetchLeaderboard(board, this.kit && ((query) => this.kit!.getProvinceRankList(query)));
  }

  subCommitFanKui(title: string, content: string): void {
    this.kit?.feedback({ title, content });
  }
}

function fetchLeaderboard(board: string, send: ((query: RankQuery) => void) | null): Promise<unknown> {
  return new Promise((resolve) => {
    if (send) send({ rank_id: RANK_PREFIX + board, success: resolve, fail: () => resolve(undefined) });
    else resolve(undefined);
  });
}

export const VsNetMgr = PlatformLogin.getInstance();
