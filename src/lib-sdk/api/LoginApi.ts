/*
 * Binds the host's account calls to typed functions in the same way as `AppApi`, with no state of
 * its own. The fields map directly to a host method, while the two methods at the end exist
 * because Android takes numbers as text where iOS takes an integer.
 */
import { ApiUtil } from './ApiUtil';
import { hostMethod, NO_ANDROID, NO_IOS } from './hostMethod';

/** The host's account methods. */
export class LoginApi {
  static readonly apiName = 'LoginApi';

  readonly InitLogin = hostMethod(NO_ANDROID, '()V', null);
  /**
   * 0 is also the result when no host answers, so it can't be told apart from a state of 0.
   */
  readonly loginServerStateStatic = hostMethod('serverLoginStateStatic', '()I', 'GetLoginState');
  /** The user record as JSON text. */
  readonly getUserInfo = hostMethod('serverLoginGetUserInfoStatic', '()S', 'LoginGetUserInfo');
  readonly loginAppServerStatic = hostMethod('serverLoginAppStatic', '()V', 'LoginAction');
  /** (key, value) */
  readonly loginUploadUserDataStatic = hostMethod(
    'serverLoginUploadDataStatic',
    '(SS)V',
    'LoginUpDataInfo:value:',
  );
  /**
   * Returns nothing; the stored data doesn't come back as the result of this call.
   */
  readonly loginGetUserDataStatic = hostMethod('serverLoginGetDataStatic', '(S)V', 'LoginDownDataInfo:');
  readonly loginOff = hostMethod('doAccountLoginOffStatic', '()V', 'LoginOff');
  readonly openOppoGameCenterStatic = hostMethod('jumpLeisureSubject', '()V', NO_IOS);
  readonly loginDismissDialog = hostMethod('loginDismissDialog', '()V', 'DismissAllDialog');
  readonly visitorBindAccount = hostMethod('visitorBindAccount', '()V', 'VisitorBindLogin');
  /**
   * On iOS this uses the same selector as `getUserInfo`, so both give the same record there; only
   * Android has a separate method.
   */
  readonly serverNoUiLoginGetUserInfo = hostMethod(
    'serverLoginNoUiGetUserInfoStatic',
    '()S',
    'LoginGetUserInfo',
  );
  readonly serverCustomLogExit = hostMethod('serverLoginExitStatic', '()V', 'CustomLogExit');
  readonly showUserCenter = hostMethod('serverLoginShowUserCenterStatic', '()V', 'ShowUserCenter');
  readonly serverCustomClearAllLoginUserInfo = hostMethod(
    'serverNoUiClearUserDateStatic',
    '()V',
    'ClearLoginInfo',
  );

  /**
   * The type goes to iOS as a number and to Android as text, so 3 is sent as "3" there. Omitted
   * credentials are sent as empty strings, which keeps the argument count equal to the signature.
   */
  serverNoUiLoginAppStatic(type: number, openId = '', unionPassword = ''): void {
    const ios = 'LoginCustomType:openId:unionPassword:';
    if (ApiUtil.isAppIOS) hostMethod(null, '(ISS)V', ios)(type, openId, unionPassword);
    else hostMethod('serverNoUiLoginAppStatic', '(SSS)V', null)(String(type), openId, unionPassword);
  }

  /**
   * Android expects three strings, so (1, 2, "x") is sent as "1", "2" and "x".
   */
  serverLoginGetUnionCode(first: number, second: number, third: string): void {
    if (ApiUtil.isAppIOS) hostMethod(null, '(ISS)V', 'CustomGetUnionCode:type:openId:')(second, third, third);
    else hostMethod('serverNoUiGetUnionCodeStatic', '(SSS)V', null)(String(first), String(second), third);
  }
}
