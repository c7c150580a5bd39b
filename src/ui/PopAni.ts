import { Animation, Component } from '@/engine';
import { ConstName } from '@/core/Const_Common';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';

/** Its node pops in whenever it appears, as popups do. */
export class PopAni extends Component {
  override onEnable(): void {
    const clip = GameGlobalVariable.GetAnimationClip(ConstName.window_in);
    if (!clip) return;
    const player = this.getComponent(Animation) ?? this.addComponent(Animation);
    player.addClip(clip);
    player.play(ConstName.window_in);
  }
}
