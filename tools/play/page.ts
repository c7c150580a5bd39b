/*
 * One battle in the browser, without a hall before it: `npm start`, then tools/play/?level=1&difficulty=0&lang=zh.
 * `seconds=60` lets a bot play so long first, `weapons=1,13` says what is equipped, `coins` makes it the coin dungeon.
 */
import { deviceProfile, setPlatform, type Language } from '@/engine';
import { useFonts } from '@/engine/draw/fonts';
import { openPage } from '@/engine/draw/page';
import { openSpeaker } from '@/engine/speaker';
import '@/bundles';
import { ports } from '@/core/ports';
import { fonts } from '@/fonts';
import { UIManager } from '@/ui/UIManager';
import { Fight } from '../battle/Fight';
import { openStage } from '../shot/screens';

const query = new URLSearchParams(location.search);
const number = (name: string, usual: number) => Number(query.get(name) ?? usual);

const lang = (query.get('lang') ?? 'zh') as Language;
setPlatform({ ...deviceProfile(), language: lang });
openSpeaker();
useFonts(fonts);
const loop = await openPage();
loop.stop();
await openStage({ lang, player: 'new', skip: (seconds) => loop.skip(seconds) });
const fight = await Fight.begin({
  level: number('level', 1),
  difficulty: number('difficulty', 0),
  coins: query.has('coins'),
  seed: number('seed', Date.now()),
  weapons: query.get('weapons')?.split(',').map(Number),
});
await fight.play(number('seconds', 0));
fight.bot.lift();
ports.screens = UIManager;
loop.start();
