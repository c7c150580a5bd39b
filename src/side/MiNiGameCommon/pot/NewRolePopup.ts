/*
 * One call to `showNewRole` carries a whole reveal: it fills in the parts, and the end of the
 * growth tween arms a one-time tap handler, which hides the node, runs `closeCall` and stops the
 * sounds collected on the way.
 */
import { Component, Label, Node, Skeleton, tween } from '@/engine';
import { withParts } from '@/ui/withParts';
import type { MiNiGameMgr } from '../MiNiGameMgr';
import type { Role } from './roles';

const GROW_SECONDS = 0.5;

export interface Reveal {
  readonly role: Role;
  readonly showsStars: boolean;
  readonly closeCall: () => void;
}

/** Reveals the role that the pot has produced. Once the role has grown in, a tap anywhere closes it. */
export class NewRolePopup extends withParts(Component, {
  nameL: Label,
  roleS: Skeleton,
  starsNode: Node,
  closeHint: Node,
}) {
  showNewRole(mgr: MiNiGameMgr, { role, showsStars, closeCall }: Reveal): void {
    const soundIds: number[] = [];
    const remember = (id: number) => soundIds.push(id);
    this.node.active = true;
    this.nameL.string = role.Mostername;
    // A `Starlevel` of 3 lights children 0 to 2, and without `showsStars` none is lit.
    this.starsNode.children.forEach((star, i) => (star.active = showsStars && i < role.Starlevel));
    // Otherwise the previous role's figure could show while the new one loads.
    this.roleS.data = null;
    void mgr.loadSpine(this.roleS, role.Mosterspine);
    mgr.playCue('合成获得', remember);

    this.closeHint.active = false;
    this.roleS.node.scale = 0;
    tween(this.roleS.node)
      .to(GROW_SECONDS, { scale: 1 }, { easing: 'backOut' })
      .call(() => {
        mgr.playCue(role.Audio, remember);
        this.closeHint.active = true;
        this.node.once('touchend', () => {
          // Hiding comes first, so that a `closeCall` that opens the next reveal at once doesn't
          // get it hidden again.
          this.node.active = false;
          closeCall();
          for (const id of soundIds) mgr.stopEffect(id);
        });
      })
      .start();
  }
}
