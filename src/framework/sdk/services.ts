/*
 * Base classes for the services that a channel can offer, told apart by a `type` taken from one
 * table of names. Login has its flow here: the public methods call protected hooks whose names end
 * in `0` and run the optional callbacks around them. The ad and web view classes fix their type
 * and leave the work to subclasses.
 */
import type { LoginData } from '../api/LoginData';
import { ErrorCode } from '../base/ErrorCode';
import { errorText } from '../base/errors';
import type { Result } from '../base/Result';
import type { Props } from '../base/ValueContext';
import { Log } from '../log/Log';
import type { AbstractSDK } from './AbstractSDK';

export const ServiceTypes = {
  ad: 'ad',
  login: 'login',
  pay: 'pay',
  subscribe: 'subscribe',
  user: 'user',
  webView: 'webView',
} as const;
export type ServiceType = keyof typeof ServiceTypes;

const logger = Log.getLogger('LoginService');

/** One capability of a distribution channel. */
export abstract class AbstractService {
  abstract readonly type: ServiceType;
  displayOptions: Record<string, unknown> = {};
  /** Set by `AbstractSDK.registerService`. */
  sdk?: AbstractSDK;
}

export abstract class AbstractAdService extends AbstractService {
  readonly type = ServiceTypes.ad;

  abstract show(options?: Props): Promise<Result>;
}

export abstract class AbstractWebViewService extends AbstractService {
  readonly type = ServiceTypes.webView;

  abstract open(url: string, options?: Props): ErrorCode;
}

export interface LoginResult {
  readonly errorCode: ErrorCode;
  /** Set on success. */
  readonly loginData?: LoginData;
}

export abstract class AbstractLoginSerice extends AbstractService {
  readonly type = ServiceTypes.login;

  onLoginBegin?: () => void;
  onLoginEnd?: (result: LoginResult) => void;
  onLogout?: () => void;

  protected abstract login0(options: Props): Promise<LoginResult>;

  /** An error in `login0` becomes a failed result. */
  async login(options: Props): Promise<LoginResult> {
    this.onLoginBegin?.();
    let result: LoginResult;
    try {
      result = await this.login0(options);
    } catch (error) {
      logger.error('login error', error);
      result = { errorCode: ErrorCode.failure(errorText(error)) };
    }
    // Runs after a failed login too. The callbacks stand outside the `try`, so an error thrown by
    // one rejects `login` instead of becoming a failed result.
    this.onLoginEnd?.(result);
    return result;
  }

  async logout(): Promise<void> {
    // Unlike in `login`, an error is not caught here: if `logout0` rejects, `onLogout` is not
    // called and the caller gets the rejection.
    await this.logout0();
    this.onLogout?.();
  }

  switchAccount(): Promise<void> {
    return this.switchAccount0();
  }

  hasLoginUI(): boolean {
    return false;
  }

  protected async logout0(): Promise<void> {}

  protected async switchAccount0(): Promise<void> {}
}
