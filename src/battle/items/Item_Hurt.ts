import { Opacity, point, random, Size, type Digits, type DigitStyle, type Node } from '@/engine';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { ResKeeper } from '@/core/ResKeeper';
import { HurtType } from '../Const_Game';
import { Logic_Math } from '../Logic_Math';
import { PoolType } from '../PoolType';

/** Each kind's icon character for `iconLb`. */
const LOOKS: Readonly<Record<HurtType, readonly [style: DigitStyle, icon: string]>> = {
  [HurtType.normal]: ['damage', ''],
  [HurtType.critical]: ['critical', 'b'],
  [HurtType.burn]: ['burn', 'z'],
  [HurtType.heal]: ['heal', ''],
  [HurtType.hpattack]: ['share', 'h'],
};

const SECONDS = 0.6;
/** The flight's sideways distance, peak height, and final drop below its start. */
const SIDE = 60;
const RISE = 100;
const DROP = 20;
/** The largest random sideways offset, and the largest tilt in degrees. */
const SPREAD = 50;
const LEAN = 7;

/** From the left end of the number to the middle of its icon. */
const ICON = 16;

const ORIGIN = point();
const start = point();

/** A damage number: it pops up, flies a small curve and fades. A paused battle does not stop it. */
export class Item_Hurt extends ResKeeper {
  /** Filled by the prefab. */
  txt_hurt!: Digits;
  iconLb!: Digits;

  private fromX = 0;
  private fromY = 0;
  private direction = 1;
  private _time = SECONDS;

  /** `above` is the start height over the body. */
  init(body: Node, value: number, kind: HurtType, above = 0): void {
    this.node.parent!.toLocal(body.toWorld(ORIGIN, start), start);
    this.fromX = start.x + (random.next() * 2 - 1) * SPREAD;
    this.fromY = start.y + above;
    this.direction = random.next() > 0.5 ? 1 : -1;
    this._time = 0;
    this.write(value, kind);
    this.node.angle = -this.direction * random.next() * LEAN;
    this.node.scale = 0;
    this.node.setPosition(this.fromX, this.fromY);
    this.node.getComponent(Opacity)!.opacity = 255;
  }

  private write(value: number, kind: HurtType): void {
    const { txt_hurt: text, iconLb: icon } = this;
    const [style, letter] = LOOKS[kind] ?? LOOKS[HurtType.normal];
    text.style = style;
    text.string = Logic_Math.formatBigNumber(value);
    icon.string = letter;
    if (letter) icon.node.x = -(text.getComponent(Size)!.width * text.node.scale) / 2 - ICON;
  }

  override update(dt: number): void {
    if (this._time >= SECONDS) return;
    const { node, direction } = this;
    this._time += dt;
    const share = Math.min(1, this._time / SECONDS);
    const rest = 1 - share;
    node.setPosition(
      this.fromX + direction * SIDE * share,
      this.fromY + 2 * rest * share * RISE - share * share * DROP,
    );
    if (share < 0.5) node.scale = Math.min(1, node.scale + 0.1);
    else {
      node.scale = Math.max(0.3, node.scale - 0.01);
      node.getComponent(Opacity)!.opacity -= 10;
    }
    if (share === 1) NodePoolMgr.put(PoolType.item_Hurt, node);
  }
}
