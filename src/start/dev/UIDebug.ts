import { Component, Label } from '@/engine';
import { ScrollList } from '@/ui/ScrollList';
import { ScrollListItem } from '@/ui/ScrollListItem';
import { withParts } from '@/ui/withParts';
import { DebugMgr } from '../DebugMgr';

/** A line of the panel. */
export class Item_Log extends withParts(ScrollListItem, { label: Label }) {
  override onItemRender(entry: unknown): void {
    const isData = Array.isArray(entry) || (entry instanceof Object && entry.constructor === Object);
    this.label.string = isData ? JSON.stringify(entry) : String(entry);
  }
}

/** The panel of `DebugMgr`. Scrolls to the newest line, and hides while it is empty. */
export class UIDebug extends withParts(Component, { list_logs: ScrollList }) {
  override onLoad(): void {
    DebugMgr.showOn(this);
  }

  show(entries: readonly unknown[]): void {
    this.node.active = entries.length > 0;
    this.list_logs.setDataList(entries);
    this.list_logs.scrollToBottom();
  }
}
