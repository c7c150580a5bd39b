import { instantiate, type Node, type Point, type Prefab } from '@/engine';
import { ChainCore } from '@/battle/chains/ChainCore';
import { abnormalType } from '@/battle/Const_Game';
import { Logic_Math } from '@/battle/Logic_Math';
import { distance } from '@/side/MiNiGameCommon/vectors';
import type { LiveBattle } from '../LiveBattle';
import { LiveSegment } from './LiveSegment';

/** The minimum distance per update of a whole chain. */
const SLOWEST = 0.3;
/** `extra` is the added speed, as a multiple of the base speed. */
const OPENING_RUSH = { seconds: 4, extra: 20 };
const RAGE = { seconds: 3, extra: 5 };
const RUSHES_PER_LAUGH = 3;
/** A slow keeps acting while its mark fades. */
const SLOW = { continuetime: 2, waittime: 0.5 };

/** The marble battle's chain. It rushes at the start, whenever it survives a hit, and after it has closed a gap. */
export class LiveChain extends ChainCore<LiveSegment> {
  /** Filled by the prefab, like `skin`. `route` ends at the player. */
  route!: readonly Point[];
  headPrefab!: Prefab;
  tailPrefab!: Prefab;

  battle!: LiveBattle;

  protected readonly returnStep = 8.5;

  private isPaused = false;
  private rushSeconds = 0;
  private addspeed = 0;
  private rushCount = 0;
  /** A segment has died, so a rush is due once the gap has closed. */
  private isjia = false;

  /** The share of dead segments, from 0 to 1. */
  get progress(): number {
    return this.fendundiecount / this.fenduanObject.length;
  }

  get hasArrived(): boolean {
    return this.head!.moveIndex >= this.pathdata.length;
  }

  init(battle: LiveBattle): void {
    this.battle = battle;
    this.setRoute(Logic_Math.MathPath(this.route).points, battle.tables.chain);
    this.nowHead = instantiate(this.headPrefab);
    this.nowTail = instantiate(this.tailPrefab);
    this.initDragon((index) => new LiveSegment(this, index));
    this.rush(OPENING_RUSH);
  }

  override onDestroy(): void {
    // The tail has no parent until it enters.
    this.nowTail?.destroy();
    super.onDestroy();
  }

  override onPause(isPaused: boolean): void {
    this.isPaused = isPaused;
  }

  override update(dt: number): void {
    if (!this.isPaused) super.update(dt);
  }

  override onUpdate(dt: number): void {
    this.advance(dt);
    if (this.isOver) return;
    if (this.isjia && this.breakBody.length === 0) {
      this.isjia = false;
      this.rush();
    }
    if (this.rushSeconds > 0 && (this.rushSeconds -= dt) <= 0) {
      this.addspeed = 0;
      this.head!.skeleton.setAnimation('daiji', true);
    }
    this.showSlowMark();
  }

  getMoveSpeed(): number {
    const slow = this.abnormalType.get(abnormalType.jiansu)?.bizhi ?? 0;
    const speed = Math.max(SLOWEST, this.battle.tables.chain.bodyspeed * (1 + this.addspeed) * (1 - slow));
    return this.breakBody.length > 0 ? speed / 2 : speed;
  }

  /** Does nothing while a rush runs. */
  rush({ seconds, extra } = RAGE): void {
    if (this.rushSeconds > 0) return;
    this.rushSeconds = seconds;
    this.addspeed = extra;
    this.head!.skeleton.setAnimation('nu', true);
    if (++this.rushCount % RUSHES_PER_LAUGH === 0) this.battle.mgr.playCue('gui_xiao');
  }

  /** Does nothing while a slow runs. `share` is the part of the speed that is lost. */
  slowDown(share: number): void {
    if (!this.abnormalType.has(abnormalType.jiansu))
      this.abnormalType.set(abnormalType.jiansu, { ...SLOW, bizhi: share });
  }

  /** The living segments whose number lies within the radius of a world position, nearest the head first. */
  getAllFenDuan(radius: number, centre: Point): LiveSegment[] {
    return this.fenduanObject.filter(
      ({ nowTagNode }) => nowTagNode && distance(nowTagNode.world, centre) <= radius,
    );
  }

  /** Called after each segment death. */
  afterDeath(): void {
    this.isjia = true;
    if (this.progress < 1) return;
    this.isOver = true;
    this.battle.burst(this.piecePositions());
    this.node.active = false;
  }

  protected takeBody(): Node {
    return this.battle.mgr.spawn('body', this.dragonNode);
  }

  putBody(node: Node): void {
    this.battle.mgr.recycle(node);
  }

  private showSlowMark(): void {
    const { slowMark } = this.battle;
    const slow = this.abnormalType.get(abnormalType.jiansu);
    slowMark.node.active = slow !== undefined;
    if (!slow) return;
    slowMark.node.position = this.nowHead!.position;
    slowMark.opacity = (255 * slow.waittime) / SLOW.waittime;
  }
}
