/* Each chapter has three boxes per difficulty, which open at thresholds of its progress and pay once. */
import { HallMgr, type Difficulty } from '@/save/HallMgr';
import { GetPropRewardByID, rewardOf, type Reward } from '@/save/rewards';
import { clearedChapters } from '../unlocks';
import { chapterRow } from './chapters';
import { ALL_DIFFICULTIES } from './difficulties';

export type BoxState = 'locked' | 'ready' | 'claimed';

const REWARD_COLUMNS = [
  ['awardbox1', 'awardbox2', 'awardbox3'],
  ['awardbox4', 'awardbox5', 'awardbox6'],
  ['awardbox7', 'awardbox8', 'awardbox9'],
] as const;

/** In percent of the chapter's progress. */
export const boxThresholds = (chapter: number, difficulty: Difficulty): readonly number[] =>
  chapterRow(chapter).awardboshuid[difficulty];

export const boxContents = (chapter: number, difficulty: Difficulty, box: number): Reward =>
  rewardOf(chapterRow(chapter)[REWARD_COLUMNS[difficulty][box]]);

export function boxStates(chapter: number, difficulty: Difficulty): BoxState[] {
  // Not through `GetChatperRewardIds`: it saves the whole record for each chapter that has no flags yet.
  const claimed = HallMgr.hallData.chatperRewardIds[chapter]?.[difficulty] ?? [];
  const progress = HallMgr.GetLevelProForHall(chapter, difficulty);
  return boxThresholds(chapter, difficulty).map((threshold, box) => {
    if (claimed[box]) return 'claimed';
    return progress >= threshold ? 'ready' : 'locked';
  });
}

export const hasReadyBox = (chapter: number, difficulty: Difficulty): boolean =>
  HallMgr.getLevelPro(chapter, difficulty) > 0 && boxStates(chapter, difficulty).includes('ready');

/** The nearest cleared chapter before (-1) or after (1) this one that has a ready box, and the box's difficulty. */
export function nearestReadyBox(
  chapter: number,
  side: -1 | 1,
): { chapter: number; difficulty: Difficulty } | null {
  const cleared = clearedChapters();
  const first = side < 0 ? Math.min(chapter - 1, cleared) : chapter + 1;
  for (let other = first; other >= 1 && other <= cleared; other += side) {
    const difficulty = ALL_DIFFICULTIES.find((one) => hasReadyBox(other, one));
    if (difficulty !== undefined) return { chapter: other, difficulty };
  }
  return null;
}

/** Returns what was credited, or null if the box isn't ready. */
export function claimChapterBox(chapter: number, difficulty: Difficulty, box: number): Reward | null {
  if (boxStates(chapter, difficulty)[box] !== 'ready') return null;
  HallMgr.GetChatperRewardIds(chapter, difficulty)[box] = 1;
  HallMgr.SaveHallData();
  return GetPropRewardByID(boxContents(chapter, difficulty, box));
}
