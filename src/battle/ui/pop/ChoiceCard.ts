import { Animation, Component, Label, Node, Particles, RichText, Skeleton, Sprite } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { qualityInk } from '@/ui/tones';
import { withParts } from '@/ui/withParts';
import type { Face } from './faces';

/** The shine animation of rare cards, by quality. */
const SHINE: Readonly<Record<number, string>> = { 3: 'animation2', 4: 'animation' };

/** The quality whose cards a gleam crosses. */
const GLEAMING = 3;

/** One card of a choice. */
export class ChoiceCard extends withParts(Component, {
  /** The visible card, moved by animation clips. */
  body: Animation,
  di: Sprite,
  tag: Sprite,
  tagLabel: Label,
  bubble: Sprite,
  icon: Sprite,
  perkName: Label,
  desc: RichText,
  pips: Node,
  gleam: Node,
  spine: Skeleton,
  Particle2D: Particles,
}) {
  fill({ tag, title, desc, icon, quality }: Face): void {
    const shape = (name: string) => `${BundleNames.Common}/ui/${name}`;
    this.di.path = `${BundleNames.Game}/res/word/di_${quality}`;
    this.bubble.path = shape(`bubble_q${quality}`);
    this.tag.color = this.perkName.outline = qualityInk(quality);
    this.tagLabel.string = tag;
    this.perkName.string = title;
    this.desc.string = desc;
    // Clear the previous card's icon while the new one loads.
    this.icon.picture = null;
    this.icon.path = icon;
    this.pips.children.forEach((pip, i) => {
      pip.getComponent(Sprite)!.path = shape(i < quality ? `pip_q${quality}` : 'pip_off');
    });
    this.gleam.active = quality === GLEAMING;
    this.spine.node.active = quality in SHINE;
    if (quality in SHINE) this.spine.setAnimation(SHINE[quality], true);
  }
}
