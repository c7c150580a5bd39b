/* The fighting tab. `--level` shows another chapter than the newest one, `--at 1` or 2 a higher difficulty. */
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { ModuleIndexs } from '@/hall/Const_Module';
import { newestChapter } from '@/hall/fighting/chapters';
import { HallMgr } from '@/save/HallMgr';
import { openHallPage } from '../shot/hallPage';
import type { Shot } from '../shot/shot';

/** Enough destroyed segments for the first two boxes. */
const BEST_PROGRESS = 43;

export default (async (setting) => {
  await openHallPage(setting, ModuleIndexs.Fighting);
  const [chapter = newestChapter()] = setting.numbers?.('level') ?? [];
  const [difficulty = 0] = setting.numbers?.('at') ?? [];
  HallMgr.updateLevelPro(chapter, 0, BEST_PROGRESS);
  HallMgr.GetChatperRewardIds(chapter, 0)[0] = 1;
  EventMgr.dispatchEvent(EVENT_TYPE.JumpLevel, chapter, difficulty);
  await setting.skip(2);
}) satisfies Shot;
