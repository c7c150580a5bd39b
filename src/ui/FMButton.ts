/*
 * Styles a button once, on load, and from then on plays a sound for its clicks.
 */
import { Button, Component } from '@/engine';
import { AudioMgr } from './AudioMgr';

const PRESS = { transition: 'scale', duration: 0.1, zoom: 0.9 } satisfies Partial<Button>;

/** Gives its node's button the standard press animation and click sound. */
export class FMButton extends Component {
  enableScale = true;
  enableSound = true;

  override onLoad(): void {
    const button = this.getComponent(Button);
    // A button that already has a transition keeps it. `enableScale` is read at this moment, so
    // changing it later does nothing.
    if (button?.transition === 'none' && this.enableScale) Object.assign(button, PRESS);
    this.node.on('click', this.onClick, this);
  }

  private onClick(): void {
    if (this.enableSound) AudioMgr.playEffect('Click');
  }
}
