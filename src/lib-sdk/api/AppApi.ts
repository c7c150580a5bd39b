/*
 * Binds typed functions to the host's static methods, one row for each, giving the Android name,
 * the signature and the iOS selector. A call picks the row's entry for the running platform; where
 * that entry is missing, the call is skipped, with or without a log line, and the row's fallback
 * is returned. The fields are built once per instance and hold no other state. The methods at the
 * end build their host function on each call, because they fill in defaults, convert results or
 * choose a different argument list for each platform.
 */
import { log, warn } from '../core/Console';
import { parseJson } from '../core/payload';
import { ApiUtil } from './ApiUtil';
import { hostMethod, lacking, NO_ANDROID, NO_IOS } from './hostMethod';

/** The host's general services. */
export class AppApi {
  static readonly apiName = 'AppApi';

  // --- start-up, analytics and online parameters

  readonly startGameForH5Static = hostMethod('startGameForH5Static', '()V', 'U3DGameStart');
  /**
   * Skipped silently on iOS, so the call in `GameHelper.init` needs no platform check.
   */
  readonly onEnterGame = hostMethod('onEnterGame', '(S)V', null);
  /** (name, label) */
  readonly onEvent = hostMethod('onEvent', '(SS)V', 'OnEvent:label:');
  /** (name, label) */
  readonly onEventDuration = hostMethod(
    lacking('Android no support', warn),
    '(SS)V',
    'OnEventDuration:label:',
  );
  readonly onNewEventDurationStart = hostMethod('onNewEventDurationStart', '(S)V', NO_IOS);
  readonly onNewEventDurationEnd = hostMethod('onNewEventDurationEnd', '(S)V', NO_IOS);
  /**
   * The selector has one colon, so iOS receives only the string; the boolean reaches Android
   * alone.
   */
  readonly flushCurrentUserInfo = hostMethod('setUserProperty', '(SZ)V', 'FlushCurrentUserInfo:');
  /** Takes a `VideoStage`. */
  readonly trackVideo = hostMethod('trackVideoStatic', '(I)V', 'TrackVideo:');
  /** Adds a line to the host's crash report. */
  readonly postBuglyInfo = hostMethod('StartBLYLogWithContent', '(S)V', 'StartBLYLogWithContent:');
  /**
   * An empty string can mean a missing parameter as well as a failed call, so callers need their
   * own default.
   */
  readonly getOnlineConfigParams = hostMethod('getOnlineConfigParams', '(S)S', 'GetOnlineParamByKey:');

  // --- device, app and account information

  readonly getDeviceId = hostMethod('getDeviceId', '()S', 'GetAppDeviceId');
  readonly getPackageName = hostMethod('getPackageName', '()S', 'GetBundleId');
  readonly getVersionName = hostMethod('getVersionName', '()S', 'GetNowAPPVersion');
  /**
   * On iOS this logs a refusal and returns 0, which callers must not take for a real version code.
   */
  readonly getVersionCode = hostMethod('getVersionCode', '()I', NO_IOS);
  readonly getInstallVersion = hostMethod('getInstallVersion', '()S', NO_IOS);
  readonly isInstallVersion = hostMethod('isInstallVersion', '()Z', 'IsUpgradeVersion');
  readonly isFirstStartVer = hostMethod('isFirstStartVer', '()Z', 'FirstStartVer');
  /**
   * Falls back to 1 instead of the neutral 0, so a run without a host counts as a first start.
   */
  readonly getStartNum = hostMethod('getStartNum', '()I', 'GetAppOpenNums', 1);
  readonly getOsLanguage = hostMethod('getOsLanguage', '()S', NO_IOS);
  readonly getLocaleOnlyLanguage = hostMethod('getLocaleOnlyLanguage', '()S', 'GetLocaleOnlyLanguage');
  readonly getOsCountryCode = hostMethod('getOsCountryCode', '()V', 'GetOsCountryCode');
  readonly getChannelInfoStatic = hostMethod('getChannelInfoStatic', '()S', NO_IOS);
  readonly getAppChannel = hostMethod('getAppChannel', '()S', 'GetNowAPPCHANNELID');
  readonly getAppChannelId = hostMethod('getAppChannelId', '()I', 'GetAppChannelId');
  readonly getOrganicInstallStatic = hostMethod('getOrganicInstallStatic', '()I', 'GetOrganicInstall');
  readonly getNetworkingStateStatic = hostMethod('getNetworkingStateStatic', '()I', 'NowHaveNetState');
  readonly getServerTimeByServerTimeZoneStatic = hostMethod(
    'getServerTimeByServerTimeZoneStatic',
    '()J',
    'ServerTimeByServerTimeZone',
  );
  readonly serverTimeStampWithoutTimeZone = hostMethod(
    'getServerTimeStatic',
    '()J',
    'ServerTimeStampWithoutTimeZone',
  );
  readonly getUnderAgeLimitLevelStatic = hostMethod(
    'getUnderAgeLimitLevelStatic',
    '()I',
    'GetUnderAgeLimitLevelStatic',
  );
  /** The app-tracking authorisation on iOS. */
  readonly getATTrackState = hostMethod(null, '()I', 'GetATTrackState', 2);
  /** Whether this run is a UI-automation test. */
  readonly isPocoTestStatic = hostMethod('isPocoTestStatic', '()Z', 'isPocoTestStatic');
  /**
   * Falls back to true, so the policy entry stays visible when the host gives no answer.
   */
  readonly isShowPolicy = hostMethod('isShowPolicy', '()Z', 'IsShowPolicy', true);
  readonly isShowFeedback = hostMethod(
    'isShowFeedback',
    '()Z',
    lacking('iOS no support isShowFeedback'),
    true,
  );
  /**
   * iOS always logs the refusal and then reports true through the fallback, so the result hides
   * nothing there.
   */
  readonly isShowShare = hostMethod('isShowShare', '()Z', lacking('iOS no support isShowShare'), true);
  /**
   * Unlike the flags above, this has no fallback of its own: iOS silently gets false.
   */
  readonly isShowMoreSettingStatic = hostMethod('isShowMoreSettingStatic', '()Z', null);

