import { Size, type Digits, type DigitStyle, type Node } from '@/engine';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { HurtType } from '../Const_Game';
import { Logic_Math } from '../Logic_Math';
import { PoolType } from '../PoolType';
import { FlyingNumber } from './FlyingNumber';

/** Each kind's style, and its icon character for `iconLb`. */
const LOOKS: Readonly<Record<HurtType, readonly [style: DigitStyle, icon: string]>> = {
  [HurtType.normal]: ['damage', ''],
  [HurtType.critical]: ['critical', 'b'],
  [HurtType.burn]: ['burn', 'z'],
  [HurtType.heal]: ['heal', ''],
  [HurtType.hpattack]: ['share', 'h'],
};

/** The distance from the number's left end to the centre of its icon. */
const ICON_GAP = 16;

/** The main battle's damage number, with an icon for its kind. Pausing the battle doesn't stop it. */
export class Item_Hurt extends FlyingNumber {
  /** Set by the prefab. */
  txt_hurt!: Digits;
  iconLb!: Digits;
  /** The name of the pool that the number returns to. */
  pool: string = PoolType.item_Hurt;
  /** If false, large values are written out in full. */
  abbreviates = true;

  init(body: Node, value: number, kind: HurtType, above = 0): void {
    this.write(value, kind);
    this.launch(body, above);
  }

  protected onLanded(): void {
    NodePoolMgr.put(this.pool, this.node);
  }

  private write(value: number, kind: HurtType): void {
    const { txt_hurt: text, iconLb: icon } = this;
    const [style, letter] = LOOKS[kind] ?? LOOKS[HurtType.normal];
    text.style = style;
    text.string = this.abbreviates ? Logic_Math.formatBigNumber(value) : String(Math.floor(value));
    icon.string = letter;
    if (letter) icon.node.x = -(text.getComponent(Size)!.width * text.node.scale) / 2 - ICON_GAP;
  }
}
