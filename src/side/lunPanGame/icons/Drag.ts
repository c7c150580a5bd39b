import type { Node } from '@/engine';
import { EffectRank } from '@/ui/EffectGate';
import { LunPanMgr } from '../LunPanMgr';

/** Lets a finger drag one of several nodes. Further fingers are ignored until that drag has ended. */
export class Drag {
  held: Node | null = null;

  constructor(private readonly isAllowed: () => boolean) {}

  enable(node: Node, onPickUp: () => void, onRelease: () => void): void {
    const release = () => {
      if (node !== this.held) return;
      this.held = null;
      onRelease();
    };
    node.on('touchstart', () => {
      if (this.held || !this.isAllowed()) return;
      this.held = node;
      LunPanMgr.playSound('zp_tuodong', EffectRank.Tap);
      onPickUp();
    });
    node.on('touchmove', ({ position }) => {
      if (node === this.held) node.worldPosition = position;
    });
    node.on('touchend', release);
    node.on('touchcancel', release);
  }

  /** Drops the node without calling `onRelease`. */
  cancel(): void {
    this.held = null;
  }
}
