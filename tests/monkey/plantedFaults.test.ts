/* Each of the monkey's checks must notice a fault of its kind. */
import { expect, test, vi } from 'vitest';
import { NO_COVERAGE, type VisitPlan } from '../../tools/monkey/plan';
import { visit, type Game } from './visit';

/**
 * The same id appears as 1001 in the report expected by the last test.
 */
const GOLD = 1001;
const PLAN: VisitPlan = {
  seed: 1,
  touches: 150,
  devTools: false,
  endsInHall: true,
  from: 'veteran',
  coverage: NO_COVERAGE,
};

// A planted fault must not be hidden by a reload, or excused by a bad network or a full disk.
vi.mock('../../tools/monkey/Mishaps', () => ({
  Mishaps: class {
    /**
     * The methods do nothing but must exist, since the visit still calls them. Vitest hoists the
     * mock above the imports, so it applies to every later load of the module.
     */
    begin() {}
    play() {}
    relent() {}
  },
}));

/** Plants the fault once that screen is open. */
const on = (screen: string, plant: (game: Game) => unknown) => (game: Game) => {
  // Polls on the game's own clock, so the moment of planting is the same in each run of a plan.
  const watch = game.clock.every(10, () => {
    if (!game.UIManager.getAllViews().some(({ uiName }) => uiName === screen)) return;
    // Cancelled before planting; otherwise the next tick would plant the fault again.
    watch.cancel();
    plant(game);
  });
};

/**
 * The pattern ties each fault to the check that should find it, so a problem of another kind
 * doesn't pass.
 */
const FAULTS: [what: string, plant: (game: Game) => unknown, report: RegExp][] = [
  ['an exception', ({ clock }) => clock.after(500, () => JSON.parse('{')), /SyntaxError/],
  [
    'an overlay that stays',
    ({ clock, LoadingMgr }) => clock.every(10, () => LoadingMgr.show()),
    /overlay stays/,
  ],
  [
    'an input block that stays',
    ({ UIManager, newBlock }) => UIManager.getUIBlock().addChild(newBlock('lost_block')),
    /block stays/,
  ],
  [
    "a popup that can't be closed",
    async ({ UIManager }) => ((await UIManager.open('home', 'UI_Signin'))!._close = () => {}),
    /No touch leads back/,
  ],
  [
    'a negative balance',
    ({ PlayerDataMgr }) => {
      // Written straight into the map and then saved, so that storage and memory agree and only
      // the sign of the balance is wrong.
      PlayerDataMgr.globalData.propMap[24] = -1;
      PlayerDataMgr.SaveGlobalData();
    },
    /propMap\.24 is -1/,
  ],
  [
    'a change that is not saved',
    ({ PlayerDataMgr }) => PlayerDataMgr.iapGlobalData.totalRevenue++,
    /Storage differs from memory: \S+totalRevenue is 0 instead of 1/,
  ],
  [
    'a text with a missing value',
    ({ UIManager, Node, Label }) =>
      (UIManager.getUITips().addChild(new Node()).addComponent(Label).string = 'NaN'),
    /shows "NaN"/,
  ],
];

test.each(FAULTS)('the monkey notices %s', async (_, plant, report) => {
  // An unnoticed fault leaves `problem` null, which `toMatch` rejects.
  expect((await visit(PLAN, on('UI_Hall', plant))).problem).toMatch(report);
});

test('the monkey notices a battle that pays too much', async () => {
  const overpay = ({ PlayerDataMgr, Logic_Game }: Game) => {
    const { backHome } = Logic_Game;
    Logic_Game.backHome = (restart) => {
      // One extra coin just before the original runs, so the payout differs from what the battle
      // accounts for.
      PlayerDataMgr.AddPropById(GOLD, 1);
      backHome(restart);
    };
  };
  const { problem } = await visit({ ...PLAN, from: 'newcomer' }, on('UI_Game', overpay));
  expect(problem).toMatch(/The battle's accounts/);
});

test('the monkey notices a balance that a reload changes', async () => {
  // A short visit supplies a device with a real save. It has to end without a problem, so that the
  // next report can be put down to the miscount.
  const { device, problem } = await visit({ ...PLAN, touches: 20 });
  expect(problem).toBeNull();
  const miscount = ({ PlayerDataMgr }: Game) => {
    // Bound before `init` is replaced, so the wrapper calls the original and not itself.
    const init = PlayerDataMgr.init.bind(PlayerDataMgr);
    // Adds the coin after loading, so each load gives one more than was stored.
    PlayerDataMgr.init = () => init().then(() => PlayerDataMgr.AddPropById(GOLD, 1));
  };
  expect((await visit({ ...PLAN, from: device }, miscount)).problem).toMatch(/reloaded save differs.*1001/);
});
