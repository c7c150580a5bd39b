import {
  Button,
  Component,
  hostEvents,
  nodesAt,
  PassInput,
  point,
  Size,
  touches,
  view,
  type Node,
  type Point,
  type Touch,
} from '@/engine';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { LogMgr } from '@/core/LogMgr';
import { ClickNodeManager } from './ClickNodeManager';

/** The touch id of the game's own taps. Those of fingers and mice aren't negative. */
const OWN_TAP = -1;

/** The topmost node there that keeps a tap. */
export const receiverAt = (at: Point): Node | undefined =>
  nodesAt(at).find((node) => !node.getComponent(PassInput));

/** Taps in place of the player. */
export function tapAt({ x, y }: Point): void {
  for (const kind of ['start', 'end'] as const) touches.feed(kind, OWN_TAP, x, y);
}

/** Covers all screens and shows a sparkle for every touch outside a battle. It passes all touches on. */
export class GlobalClickManager extends Component {
  override onLoad(): void {
    this.node.addComponent(PassInput);
    this.node.on('touchstart', this.onclickstart, this);
    hostEvents.on('pressedBeside', this.tapBackdrop, this);
  }

  override onDestroy(): void {
    hostEvents.off('pressedBeside', this.tapBackdrop, this);
  }

  private onclickstart(touch: Touch): void {
    LogMgr.debug('GlobalClickManager screen location', touch.position);
    if (!GameGlobalVariable.isGameTime && touch.id !== OWN_TAP) void this.sparkle(touch.position);
  }

  /** A tap beside the game is a tap beside its popup, too. Only a backdrop is a button as large as the screen. */
  private tapBackdrop(): void {
    const [corner, opposite] = [point(1, 1), point(view.width - 1, view.height - 1)];
    const top = receiverAt(corner);
    if (top?.getComponent(Button) && top.getComponent(Size)!.covers(opposite)) tapAt(corner);
  }

  private async sparkle(at: Point): Promise<void> {
    const effect = await ClickNodeManager.GetEffectNode();
    if (!effect) return;
    if (this.isValid) this.node.addChild(effect).worldPosition = at;
    else ClickNodeManager.putNode(effect);
  }
}
