import { Component, type Sprite } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { lastViewableChapter, pickedDifficulty } from './chapters';

/** A strip of the carousel: three tiles, each the lair of one chapter in the look of its picked difficulty. */
export class HallMapItem extends Component {
  /** The tiles' sprites, left to right. */
  declare readonly chaoXueNodes: readonly Sprite[];
  /** The chapters of the tiles. At the ends of the carousel some of them don't exist. */
  mapIndexs: readonly number[] = [];

  SetMapIndexs(chapters: readonly number[]): void {
    this.mapIndexs = chapters;
    for (const chapter of chapters) this.ResetChaoXueById(chapter);
  }

  /** Redraws a chapter's tile, if it is on this strip. */
  ResetChaoXueById(chapter: number): void {
    const tile = this.chaoXueNodes[this.mapIndexs.indexOf(chapter)];
    if (!tile || chapter < 1 || chapter > lastViewableChapter()) return;
    tile.path = `${BundleNames.Home}/res/bg/chaoxue/dong_1_${pickedDifficulty(chapter) + 1}`;
  }
}
