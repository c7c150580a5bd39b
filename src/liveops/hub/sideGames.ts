/* The games that the hub can start, and which of them it lists. */
import { platform } from '@/engine';
import { Excel } from '@/excel';
import type { HostedMode } from '@/hall/sidemode/ModeHolder';

export interface SideGame extends HostedMode {
  /** Becomes `zhiBoGameId`: the game's row of "moreGameConfig", if it has one. */
  readonly id?: number;
}

export interface HubEntry extends SideGame {
  readonly name: string;
  readonly icon: string;
  /** The chapter that must be cleared first. */
  readonly unlock: number;
}

const wheel = (prefab: string): HostedMode => ({ bundle: 'lunPanGame', prefab: `prefab/${prefab}` });
const arcade = (bundle: string): HostedMode => ({ bundle, prefab: `prefab/${bundle}` });

const GAMES_BY_ID: Readonly<Record<number, HostedMode | undefined>> = {
  1: { bundle: 'sub3', prefab: 'prefab/zhibogame' },
  2: wheel('LunPanGame'),
  3: wheel('LunPanGame'),
  4: wheel('SanXianGuiDongGame'),
  5: wheel('BaGuaZhuanPanGame'),
  6: wheel('BaGuaZhuanPanGame'),
  7: wheel('ScratchCardGame'),
  8: wheel('ScratchCardGame'),
  9: wheel('ScratchCardGame2'),
  10: arcade('MiNiGame21'),
  16: arcade('MiNiGame33'),
  17: arcade('MiNiGame44'),
  18: arcade('MiNiGame45'),
  19: arcade('MiNiGame48'),
};

/** Games without a row in "moreGameConfig". Only the developer profile lists them. */
const DEVELOPER_GAMES: readonly Omit<HubEntry, 'unlock'>[] = [
  { ...arcade('MiNiGame21'), id: 10, name: '钻地射手', icon: 'dev_drill' },
  { ...arcade('MiNiGame31'), name: '道具合成锅', icon: 'dev_propPot' },
  { ...arcade('MiNiGame32'), name: '金币合成锅', icon: 'dev_coinPot' },
  { ...arcade('MiNiGame46'), name: '兵线对冲', icon: 'dev_lanes' },
  { ...arcade('MiNiGame47'), name: '首领挑战', icon: 'dev_boss' },
  { ...arcade('sub0'), name: '弹球守卫', icon: 'dev_bounce' },
  { ...wheel('LunPanGame2'), name: '转盘药房2', icon: 'tu_2' },
  { ...wheel('BaGuaZhuanPanGame2'), name: '八格转盘2', icon: 'tu_5' },
  { ...wheel('BaGuaZhuanPanGame3'), name: '八格转盘3', icon: 'tu_6' },
];

/** The value of the column `isopen` that takes a game off the list. */
const CLOSED = -1;

export function sideGameById(id: number): SideGame | undefined {
  const mode = GAMES_BY_ID[id];
  return mode && { ...mode, id };
}

/** The games on offer, in the order in which they unlock. */
export function hubEntries(): HubEntry[] {
  const released = [...Excel.moreGameConfig_all.values()]
    .filter(({ isopen }) => isopen !== CLOSED)
    .sort((a, b) => a.unlock - b.unlock)
    .flatMap(({ id, name, icon, unlock }) => {
      const game = sideGameById(id);
      return game ? { ...game, name, icon, unlock } : [];
    });
  const unreleased = platform.devTools ? DEVELOPER_GAMES.map((game) => ({ ...game, unlock: 0 })) : [];
  return [...released, ...unreleased];
}
