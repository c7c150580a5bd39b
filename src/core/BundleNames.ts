/** The asset bundles that code names as constants. */
export const BundleNames = {
  /** The built-in bundle "resources"; only `ResLoader` knows it by this name. */
  Resouce: 'resouce',
  Excel: 'excel',
  Audio: 'audio',
  Common: 'common',
  Home: 'home',
  Game: 'game',
  Icon: 'icon',
  Effect: 'effect',
  Guide: 'guide',
  Animation: 'animation',
  /** The developer tools, which the release doesn't include. */
  Dev: 'dev',
  MiNiGameCommon: 'MiNiGameCommon',
  Sub0: 'sub0',
  Sub3: 'sub3',
  rerizerurid: 'rerizerurid',
} as const;

export const MainGameBundle = BundleNames.Home;
