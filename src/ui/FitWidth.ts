import { Component, Size } from '@/engine';

/** Makes its node smaller as a whole when its content has grown wider than `width`: no language is cut off. */
export class FitWidth extends Component {
  width = 100;
  /** The scale at which it is drawn as long as it fits. */
  scale = 1;

  override onEnable(): void {
    this.node.on('resized', this.fit, this);
    this.fit();
  }

  override onDisable(): void {
    this.node.off('resized', this.fit, this);
  }

  private fit(): void {
    const wide = this.getComponent(Size)?.width ?? 0;
    this.node.scale = wide > 0 ? Math.min(this.scale, this.width / wide) : this.scale;
  }
}
