import type { Words } from '@/engine';
import type { ScreenArgs, ScreenBundle, ScreenKey } from '@/ui/catalogue';

/** The part of `UIManager` that game rules need. Bots implement it to play without screens. */
export interface ScreenOpener {
  /** Resolves to the opened screen, or null if it failed to load. */
  open<B extends ScreenBundle, K extends ScreenKey<B>>(
    bundle: B,
    key: K,
    showLoading?: boolean,
    ...args: ScreenArgs<K>
  ): Promise<{ _close(): void } | null>;
  closeAll(): void;
}

export const screenPorts = {
  toast: (_text: Words): void => {},
  /** The loading overlay, which blocks all input. */
  loading: { show: (): void => {}, hide: (): void => {} },
  /** Null in headless runs without a bot. */
  screens: null as ScreenOpener | null,
  /** Whether a battle, dungeon or side game is open, which a reload of the page would end. */
  isPlaying: (): boolean => false,
  /** Opens the side-game collection over the current screen. */
  showSideGames: null as (() => void) | null,
};
