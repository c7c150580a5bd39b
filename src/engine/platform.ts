/** Where the game runs and what it offers there. Ask it; look at the page or its address nowhere else. */
export interface Platform {
  /** A web page. What only a developer may do there hangs on `devTools`. */
  isBrowser: boolean;
  /** Inside an app of ours, with its bridge to the device. */
  isNative: boolean;
  /** Inside another app that hosts small games. */
  isMiniGame: boolean;
  /** The device's system, in a web page too. */
  os: 'Android' | 'iOS' | 'none';
  /** What the device speaks, in lower case: "zh-cn", "en-us". */
  language: string;
  /** Who hands the game to the player. */
  channel: string;
  /** The developer's helpers: on while developing, off in what players get. */
  devTools: boolean;
}

/** The release profile in Node. The page's entry file fills in its own before anything reads it. */
export const platform: Platform = {
  isBrowser: true,
  isNative: false,
  isMiniGame: false,
  os: 'none',
  language: 'zh-cn',
  channel: 'web',
  devTools: false,
};

export function setPlatform(profile: Partial<Platform>): void {
  Object.assign(platform, profile);
}

/** What the page's browser tells about the device. */
export function deviceProfile(): Pick<Platform, 'os' | 'language'> {
  const { userAgent, language, maxTouchPoints } = navigator;
  // Tablets of that family call themselves desktop machines.
  const isIOS = /iPhone|iPad|iPod/.test(userAgent) || (userAgent.includes('Macintosh') && maxTouchPoints > 1);
  const os = isIOS ? 'iOS' : userAgent.includes('Android') ? 'Android' : 'none';
  return { os, language: language.toLowerCase() };
}
