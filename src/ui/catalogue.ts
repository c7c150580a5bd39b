import { BundleNames } from '@/core/BundleNames';
import { UIConfig_common } from './UIConfig_Common';
import { UIConfig_Entry } from './UIConfig_Entry';
import { UIConfig_Game } from './UIConfig_Game';
import { UIConfig_Home } from './UIConfig_Home';
import type { Views } from './Views';

/** How a screen is opened. */
export interface ScreenEntry {
  /** The prefab's path inside its bundle. */
  readonly prefab: string;
  /** The bundle that holds the prefab, if it isn't the one that lists the screen. */
  readonly bundle?: string;
  /** Blocks touches on everything behind the screen. */
  readonly block: boolean;
  /** Also dims the background. Requires `block`. */
  readonly mask?: boolean;
  /**
   * A request while the screen is open is queued until it closes, so that a second reward isn't swallowed.
   */
  readonly inTurn?: boolean;
  /**
   * The screen may follow a video that ends after the player has moved on into a battle, a dungeon or a side game. It
   * is then not opened, because the game would go on underneath it.
   */
  readonly notInPlay?: boolean;
  /** A battle, or the host of dungeons or side games: a reload of the page would end what is being played. */
  readonly isPlay?: boolean;
  /** A developer tool: its prefab is in the bundle "dev", and the release can't open it. */
  readonly dev?: boolean;
}

export type Screens = Readonly<Record<string, ScreenEntry>>;

/** Every screen of the game, by its bundle. */
export const catalogue = {
  [BundleNames.Resouce]: UIConfig_Entry,
  [BundleNames.Common]: UIConfig_common,
  [BundleNames.Game]: UIConfig_Game,
  [BundleNames.Home]: UIConfig_Home,
  [BundleNames.rerizerurid]: {
    FuBenGuiFuHuo: { prefab: 'prefab/FuBenGuiFuHuo', block: true, mask: true },
    FuBenGuiResule: { prefab: 'prefab/FuBenGuiResule', block: true, mask: true },
  },
  [BundleNames.MiNiGameCommon]: {
    MiNiGame_MoreGame: { prefab: 'prefab/MiNiGame_MoreGame', block: true, mask: true },
  },
} as const satisfies Record<string, Screens>;

export type ScreenBundle = keyof typeof catalogue;
export type ScreenKey<B extends ScreenBundle> = keyof (typeof catalogue)[B] & string;

/** The arguments of a screen's `_show`. A screen that is missing from `Views` takes none. */
export type ScreenArgs<K> = K extends keyof Views
  ? Views[K] extends { _show(...args: infer Args): unknown }
    ? Args
    : []
  : [];
