import { ports } from '@/core/ports';
import { Logic_Game } from '@/battle/Logic_Game';
import { UIManager } from '@/ui/UIManager';
import { Bot } from '../battle/Bot';
import type { Setting, Shot } from '../shot/shot';
import { openStage, patiently } from '../shot/screens';

/** Lets a bot play a level for so many seconds. */
export async function fight(setting: Setting, level: number, seconds: number): Promise<void> {
  await openStage(setting);
  const bot = new Bot();
  ports.screens = bot;
  Logic_Game.levelId = level;
  void UIManager.open('game', 'UI_Game');
  await patiently(() => Logic_Game.dragonView[0]?.nowHead != null, setting.skip);
  for (let i = 0; i < seconds * 60 && !bot.result; i++) {
    bot.play();
    await setting.skip(1 / 60);
  }
}

/** The first level in full swing. */
export default (async (setting) => fight(setting, 1, 70)) satisfies Shot;
