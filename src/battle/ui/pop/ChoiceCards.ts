import { Component, instantiate, Node, type Prefab } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { withParts } from '@/ui/withParts';
import { ChoiceCard } from './ChoiceCard';
import type { Face } from './faces';

/** Timings in seconds. */
const CARD_INTERVAL = 0.1;
export const DEAL_SECONDS = 0.45;
const BURST_DELAY = 0.25;
const TAKE_SECONDS = 0.5;
/** Cards of this quality show rays. */
const BEST_QUALITY = 4;

/** The three card slots of a choice, with the deal and take animations. */
export class ChoiceCards extends withParts(Component, {
  slots: Node,
  /** Each slot's rays, in a separate layer behind all cards. */
  glories: Node,
}) {
  /** Set by the prefab. */
  card!: Prefab;
  /** Called with the index of the tapped card. */
  onPick: (index: number) => void = () => {};

  private cards: ChoiceCard[] = [];

  override onLoad(): void {
    this.cards = this.slots.children.map((slot, index) => {
      const card = slot.addChild(instantiate(this.card));
      card.on('click', () => this.onPick(index));
      return card.getComponent(ChoiceCard)!;
    });
  }

  /** Replaces the current cards, showing the new ones one after another. */
  deal(faces: readonly Face[]): void {
    this.unscheduleAll();
    this.cards.forEach((card, i) => {
      const glory = this.glories.children[i];
      card.node.active = glory.active = false;
      const face = faces.at(i);
      if (!face) return;
      card.fill(face);
      this.scheduleOnce(() => {
        card.node.active = true;
        card.body.play('skill_in');
        glory.active = face.quality === BEST_QUALITY;
        if (glory.active) card.Particle2D.restart();
      }, CARD_INTERVAL * i);
    });
  }

  /** Animates taking one card or all of them; cards not taken fall away. */
  take(index: number | 'all', done: () => void): void {
    this.unscheduleAll();
    AudioMgr.playEffect('3xua1');
    let last = 0;
    this.cards.forEach((card, i) => {
      if (!card.node.active) return;
      const glory = this.glories.children[i];
      if (index !== 'all' && index !== i) {
        card.body.play('skill_out');
        glory.active = false;
        return;
      }
      last = index === 'all' ? CARD_INTERVAL * i : 0;
      this.scheduleOnce(() => card.body.play('skill_choose'), last);
      this.scheduleOnce(() => {
        card.Particle2D.restart();
        glory.active = false;
      }, last + BURST_DELAY);
    });
    this.scheduleOnce(done, last + TAKE_SECONDS);
  }
}
