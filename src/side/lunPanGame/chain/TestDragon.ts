import { Component, Node, Skeleton, type Point } from '@/engine';
import { LogMgr } from '@/core/LogMgr';
import { playOnce, playThen, stagger } from '@/side/MiNiGameCommon/nodes';
import { withParts } from '@/ui/withParts';
import { LunPanMgr } from '../LunPanMgr';
import { Recycler } from '../Recycler';
import { ChainLook } from './ChainLook';
import type { ChainOverlay } from './ChainOverlay';
import { ChainPiece } from './ChainPiece';
import type { Segment, SegmentRow } from './Segment';
import { SegmentQueue } from './SegmentQueue';
import { spreadLabels } from './spreadLabels';
import { approach, Track, type Mover } from './Track';

export enum HitResult {
  Nothing,
  SegmentDied,
  ChainDestroyed,
}

/** The columns of a mode's control row that the chain reads. */
export interface ChainControl {
  /** Seconds of movement per turn. */
  readonly dragononeMoveTime: number;
  /** Seconds of the opening march. */
  readonly startmove: number;
  readonly dragonspeed: number;
}

export interface ChainSettings {
  readonly control: ChainControl;
  readonly rows: readonly SegmentRow[];
  /** An index into the node's `ChainLook` components. */
  readonly look: number;
  /** The head stands at the end of the path. Called once per turn. */
  readonly hitPlayer: () => void;
  /** An opening march has ended, also after a rewind. */
  readonly onReady: () => void;
  readonly onProgress: (share: number) => void;
}

const DEFAULT_SPEED = 100;
const ROAR_SECONDS = 2;
/** The head starts its walk animation this long into the opening march. */
const WALK_DELAY = 0.5;

/**
 * The enemy of the turn-based modes: a chain that steps along its path once per turn, growing out of the path's start
 * as it goes. It only reports hits and arrivals; the mode decides the fight.
 */
