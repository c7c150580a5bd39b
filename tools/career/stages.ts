/* How the bot chooses among the chapters and their difficulties. */
import { PropId } from '@/core/Const_Common';
import { chapterRow, hasCleared, newestChapter, recommendedPower } from '@/hall/fighting/chapters';
import { ALL_DIFFICULTIES, isDifficultyOpen } from '@/hall/fighting/difficulties';
import { HallMgr, type Difficulty } from '@/save/HallMgr';
import { range } from '../tables/rows';

export interface Stage {
  readonly chapter: number;
  readonly difficulty: Difficulty;
}

/** The bot returns to a higher difficulty once it has this many times the recommended power. */
const SAFE_MARGIN = 1.5;

const openStages = (): Stage[] =>
  range(1, newestChapter()).flatMap((chapter) =>
    ALL_DIFFICULTIES.filter(isDifficultyOpen).map((difficulty) => ({ chapter, difficulty })),
  );

/** How many difficulties of the chapter are won. */
const won = (chapter: number) => HallMgr.GetLevelNanDuData(chapter).finish;
const powerFor = ({ chapter, difficulty }: Stage) => recommendedPower(chapter, difficulty);

function goldOf({ chapter, difficulty }: Stage): number {
  const { levelaward, levelaward2, levelaward3 } = chapterRow(chapter);
  return [levelaward, levelaward2, levelaward3][difficulty].find(([id]) => id === PropId.金币)?.[1] ?? 0;
}

export const richestClearedStage = (): Stage | undefined =>
  openStages()
    .filter(({ chapter, difficulty }) => difficulty < won(chapter))
    .sort((a, b) => goldOf(b) - goldOf(a))[0];

/** The first chapter not cleared yet; undefined at the end of the game. */
export const frontier = (): Stage | undefined =>
  hasCleared(newestChapter()) ? undefined : { chapter: newestChapter(), difficulty: 0 };

/** The easiest higher difficulty that has never been won, if the bot is safely strong enough for it. */
export function easyFirstClear(): Stage | undefined {
  const power = HallMgr.GetZhanLi();
  return openStages()
    .filter(({ chapter, difficulty }) => difficulty > 0 && difficulty === won(chapter))
    .filter((stage) => SAFE_MARGIN * powerFor(stage) <= power)
    .sort((a, b) => powerFor(a) - powerFor(b))[0];
}
