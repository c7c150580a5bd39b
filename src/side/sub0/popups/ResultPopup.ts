import { Component, type Node, type Skeleton } from '@/engine';
import { playBanner } from '@/ui/playBanner';
import { CONTROLS_DELAY } from '@/liveops/hub/SideResultPopup';

/** The win or the loss popup. Its buttons are wired to the root. */
export class ResultPopup extends Component {
  declare readonly banner: Skeleton;
  /** The banner's looping animation. */
  declare readonly idle: string;
  declare readonly controls: Node;

  show(): void {
    this.node.active = true;
    playBanner(this.banner, this.idle);
    this.scheduleOnce(() => (this.controls.active = true), CONTROLS_DELAY);
  }
}