  // --- pages, dialogs, notifications and vibration

  readonly showFeedback = hostMethod('showFeedback', '()V', 'ShowFeedback');
  readonly gotoPrivacyPolicyStatic = hostMethod('gotoPrivacyPolicyStatic', '()V', 'JumpToPrivacyPolicyView');
  readonly gotoTermsServiceStatic = hostMethod('gotoTermsServiceStatic', '()V', 'JumpToUserAgreementView');
  readonly isRequestLocationInEeaOrUnknownStaticForNewGDPR = hostMethod(
    'isRequestLocationInEeaOrUnknownStatic',
    '()Z',
    'IsLocationInEea',
  );
  readonly showGDPRDialogStatic = hostMethod('showGDPRDialogStatic', '()V', 'ShowGDPRDialogInGame');
  readonly showEligibleAgeAlertStatic = hostMethod(
    'showEligibleAgeAlertStatic',
    '()V',
    'ShowEligibleAgeAlertStatic',
  );
  /**
   * Android has no counterpart and skips this silently, whereas the notification calls below log a
   * refusal there.
   */
  readonly showATTrackAuthorization = hostMethod(null, '()V', 'ShowATTrackAuthorization');
  readonly showExitDialog = hostMethod('showExitDialog', '()V', NO_IOS);
  /** Shows the store's rating prompt. */
  readonly goEvaluate = hostMethod('showEvaluate', '()V', 'GoEvaluate');
  readonly jumpToAppSetting = hostMethod('jumpToAppSetting', '()V', 'JumpToAppSetting');
  readonly showToast = hostMethod('showToast', '(S)V', 'ShowScreenDownTips:');
  readonly checkUserNotificationPermission = hostMethod(NO_ANDROID, '()V', 'CheckUserNotificationPermission');
  readonly clearLocalNotification = hostMethod(NO_ANDROID, '(S)V', 'ClearLocalNotification:');
  readonly showDelayNotification = hostMethod(NO_ANDROID, '(S)V', 'ShowDelayNotification:');
  /** (duration, level) */
  readonly vibrateStatic = hostMethod('vibrateStatic', '(JI)V', 'ActionVibrate:shakeLevel:');

  // --- text checks

  readonly checkSensitiveWord = hostMethod('checkSensitiveWord', '(S)S', 'CheckSensitiveWord:');
  /** (kind, text, extra) */
  readonly checkThirdSensitiveInfoStatic = hostMethod(
    'checkThirdSensitiveInfoStatic',
    '(ISS)V',
    'CheckThirdSensitiveWord:checkInfo:',
  );

  // --- asset files, asset packs and cloud archive

  readonly assetsExists = hostMethod('assetExists', '(S)Z', null);
  /**
   * iOS skips this silently and returns an empty string, the same result as for an empty file.
   */
  readonly readAssetFile = hostMethod('readAssetFile', '(S)S', null);
  /**
   * 0 stands for an empty file, a failed call and iOS alike.
   */
  readonly getFileSize = hostMethod('getFileSize', '(S)J', null);
  /** (from, to) */
  readonly copyFileToCache = hostMethod('copyFileToCache', '(SS)Z', null);
  readonly deleteCacheDirectory = hostMethod('deleteCacheDirectory', '(S)Z', null);
  readonly downloadGoogleAsset = hostMethod(
    'downloadGoogleAsset',
    '(S)V',
    lacking('downloadGoogleAsset iOS no support', warn),
  );
  /** Empty until the asset pack is installed. */
  readonly getGoogleAssetPath = hostMethod(
    'getGoogleAssetPath',
    '(S)S',
    lacking('getGoogleAssetPath iOS no support', warn),
  );
  /**
   * Returns nothing, so the archive can't be read from the result of this call.
   */
  readonly pullCloud = hostMethod('pullCloudArchive', '(S)V', 'PullCloudArchive:');

