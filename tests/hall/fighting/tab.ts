/* Reads and operates the fighting tab. */
import { Excel } from '@/excel';
import { RedPointItem } from '@/hall/RedPointItem';
import { HallMgr } from '@/save/HallMgr';
import { read, seen } from '../../eyes';
import { until, wait } from '../../time';
import { overHall, press, tapBackdrop } from '../hall';

/**
 * Takes the first run of digits, so the words around the number don't matter. A label without
 * digits makes this throw instead of returning NaN.
 */
export const shownChapter = (): number => Number(/\d+/.exec(read('chapterLabel')!)![0]);

/**
 * False if the named node or a redPoint inside it isn't seen. A point with a RedPointItem counts
 * as lit by its inner node; one without that component is lit by being seen.
 */
export function hasDot(name: string): boolean {
  const node = seen(name);
  const point = node && seen('redPoint', node);
  return point !== null && (point.getComponent(RedPointItem)?.redPointNode.active ?? true);
}

/** Taps an arrow, or the box that it leads to, and waits until the slide has ended. */
export async function turn(arrow: 'leftBtn' | 'rightBtn' | 'leftBoxBtn'): Promise<void> {
  await press(arrow);
  await wait(0.5);
}

/**
 * Sums allbody / cutbody over the chapter's chains: 100/10 and 60/20 give 13 segments, so 50
 * percent stores 6.5, unrounded.
 */
export function reachProgress(chapter: number, difficulty: number, percent: number): void {
  const chains = Excel.dragonlevel(chapter)!.dragonId.map((id) => Excel.dragoninfo(id)!);
  const segments = chains.reduce((sum, { allbody, cutbody }) => sum + allbody / cutbody, 0);
  HallMgr.updateLevelPro(chapter, difficulty, (segments * percent) / 100);
}

export async function dismissReward(): Promise<void> {
  await until(() => overHall().includes('UI_GetItems'), 5);
  await tapBackdrop();
}
