import { Component, view, Widget } from '@/engine';

/**
 * Moves a top-aligned node further down on screens at least twice as tall as they are wide. For prefabs that need
 * more room there than `Widget`, which keeps all screens clear of the notch.
 */
export class DingBuShiPei extends Component {
  /** The distance to move. */
  lenpinvalue = 0;
  /** Also realigns the children's widgets after the move. */
  isNeedUpdateChildrenWidget = false;
  childrenWidget: readonly Widget[] = [];

  override onLoad(): void {
    const widget = this.getComponent(Widget);
    if (!widget || view.height / view.width < 2) return;
    widget.top = (widget.top ?? 0) + this.lenpinvalue;
    if (this.isNeedUpdateChildrenWidget) this.scheduleOnce(this.UpdateChildrenWidget, 0);
  }

  /** Realigns one child per update. */
  UpdateChildrenWidget(): void {
    const [next, ...rest] = this.childrenWidget;
    this.childrenWidget = rest;
    if (next?.isValid) next.align();
    if (rest.length > 0) this.scheduleOnce(this.UpdateChildrenWidget, 0);
  }
}
