/* Random taps all over the hall. Another run: MONKEY_SEED=7 npx vitest run tests/hall/monkey */
import { expect, test, vi } from 'vitest';
import { random, step, UPDATE } from '@/engine';
import { GuideName, PropId } from '@/core/Const_Common';
import { setLocal } from '@/core/LocalizationManager';
import { HOSTED_MODES } from '@/hall/sidemode/dungeonModes';
import { builtPrefabs } from '@/liveops/hub/sideGames';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { Logic_Game } from '@/battle/Logic_Game';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { UIManager } from '@/ui/UIManager';
import { Hands } from '../battle/monkey/Hands';
import { seen } from '../eyes';
import { expectSaveEqualsMemory } from '../save/reload';
import { openHall, overHall, useHall, type HallSave } from './hall';

useHall();

/**
 * A fixed default makes runs comparable; a seed from a failed run can be passed in again.
 */
const SEED = Number(process.env.MONKEY_SEED ?? 1);
/**
 * Minutes of game time, not of real time.
 */
const MINUTES = 4;
/** Nothing in the hall loads for this many seconds. */
const LONGEST_COVER = 3;

const PLAYERS: Record<string, HallSave> = {
  'a player after the first battle': {
    chapter: 2,
    announce: true,
    prepare: () => PlayerDataMgr.SetGuideIndex(GuideName.武器升级, 1),
  },
  'a veteran': {
    chapter: 20,
    announce: true,
    items: {
      [PropId.金币]: 50_000,
      [PropId.钻石]: 500,
      [PropId.体力]: 300,
      [PropId.免广卡]: 3,
      1: 200,
      24: 3,
    },
    prepare: () => HallMgr.setFubenNandU(1, 3),
  },
};

/** The side games have bots of their own. */
function keepOutOfSideGames(): void {
  // Emptied in place, because the modules that import this collection share it.
  HOSTED_MODES.clear();
  vi.spyOn(builtPrefabs, 'has').mockReturnValue(false);
}

test.each(Object.entries(PLAYERS))(
  "random taps can't break the hall of %s",
  { timeout: 300_000 },
  async (_, save) => {
    setLocal('zh');
    keepOutOfSideGames();
    await openHall(save);
    // Seeded after the hall is open, so that random numbers drawn during the opening don't shift
    // the taps.
    random.seed(SEED);
    const hands = new Hands();
    const visited = new Set<string>();
    let covered = 0;
    // UPDATE is the game time of one step in seconds; at 1/60 this would make 14,400 steps.
    for (let updates = 0; updates < (60 * MINUTES) / UPDATE; updates++) {
      const battle = UIManager.getViewByName('game', 'UI_Game');
      // A battle that is still loading gets neither taps nor a way home; the loop just steps on
      // until it is ready.
      if (!battle) hands.play();
      else if (battle.isReady) {
        expect(overHall()[0], 'the lowest screen during a battle').toBe('UI_Game');
        Logic_Game.backHome();
      }
      await step();
      // Imports finish in real time, which simulated steps don't wait for.
      if (updates % 60 === 0) await vi.dynamicImportSettled();
      for (const name of overHall()) visited.add(name);

      // Counts uninterrupted cover. One update without the overlay starts again at 0.
      covered = LoadingMgr.loadingComp?.node.active ? covered + UPDATE : 0;
      if (covered > LONGEST_COVER) expect.fail(`The overlay stays over ${overHall()}.`);
      // During a battle the hall may be gone, which counts as no pages.
      const pages = seen('moduleFather')?.children.filter(({ active }) => active) ?? [];
      if (pages.length > 1) expect.fail('Two tab pages are shown.');
    }
    // Guards against a run that passes because its taps hit nothing.
    expect(visited.size).toBeGreaterThan(4);
    expect(Object.values(PlayerDataMgr.globalData.propMap).filter((count) => count < 0)).toEqual([]);
    await expectSaveEqualsMemory();
  },
);
