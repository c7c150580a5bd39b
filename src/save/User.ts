import { SingletonMgr } from '@/core/SingletonMgr';

interface Profile {
  avatarUrl: string;
  nickName: string;
}

/** Who plays, as long as the game runs. Empty without a login. */
class UserIdentity extends SingletonMgr {
  private readonly _platform: Profile = { avatarUrl: '', nickName: '' };
  private _uId = '';
  private _token = '';
  private _openId = '';
  private _adFree = false;
  private _whiteList = false;

  /** A server chosen by hand. */
  server: object | null = null;
  code = '';

  /** Fields not given stay. */
  set platfrom(profile: Partial<Profile>) {
    Object.assign(this._platform, profile);
  }

  get platfrom(): Profile {
    return this._platform;
  }

  get uId(): string {
    return this._uId;
  }

  get token(): string {
    return this._token;
  }

  get openId(): string {
    return this._openId;
  }

  /** Rewarded videos reward at once. */
  get adFree(): boolean {
    return this._adFree || this._whiteList;
  }

  /** A tester, with the tools for that. A platform's mark for players without ads doesn't make one. */
  get whiteList(): boolean {
    return this._whiteList;
  }

  SetWhiteList(flag: boolean): void {
    this._whiteList = flag;
  }

  init(uId: string, token: string, adFree: boolean, openId: string): void {
    this._uId = uId;
    this._token = token;
    this._adFree = adFree;
    this._openId = openId;
  }
}

export const User = UserIdentity.getInstance();
