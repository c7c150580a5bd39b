import type { Node } from '@/engine';
import type { PotGame } from '@/side/MiNiGameCommon/pot/PotGame';
import type { SideBot } from './SideBot';

/** A brisk player's pace of four taps a second. */
const UPDATES_PER_TAP = 15;

/**
 * A bot for a merge-pot game. It closes the reveal popup, and otherwise taps whatever `choose` returns; null means
 * waiting.
 */
export const potBot = <Game extends PotGame>(
  bundle: string,
  gameOf: (root: Node) => Game,
  choose: (game: Game) => Node | null,
): SideBot => ({
  entrance: { hub: { bundle, prefab: `prefab/${bundle}` } },
  progress: (root) => gameOf(root).curWave + 1,
  play(root, hand) {
    const game = gameOf(root);
    let updates = 0;
    return () => {
      if (++updates % UPDATES_PER_TAP > 0 || game.mgr.isHalted) return;
      const popup = game.newRolePopup.node;
      const target = popup.active ? popup : choose(game);
      if (target) hand.tap(target);
    };
  },
});
