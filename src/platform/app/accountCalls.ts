import { LogMgr } from '@/core/LogMgr';
import type { LoginModule } from '@/lib-sdk/modules/LoginModule';

/** Logs an outcome without the user record or the stored value. */
const logCode = (operation: string) => (code: number) => LogMgr.info(`登录接口 ${operation}:`, code);

/** The host's account service. The game doesn't require a login, so these calls only log their outcome. */
export const accountCalls = (login: LoginModule) => ({
  loginAppServerStatic: () =>
    login.loginAppServerStatic(logCode('loginAppServerStatic'), () =>
      LogMgr.info('登录接口 loginAppServerStatic 无效'),
    ),
  loginUploadUserDataStatic: (key: string, value: string) =>
    login.loginUploadUserDataStatic(key, value, logCode('loginUploadUserDataStatic')),
  loginGetUserDataStatic: (key: string) =>
    login.loginGetUserDataStatic(key, logCode('loginGetUserDataStatic')),
  loginServerStateStatic: () => login.loginServerStateStatic(),
  getUserInfo: () => login.getUserInfo(),
  loginOff: () => login.loginOff(logCode('loginOff')),
});

export type AccountCalls = ReturnType<typeof accountCalls>;
