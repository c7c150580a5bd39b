import { Component } from '@/engine';

/** Lets the events of a clip call functions by their index: `[0.3, 'CallBack', 0]`. */
export class AnimationCallBackComp extends Component {
  private funcs: readonly (() => void)[] = [];

  StartSet(funcs: readonly (() => void)[]): void {
    this.funcs = funcs;
  }

  CallBack(index: number): void {
    this.funcs[index]?.();
  }
}
