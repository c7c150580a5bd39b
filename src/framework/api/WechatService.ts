/*
 * Sends WeChat logins and text checks through the platform server. A login yields the same
 * `LoginData` as the other logins, but bypasses the launch parameters and modifiers of
 * `UserService`. A text check has two layers of failure, the platform's code and WeChat's
 * `errcode`, which are folded into one `Result`.
 */
import { ErrorCode } from '../base/ErrorCode';
import { Result } from '../base/Result';
import type { Props } from '../base/ValueContext';
import { LoginData } from './LoginData';
import { PlatformService } from './PlatformService';
import type { LoginResponse } from './UserService';

export const WechatMsgSecCheckScene = { Profile: 1, Comment: 2, Forum: 3, SocialLog: 4 } as const;
/**
 * The union 1 | 2 | 3 | 4, derived from the object so that the two can't drift apart.
 */
export type WechatMsgSecCheckScene = (typeof WechatMsgSecCheckScene)[keyof typeof WechatMsgSecCheckScene];

export const WechatMsgSecCheckLabel = {
  Normal: 100,
  Ad: 10001,
  Politics: 20001,
  Pornographic: 20002,
  Abuse: 20003,
  Crime: 20006,
  Fraud: 20008,
  Vulgar: 20012,
  Copyright: 20013,
  Other: 21000,
} as const;

export interface MsgSecCheckData extends Props {
  readonly errcode: number;
  readonly errmsg?: string;
}

/** WeChat's moderation of player-written texts. */
class SecCheckService extends PlatformService {
  async msgSecCheck(
    openid: string,
    content: string,
    scene: WechatMsgSecCheckScene = WechatMsgSecCheckScene.Comment,
  ): Promise<Result<MsgSecCheckData>> {
    // The spread turns missing data into an empty object, so `errcode` is then undefined and the
    // check below fails instead of throwing.
    const response = await this.platform.access(
      'WeChat/SecCheck/MsgSecCheck',
      (data: MsgSecCheckData) => ({ ...data }),
      { openid, content, scene },
    );
    if (!response.isSuccess()) return Result.failure(response.errorCode);
    const { errcode, errmsg = '' } = response.data;
    // Only 0 counts as success; "busy" with `errcode` 5 becomes the failure "busy[5]". Success
    // says nothing about the verdict on the text, so the caller has to look at the data.
    return errcode === 0
      ? Result.success(response.data)
      : Result.failure(ErrorCode.failure(`${errmsg}[${errcode}]`));
  }
}

export class WechatService extends PlatformService {
  /**
   * Initialized after the base constructor has run, so `platform` is already set.
   */
  readonly secCheck = new SecCheckService(this.platform);

  login(wechatCode: string, extra?: Props): Promise<LoginResponse> {
    return this.platform.access('WeChat/JSVerifyLogin', LoginData.from, { wechatCode, ...extra });
  }
}
