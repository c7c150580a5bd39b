import { Button, Label, Node, Sprite } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { getI18NText2 } from '@/core/LocalizationManager';
import { StringUtils } from '@/core/StringUtils';
import { HallMgr, type Difficulty } from '@/save/HallMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { opacityOf } from '@/ui/opacityOf';
import { ScrollListItem } from '@/ui/ScrollListItem';
import { TipMgr } from '@/ui/TipMgr';
import { boxStates } from './chapterBoxes';
import { chapterRow, recommendedPower } from './chapters';
import { isDifficultyOpen } from './difficulties';

export interface ChapterListEntry {
  readonly chapter: number;
  /** Closes the picker. */
  readonly closeFunc: () => void;
}

export const CHAPTER_ROW_HEIGHT = 275;

/** The opacity of a higher difficulty that hasn't been cleared in the chapter. */
const FADED = 100;

export class item_levelChangeItem_UIBindings extends bindings({
  iconSprite: Sprite,
  levelLabel: Label,
  nameLabel: Label,
  entry0: Button,
  entry1: Button,
  entry2: Button,
}) {}

/** A row of the chapter picker: a chapter with one entry for each difficulty. */
export class Item_LevelChangeItem extends ScrollListItem<ChapterListEntry> {
  declare readonly auto_ui: item_levelChangeItem_UIBindings;
  private data: ChapterListEntry | null = null;

  private get entries(): Button[] {
    return [this.auto_ui.entry0, this.auto_ui.entry1, this.auto_ui.entry2];
  }

  override onLoad(): void {
    this.auto_ui.addClickListener((button) => this.JumpLevel(this.entries.indexOf(button)), this);
  }

  override onItemRender(data: ChapterListEntry): void {
    const ui = this.auto_ui;
    const { chapter } = (this.data = data);
    const { levelname, bossIcon } = chapterRow(chapter);
    ui.levelLabel.say(() => getI18NText2('第{1}章', [StringUtils.arabicToChinese(chapter)]));
    ui.nameLabel.string = levelname;
    ui.iconSprite.path = `${BundleNames.Home}/res/changeLevel/dragonIcon/${bossIcon}`;
    this.entries.forEach(({ node }, difficulty) => showEntry(node, chapter, difficulty));
  }

  private JumpLevel(difficulty: Difficulty): void {
    if (!isDifficultyOpen(difficulty)) return TipMgr.showToast('该模式尚未解锁');
    const { chapter, closeFunc } = this.data!;
    closeFunc();
    EventMgr.dispatchEvent(EVENT_TYPE.JumpLevel, chapter, difficulty);
  }
}

function showEntry(entry: Node, chapter: number, difficulty: Difficulty): void {
  const states = boxStates(chapter, difficulty);
  const isLit = difficulty === 0 || HallMgr.GetLevelNanDuData(chapter).finish > difficulty;
  opacityOf(entry.getChildByName('face')!, isLit ? 255 : FADED);
  entry.find('powerLabel')!.getComponent(Label)!.string = String(recommendedPower(chapter, difficulty));
  entry.getChildByName('redPoint')!.active = states.includes('ready');
  entry.find('box')!.children.forEach((icon, box) => {
    const look = states[box] === 'claimed' ? '_open' : '';
    icon.getComponent(Sprite)!.path = `${BundleNames.Home}/res/fighting/box_${box + 1}${look}`;
  });
}
