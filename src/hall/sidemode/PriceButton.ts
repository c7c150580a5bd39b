import { Component, Label, type Node } from '@/engine';
import { getI18NText } from '@/core/LocalizationManager';
import type { Payment } from './dungeons';

/** The face of a button that is paid with stamina or with a video. Its node needs "icon", "video" and "label". */
export class PriceButton extends Component {
  caption = '';

  show(payment: Payment, stamina: number): void {
    const isStamina = payment === 'stamina';
    this.part('icon').active = isStamina;
    this.part('video').active = !isStamina;
    const price = isStamina ? `-${stamina} ` : '';
    this.part('label')
      .getComponent(Label)!
      .say(() => price + getI18NText(this.caption));
  }

  private part(name: string): Node {
    return this.node.find(name)!;
  }
}
