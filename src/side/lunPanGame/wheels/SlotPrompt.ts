import { Component, stopTweens, tween, type Touch } from '@/engine';
import { slotNear } from '../icons/IconTray';
import type { Slot } from '../icons/Slot';

const TAP_REACH = 70;

/** Covers the screen and asks the player to tap a slot. Its first child is the prompt. */
export class SlotPrompt extends Component {
  private slots: readonly Slot[] = [];
  private onPick!: (slot: Slot) => void;
  private onDismiss?: () => void;

  override onLoad(): void {
    this.node.on('touchend', this.onTap, this);
  }

  /** With `onDismiss`, a tap beside the slots ends the question without an answer. */
  ask(slots: readonly Slot[], onPick: (slot: Slot) => void, onDismiss?: () => void): void {
    const [prompt] = this.node.children;
    this.slots = slots;
    this.onPick = onPick;
    this.onDismiss = onDismiss;
    this.node.active = true;
    stopTweens(prompt);
    tween(prompt).to(0.5, { scale: 1.1 }).to(0.5, { scale: 1 }).forever().start();
  }

  private onTap({ position }: Touch): void {
    const slot = slotNear(position, this.slots, TAP_REACH);
    if (!slot && !this.onDismiss) return;
    this.node.active = false;
    if (slot) this.onPick(slot);
    else this.onDismiss?.();
  }
}