export class TestDragon extends withParts(Component, {
  /** Holds the pieces. */
  dragonFather: Node,
  pointItem: Node,
  /** The roar's sound wave. */
  shengboSpine: Skeleton,
}) {
  /** Set by the prefab. The path's corners are in the space of `dragonFather`. */
  corners!: readonly Point[];
  head!: ChainPiece;
  overlay!: ChainOverlay;
  /** Beyond this x a piece is still inside the pipe, where its label would be cut off by the screen's edge. */
  pipeMouth = Infinity;

  /** Setting this walks the chain back to the start of its path, from where it marches again. */
  isBackTime = false;
  /** In units of `dragonFather` per second. */
  dragonSpeed = DEFAULT_SPEED;
  segments!: SegmentQueue;
  /** Newest first; the last one is the head. */
  readonly dragonBodyArray: ChainPiece[] = [];

  protected settings!: ChainSettings;
  protected look!: ChainLook;
  protected track!: Track;
  /** The distance between two pieces. */
  protected readonly spacing: number = 50;
  protected walkAnimation = 'zou';
  /** Seconds from the end of the opening march to `onReady`. */
  protected readonly readyDelay: number = ROAR_SECONDS;
  /** Seconds from the end of a turn's move until the head rests. */
  protected restDelay = 2.7;

  private pieces!: Recycler<ChainPiece>;
  /** The piece at position i of `dragonBodyArray` belongs on mover `childCount - 1 - i`. */
  private childCount = 0;
  /** The remaining seconds of the current move. */
  private moveLeft = 0;
  private makeTime = 0;
  private makeBodyTime = 0;

  get isDestroyed(): boolean {
    return this.segments.remaining === 0;
  }

  /** The length of a turn's roar and move. */
  get moveSeconds(): number {
    return ROAR_SECONDS + this.settings.control.dragononeMoveTime;
  }

  /** Call this once, before any other method. */
  StartSet(settings: ChainSettings): void {
    this.settings = settings;
    this.dragonSpeed = settings.control.dragonspeed || DEFAULT_SPEED;
    this.makeTime = this.spacing / this.dragonSpeed;
    this.track = new Track(this.corners, this.sampleStep());
    this.pieces = new Recycler(this.pointItem, ChainPiece);
    this.segments = new SegmentQueue(settings.rows, () => this.overlay.labels.take(this.overlay.node));
    this.setLook(settings.look);
    this.head.node.active = true;
    this.enqueue(this.head);
  }

  /** Changes the skin of the head and of every piece. */
  setLook(index: number): void {
    this.look = this.node.getComponents(ChainLook)[index];
    this.head.skeleton.data = this.look.head;
    for (const { pieces } of this.segments.live) for (const piece of pieces) this.dress(piece);
  }

  /** Starts the opening march. */
  StartMove(): void {
    const { startmove } = this.settings.control;
    this.moveLeft = startmove;
    this.scheduleOnce(this.walk, WALK_DELAY);
    this.scheduleOnce(() => this.announce(), startmove);
    this.scheduleOnce(this.settings.onReady, startmove + this.readyDelay);
  }

  /** Roars, then moves one turn's distance. Returns the seconds until the move has ended. */
  MoveOne(): number {
    this.unschedule(this.rest);
    this.roar();
    this.scheduleOnce(this.beginMove, ROAR_SECONDS);
    return this.moveSeconds;
  }

  /** Damages the segment that `node` belongs to, if any. */
  HitBody(node: Node, damage: number): HitResult {
    const segment = node.getComponent(ChainPiece)?.segment;
    const hasDied = segment ? this.hitSegment(segment, damage) : false;
    this.settings.onProgress(this.segments.progress);
    if (this.isDestroyed) return HitResult.ChainDestroyed;
    return hasDied ? HitResult.SegmentDied : HitResult.Nothing;
  }

  /** Damages every live segment once, and returns the result of the last hit. */
  HitAllBody(damage: number): HitResult {
    let result = HitResult.Nothing;
    for (const { middle } of [...this.segments.live]) result = this.HitBody(middle.node, damage);
    return result;
  }

  HitFirstBody(damage: number): HitResult {
    const [first] = this.segments.live;
    return first ? this.HitBody(first.middle.node, damage) : HitResult.Nothing;
  }

  /** The node to aim at: the middle of the front segment, or the head if there is none. */
  GetHitBody(): Node {
    return (this.segments.live[0]?.middle ?? this.head).node;
  }

  override update(dt: number): void {
    if (!this.settings || this.isDestroyed || LunPanMgr.GamePause) return;
    if (this.isBackTime) this.rewind(dt);
    else this.march(dt);
    for (const segment of this.segments.live) {
      segment.updateFlash(dt);
      this.placeLabel(segment);
    }
    spreadLabels(this.segments.live.map(({ label }) => label).filter(({ node }) => node.active));
  }

  protected sampleStep(): number {
    return this.dragonSpeed / 2;
  }

  protected speedOf(_mover: Mover): number {
    return this.dragonSpeed;
  }

  /** The speed at which a piece falls back towards `mover` to close a gap. */
  protected closingSpeed(mover: Mover, isMoving: boolean): number {
    return (isMoving ? 5 : 3) * this.speedOf(mover);
  }

  /** Turns a piece to match the mover that it rides or approaches. The head always stays upright. */
  protected orient(piece: ChainPiece, mover: Mover): void {
    if (piece !== this.head) piece.look.angle = mover.heading;
  }

  protected placeLabel({ label, middle: { node } }: Segment): void {
    const { scale } = this.dragonFather;
    label.node.setPosition(node.x * scale, node.y * scale);
    label.node.scale = node.scale;
    label.node.active = label.node.x < this.pipeMouth;
  }

  protected onSurvivedHit(segment: Segment): void {
    segment.flash();
  }

  /** Plays at the end of the opening march. */
  protected announce(): void {
    this.roar();
    this.scheduleOnce(this.rest, ROAR_SECONDS);
  }

  protected roar(): void {
    LunPanMgr.playCue('Boss_anger');
    this.head.skeleton.setAnimation('hou');
    playOnce(this.shengboSpine);
  }

  protected beginMove(): void {
    this.moveLeft = this.settings.control.dragononeMoveTime;
    this.walk();
    this.scheduleOnce(this.rest, this.moveLeft + this.restDelay);
  }

  protected walk(): void {
    this.head.skeleton.setAnimation(this.walkAnimation, true);
  }

  protected rest(): void {
    this.head.skeleton.setAnimation('daiji', true);
  }

  protected playAtk(): void {
    playThen(this.head.skeleton, 'gongji', () => this.rest());
  }

  private march(dt: number): void {
    this.moveLeft -= dt;
    const { track } = this;
    if (this.moveLeft > 0 && track.isAtEnd(track.movers[this.head.nodeIndex])) {
      this.moveLeft = 0;
      this.playAtk();
      return this.settings.hitPlayer();
    }
    const isMoving = this.moveLeft > 0;
    if (isMoving) {
      this.makeBodyTime += dt;
      if (this.makeBodyTime > this.makeTime) this.MakeDragonBody();
      for (const mover of track.movers) track.advance(mover, this.speedOf(mover) * dt);
    }
    this.placePieces(dt, isMoving);
  }

  /** Pieces in front of a gap fall back along the trail, so a kill also wins ground. */
  private placePieces(dt: number, isMoving: boolean): void {
    const { dragonBodyArray: pieces, track } = this;
    for (let i = 0; i < pieces.length; i++) {
      const piece = pieces[i];
      if (piece.nodeIndex < this.childCount - 1 - i) {
        const behind = track.movers[piece.nodeIndex + 1];
        if (approach(piece.node, behind, this.closingSpeed(behind, isMoving) * dt) === 0) piece.nodeIndex++;
        this.orient(piece, behind);
      } else if (isMoving) this.seat(piece);
    }
  }

  private seat(piece: ChainPiece): void {
    const mover = this.track.movers[piece.nodeIndex];
    piece.node.setPosition(mover.x, mover.y);
    this.orient(piece, mover);
  }

  /** Once every piece is out, empty movers keep following the tail: a rewind leads back along them. */
  private MakeDragonBody(): void {
    this.makeBodyTime = 0;
    const segment = this.segments.next();
    if (!segment) return void this.track.addMover();
    const piece = this.pieces.take(this.dragonFather, 0);
    piece.segment = segment;
    segment.pieces.push(piece);
    piece.showFlash(0);
    stagger(piece.skeleton);
    this.dress(piece);
    this.enqueue(piece);
  }

  private enqueue(piece: ChainPiece): void {
    this.track.addMover();
    piece.nodeIndex = this.childCount++;
    this.dragonBodyArray.unshift(piece);
    this.seat(piece);
  }

  private dress({ skeleton, segment }: ChainPiece): void {
    skeleton.data = segment!.isDark ? this.look.darkBody : this.look.body;
  }

  /** Returns true if the segment died. */
  private hitSegment(segment: Segment, damage: number): boolean {
    segment.takeDamage(damage);
    this.overlay.ShowHitNum(segment.label.node, damage);
    if (segment.hp > 0) {
      this.onSurvivedHit(segment);
      return false;
    }
    LunPanMgr.playCue('death');
    for (const { node } of segment.pieces) this.overlay.queueBurst(node, this.look.burst);
    this.segments.remove(segment);
    this.takeBack(segment);
    if (this.isDestroyed) this.die();
    return true;
  }

  private takeBack({ pieces, label }: Segment): void {
    this.overlay.labels.put(label);
    for (const piece of pieces) {
      // During a rewind, the piece may have left the list already.
      const index = this.dragonBodyArray.indexOf(piece);
      if (index >= 0) this.dragonBodyArray.splice(index, 1);
      piece.segment = null;
      this.pieces.put(piece);
    }
  }

  private die(): void {
    this.unscheduleAll();
    this.overlay.queueBurst(this.head.node, this.look.burst);
    this.head.node.active = false;
  }

  /** The pieces walk back and pile up at the rearmost mover. When the head is there too, the chain starts afresh. */
  private rewind(dt: number): void {
    const pieces = this.dragonBodyArray;
    this.childCount = this.track.movers.length;
    this.moveLeft = 0;
    this.placePieces(dt, false);
    if (pieces[0].nodeIndex < this.childCount - 1) return;
    if (pieces.length > 1) return void pieces.shift();
    LogMgr.debug('回退结束');
    for (const survivor of this.segments.rewind()) this.takeBack(survivor);
    this.makeBodyTime = this.makeTime / 2;
    this.isBackTime = false;
    this.unscheduleAll();
    this.StartMove();
  }
}