  // --- calls whose arguments or results are converted

  /** Sends an analytics event; `data` is the JSON text of its fields. */
  onNewEvent(name: string, data = ''): void {
    // On Android an event without data uses the host's one-argument form, and the signature must
    // change with the argument count because JNI finds a method by name and signature. iOS takes
    // the other branch even for empty data, since its selector has two colons and expects both
    // strings.
    if (ApiUtil.isAppAndroid && !data) hostMethod('onNewEvent', '(S)V', null)(name);
    else hostMethod('onNewEvent', '(SS)V', 'OnNewEventSkelo:infoStr:')(name, data);
  }

  /** In milliseconds; iOS reports seconds. */
  getFirstInstallTime(): number {
    // The neutral result 0 stays 0 after the conversion, so it still means that no time is known.
    // For example, 1700000000 from iOS becomes 1700000000000.
    const time = hostMethod('getFirstInstallTime', '()J', 'GetNowAPPFirstPlayTime')();
    return ApiUtil.isAppIOS ? time * 1000 : time;
  }

  /**
   * Undefined means that there is no host to ask, while 0 may also come from a host call that
   * failed. `Number` makes the result numeric even if the host answers with text.
   */
  getSystemLanguage(): number | undefined {
    if (!ApiUtil.isAppAndroid && !ApiUtil.isAppIOS) return undefined;
    return Number(hostMethod('getSystemLanguage', '()I', 'GetNowLanguageType')());
  }

  /** 0 unless the app is in store review. iOS reports the opposite: whether the review has finished. */
  getDesignModeHaveFinish(): number {
    // On iOS 1 (finished) becomes 0 and 0 (not finished) becomes 1. A failed call falls back to 0
    // before the inversion, so it gives 1 on iOS but 0 on Android.
    const result = hostMethod('getDesignModeStatic', '()I', 'GetDesignModeHaveFinish')();
    return ApiUtil.isAppIOS ? Number(!result) : result;
  }

  /**
   * The iOS selector has no colon, so neither argument is passed on there; both matter on Android
   * only.
   */
  gotoAppStore(target: string, extra = ''): boolean {
    return hostMethod('gotoAppStore', '(SS)Z', 'GotoAppStore')(target, extra);
  }

  startSettingStatic(text = ''): void {
    hostMethod('startSettingStatic', '(S)V', null)(text);
  }

  /**
   * The platforms expect the last two arguments in opposite order: iOS takes the count and then
   * the JSON text, Android the JSON text and then the count. Each signature must match its own
   * order, or the arguments no longer type-check and the JNI lookup fails on Android.
   */
  shareApp(
    type: number,
    title: string,
    content: string,
    image: string,
    infos: unknown[],
    count: number,
  ): void {
    // `as const` keeps this a tuple, so that spreading it still satisfies the typed parameter
    // list.
    const common = [type, title, content, image] as const;
    const ios = 'ShareAppMethodSkelo:shareTitle:shareContent:shareImage:count:infosArrStr:';
    if (ApiUtil.isAppIOS) hostMethod(null, '(ISSSIS)V', ios)(...common, count, JSON.stringify(infos));
    else hostMethod('shareAppSkelo', '(ISSSSI)V', null)(...common, JSON.stringify(infos), count);
  }

  shareAction(title: string, content: string, imagePath = ''): void {
    hostMethod('shareText', '(SSS)V', 'ShareAction:content:imagePath:')(title, content, imagePath);
  }

  /**
   * Returns an empty list rather than failing. An empty answer, which is also what iOS gives, is
   * read as "[]" and isn't logged; only parsed text that isn't an array logs the path. Entries are
   * turned into strings, so [1,"a"] gives "1" and "a".
   */
  getFilesFromDirectory(path: string): string[] {
    const text = hostMethod('getFilesFromDirectory', '(S)S', null)(path);
    const files = parseJson(text || '[]');
    if (Array.isArray(files)) return files.map(String);
    log('listFiles', path);
    return [];
  }

  /** Returns the path of the copy, if there is one. */
  copyAssetToCache(asset: string, target: string): string | undefined {
    // The neutral result is an empty string, which `||` turns into undefined, so a failed call and
    // iOS both look like a missing copy.
    return hostMethod('copyAssetToCache', '(SS)S', null)(asset, target) || undefined;
  }

  /** A null value removes the archive. */
  uploadCloud(key: string, value: string | null): void {
    // The cast only satisfies the signature's string type; null is passed on unchanged and must
    // not be replaced by an empty string, because it is the request to remove.
    hostMethod('uploadCloudArchive', '(SS)V', 'UploadCloudArchive:value:')(key, value as string);
  }
}
