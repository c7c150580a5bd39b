import { Component, stopTweens, tween, type Node, type Touch } from '@/engine';

const FROM = { x: 150, y: -40 };
const TO = { x: -50, y: -40 };

/** The hint of the very first battle: a hand slides over the hero until the player touches the screen. */
export class FirstGuideNode extends Component {
  declare readonly shouNode: Node;
  declare readonly closeBtnNode: Node;

  override onEnable(): void {
    const { shouNode } = this;
    shouNode.active = true;
    stopTweens(shouNode);
    shouNode.position = FROM;
    tween(shouNode).to(2, TO).set(FROM).delay(1).forever().start();
  }

  override start(): void {
    this.closeBtnNode.on('touchstart', this.close, this);
  }

  /** The touch that dismisses the hint also moves the hero. */
  private close(touch: Touch): void {
    touch.passOn();
    this.node.destroy();
  }
}
