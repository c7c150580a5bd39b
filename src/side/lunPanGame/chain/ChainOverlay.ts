import { Component, Digits, Node, Skeleton, type Point, type SkeletonData } from '@/engine';
import { playThen } from '@/side/MiNiGameCommon/nodes';
import { withParts } from '@/ui/withParts';
import { Item_Hurt_MiNi } from '../Item_Hurt_MiNi';
import { LunPanMgr } from '../LunPanMgr';
import { Recycler } from '../Recycler';

const BURST_INTERVAL = 0.1;

/** The unscaled layer above a chain: HP labels, damage numbers and death bursts. */
export class ChainOverlay extends withParts(Component, {
  /** Templates. */
  hpLabelItem: Node,
  numItem: Node,
  dieEffectItem: Node,
}) {
  labels!: Recycler<Digits>;

  private numbers!: Recycler<Item_Hurt_MiNi>;
  /** Keyed by the segment's HP label. */
  private readonly latestNumbers = new Map<Node, Item_Hurt_MiNi>();
  private bursts!: Recycler<Skeleton>;
  private readonly waitingBursts: { at: Point; data: SkeletonData }[] = [];
  private dieTime = BURST_INTERVAL;

  override onLoad(): void {
    this.labels = new Recycler(this.hpLabelItem, Digits);
    this.numbers = new Recycler(this.numItem, Item_Hurt_MiNi);
    this.bursts = new Recycler(this.dieEffectItem, Skeleton);
  }

  /**
   * Damage numbers go beneath the HP labels, which matter more. A volley's hits on one segment add up in one number,
   * because separate numbers would cover each other.
   */
  ShowHitNum(label: Node, damage: number): void {
    if (this.latestNumbers.get(label)?.absorb(label, damage)) return;
    const number = this.numbers.take(this.node, 0);
    number.init(label, damage, this.numbers.put);
    this.latestNumbers.set(label, number);
  }

  queueBurst(piece: Node, data: SkeletonData): void {
    this.waitingBursts.push({ at: piece.worldPosition, data });
  }

  override update(dt: number): void {
    if (LunPanMgr.GamePause) return;
    this.dieTime += dt;
    if (this.dieTime < BURST_INTERVAL || this.waitingBursts.length === 0) return;
    this.dieTime = 0;
    const { at, data } = this.waitingBursts.shift()!;
    const burst = this.bursts.take(this.node);
    burst.data = data;
    burst.node.worldPosition = at;
    playThen(burst, 'animation', () => this.bursts.put(burst));
  }
}
