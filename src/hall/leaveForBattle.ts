import { BundleNames } from '@/core/BundleNames';
import { UIView_Game } from '@/ui/UIConfig_Game';
import { UIManager } from '@/ui/UIManager';

/**
 * Opens the battle that `Logic_Game` is set up for, then closes the hall and whatever a second finger opened
 * meanwhile. Resolves to false, with the hall still open, if the battle screen fails to load.
 */
export async function leaveForBattle(): Promise<boolean> {
  const battle = await UIManager.open(BundleNames.Game, UIView_Game.UI_Game);
  if (!battle) return false;
  UIManager.closeBelow(battle);
  return true;
}
