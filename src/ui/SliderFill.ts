import { Component, Size, type Node } from '@/engine';

/** The bright part of a slider's track, which ends at the handle. */
export class SliderFill extends Component {
  knob: Node | null = null;

  override onEnable(): void {
    this.knob?.on('moved', this.follow, this);
    this.follow();
  }

  override onDisable(): void {
    this.knob?.off('moved', this.follow, this);
  }

  private follow(): void {
    const size = this.getComponent(Size);
    if (size && this.knob) size.width = Math.max(0, this.knob.x - this.node.x);
  }
}
