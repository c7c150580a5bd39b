import { Component, Digits, Label, Sprite, stopTweens, tween } from '@/engine';

const OUTLINES = { good: '#0D3B86', bad: '#6E0F37' } as const;

/** The face of a gate: a stat's name and its value, in blue while it helps and in red while it harms. */
export class GateBoard extends Component {
  /** The two images, as "bundle/path". */
  declare readonly good: string;
  declare readonly bad: string;

  private isGood: boolean | null = null;

  /** The parts are looked up below this node, because one prefab may hold several boards. */
  private get nameLabel(): Label {
    return this.node.getChildByName('nameLabel')!.getComponent(Label)!;
  }

  private get buffName(): Digits {
    return this.node.getChildByName('value')!.children[0].getComponent(Digits)!;
  }

  /** Cheap if nothing changes, so it may be called for every hit. */
  show(statName: string, value: string, isGood: boolean): void {
    this.nameLabel.string = statName;
    this.buffName.string = value;
    if (isGood === this.isGood) return;
    this.isGood = isGood;
    this.getComponent(Sprite)!.path = isGood ? this.good : this.bad;
    this.nameLabel.outline = this.buffName.outline = OUTLINES[isGood ? 'good' : 'bad'];
  }

  /** Lets the value swell and shrink back, each in 0.2 s. */
  pop(scale: number, then?: () => void): void {
    // The label's own scale fits it into the board, so its parent is animated.
    const holder = this.buffName.node.parent!;
    stopTweens(holder);
    holder.scale = 1;
    tween(holder)
      .to(0.2, { scale })
      .to(0.2, { scale: 1 })
      .call(() => then?.())
      .start();
  }

  override onEnable(): void {
    this.buffName.node.parent!.scale = 1;
  }
}
