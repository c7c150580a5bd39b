import { ports } from '@/core/ports';
import type { ScreenOpener } from '@/core/ports/screens';
import { UIManager } from '@/ui/UIManager';
import type { DragonView } from '@/battle/chains/DragonView';
import { Logic_Game } from '@/battle/Logic_Game';
import type { PopupArgs } from '@/battle/ui/BattlePopups';
import type { UI_Game } from '@/battle/ui/UI_Game';
import { Fight, type BattleOptions } from '../../tools/battle/Fight';
import { clearStage } from '../../tools/battle/stage';

/** A fake for the popups and the hall. An opened screen stays open until the test closes it. */
export class Popups implements ScreenOpener {
  readonly opened: string[] = [];
  last: PopupArgs | null = null;

  async open(_bundle: string, key: string, _loading?: boolean, ...args: unknown[]) {
    if (key === 'UI_Game') return UIManager.open('game', key);
    const popup = args[0] as PopupArgs | undefined;
    if (key === 'UI_BossComming') popup!.closeBack();
    else {
      this.opened.push(key);
      this.last = popup ?? null;
    }
    return { _close: () => {} };
  }

  closeAll(): void {
    UIManager.closeAll();
  }
}

export const battleScreen = (): UI_Game | null => UIManager.getViewByName('game', 'UI_Game');

/** Opens a real battle without input and, unless one is given, without a weapon. */
export async function openBattle(level: number, options: Partial<BattleOptions> = {}) {
  await clearStage();
  const { screen } = await Fight.begin({ level, seed: 1, weapons: [], ...options });
  const popups = new Popups();
  ports.screens = popups;
  return { screen, popups, chains: Logic_Game.dragonView as DragonView[] };
}
