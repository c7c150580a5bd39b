import { Component, Label } from '@/engine';
import type { Payment } from './dungeons';

/** A button that is paid with stamina or with a video. Its node needs "cost", a label "price", and "video". */
export class PriceButton extends Component {
  show(payment: Payment, stamina: number): void {
    const isStamina = payment === 'stamina';
    this.node.find('cost')!.active = isStamina;
    this.node.find('video')!.active = !isStamina;
    this.node.find('price')!.getComponent(Label)!.string = `x${stamina}`;
  }
}
