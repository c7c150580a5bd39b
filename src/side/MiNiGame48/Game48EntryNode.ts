import { Collider, Component, point } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import type { Row } from '@/excel';
import type { itemData } from '@/excel/itemData';
import { statText } from '@/side/MiNiGameCommon/formats';
import { GateBoard } from '@/side/MiNiGameCommon/GateBoard';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import { StraightBullet } from '@/side/MiNiGameCommon/StraightBullet';
import { distance } from '@/side/MiNiGameCommon/vectors';
import { isPastArmingLine } from './Game48MonsterTeam';
import { GATE_STATS } from './gateStats';
import { MiNiGameMgr48 as mgr } from './MiNiGameMgr48';

const FAR_SCALE = 0.7;
const NEAR_SCALE = 1.2;
/** A gate grows and drifts to the left until it reaches this point. */
const END = point(-25, 0);
const DRIFT = 50;

/** A gate whose value rises with every hit. It is applied if a role walks through it, for better or worse. */
export class Game48EntryNode extends Component {
  row!: Row<'zhiboweikongbc'>;
  /** `key` is the stat, `value` the starting value and `extent` the cap. */
  option!: itemData;
  hits = 0;

  private board!: GateBoard;
  private startDistance = 0;
  /** The gate is in full view: it can be shot, and has armed the next wave. */
  private isArmed = false;
  private isPopping = false;
  /** The whole value at the text's last pop. */
  private poppedValue = 0;

  get value(): number {
    return this.valueAfter(this.hits);
  }

  valueAfter(hits: number): number {
    const { value, extent = 0 } = this.option;
    return Math.min(extent, value + ((extent + Math.abs(value)) * hits) / this.row.buffhp);
  }

  override onLoad(): void {
    this.board = this.getComponent(GateBoard)!;
    this.getComponent(Collider)!.on('begin', this.onShot, this);
  }

  /** Call this once the node stands at its starting position. */
  initData(row: Row<'zhiboweikongbc'>): void {
    this.row = row;
    this.option = ArrayUtils.randomArrayOne(row.buff)!;
    this.hits = 0;
    this.poppedValue = this.option.value;
    this.isArmed = this.isPopping = false;
    this.startDistance = distance(this.node, END);
    this.node.scale = FAR_SCALE;
    this.showValue();
  }

  override update(dt: number): void {
    if (mgr.isHalted) return;
    const { node } = this;
    const { squad, waves } = mgr.Instance;
    const nearness = node.y > 0 ? 1 - distance(node, END) / this.startDistance : 1;
    node.scale = FAR_SCALE + (NEAR_SCALE - FAR_SCALE) * nearness;
    node.setPosition(END.x + DRIFT * (1 - nearness), node.y - this.row.speed * dt);
    if (!this.isArmed && isPastArmingLine(node)) {
      this.isArmed = true;
      waves.nextWave();
    }
    const box = sizeOf(node).worldBounds;
    if (squad.activeSlots.some((slot) => box.contains(slot.world))) this.add();
    else if (node.y <= squad.node.y) mgr.recycle(node);
  }

  private add(): void {
    const stat = GATE_STATS[this.option.key];
    stat.apply(mgr.Instance.squad, this.value);
    mgr.Instance.announce(statText(stat.name, stat.text(this.value)));
    mgr.recycle(this.node);
  }

  private onShot(_self: Collider, shot: Collider): void {
    if (!this.isArmed) return;
    this.hits++;
    this.showValue();
    this.pop();
    const bullet = StraightBullet.of(shot);
    if (!bullet) return;
    mgr.Instance.sparks.play('baozha', point(bullet.node.world.x, sizeOf(this.node).worldBounds.y - 15));
    bullet.countHit(mgr.Instance.squad.bite);
  }

  private showValue(): void {
    const stat = GATE_STATS[this.option.key];
    this.board.show(stat.name, stat.text(this.value), this.value >= 0);
  }

  private pop(): void {
    if (this.isPopping || Math.floor(this.value) === this.poppedValue || this.value === this.option.extent)
      return;
    this.isPopping = true;
    this.board.pop(1.5, () => {
      this.poppedValue = Math.floor(this.value);
      this.isPopping = false;
    });
  }
}
