import { BundleNames } from '@/core/BundleNames';
import { Downloads } from '@/core/Downloads';
import { UIView_Game } from '@/ui/UIConfig_Game';
import { UIManager } from '@/ui/UIManager';
import { prepareLevel } from '@/battle/prepareLevel';

/**
 * Opens the battle that `Logic_Game` is set up for, then closes the hall and whatever a second finger opened
 * meanwhile. Resolves to false, with the hall still open, if the battle fails to load: only the hall can return what
 * the player has paid.
 */
export async function leaveForBattle(): Promise<boolean> {
  if (!(await Downloads.require(prepareLevel, { canCancel: true }))) return false;
  const battle = await UIManager.open(BundleNames.Game, UIView_Game.UI_Game);
  if (!battle) return false;
  UIManager.closeBelow(battle);
  return true;
}
