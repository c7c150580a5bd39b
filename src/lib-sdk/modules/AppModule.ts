/*
 * Starts requests on the host and hands the later replies to the caller's callbacks. The methods
 * that wait for a reply register their listener first and call the API afterwards, so that a quick
 * reply is not lost. Archive and asset pack requests can overlap under one callback name, so their
 * listeners pick out replies by the key or module name in the payload. Images are turned into a
 * path that can be shared before the share request is made.
 */
import type { AppApi } from '../api/AppApi';
import { log } from '../core/Console';
import { Sys } from '../core/engine';
import { JSGameCallbackEnum as Callback, type CallbackName } from '../core/JSGameCallbackEnum';
import { codeOf, fieldsOf, textOf, type Fields } from '../core/payload';
import { GameEvent } from '../core/SdkEventEmitter';
import { AppLogic } from './AppLogic';
import { ModuleBase } from './ModuleBase';
import { PathHelper } from './PathHelper';

/**
 * This and `SHARE_IMAGE` are values for the `type` argument of the host's `shareApp`.
 */
const SHARE_APP = 0;
const SHARE_IMAGE = 2;
const CERTIFIED = 1;
const OFFLINE = 0;

interface ShareOptions {
  title?: string;
  content?: string;
  success?(result: unknown): void;
}

interface AssetPackOptions {
  moduleName: string;
  success?(assetPath: string, moduleName: string): void;
  fail?(errorCode: string, moduleName: string): void;
  progress?(totalSize: number, downloadSize: number): void;
}

/** Listens to the callbacks whose `field` names the request; callbacks for other requests pass by. */
function listenFor(name: CallbackName, field: string, value: string, listener: (fields: Fields) => void) {
  // The match is strict, so a payload without the field is ignored.
  return GameEvent.on(name, (data) => {
    const fields = fieldsOf(data);
    if (fields[field] === value) listener(fields);
  });
}

/**
 * Stays registered while replies for other keys go by, and removes itself on the first one for its
 * own key.
 */
function awaitArchive(name: CallbackName, key: string, listener: (fields: Fields) => void): void {
  const id = listenFor(name, 'key', key, (fields) => {
    GameEvent.offUUID(id);
    listener(fields);
  });
}

/** Host services that respond asynchronously: consent, sharing, text checks, cloud archive and asset packs. */
export class AppModule extends ModuleBase<AppApi> {
  /**
   * Stays -1 until a certification reply arrives; only 1 lets `onCertification` answer at once.
   */
  private _cerStatus = -1;
  private inEeaListener = '';

  /** Calls back at once with whether the device may be in the EEA, and once more if the host learns better. */
  inEeaForGDPRListen(callback?: (inEeaOrUnknown: boolean) => void): void {
    callback?.(this.api.isRequestLocationInEeaOrUnknownStaticForNewGDPR());
    [this.inEeaListener] = this.expect(Callback.isRequestLocationInEeaOrUnknownCallback, ({ result }) =>
      callback?.(Boolean(result)),
    );
  }

  inEeaForGDPRRemove(): void {
    GameEvent.offUUID(this.inEeaListener);
  }

  showGDPRDialogStatic(callback?: (status: unknown) => void): void {
    this.listen([Callback.showGDPRInAppCallback, Callback.showGDPRCallback], ({ status }) =>
      callback?.(status),
    );
    this.api.showGDPRDialogStatic();
  }

  /** Returns a path that the native share sheet can read, or an empty string. */
  convertImage(path: string): string {
    if (!path.startsWith('http')) {
      // A ".dat" file comes back as a ".png" copy and other files under their own path. A path
      // that still starts with `ASSETS_FLAG` is then copied to a temporary file.
      const local = AppLogic.decodeLocalFile(path, 'png');
      return local.startsWith(PathHelper.ASSETS_FLAG) ? AppLogic.moveFileToTemp(local) : local;
    }
    if (Sys.getOS() !== Sys.OS_ANDROID) return path;
    log('安卓分享不了网络图片');
    return '';
  }

  shareApp(options: ShareOptions & { imagePath?: string }): void {
    // If the conversion fails, the title and text are still shared without an image, whereas
    // `shareImage` calls `fail`.
    this.share(SHARE_APP, options, options.imagePath ? this.convertImage(options.imagePath) : '');
  }

  shareImage(options: ShareOptions & { imageUrl: string; fail?(): void }): void {
    if (!options.imageUrl) log('imageUrl no empty');
    // An empty address skips the conversion and ends in `fail`.
    const image = options.imageUrl && this.convertImage(options.imageUrl);
    if (image) this.share(SHARE_IMAGE, options, image);
    else options.fail?.();
  }

