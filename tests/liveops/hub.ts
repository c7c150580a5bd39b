/* Starts side games through the real hub in Node. Call `useHall()` at the top of the test file. */
import type { Node } from '@/engine';
import type { SideGame } from '@/liveops/hub/sideGames';
import type { UI_MoreGame } from '@/liveops/hub/UI_MoreGame';
import { UIManager } from '@/ui/UIManager';
import { openHall, type HallSave } from '../hall/hall';
import { until } from '../time';

export { overHall, press, slowVideos, toasts, useHall } from '../hall/hall';

const hub = (): UI_MoreGame | null => UIManager.getViewByName('home', 'UI_MoreGame');

/** The root node of the running game. A replay replaces it. */
export const runningGame = (): Node | undefined => hub()?.auto_ui.gameFather.children[0];

export async function openHub(save: HallSave = { chapter: 11 }): Promise<UI_MoreGame> {
  await openHall(save);
  void UIManager.open('home', 'UI_MoreGame');
  await until(hub);
  return hub()!;
}

/** Starts a game by its id, or by bundle and prefab. Resolves to its root node as soon as that is attached. */
export async function startSideGame(game: number | SideGame, save?: HallSave): Promise<Node> {
  void (await openHub(save)).ShowLittleGame(game);
  await until(() => runningGame() || !hub());
  const root = runningGame();
  if (!root) throw new Error(`The hub failed to load ${JSON.stringify(game)}.`);
  return root;
}
