/** Operating system, network and app visibility. This base class gives the defaults for a run without an engine. */
export class SysApi {
  readonly OS_IOS = 'iOS';
  readonly OS_ANDROID = 'Android';

  getOS(): string {
    return 'none';
  }

  /** 0: offline, 1: Wi-Fi or cable, 2: mobile data. */
  getNetworkType(): number {
    return 1;
  }

  setAlertGlobalError(_enabled: boolean): void {}
  onShow(_callback: () => void, _target?: object): void {}
  onHide(_callback: () => void, _target?: object): void {}
  offShow(_callback: () => void, _target?: object): void {}
  offHide(_callback: () => void, _target?: object): void {}
}

/** Calls a static method of the host. On Android the first of `args` is the JNI signature. */
export type StaticCall = (className: string, methodName: string, ...args: unknown[]) => unknown;

export const Android_SDKPlug = 'com/common/sdk/GameHelper';
export const IOS_SDKCLASS = 'VKDSDKManager';
