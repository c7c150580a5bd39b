/*
 * Counts watched videos and records the last result of each chapter, for a host that wants these totals. The game
 * keeps its own per level and difficulty (`HallMgr.addGameVideoCount`, `setGameLevelFirst`).
 */
import { storage } from '@/engine';
import { DataManager } from './DataManager';
import { mapOf, string } from './readers';

const CHAPTER_VIDEOS = 'stats_chaptvideo';

class VideoStats {
  totalVideoNum = 0;
  gameVideoNum = 0;
  /** "win" or "lose", keyed by "chapter1", "chapter2" and so on. */
  ChapterStatus: Record<string, string> = {};
}

class Stats extends DataManager {
  override _secret_key = 'stats';
  private _data = new VideoStats();

  async init(): Promise<void> {
    this._data = this._overlay('video', new VideoStats(), await this._load('video'), {
      ChapterStatus: mapOf(string),
    });
  }

  getTotalVideoNum(): number {
    return this._data.totalVideoNum;
  }

  addTotalVideoNum(): void {
    this._data.totalVideoNum++;
    this.save();
  }

  getGameVideoNum(): number {
    return this._data.gameVideoNum;
  }

  addGameVideoNum(): void {
    this._data.gameVideoNum++;
    this.save();
  }

  /** Videos watched in the current chapter. */
  getChaptVideoNum(): number {
    return Number(storage.get(CHAPTER_VIDEOS)) || 0;
  }

  addChaptVideoNum(): void {
    storage.set(CHAPTER_VIDEOS, String(this.getChaptVideoNum() + 1));
    this.save();
  }

  resetChaptVideoNum(): void {
    storage.set(CHAPTER_VIDEOS, '0');
  }

  setChapterStatus(chapter: number, won: boolean): void {
    this._data.ChapterStatus[`chapter${chapter}`] = won ? 'win' : 'lose';
    this.save();
  }

  /** `key` has the form "chapter3". */
  getChapterStatus(key: string): string | undefined {
    return this._data.ChapterStatus[key];
  }

  private save(): void {
    this._save('video', this._data);
  }
}

export const Logic_Stats = Stats.getInstance();