  /** Asks the host's moderation service to rate a text. */
  checkThirdSensitiveInfoStatic(
    type: number,
    text: string,
    extra = '',
    onLevel?: (levelFlag: unknown) => void,
    onFail?: (message: string) => void,
  ): void {
    // Checked before listening, so that an offline call leaves no listener behind.
    if (Sys.getNetworkType() === OFFLINE) {
      log('Sensitive 无网');
      return onFail?.('无网 请求失败');
    }
    this.expect(Callback.checkThirdSensitiveInfoCallback, (payload) => {
      // The rating may sit in `result`, as an object or as JSON text, or in the payload itself. A
      // `result` of `{"code":200,"data":{"levelFlag":2}}` leads to `onLevel(2)`.
      const { code, data } = fieldsOf(payload.result || payload);
      if (codeOf(code) === 200) onLevel?.(fieldsOf(data).levelFlag);
      else onFail?.('请求失败');
    });
    this.api.checkThirdSensitiveInfoStatic(type, text, extra);
  }

  /** Code 1 means that the archive was stored. A null value removes it. */
  uploadCloudArchive(
    key: string,
    value: string | null,
    callback?: (code: number, key: string, message: string) => void,
  ): void {
    awaitArchive(Callback.uploadCloudArchiveCallback, key, ({ code, msg }) =>
      callback?.(codeOf(code), key, textOf(msg)),
    );
    this.api.uploadCloud(key, value);
  }

  /** Code 1 comes with the archive; -6 and -10 mean that the account has none. */
  pullCloudArchive(key: string, callback?: (code: number, value: string, message: string) => void): void {
    // The archive reaches the caller as text: an object such as `{ a: 1 }` becomes `{"a":1}`, and
    // a missing value becomes an empty string.
    awaitArchive(Callback.pullCloudArchiveCallback, key, ({ code, value, msg }) =>
      callback?.(
        codeOf(code),
        typeof value === 'object' ? JSON.stringify(value) : textOf(value),
        textOf(msg),
      ),
    );
    this.api.pullCloud(key);
  }

  downloadGoogleModuleAsset(options: AssetPackOptions): void {
    const { moduleName } = options;
    const installed = this.getGoogleModuleAssetPath(moduleName);
    // A pack that is already installed succeeds before this method returns, with no listener and
    // no download.
    if (installed) return options.success?.(installed, moduleName);
    const on = (name: CallbackName, listener: (fields: Fields) => void) =>
      listenFor(name, 'moduleName', moduleName, listener);
    // Reads `listeners` only when called, by which time the array below must be filled. Success
    // and failure each end all three subscriptions; a progress report ends none.
    const stop = () => listeners.forEach((id) => GameEvent.offUUID(id));
    const listeners = [
      on(Callback.downloadGoogleAssetSuccessCallBack, ({ assetPath }) => {
        stop();
        options.success?.(textOf(assetPath), moduleName);
      }),
      on(Callback.downloadGoogleAssetFailCallBack, ({ errorCode }) => {
        stop();
        options.fail?.(textOf(errorCode), moduleName);
      }),
      on(Callback.downloadGoogleAssetScheduleCallBack, ({ totalSize, downloadSize }) =>
        options.progress?.(Number(totalSize), Number(downloadSize)),
      ),
    ];
    this.api.downloadGoogleAsset(moduleName);
  }

  getGoogleModuleAssetPath(moduleName: string): string {
    return this.api.getGoogleAssetPath(moduleName);
  }

  /** Returns the listener's id, or an empty string if the user is already certified. */
  onCertification(callback: (status: number) => void): string {
    if (this._cerStatus === CERTIFIED) {
      callback(CERTIFIED);
      return '';
    }
    return GameEvent.once(Callback.certificationCallback, (data) => {
      // Kept for later calls. A status other than 1 is kept too, but the next call then waits for
      // a new reply.
      this._cerStatus = codeOf(fieldsOf(data).result);
      callback(this._cerStatus);
    });
  }

  offCertification(listenerId: string): void {
    GameEvent.offUUID(listenerId);
  }

  getOsCountryCode(callback: (code: string) => void): void {
    this.expect(Callback.OnlineIsoCountryCodeCallback, ({ result }) => callback(textOf(result)));
    this.api.getOsCountryCode();
  }

  private share(type: number, options: ShareOptions, image: string): void {
    // `success` gets the host's reply whatever it says, so the caller has to read the outcome from
    // it.
    GameEvent.only(Callback.afterShareApp, (result) => options.success?.(result));
    this.api.shareApp(type, options.title ?? '', options.content ?? '', image, [], 0);
  }
}
