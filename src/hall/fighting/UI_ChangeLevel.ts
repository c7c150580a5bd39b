import { Button, Label, Size } from '@/engine';
import { getI18NText } from '@/core/LocalizationManager';
import { HallMgr } from '@/save/HallMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { SCROLL_VERTICAL, ScrollList } from '@/ui/ScrollList';
import { UIView } from '@/ui/UIView';
import { popInRows } from '../rows';
import { newestChapter } from './chapters';
import { CHAPTER_ROW_HEIGHT, type ChapterListEntry } from './Item_LevelChangeItem';

declare module '@/ui/Views' {
  interface Views {
    UI_ChangeLevel: UI_ChangeLevel;
  }
}

/** Space above the first row and below the last one. */
const MARGINS = [8, 8] as const;
/** A longer list is scrolled. */
const MAX_HEIGHT = 856;

export class UI_ChangeLevel_UIBindings extends bindings({
  scrollViewNode: ScrollList,
  zhanLiLabel: Label,
  closeBtn: Button,
}) {}

/** Lists the unlocked chapters, newest first, and jumps to one of them at a chosen difficulty. */
export class UI_ChangeLevel extends UIView<UI_ChangeLevel_UIBindings> {
  override _show(): void {
    this.auto_ui.zhanLiLabel.say(() => `${getI18NText('战斗力:')} ${HallMgr.GetZhanLi()}`);
    const height = MARGINS[0] + newestChapter() * CHAPTER_ROW_HEIGHT + MARGINS[1];
    this.auto_ui.scrollViewNode.getComponent(Size)!.height = Math.min(height, MAX_HEIGHT);
    // Building the panel and its rows in one update would make for a long frame.
    this.scheduleOnce(this.showRows);
  }

  override _clickListener(): void {
    this.CloseView();
  }

  private showRows(): void {
    const list = this.auto_ui.scrollViewNode;
    const newest = newestChapter();
    const closeFunc = () => this.CloseView();
    const entries = Array.from({ length: newest }, (_, i): ChapterListEntry => ({
      chapter: newest - i,
      closeFunc,
    }));
    list.setDataList(entries, SCROLL_VERTICAL, MARGINS);
    popInRows(list.content!.children);
  }
}
