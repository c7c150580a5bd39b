/*
 * Maps each battle view's key to its prefab path and its flags for blocking, masking and play. `as
 * const` keeps these values as literal types, and the key list below is derived from the same
 * table, so the two can't drift apart.
 */
import { keysOf } from './keysOf';

/** The battle screen and its popups. */
export const UIConfig_Game = {
  UI_Game: { prefab: 'prefabs/UI_Game', block: true, mask: false, isPlay: true },
  UI_GameRevive: { prefab: 'prefabs/pop/UI_GameRevive', block: true, mask: true },
  UI_GameWin: { prefab: 'prefabs/pop/UI_GameWin', block: true, mask: true },
  UI_GameWord: { prefab: 'prefabs/pop/UI_GameWord', block: true, mask: true },
  UI_GameWordPerView: { prefab: 'prefabs/pop/UI_GameWordPerView', block: true, mask: true },
  UI_GamePause: { prefab: 'prefabs/pop/UI_GamePause', block: true, mask: true },
  UI_BossComming: { prefab: 'prefabs/pop/UI_BossComming', block: false, mask: false },
  UI_GameWeapon: { prefab: 'prefabs/pop/UI_GameWeapon', block: false, mask: false },
} as const;

export const UIView_Game = keysOf(UIConfig_Game);
