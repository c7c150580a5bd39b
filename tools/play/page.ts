/*
 * One battle in the browser, without a hall around it: `npm start`, then tools/play/?level=1&difficulty=0&lang=zh.
 * `seconds=60` lets a bot play so long first, `weapons=1,13` says what is carried.
 */
import { clock, deviceProfile, random, setPlatform, type Language } from '@/engine';
import { useFonts } from '@/engine/draw/fonts';
import { openPage } from '@/engine/draw/page';
import { openSpeaker } from '@/engine/speaker';
import '@/bundles';
import { ports, type ScreenOpener } from '@/core/ports';
import { fonts } from '@/fonts';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { catalogue } from '@/ui/catalogue';
import { UIManager } from '@/ui/UIManager';
import { Logic_Game } from '@/battle/Logic_Game';
import { Bot } from '../battle/Bot';
import { openStage } from '../shot/screens';

const prefabs = import.meta.glob('/bundles/game/prefabs/**/*.ts');
const query = new URLSearchParams(location.search);
const number = (name: string, usual: number) => Number(query.get(name) ?? usual);

/** Popups that are not built yet are answered by a bot; a battle that is over begins anew. */
class Screens implements ScreenOpener {
  readonly bot = new Bot();

  async open(bundle: string, key: string, loading?: boolean, ...args: unknown[]) {
    const entry = catalogue.game[key as keyof typeof catalogue.game];
    if (entry && `/bundles/game/${entry.prefab}.ts` in prefabs) {
      return UIManager.open('game', key as 'UI_Game', loading, ...(args as []));
    }
    const answer = await this.bot.open(bundle, key, loading, ...args);
    if (!this.bot.result && bundle === 'game') return answer;
    this.bot.result = null;
    clock.after(2000, () => Logic_Game.backHome(true));
    return answer;
  }

  closeAll(): void {
    UIManager.closeAll();
  }
}

const lang = (query.get('lang') ?? 'zh') as Language;
setPlatform({ ...deviceProfile(), language: lang });
if (query.has('seed')) random.seed(number('seed', 1));
openSpeaker();
useFonts(fonts);
const loop = await openPage();
await openStage({ lang, player: 'new', skip: (seconds) => loop.skip(seconds) });
const screens = new Screens();
ports.screens = screens;
const weapons = query.get('weapons')?.split(',').map(Number);
if (weapons) PlayerDataMgr.dressUpArray.forEach((_, i, slots) => (slots[i] = weapons[i] ?? -1));
Logic_Game.levelNanDu = number('difficulty', 0);
Logic_Game.levelId = number('level', 1);
await screens.open('game', 'UI_Game');

/** Lets the bot play, and answers how far the battle is. */
window.play = async (seconds) => {
  for (let i = 0; i < seconds * 60; i++) {
    screens.bot.play();
    await loop.skip(1 / 60);
  }
  return Logic_Game.GetLevelCurrPro();
};
await window.play(number('seconds', 0));

declare global {
  interface Window {
    play: (seconds: number) => Promise<number>;
  }
}
