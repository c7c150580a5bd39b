import { throwError } from '../base/errors';
import { Int64, type Int64Like } from '../base/Int64';
import type { Props } from '../base/ValueContext';

export class TokenRenewData {
  expiration = 0;
  renewEndTime = 0;

  static from({ expiration, renewEndTime }: TokenRenewData): TokenRenewData {
    return Object.assign(new TokenRenewData(), { expiration, renewEndTime });
  }
}

const COPIED_FIELDS = [
  'tokenData',
  'expiration',
  'renewEndTime',
  'bindingId',
  'bindingType',
  'bindingOutUserUid',
  'bindingProperties',
  'userProperties',
  'email',
  'phoneNumber',
  'extra',
] as const;

type LoginDataJson = Partial<
  Pick<LoginData, (typeof COPIED_FIELDS)[number] | 'isNewUser' | 'userCreateTime'>
> & {
  appId?: Int64Like;
  userUid?: Int64Like;
};

/** The result of a login or registration. It holds the login token: never log it. */
export class LoginData {
  isNewUser = false;
  appId = Int64.ZERO;
  userUid = Int64.ZERO;
  tokenData?: string;
  expiration?: number = 0;
  renewEndTime?: number = 0;
  /** The account that the user logged in with, and its kind, such as "username". */
  bindingId?: string;
  bindingType?: string;
  bindingOutUserUid?: string;
  bindingProperties?: Readonly<Record<string, string>>;
  userProperties?: { recentlyServers?: Props };
  email?: string;
  phoneNumber?: string;
  extra?: unknown;
  userCreateTime = 0;

  static from(json: LoginDataJson): LoginData {
    return Object.assign(
      new LoginData(),
      Object.fromEntries(COPIED_FIELDS.map((name) => [name, json[name]])),
      {
        isNewUser: json.isNewUser ?? false,
        appId: Int64.fromValue(json.appId ?? 0),
        userUid: Int64.fromValue(json.userUid ?? throwError('the login data has no userUid')),
        userCreateTime: json.userCreateTime ?? 0,
      },
    );
  }

  /** Null without user properties; undefined if the user has no recent server for this app. */
  getRecentlyServer(appId: Int64Like): unknown {
    return this.userProperties ? this.userProperties.recentlyServers?.[String(appId)] : null;
  }
}
