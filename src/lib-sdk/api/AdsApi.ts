/*
 * Wraps the native host's advertising calls as functions that the game can call directly. Each is
 * built by hostMethod from a method name with a Java-style signature and an iOS counterpart, or
 * `lacking` where iOS has none.
 */
import { hostMethod, lacking } from './hostMethod';

/** The host's advertising methods. */
export class AdsApi {
  /**
   * ApiUtil stores the instance under this name, and lookups by string depend on it.
   */
  static readonly apiName = 'AdsApi';

  readonly hideBannerStatic = hostMethod('hideBannerStatic', '()V', 'HideBanner');
  readonly isIntersReady = hostMethod('interstitialIsReadyStatic', '()Z', 'IsIntersReady', true);
  /** (name, insertName) */
  readonly isInterstitialReadyStatic = hostMethod(
    'isInterstitialReadyStatic',
    '(SS)Z',
    lacking('isInterstitialReadyStatic IOS no support'),
    true,
  );
  /** (name, insertName, type) */
  readonly showInterstitialStatic = hostMethod('showInterstitialResult', '(SSS)Z', 'ShowInters:');
  readonly showVideoStatic = hostMethod('showVideoStatic', '(I)V', 'ShowVideoAds:');
  readonly isVideoReadyStatic = hostMethod('isVideoReadyStatic', '()Z', 'IsVideoReady');
  readonly isShowVideoStatic = hostMethod('isShowVideoStatic', '()Z', 'IsShowVideo');
  readonly setRemoveAds = hostMethod('setRemoveAdsStatic', '()V', 'SetRemoveAds');
  /**
   * Returns an integer, unlike the readiness checks, whose `Z` means boolean.
   */
  readonly getRemoveAdsState = hostMethod('getRemoveAdsState', '()I', 'GetRemoveAdsState');
  readonly setRestoreAdsStatic = hostMethod('setRestoreAdsStatic', '()V', 'SetRestoreAds');
  readonly showIconAds = hostMethod('showIconAds', '()V', 'ShowIconAds');

  /**
   * A method rather than a field so that `kind` can be omitted: `showBannerStatic()` passes 1.
   */
  showBannerStatic(kind = 1): void {
    hostMethod('showBannerStatic', '(I)V', 'ShowBanner:')(kind);
  }
}
