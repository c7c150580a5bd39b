import { Component, view, Widget } from '@/engine';

/** Moves a node that hangs at the top further down on screens at least twice as high as wide. */
export class DingBuShiPei extends Component {
  /** By how much. */
  lenpinvalue = 0;
  /** Widgets follow their parent's size by themselves; these are put back to their edges after the move as well. */
  isNeedUpdateChildrenWidget = false;
  childrenWidget: readonly Widget[] = [];

  override onLoad(): void {
    const widget = this.getComponent(Widget);
    if (!widget || view.height / view.width < 2) return;
    widget.top = (widget.top ?? 0) + this.lenpinvalue;
    if (this.isNeedUpdateChildrenWidget) this.scheduleOnce(this.UpdateChildrenWidget, 0);
  }

  /** One in each update. */
  UpdateChildrenWidget(): void {
    const [next, ...rest] = this.childrenWidget;
    this.childrenWidget = rest;
    if (next?.isValid) next.align();
    if (rest.length > 0) this.scheduleOnce(this.UpdateChildrenWidget, 0);
  }
}
