import '@/bundles';
import {
  clock,
  faults,
  instantiate,
  loadBundle,
  Node,
  openScene,
  Prefab,
  random,
  settle,
  step,
  storage,
  update,
} from '@/engine';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { ExcelLoader } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { Logic_Game } from '@/battle/Logic_Game';
import { UI_Game } from '@/battle/ui/UI_Game';
import { Bot, type BotHabits } from './Bot';

export interface BattleOptions extends BotHabits {
  readonly level: number;
  readonly seed: number;
  /** 0 normal, 1 hard, 2 hell. */
  readonly difficulty?: number;
  /** What he carries, in place of a new player's weapons. */
  readonly weapons?: readonly number[];
}

export interface Outcome {
  readonly seed: number;
  readonly level: number;
  readonly result: 'win' | 'fail';
  /** Of game time, without choices. */
  readonly seconds: number;
  /** Segments that died, in percent. */
  readonly progress: number;
  /** How far the farthest head came on its path, in percent. */
  readonly closest: number;
  readonly errors: number;
  /** What depends on the machine. */
  readonly cost: { readonly milliseconds: number; readonly speed: number };
}

/** A battle that lasts longer has got stuck. */
const LONGEST = 20 * 60;

/** The same for everybody: some weapons and shops look at the date. */
const DATE = Date.UTC(2027, 0, 5, 9);

let isLoaded = false;

async function load(): Promise<void> {
  if (isLoaded) return;
  LogMgr.quiet = true;
  const { sink } = faults;
  // What goes wrong once goes wrong sixty times a second.
  faults.sink = (message, error) => faults.count <= 3 && sink(message, error);
  await Promise.all(['game', 'common', 'excel'].map((name) => loadBundle(name)));
  const tables = ExcelLoader.loadAll();
  for (let i = 0; i < 3; i++) await step();
  const missing = await tables;
  if (missing.length > 0) throw new Error(`Tables are missing: ${missing.join(', ')}`);
  isLoaded = true;
}

/** Plays one battle to its end as fast as it goes. The same options bring the same battle. */
export async function playBattle(options: BattleOptions): Promise<Outcome> {
  await load();
  const { level, seed, difficulty = 0, weapons } = options;
  clock.reset(DATE);
  random.seed(seed);
  faults.count = 0;
  storage.clear();
  await Promise.all([PlayerDataMgr.init(), HallMgr.init()]);
  if (weapons) {
    const slots = PlayerDataMgr.dressUpArray;
    slots.forEach((_, i) => (slots[i] = weapons[i] ?? -1));
  }
  const bot = new Bot(options);
  ports.screens = bot;
  Logic_Game._levelModel = 0;
  Logic_Game.levelNanDu = difficulty;
  Logic_Game.levelId = level;

  const bundle = (await loadBundle('game'))!;
  const scene = openScene(new Node('battle'));
  const screen = scene.addChild(instantiate(bundle.peek('prefabs/UI_Game', Prefab)!)).getComponent(UI_Game)!;
  screen.init('game', 'UI_Game', []);

  const began = performance.now();
  let updates = 0;
  let closest = 0;
  while (!bot.result && updates < LONGEST * 60) {
    bot.play();
    update();
    await settle();
    updates++;
    for (const { head, pathdata } of Logic_Game.dragonView) {
      if (head) closest = Math.max(closest, head.moveIndex / pathdata.length);
    }
  }
  const milliseconds = performance.now() - began;
  const segments = Logic_Game.dragonView.flatMap(({ fenduanObject }) => fenduanObject);
  const dead = Logic_Game.GetLevelCurrPro();
  Logic_Game.backHome();
  scene.destroy();
  return {
    seed,
    level,
    result: bot.result ?? 'fail',
    seconds: Math.round(updates / 6) / 10,
    progress: Math.floor((100 * dead) / segments.length),
    closest: Math.round(100 * closest),
    errors: faults.count,
    cost: { milliseconds: Math.round(milliseconds), speed: Math.round((updates * 1000) / 60 / milliseconds) },
  };
}
