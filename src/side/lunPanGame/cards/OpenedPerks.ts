import { Component, stopTweens, tween, type Node } from '@/engine';
import type { CardFace } from './CardFace';
import type { Perk } from './perks';

const SLOT_SCALE = 0.45;

/** The row of slots that collects the perks opened in this turn. */
export class OpenedPerks extends Component {
  /** Set by the prefab: one hidden face per slot, each at the origin of its parent. */
  faces!: readonly CardFace[];

  /** Flies a copy of the card into the next free slot, if there is one. */
  add(perk: Perk, card: Node): void {
    const face = this.faces.find(({ node }) => !node.active);
    if (!face) return;
    face.show(perk);
    const { node } = face;
    node.active = true;
    node.worldPosition = card.worldPosition;
    node.scale = 1;
    tween(node)
      .to(0.25, { scale: 1.5 }, { easing: 'quadOut' })
      .to(0.25, { scale: SLOT_SCALE, x: 0, y: 0 }, { easing: 'quadIn' })
      .start();
  }

  clear(): void {
    for (const { node } of this.faces) {
      stopTweens(node);
      node.active = false;
    }
  }
}
