/*
 * A monkey test: plays battle after battle from a new player's first start, with random input and injected
 * failures. For a longer or different run: MONKEY_BATTLES=200 MONKEY_SEED=7 npx vitest run monkey
 */
import '@/bundles';
import { expect, onTestFinished, test, vi } from 'vitest';
import { clock, faults, JsonAsset, loadBundle, random, step, world, type Node } from '@/engine';
import { PropId } from '@/core/Const_Common';
import { Excel } from '@/excel';
import { TdanalyticsMgr } from '@/platform/TdanalyticsMgr';
import { HallWelcome } from '@/hall/HallWelcome';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { launch } from '@/start/launch';
import { UIManager } from '@/ui/UIManager';
import { Logic_Game } from '@/battle/Logic_Game';
import { reportStart } from '@/battle/results';
import { Watch } from '../../../tools/battle/Watch';
import { until } from '../../time';
import { Ledger } from './Ledger';
import { below, oneIn, oneOf } from './chance';
import { Hands } from './Hands';
import { Mishaps, FAILED_LOAD_MESSAGES } from './Mishaps';
import { Referee, screens } from './Referee';

const SEED = Number(process.env.MONKEY_SEED ?? 1);
const BATTLES = Number(process.env.MONKEY_BATTLES ?? 12);
/** After this many updates in one battle, or between two, the game counts as stuck. */
const STUCK_UPDATES = 60 * 60 * 15;
/** Speeds up the chains, so that more battles end in less time. */
const SPEED_UP = 8;
/** The run continues, for a limited number of extra battles, until all of these have occurred. */
const REQUIRED_EVENTS = [
  ['win', 'defeat', 'quit', 'restart'],
  ['mode 1', 'mode 2', 'coins'],
  ['战斗复活', '词条换一批', '词条全都要', '结算双倍领取'],
].flat();
const MORE = 100;

async function startGame(): Promise<void> {
  clock.reset(Date.UTC(2027, 0, 5, 9));
  const names = ['resources', 'game', 'excel', 'animation', 'audio', 'common', 'home'];
  const [resources, game] = await Promise.all(names.map((name) => loadBundle(name)));
  // Files load in real time, which a seed can't reproduce.
  let hasPaths = false;
  void game!.loadDir('pathConfig', JsonAsset).then(() => (hasPaths = true));
  await until(() => hasPaths);
  void launch(resources);
  await until(() => UIManager.getViewByName('game', 'UI_Game')?.isReady === true);
}

/** The hall has its own tests. Here it shows no popups and only leads to the next battle. */
function silenceHall(): void {
  vi.spyOn(HallWelcome.prototype, 'prepare').mockImplementation(() => {});
  vi.spyOn(HallWelcome.prototype, 'present').mockImplementation(() => {});
}

async function leaveHall(): Promise<void> {
  Logic_Game.levelId = 1;
  reportStart();
  await new Promise<void>((later) => clock.after(1000, later));
  while (!(await UIManager.open('game', 'UI_Game')));
  UIManager.closeView('home', 'UI_Hall');
}

/** Picks any battle that the hall can offer, with random weapons. */
function chooseBattle(): void {
  const isCoins = oneIn(4);
  Logic_Game._levelModel = isCoins ? 1 : 0;
  Logic_Game.levelNanDu = isCoins ? 0 : below(3);
  Logic_Game.levelId = oneOf([...(isCoins ? Excel.dragonjinzhulevel_all : Excel.dragonlevel_all).keys()]);
  const weapons = [...Excel.dragonskill_all.values()].flatMap(({ id, skilllogic }) => (skilllogic ? id : []));
  const equipped = [...new Set(Array.from({ length: 1 + below(6) }, () => oneOf(weapons)))];
  PlayerDataMgr.dressUpArray.forEach((_, i, slots) => (slots[i] = equipped[i] ?? 0));
  if (oneIn(4)) PlayerDataMgr.AddPropById(PropId.免广卡, 2);
  if (oneIn(8)) PlayerDataMgr.AddPower(10);
}

const nodesIn = (node: Node): number => node.children.reduce((sum, child) => sum + nodesIn(child), 1);

/** Excludes the hall and the nodes that are created once and kept: overlay, guide, toasts and sparkles. */
function nodesOfScreens(): number {
  const kept = [
    UIManager.getUILoading(),
    UIManager.getUIGuide(),
    UIManager.getUITips(),
    UIManager.getUIBlock(),
    UIManager.getViewByName('home', 'UI_Hall')!.node,
  ];
  return kept.reduce((sum, layer) => sum - nodesIn(layer), nodesIn(world));
}

test(
  `the game survives ${BATTLES} battles of random input`,
  { timeout: 10_000 * (BATTLES + MORE) },
  async () => {
    silenceHall();
    await startGame();
    random.seed(SEED);
    const [watch, hands, mishaps, referee, ledger] = [
      new Watch(),
      new Hands(),
      new Mishaps(),
      new Referee(),
      new Ledger(),
    ];
    onTestFinished(() => watch.stop());
    faults.sink = (message, error) => console.error(message, error);
    TdanalyticsMgr.track_stage_start = () => {
      // The first battles follow a new player's normal course.
      if (ledger.battles < 3) return;
      chooseBattle();
      mishaps.change();
    };

    const hallNodes = new Set<number>();
    const missed = () => REQUIRED_EVENTS.filter((sight) => !ledger.seen.has(sight));
    while (ledger.battles < BATTLES + (missed().length > 0 ? MORE : 0)) {
      hands.isRestless = oneIn(3);
      const { battles } = ledger;
      const attack = oneOf([0.1, 1e3, 1e7, 1e7]);
      let wasInHall = false;
      for (let updates = 0; ledger.battles === battles; updates++) {
        if (updates > STUCK_UPDATES) expect.fail(`The monkey is stuck in ${screens()}.`);
        HallMgr.playerBaseAttribute!.attack = attack;
        for (const chain of Logic_Game.dragonView) chain.kuaiSpeed = SPEED_UP;
        if (!screens().includes('UI_Hall')) hands.play();
        await mishaps.play();
        await step();
        referee.look(mishaps.late > 0);
        if (wasInHall || String(screens()) !== 'UI_Hall') continue;
        wasInHall = true;
        hallNodes.add(nodesOfScreens());
        void leaveHall();
      }
      const problems = [...watch.problems].filter(
        (one) => mishaps.failed === 0 || !FAILED_LOAD_MESSAGES.test(one),
      );
      expect(problems, `in battle ${ledger.battles}`).toEqual([]);
    }

    expect([...hallNodes], 'nodes in the scene after each battle').toHaveLength(1);
    if (process.env.MONKEY_BATTLES) console.log(ledger.seen, mishaps.failed, clock.monotonic() / 1000);
    expect(missed(), 'situations that never occurred').toEqual([]);
  },
);
