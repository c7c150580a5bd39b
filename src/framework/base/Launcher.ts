/*
 * Collects start-up parameters from WeChat's launch options or a web page's query string, or
 * reports none elsewhere. The base class merges them with the set stored at the first start, which
 * is there only once `recordLaunchParametersIfFirstBoot` has run. `launcher` picks the
 * implementation at its first call and keeps it.
 */
import { storage } from '@/engine';
import { Log } from '../log/Log';

export type LaunchParameters = Record<string, string>;

const FIRST_BOOT_KEY = 'orvant_lp_firstBoot';

/** Reports the parameters that the game was started with. Those of the first start are kept for attribution. */
export abstract class Launcher {
  defaultIgnoreFirstBootLaunchParameters = false;

  protected abstract currentParameters(): LaunchParameters;

  getLaunchParameters(ignoreFirstBoot = this.defaultIgnoreFirstBootLaunchParameters): LaunchParameters {
    // Current values win: stored a=1, b=2 and current a=3 give a=3, b=2.
    return { ...(ignoreFirstBoot ? {} : this.getFirstBootLaunchParameters()), ...this.currentParameters() };
  }

  /** The parameters with which the game last came to the foreground. */
  getEnterParameters(): LaunchParameters {
    return this.getLaunchParameters();
  }

  recordLaunchParametersIfFirstBoot(): void {
    // A start without parameters is stored as "{}", which is not empty text, so later starts don't
    // replace it.
    if (!storage.get(FIRST_BOOT_KEY)) storage.set(FIRST_BOOT_KEY, JSON.stringify(this.currentParameters()));
  }

  getFirstBootLaunchParameters(): LaunchParameters {
    try {
      // The fallback covers both a missing entry and the empty text left by
      // `clearFirstBootLaunchParameters`.
      return { ...(JSON.parse(storage.get(FIRST_BOOT_KEY) || '{}') as LaunchParameters) };
    } catch (error) {
      Log.getLogger('Launcher').error('the first-boot launch parameters are unreadable', error);
      return {};
    }
  }

  clearFirstBootLaunchParameters(): void {
    // Empty text counts as not recorded, so the next recording stores its parameters as the first
    // ones.
    storage.set(FIRST_BOOT_KEY, '');
  }
}

interface WechatLaunchApi {
  getLaunchOptionsSync(): { query?: LaunchParameters };
  getEnterOptionsSync(): { query?: LaunchParameters };
}

export class Launcher_Wechat extends Launcher {
  constructor(private readonly host: WechatLaunchApi) {
    super();
  }

  protected currentParameters(): LaunchParameters {
    return { ...this.host.getLaunchOptionsSync().query };
  }

  /**
   * Unlike the base method, this leaves out the first-boot parameters.
   */
  override getEnterParameters(): LaunchParameters {
    return { ...this.host.getEnterOptionsSync().query };
  }
}

export class Launcher_Browser extends Launcher {
  constructor(private readonly address: { readonly search: string }) {
    super();
  }

  /** Values stay percent-encoded, which is how the platform server expects them. */
  protected currentParameters(): LaunchParameters {
    const pieces = this.address.search.replace(/^\?/, '').split('&').filter(Boolean);
    // "?a=1&b&a=2" gives a "2" and b "true": the last duplicate wins, and a name without "="
    // counts as a flag. "a=" stays an empty text.
    return Object.fromEntries(
      pieces.map((piece) => piece.split('=')).map(([name, value = 'true']) => [name, value]),
    );
  }
}

export class Launcher_Dummy extends Launcher {
  protected currentParameters(): LaunchParameters {
    return {};
  }
}

function detectLauncher(): Launcher {
  const wechat = Reflect.get(globalThis, 'wx') as WechatLaunchApi | undefined;
  // Tested first, so WeChat wins even where a `location` exists.
  if (wechat) return new Launcher_Wechat(wechat);
  // `typeof` avoids the error that reading an undeclared global would throw.
  return typeof location === 'undefined' ? new Launcher_Dummy() : new Launcher_Browser(location);
}

let instance: Launcher | undefined;

export const launcher = (): Launcher => (instance ??= detectLauncher());
