/* Where the player is, and where they could be. */
import { Label, world, type Node } from '@/engine';
import { Downloads } from '@/core/Downloads';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { Logic_Game } from '@/battle/Logic_Game';
import { hallModuleData, ModuleIndexs } from '@/hall/Const_Module';
import { isDungeonUnlocked, listedDungeons } from '@/hall/sidemode/dungeons';
import { Item_NewMoude } from '@/hall/sidemode/Item_NewMoude';
import { clearedChapters } from '@/hall/unlocks';
import { HubTile } from '@/liveops/hub/HubTile';
import { hubEntries, sideGameById, type SideGame } from '@/liveops/hub/sideGames';
import { GuideCtrl } from '@/ui/guide/GuideCtrl';
import { UIManager } from '@/ui/UIManager';
import type { Entrance } from '../side/SideBot';
import { touchables } from './targets';

/** A game mode, and the way to it from the hall. */
export interface Destination {
  readonly name: string;
  readonly isUnlocked: boolean;
  /** The controls that lead there, last step first. Those that aren't on screen are missing. */
  route(): (Node | undefined)[];
}

export const screens = (): string[] => UIManager.getAllViews().map(({ uiName }) => uiName);

export const control = (name: string): Node | undefined =>
  touchables().findLast((node) => node.name === name);

/** The hall is the only screen, and nothing covers it. */
export const isInHall = (): boolean =>
  String(screens()) === 'UI_Hall' && !GuideCtrl.guideMask?.node.active && !Downloads.isBlocking;

/** The hall's visible tab pages. There must never be more than one. */
export const hallPages = (): Node[] =>
  UIManager.getViewByName('home', 'UI_Hall')?.auto_ui.moduleFather.children.filter(({ active }) => active) ??
  [];

const BATTLE = 'battle';
const dungeonName = (id: number) => `dungeon ${id}`;
const hubName = ({ id, bundle, prefab }: SideGame) => `hub ${id ?? `${bundle}/${prefab.split('/').at(-1)}`}`;

export function modeNameOf(entrance: Entrance): string {
  if ('dungeon' in entrance) return dungeonName(entrance.dungeon);
  return hubName(typeof entrance.hub === 'number' ? sideGameById(entrance.hub)! : entrance.hub);
}

/** The name of the destination that is being played, if any. */
export function currentMode(): string | null {
  const { fuBenId } = GameGlobalVariable;
  if (UIManager.getViewByName('game', 'UI_Game'))
    return Logic_Game._levelModel === 0 ? BATTLE : dungeonName(fuBenId);
  if (UIManager.getViewByName('home', 'UI_FenBenGame')) return dungeonName(fuBenId);
  const hub = UIManager.getViewByName('home', 'UI_MoreGame');
  return hub?.['game'] && !hub.getRoot()!.active ? hubName(hub['game']) : null;
}

const tab = (index: ModuleIndexs) =>
  hallPages()[0]?.name === hallModuleData[index].viewName ? undefined : control(`tab${ModuleIndexs[index]}`);

/** The row of a list that shows this name. */
const rowNamed = (rows: readonly { node: Node }[], name: string) =>
  rows.find(
    ({ node }) =>
      node.activeInTree && node.getComponentsInChildren(Label).some((label) => label._i18nKey === name),
  )?.node;

/** Read from the game's own lists, so a new dungeon or side game is included without a change here. */
export function destinations(): Destination[] {
  const battle = {
    name: BATTLE,
    isUnlocked: true,
    route: () => [control('startBtn'), tab(ModuleIndexs.Fighting)],
  };
  const dungeons = listedDungeons().map((row) => ({
    name: dungeonName(row.id),
    isUnlocked: isDungeonUnlocked(row),
    route: () => [
      UIManager.getViewByName('home', 'UI_ModulePop')?.['dungeon'] === row ? control('openBtn') : undefined,
      rowNamed(world.getComponentsInChildren(Item_NewMoude), row.fubenname),
      tab(ModuleIndexs.Collectibles),
    ],
  }));
  const hubGames = hubEntries().map((entry) => ({
    name: hubName(entry),
    isUnlocked: clearedChapters() >= Math.max(entry.unlock, 3),
    route: () => [
      rowNamed(world.getComponentsInChildren(HubTile), entry.name),
      control('UI_MoreGame_btn'),
      tab(ModuleIndexs.Fighting),
    ],
  }));
  return [battle, ...dungeons, ...hubGames];
}
