/*
 * Lists the rows of the notice table, each of which folds and unfolds on its own. Filling the list
 * or unfolding a row changes the height of the `notices` node, and its resize event makes the view
 * fit the scroll panel. Read marks are kept by `HallMgr`, not by the rows.
 */
import { Button, Component, Label, Node, ScrollView, Size, type Prefab } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { RedPointType } from '@/core/RedPointType';
import { Excel, type Row } from '@/excel';
import { fillRows } from '@/hall/rows';
import { HallMgr } from '@/save/HallMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { UITools } from '@/ui/UITools';
import { UIView } from '@/ui/UIView';
import { withParts } from '@/ui/withParts';

/** One notice: its title, and its text while it is unfolded. */
export class NoticeRow extends withParts(Component, {
  header: Button,
  noticeTitle: Label,
  body: Label,
  foldMark: Node,
  unreadDot: Node,
}) {
  init({ id, desc, content }: Row<'dragongongao'>): void {
    this.noticeTitle.string = desc;
    this.body.string = content;
    this.unreadDot.active = !HallMgr.getGongGao(id);
    UITools.addClickEvent(this.header, () => this.toggle(id), this, 0);
  }

  private toggle(id: number): void {
    this.body.node.active = !this.body.node.active;
    // Flipping the sign turns the mark between two mirrored positions, for example 90 and -90. An
    // angle of 0 in the prefab would never change.
    this.foldMark.angle = -this.foldMark.angle;
    // The dot doubles as the unread flag, so only the first toggle saves the mark and announces
    // the red point change.
    if (!this.unreadDot.active) return;
    this.unreadDot.active = false;
    HallMgr.setGongGao(id);
    EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange, RedPointType.newgonggao);
  }
}

export class UI_GameGongGao_UIBindings extends bindings({
  list: ScrollView,
  notices: Node,
  closeBtn: Button,
}) {}

/** A longer list is scrolled. */
const MAX_HEIGHT = 860;

/** The list of notices. */
export class UI_GameGongGao extends UIView<UI_GameGongGao_UIBindings> {
  declare readonly row: Prefab;

  override _show(): void {
    const { notices } = this.auto_ui;
    // Registered before the rows are created, so that the resize they cause is not missed.
    notices.on('resized', this.fitList, this);
    fillRows(notices, this.row, [...Excel.dragongongao_all.values()], (node, notice) =>
      node.getComponent(NoticeRow)!.init(notice),
    );
  }

  override _clickListener(): void {
    this._close();
  }

  /** The panel is as high as the notices, which unfold. */
  private fitList(): void {
    const { list, notices } = this.auto_ui;
    // Notices 600 high give a panel of 600; at 1200 the panel stops at 860.
    list.getComponent(Size)!.height = Math.min(notices.getComponent(Size)!.height, MAX_HEIGHT);
  }
}
