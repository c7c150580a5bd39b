/* Registers the login screen and voucher payments. The first step of a build that has servers (`README.md`). */
import { DevSDK } from '@/framework/sdk/DevSDK';
import { InternalPaySDK } from '@/framework/sdk/InternalPaySDK';
import { gameGlobal } from './gameGlobal';
import { GameInternalPayService } from './GameInternalPayService';
import { LoginService_LoginUI } from './LoginService_LoginUI';

/** A channel's own SDK goes between these two. */
const VOUCHERS_FIRST = -999999;
const FALLBACK_LAST = 9999999;

/** Call it once, after any `changeServerConfig`. */
export function initGameaSDKs(): void {
  const { platform, sdkEnv: env, sdkList, client } = gameGlobal;

  const fallback = new DevSDK({ platform, env });
  fallback.registerService('login', new LoginService_LoginUI());
  sdkList.addSDK(fallback, FALLBACK_LAST);

  const vouchers = new InternalPaySDK({ platform, env });
  vouchers.registerService('pay', new GameInternalPayService(platform));
  vouchers.initSDK(client);
  sdkList.addSDK(vouchers, VOUCHERS_FIRST);
}
