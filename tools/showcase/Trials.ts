/*
 * Connects the sample widgets to something visible: a slider drives a bar and a percentage, a
 * finger rubs a mask, buttons report their name and toggles switch the language. onLoad applies
 * the starting language, subscribes to the events and starts two endless tweens.
 */
import {
  Component,
  Label,
  Node,
  ProgressBar,
  ScratchMask,
  Size,
  Slider,
  Text,
  tween,
  type Button,
  type Language,
  type Toggle,
  type Touch,
} from '@/engine';
import { Excel } from '@/excel';
import { withParts } from '@/ui/withParts';

/** Handlers for the page's sample widgets. */
export class Trials extends withParts(Component, {
  said: Label,
  volume: Slider,
  bar: ProgressBar,
  share: Label,
  scratched: ScratchMask,
  hole: Size,
  comet: Node,
}) {
  language: Language = 'en';

  override onLoad(): void {
    speak(this.language);
    this.volume.node.on('slide', this.slide, this);
    this.volume.progress = 0.6;
    // Called directly so that the bar and the label show 60% from the start, without waiting for a
    // slide event.
    this.slide(this.volume);
    this.scratched.node.on('finger', this.scratch, this);
    tween(this.hole).to(1, { width: 30, height: 30 }).to(1, { width: 110, height: 80 }).forever().start();
    tween(this.comet).by(1.2, { angle: 360 }).forever().start();
  }

  tell({ node }: Button): void {
    this.said.string = `${node.name} was tapped`;
  }

  /**
   * The node's name is used as the language code without a check, so the toggles must be named
   * after languages.
   */
  chooseLanguage({ node }: Toggle): void {
    speak(node.name as Language);
  }

  private slide({ progress }: Slider): void {
    this.bar.progress = progress;
    this.share.string = `${Math.round(progress * 100)}%`;
  }

  private scratch(touch: Touch): void {
    const { node } = this.scratched;
    // Keeps the surrounding list from scrolling with the same finger.
    touch.claim(node);
    // Strokes from the previous point to the current one, so a fast finger leaves a line without
    // gaps. Both points are converted to the mask's own space first.
    this.scratched.stroke(node.toLocal(touch.previous), node.toLocal(touch.position), 36);
  }
}

/** Switches the language without changing the player's stored setting. */
function speak(language: Language): void {
  // Looks texts up by their zh wording. If two rows share it, the later one wins; a text with no
  // row is shown unchanged.
  const texts = new Map(Array.from(Excel.i18n_all.values(), (row) => [row.zh, row[language]]));
  Text.speak(language, (text) => texts.get(text) ?? text);
}
