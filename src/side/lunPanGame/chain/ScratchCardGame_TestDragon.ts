import { Skeleton, stopTweens, tween, type Node } from '@/engine';
import { playAnimation, playOnce } from '@/side/MiNiGameCommon/nodes';
import { withParts } from '@/ui/withParts';
import { LunPanMgr } from '../LunPanMgr';
import type { ChainPiece } from './ChainPiece';
import type { Segment } from './Segment';
import { TestDragon, type ChainSettings, type HitResult } from './TestDragon';
import type { Mover } from './Track';

/** The body tapers to this share of its size. */
const TAIL_SHARE = 0.7;
const LABEL_HEIGHT = 130;
/** A knock-back waits this long for the hit to register, then takes as long again. */
const REPEL_SECONDS = 0.2;
const FLINCH_SECONDS = 0.5;

/**
 * The chain of the card modes: one fat grub that perk cards can slow, heal, freeze and knock back. Its second look has
 * a voice and manners of its own.
 */
export class ScratchCardGame_TestDragon extends withParts(TestDragon, {
  /** The effects of healing and of rage. */
  xue_buff: Skeleton,
  huo_buff: Skeleton,
}) {
  /** A factor on the speed for the current turn. The mode resets it. */
  dragonSpeedScale = 1;

  protected override readonly spacing = 40;
  protected override readonly readyDelay = 0;
  protected override walkAnimation = 'nu';
  protected override restDelay = 1;

  private readonly snapshots: Mover[][] = [];
  /** The movers have been knocked back, but the pieces have not followed yet. */
  private IsRepelMonster = false;
  private isSecondLook = false;

  get snapshotCount(): number {
    return this.snapshots.length;
  }

  override StartSet(settings: ChainSettings): void {
    this.isSecondLook = settings.look > 0;
    if (this.isSecondLook) this.walkAnimation = 'zou';
    super.StartSet(settings);
  }

  /** The base speed times this turn's factor. */
  getDragonSpeed(): number {
    return this.dragonSpeed * this.dragonSpeedScale;
  }

  GetDragonHp(): number {
    return this.segments.live.at(-1)?.hp ?? 0;
  }

  /** A damage of 0 or less heals. */
  override HitBody(node: Node, damage: number): HitResult {
    if (damage <= 0) playOnce(this.xue_buff);
    return super.HitBody(node, damage);
  }

  /** Only shows the ice. The mode skips the frozen turns. */
  showFrozen(isFrozen: boolean): void {
    for (const { look } of this.dragonBodyArray) look.getChildByName('Freezing')!.active = isFrozen;
  }

  /** Records where the chain stands. Call it after the opening march and after every move. */
  takeSnapshot(): void {
    this.snapshots.push(this.track.movers.map((mover) => ({ ...mover })));
  }

  /** Undoes up to `turns` moves. The pieces follow at the next hit, or else at the next move. */
  RepelMonster(turns = 1): void {
    if (this.snapshots.length <= 1) return;
    this.snapshots.length = Math.max(1, this.snapshots.length - turns);
    this.snapshots.at(-1)!.forEach((saved, i) => Object.assign(this.track.movers[i], saved));
    this.IsRepelMonster = true;
  }

  protected override speedOf(): number {
    return this.getDragonSpeed();
  }

  /** The grub is too fat to turn with the bends, so every piece faces the nurse. */
  protected override orient(piece: ChainPiece): void {
    if (!piece.segment) return;
    const { pieces, row } = piece.segment;
    const share = (pieces.indexOf(piece) + 1) / (row.jieshu + 1);
    piece.look.angle = 180;
    piece.node.scale = 1 - (1 - TAIL_SHARE) * share;
    if (share === 1) this.showTail(piece);
  }

  private showTail({ look }: ChainPiece): void {
    const tail = look.getChildByName('tail')!;
    if (tail.active) return;
    tail.getComponent(Skeleton)!.data = this.look.tail!;
    tail.active = true;
  }

  protected override placeLabel({ label }: Segment): void {
    const { x, y } = this.head.node;
    const { scale } = this.dragonFather;
    label.node.setPosition(x * scale, y * scale + LABEL_HEIGHT);
  }

  protected override onSurvivedHit(segment: Segment): void {
    playAnimation(this.head.skeleton, 'beiji', true);
    this.unschedule(this.recover);
    this.scheduleOnce(this.recover, FLINCH_SECONDS);
    if (this.IsRepelMonster) return this.RepelMonsterAni();
    if (this.isSecondLook) segment.flashing = [this.head];
    segment.flash();
  }

  protected override announce(): void {
    if (!this.isSecondLook) return super.announce();
    LunPanMgr.playCue('cp_sahula');
    this.rest();
  }

  protected override roar(): void {
    if (!this.isSecondLook) return super.roar();
    LunPanMgr.playCue('cp_sahula');
    this.head.skeleton.setAnimation('gongji', true);
  }

  protected override beginMove(): void {
    this.IsRepelMonster = false;
    super.beginMove();
    if (this.dragonSpeedScale <= 1) return;
    this.huo_buff.node.active = true;
    this.scheduleOnce(() => (this.huo_buff.node.active = false), this.settings.control.dragononeMoveTime);
  }

  private recover(): void {
    if (this.head.skeleton.animation === 'beiji') this.rest();
  }

  private RepelMonsterAni(): void {
    this.IsRepelMonster = false;
    for (const { node, nodeIndex } of this.dragonBodyArray) {
      const { x, y } = this.track.movers[nodeIndex];
      stopTweens(node);
      tween(node).delay(REPEL_SECONDS).to(REPEL_SECONDS, { x, y }, { easing: 'quadOut' }).start();
    }
  }
}
