/* Everything that the bot collects between battles. Each entry calls the same rules as its screen. */
import { claimChapterBox } from '@/hall/fighting/chapterBoxes';
import { newestChapter } from '@/hall/fighting/chapters';
import { ALL_DIFFICULTIES } from '@/hall/fighting/difficulties';
import { claimIdleGoal, collectIdleBoxes, IDLE_BOXES, openIdleBoxes } from '@/hall/fighting/idleBoxes';
import { nextSweepPayment, sweep, SWEEP_VIDEO, sweepsLeft } from '@/hall/fighting/sweep';
import {
  listedDungeons,
  SWEEP_VIDEO as DUNGEON_SWEEP,
  sweepDungeon,
  sweepsLeft as dungeonSweepsLeft,
} from '@/hall/sidemode/dungeons';
import { HallMgr } from '@/save/HallMgr';
import { signIn } from '@/liveops/signIn';
import { claimTask, listedTasks } from '@/liveops/tasks/dailyTasks';
import { boxesOf, claimBoxes, PERIODS } from '@/liveops/tasks/pointBoxes';
import { range } from '../tables/rows';
import { buyBoxes, buyDeals, takeFreeGoods, takeVideoGoods } from './shopping';
import { richestClearedStage } from './stages';
import type { FreeOffers } from './FreeOffers';

export interface IncomeSource {
  readonly name: string;
  /** A source that costs stamina is only used once no battle is worth fighting. */
  readonly costsStamina?: boolean;
  /** Takes all that is available now. It is called many times a day, so it must be safe to repeat. */
  collect(offers: FreeOffers): void;
}

const CHESTS_PER_STAGE = 3;

/** In order of priority: earlier entries get the day's free offers first. */
export const INCOME: readonly IncomeSource[] = [
  {
    name: 'chapter chests',
    collect() {
      for (const chapter of range(1, newestChapter()))
        for (const difficulty of ALL_DIFFICULTIES)
          for (const chest of range(0, CHESTS_PER_STAGE - 1)) claimChapterBox(chapter, difficulty, chest);
    },
  },
  { name: 'free shop goods', collect: takeFreeGoods },
  { name: 'shop gifts', collect: takeVideoGoods },
  { name: 'daily deals', collect: buyDeals },
  { name: 'shop chests', collect: buyBoxes },
  {
    name: 'idle chests',
    collect() {
      collectIdleBoxes();
      do IDLE_BOXES.forEach((_, colour) => openIdleBoxes(colour));
      while (claimIdleGoal());
    },
  },
  {
    name: 'dungeon sweeps',
    collect(offers) {
      for (const row of listedDungeons()) {
        const cleared = HallMgr.getFubenNandu(row.id) - 1;
        if (cleared === 0) continue;
        while (dungeonSweepsLeft(row, cleared) > 0 && offers.take(DUNGEON_SWEEP))
          sweepDungeon(row, cleared, 'video');
      }
    },
  },
  { name: 'sign-in', collect: () => void signIn() },
  {
    name: 'tasks',
    collect() {
      listedTasks().forEach(claimTask);
      claimBoxes(PERIODS.flatMap(boxesOf));
    },
  },
  {
    name: 'sweeps',
    costsStamina: true,
    collect(offers) {
      const stage = richestClearedStage();
      if (!stage) return;
      while (sweepsLeft() > 0) {
        const payment = nextSweepPayment();
        if (payment === 'video' && !offers.take(SWEEP_VIDEO)) return;
        if (!sweep(stage.chapter, stage.difficulty, payment)) return;
      }
    },
  },
];
