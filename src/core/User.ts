import { SingletonMgr } from '@/core/SingletonMgr';

interface Profile {
  avatarUrl: string;
  nickName: string;
}

/** The logged-in player's identity. It is not saved, and is empty without a login. */
class UserIdentity extends SingletonMgr {
  private readonly _platform: Profile = { avatarUrl: '', nickName: '' };
  private _uId = '';
  private _token = '';
  private _openId = '';
  private _adFree = false;
  private _whiteList = false;

  /** A manually selected server. */
  server: object | null = null;
  code = '';

  /** Merges the given fields into the profile. */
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

  /** Whether rewards are granted without a video. */
  get adFree(): boolean {
    return this._adFree || this._whiteList;
  }

  /**
   * Whether the player is a tester with access to debug tools. The platform's ad-free flag doesn't grant
   * this.
   */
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
