import { Component, registerClasses } from '@/engine';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import type { LoginResponse } from '@/framework/api/UserService';
import type { LoginResult } from '@/framework/sdk/services';

/**
 * For the login screen of a build that has servers: runs a platform login and hands the result to the waiting
 * `gameFlow.login`.
 */
export class LoginUI extends Component {
  /** Completes the waiting login; null while there is none. */
  static get callback(): typeof ports.completeLogin {
    return ports.completeLogin;
  }

  async _login(call: () => Promise<LoginResponse>): Promise<void> {
    try {
      const response = await call();
      if (response.isSuccess())
        this.handleLoginResult({ errorCode: response.errorCode, loginData: response.data });
      else this.handleLoginFail(response.errorCode);
    } catch (error) {
      this.handleLoginFail(error);
    }
  }

  handleLoginResult(result: LoginResult): void {
    LoginUI.callback?.(result);
  }

  /** The login keeps waiting, so that the player can try again. */
  handleLoginFail(error: unknown): void {
    LogMgr.warn('The login attempt failed:', String(error));
  }
}

registerClasses({ LoginUI });
