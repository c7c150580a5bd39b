/** The platform profile. Read it instead of detecting the platform anywhere else. */
export interface Platform {
  /** Running in a web page. Developer features depend on `devTools`, not on this. */
  isBrowser: boolean;
  /** Running inside our Android or iOS app, with its native bridge. */
  isNative: boolean;
  /** Running as a mini-game inside a host app. */
  isMiniGame: boolean;
  /** The device's operating system, also in a browser. */
  os: 'Android' | 'iOS' | 'none';
  /** The device's language tag in lower case, such as "zh-cn" or "en-us". */
  language: string;
  /** The distribution channel. */
  channel: string;
  /** Enables the developer tools. Off in the release. */
  devTools: boolean;
}

/** Defaults to the release profile. A page's entry file sets its own before anything reads it. */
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

/** Reads the operating system and language from the browser. */
export function deviceProfile(): Pick<Platform, 'os' | 'language'> {
  const { userAgent, language, maxTouchPoints } = navigator;
  // iPads report a desktop user agent.
  const isIOS = /iPhone|iPad|iPod/.test(userAgent) || (userAgent.includes('Macintosh') && maxTouchPoints > 1);
  const os = isIOS ? 'iOS' : userAgent.includes('Android') ? 'Android' : 'none';
  return { os, language: language.toLowerCase() };
}
