/* Stands in for a distribution channel: during development, and for the services that a real channel lacks. */
import { clock } from '@/engine';
import type { Platform } from '../api/Platform';
import { ErrorCode } from '../base/ErrorCode';
import { errorText } from '../base/errors';
import { Result } from '../base/Result';
import { AbstractPayService } from './AbstractPayService';
import { AbstractSDK, type SDKOptions } from './AbstractSDK';
import { PAY_FAILED, type PayResult } from './payTypes';
import { AbstractAdService, AbstractLoginSerice, AbstractWebViewService, type LoginResult } from './services';

const AD_DURATION_MS = 5000;

export interface AdTestScene {
  showAd(): Promise<Result>;
}

export class DevAdService extends AbstractAdService {
  constructor(private readonly testScene?: AdTestScene) {
    super();
  }

  /**
   * With a test scene, the scene decides the result. Without one, the call resolves to success
   * after the 5000 ms delay.
   */
  async show(): Promise<Result> {
    if (this.testScene) return this.testScene.showAd();
    await clock.delay(AD_DURATION_MS);
    return Result.success(undefined);
  }
}

/** Creates the order and then always fails. */
export class DevPayService extends AbstractPayService {
  /**
   * `testCanPay` is inherited and always succeeds, so in an `SDKList` the search stops at this
   * service, and pay services behind it in priority order are not asked.
   */
  async payPayOrder(): Promise<PayResult> {
    return PAY_FAILED;
  }
}

export class DevLoginService extends AbstractLoginSerice {
  constructor(private readonly platform: Platform) {
    super();
  }

  protected async login0({ deviceId, device }: { deviceId?: string; device?: string }): Promise<LoginResult> {
    const response = await this.platform.user.deviceLogin(deviceId, device);
    const { errorCode } = response;
    // The error code is passed on either way; `loginData` is present only on success.
    return response.isSuccess() ? { errorCode, loginData: response.data } : { errorCode };
  }
}

export class DevWebViewService extends AbstractWebViewService {
  /** Opens web addresses only: a "javascript:" URL would run in the game's origin. */
  open(url: string): ErrorCode {
    if (!/^https?:\/\//i.test(url)) return ErrorCode.failure('only http and https URLs can be opened');
    try {
      // With "noopener" the opened page gets no `window.opener`, and the call returns null even
      // when it works. The return value therefore can't tell whether a window opened, and only an
      // exception is reported as a failure.
      window.open(url, '_blank', 'noopener');
      return ErrorCode.success();
    } catch (error) {
      return ErrorCode.failure(errorText(error));
    }
  }
}

export class DevSDK extends AbstractSDK {
  constructor(options: SDKOptions & { adTestScene?: AdTestScene }) {
    super('dev', options);
    // Registering also sets `service.sdk`, through which `pay` reaches `env.client`. No
    // `subscribe` or `user` service is registered here, so `getService` returns undefined for them
    // unless one is added later.
    this.registerService('ad', new DevAdService(options.adTestScene));
    this.registerService('pay', new DevPayService(options.platform));
    this.registerService('login', new DevLoginService(options.platform));
    this.registerService('webView', new DevWebViewService());
  }
}
