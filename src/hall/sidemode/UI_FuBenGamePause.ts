import { GameStatistics } from '@/core/GameStatistics';
import { UI_MiNiGamePause } from '@/liveops/hub/UI_MiNiGamePause';

declare module '@/ui/Views' {
  interface Views {
    UI_FuBenGamePause: UI_FuBenGamePause;
  }
}

/** The pause menu of a dungeon. Leaving from it pays nothing and is reported as a quit. */
export class UI_FuBenGamePause extends UI_MiNiGamePause {
  protected override exit(): void {
    GameStatistics.game_quit();
    super.exit();
  }
}
