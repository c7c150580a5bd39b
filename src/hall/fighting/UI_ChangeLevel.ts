import { Button, Label } from '@/engine';
import { getI18NText } from '@/core/LocalizationManager';
import { HallMgr } from '@/save/HallMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { SCROLL_VERTICAL, ScrollList } from '@/ui/ScrollList';
import { UIView } from '@/ui/UIView';
import { popInRows } from '../rows';
import { newestChapter } from './chapters';
import type { ChapterListEntry } from './Item_LevelChangeItem';

declare module '@/ui/Views' {
  interface Views {
    UI_ChangeLevel: UI_ChangeLevel;
  }
}

/** Space above the first row, and below the last one for the mark of the starting point. */
const MARGINS = [8, 28] as const;

export class UI_ChangeLevel_UIBindings extends bindings({
  scrollViewNode: ScrollList,
  zhanLiLabel: Label,
  closeBtn: Button,
}) {}

/** Lists the unlocked chapters, newest first, and jumps to one of them at a chosen difficulty. */
export class UI_ChangeLevel extends UIView<UI_ChangeLevel_UIBindings> {
  override _show(): void {
    this.auto_ui.zhanLiLabel.say(() => `${getI18NText('战斗力:')} ${HallMgr.GetZhanLi()}`);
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
