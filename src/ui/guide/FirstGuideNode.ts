import { Component, Node, stopTweens, tween, type Point } from '@/engine';
import { withParts } from '../withParts';

/** Seconds that the hand takes from the first place of its path to the last. */
const SLIDE_SECONDS = 2;

/** The hint on how to steer the nurse: a hand slides along a path until the player touches the screen. */
export class FirstGuideNode extends withParts(Component, { shouNode: Node, closeBtnNode: Node }) {
  path: readonly Point[] = [
    { x: 150, y: -40 },
    { x: -50, y: -40 },
  ];

  override onEnable(): void {
    const { shouNode } = this;
    const [start, ...places] = this.path;
    shouNode.active = true;
    stopTweens(shouNode);
    shouNode.position = start;
    const slide = tween(shouNode);
    for (const place of places) slide.to(SLIDE_SECONDS / places.length, place);
    slide.set(start).delay(1).forever().start();
  }

  override start(): void {
    this.closeBtnNode.on('touchstart', this.close, this);
  }

  private close(): void {
    this.node.destroy();
  }
}
