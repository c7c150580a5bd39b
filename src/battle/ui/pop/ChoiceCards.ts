import { Component, instantiate, Node, type Prefab } from '@/engine';
import { AudioMgr } from '@/core/AudioMgr';
import { ChoiceCard } from './ChoiceCard';
import type { Face } from './faces';

/** Seconds: from one card to the next, until the last one lies, and until one that was taken bursts and is gone. */
const APART = 0.1;
export const DEALT = 0.45;
const BURSTS = 0.25;
const GONE = 0.5;
/** Cards of this quality throw rays. */
const BEST = 4;

/** The three places of a choice: deals cards onto them, and shows which are taken. */
export class ChoiceCards extends Component {
  static readonly parts = { slots: Node, glories: Node };
  declare readonly slots: Node;
  /** The rays of each place. They lie behind all cards. */
  declare readonly glories: Node;
  /** Filled by the prefab. */
  card!: Prefab;
  /** The player tapped the card at that place. */
  onPick: (index: number) => void = () => {};

  private cards: ChoiceCard[] = [];

  override onLoad(): void {
    this.cards = this.slots.children.map((slot, index) => {
      const card = slot.addChild(instantiate(this.card));
      card.on('click', () => this.onPick(index));
      return card.getComponent(ChoiceCard)!;
    });
  }

  /** One after another, in place of those that lie there. */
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
        glory.active = face.quality === BEST;
        if (glory.active) card.Particle2D.restart();
      }, APART * i);
    });
  }

  /** The card at that place flies to the player, or all of them do; the others fall away. */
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
      last = index === 'all' ? APART * i : 0;
      this.scheduleOnce(() => card.body.play('skill_choose'), last);
      this.scheduleOnce(() => {
        card.Particle2D.restart();
        glory.active = false;
      }, last + BURSTS);
    });
    this.scheduleOnce(done, last + GONE);
  }
}
