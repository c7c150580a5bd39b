import { Component, view, Widget } from '@/engine';

/** Moves a node that hangs at the top further down on screens at least twice as high as wide. */
export class DingBuShiPei extends Component {
  /** By how much. */
  lenpinvalue = 0;

  override onLoad(): void {
    const widget = this.getComponent(Widget);
    if (widget && view.height / view.width >= 2) widget.top = (widget.top ?? 0) + this.lenpinvalue;
  }
}
