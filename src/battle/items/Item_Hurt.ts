import { Digits, Size, type DigitStyle, type Node } from '@/engine';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { withParts } from '@/ui/withParts';
import { HurtType } from '../Const_Game';
import { Logic_Math } from '../Logic_Math';
import { PoolType } from '../PoolType';
import { FlyingNumber } from './FlyingNumber';

interface Look {
  readonly style: DigitStyle;
  /** Its character in `iconLb`. */
  readonly icon: string;
  /** How far to the right of its segment's HP number it flies, so that different kinds don't cover each other. */
  readonly beside: number;
}

const LOOKS: Readonly<Record<HurtType, Look>> = {
  [HurtType.normal]: { style: 'damage', icon: '', beside: -38 },
  [HurtType.critical]: { style: 'critical', icon: 'b', beside: 44 },
  [HurtType.burn]: { style: 'burn', icon: 'z', beside: 6 },
  [HurtType.heal]: { style: 'heal', icon: '', beside: 0 },
  [HurtType.hpattack]: { style: 'share', icon: 'h', beside: -80 },
};

/** The distance from the number's left end to the centre of its icon. */
const ICON_GAP = 16;

/** The main battle's damage number, with an icon for its kind. Pausing the battle doesn't stop it. */
export class Item_Hurt extends withParts(FlyingNumber, { txt_hurt: Digits, iconLb: Digits }) {
  /** The name of the pool that the number returns to. */
  pool: string = PoolType.item_Hurt;

  private kind = HurtType.normal;

  init(body: Node, value: number, kind: HurtType): void {
    this.kind = kind;
    this.launch(body, value, LOOKS[kind].beside);
  }

  /** Like `absorb`, for hits of the same kind. */
  add(body: Node, value: number, kind: HurtType): boolean {
    return kind === this.kind && this.absorb(body, value);
  }

  protected onLanded(): void {
    NodePoolMgr.put(this.pool, this.node);
  }

  protected write(value: number): void {
    const { txt_hurt: text, iconLb: icon } = this;
    const look = LOOKS[this.kind];
    text.style = look.style;
    text.string = Logic_Math.formatBigNumber(value);
    icon.string = look.icon;
    if (look.icon) icon.node.x = -(text.getComponent(Size)!.width * text.node.scale) / 2 - ICON_GAP;
  }
}
