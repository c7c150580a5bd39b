import { Animation, Component, type Node } from '@/engine';
import { ConstName } from '@/core/Const_Common';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';

/** Plays the popup entrance on a node. Returns false if the clip hasn't loaded yet. */
export function popIn(node: Node): boolean {
  const clip = GameGlobalVariable.GetAnimationClip(ConstName.window_in);
  if (!clip) return false;
  const player = node.getComponent(Animation) ?? node.addComponent(Animation);
  player.addClip(clip);
  player.play(ConstName.window_in);
  return true;
}

/** Its node pops in whenever it appears. */
export class PopAni extends Component {
  override onEnable(): void {
    popIn(this.node);
  }
}
