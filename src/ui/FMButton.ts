import { Button, Component } from '@/engine';
import { AudioMgr } from '@/core/AudioMgr';

/** Gives the button on its node the press and the click that all buttons have. */
export class FMButton extends Component {
  enableScale = true;
  enableSound = true;

  override onLoad(): void {
    const button = this.getComponent(Button);
    if (button?.transition === 'none' && this.enableScale) button.transition = 'scale';
    this.node.on('click', this.onClick, this);
  }

  private onClick(): void {
    if (this.enableSound) AudioMgr.playEffect('Click');
  }
}
