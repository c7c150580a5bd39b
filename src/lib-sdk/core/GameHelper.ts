/*
 * Starts the SDK and gathers its parts as static members of one class, which is also published on
 * the global object. `init` registers the API classes, builds a module around each API object,
 * reports the start to the host and then runs the callback. The modules share one `AppApi` object
 * and one statistics object. The instance fields are undefined until `init` has assigned them,
 * whereas the classes, enums and file adapter are there as soon as the code is loaded.
 */
import { AdsApi } from '../api/AdsApi';
import { ApiUtil } from '../api/ApiUtil';
import { AppApi } from '../api/AppApi';
import { LoginApi } from '../api/LoginApi';
import { PayApi } from '../api/PayApi';
import { AdsModule } from '../modules/AdsModule';
import { AdsVideoManager } from '../modules/AdsVideoManager';
import { AppConsole } from '../modules/AppConsole';
import { AppModule } from '../modules/AppModule';
import { LoginModule } from '../modules/LoginModule';
import { PathHelper } from '../modules/PathHelper';
import { PayModule } from '../modules/PayModule';
import { EActivityType, EDevelopType, EItemType1, EUIType, PAUSE_STATE } from '../statistics/enums';
import { GameStatistics } from '../statistics/GameStatistics';
import { log } from './Console';
import { Engine, engine_type, NativeFileUtils, Sys } from './engine';
import { installNativeEntries } from './nativeEntries';
import { GameEvent } from './SdkEventEmitter';
import { Android_SDKPlug, IOS_SDKCLASS } from './SysApi';

/** Globals for UI-automation runs: the host injects the factory, and the SDK keeps the one agent. */
const automation = globalThis as { createAutomationAgent?(): object; automationAgent?: object };

/** The entry object of the app SDK. */
export class GameHelper {
  /**
   * The API classes are exposed as classes, since `getApi` takes the class itself to look up its
   * object.
   */
  static readonly AdsApi = AdsApi;
  static readonly AppApi = AppApi;
  static readonly LoginApi = LoginApi;
  static readonly PayApi = PayApi;
  static readonly EventManager = GameEvent;
  static readonly FileUtils = NativeFileUtils;
  static readonly GameStatistics = new GameStatistics();
  static readonly EActivityType = EActivityType;
  static readonly EDevelopType = EDevelopType;
  static readonly EItemType1 = EItemType1;
  static readonly EUIType = EUIType;
  static readonly PAUSE_STATE = PAUSE_STATE;

  // Available after `init`.
  static App: AppApi;
  /**
   * Wraps the same object that `App` exposes directly.
   */
  static AppUtil: AppModule;
  static AdsFunc: AdsModule;
  static AdsVideoManager: AdsVideoManager;
  static Login: LoginModule;
  static Pay: PayModule;

  /**
   * Becomes true only at the end of `init`, so a start that throws is repeated in full by the next
   * call.
   */
  private static _load = false;

  /** Starts the SDK. Later calls only run the callback. */
  static init(callback?: () => void): void {
    log('GameHelper init');
    if (GameHelper._load) return callback?.();
    AppConsole.init();
    log('AppConsole isInit', AppConsole.isInit);
    installNativeEntries();
    ApiUtil.init([AdsApi, AppApi, LoginApi, PayApi]);
    NativeFileUtils.init();
    Sys.setAlertGlobalError(false);

    // `ApiUtil.init` has received the classes by now; the lookups below must stay after it.
    const app = ApiUtil.getApi(AppApi);
    GameHelper.AdsFunc = new AdsModule(ApiUtil.getApi(AdsApi));
    GameHelper.Pay = new PayModule(ApiUtil.getApi(PayApi));
    GameHelper.Login = new LoginModule(ApiUtil.getApi(LoginApi));
    GameHelper.AppUtil = new AppModule(app);
    // Takes the ads module from the field, so `AdsFunc` must be assigned first.
    GameHelper.AdsVideoManager = new AdsVideoManager(GameHelper.AdsFunc, GameHelper.GameStatistics, app);
    GameHelper.App = app;

    app.onEnterGame('__home');
    // `??=` keeps an agent that already exists, and without an injected factory the agent stays
    // undefined.
    if (app.isPocoTestStatic() && engine_type === Engine.SKELO)
      automation.automationAgent ??= automation.createAutomationAgent?.();
    app.startGameForH5Static();
    GameHelper.AdsFunc.refreshVideoStatus();
    // Runs after the modules are assigned but before `_load` is set, so the callback must not call
    // `init` itself: that would repeat the whole start.
    callback?.();
    log('GameHelper end');
    GameHelper._load = true;
  }

  /** Whether a native host responds. */
  static readonly isSupport = ApiUtil.isSupport;
  /**
   * The same function, not a wrapper: a call through `GameHelper` doesn't pass `ApiUtil` as
   * `this`.
   */
  static readonly getApi = ApiUtil.getApi;
}

// Host apps may evaluate scripts that reach the SDK through these names.
Object.assign(globalThis, {
  GameHelper,
  _$sdkGlobal: { GameHelper, apiUtil: ApiUtil, Android_SDKPlug, IOS_SDKCLASS, PathHelper },
});
