import { Component, Size } from '@/engine';

/** Scales its node down when the content is wider than `width`, so that no translation is cut off. */
export class FitWidth extends Component {
  width = 100;
  /** The scale while the content fits. */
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
