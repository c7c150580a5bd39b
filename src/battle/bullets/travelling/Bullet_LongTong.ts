import { point, RADIANS, type Point } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { happens } from '../../Buffs';
import { BuffType } from '../../Const_Game';
import type { Segment } from '../../contracts';
import { Logic_Game } from '../../Logic_Game';
import { Logic_Math } from '../../Logic_Math';
import { PoolType } from '../../PoolType';
import type { Pet, SkillLongTong } from '../../skills/SkillLongTong';
import { BaseBullet } from '../BaseBullet';

/**
 * While hunting: the turn rate in degrees a second, a new target's minimum distance, and the arrival
 * distance.
 */
const TURN = 360;
const FAR = 300;
const NEAR = 10;
/** The dash at each new target: cruising and top speed in pixels a second, acceleration, and duration. */
const CRUISE = 500;
const DASH = 1000;
const ACCELERATION = 3000;
const DASH_TIME = 1;

/** While resting: its offset from the player, its scale, and its fraction of the full speed. */
const HOME: Point = { x: 100, y: 0 };
const SMALL = 0.25;
const STROLL = 0.3;

/** The sneeze perk: its effect id, radius, and delay in seconds. */
const SNEEZE = 6;
const SNEEZE_RADIUS = 100;
const SNEEZE_DELAY = 0.2;

/**
 * A figure of eight around the player: two loops of 300 × 100, the left starting at the player and the right
 * at its far end.
 */
const FIGURE_EIGHT: readonly Point[] = [-1, 1].flatMap((side) =>
  Logic_Math.calculateCircleAngles(20).map((angle) =>
    point(150 * (side + Math.cos(angle * RADIANS)), -50 * side * Math.sin(angle * RADIANS)),
  ),
);

/** The Snot Dragon, a pet. It darts between segments for a while, returns, and idles until it is sent again. */
export class Bullet_LongTong extends BaseBullet<SkillLongTong> implements Pet {
  private state: 'hunting' | 'returning' | 'circling' = 'hunting';
  private huntLeft = 0;
  private _targets: Segment | null = null;
  private hasRoared = false;
  private _currentSpeed = CRUISE;
  private _isBursting = true;
  private _burstTimer = 0;
  /** A new pet has the scale of its row until it first shrinks. */
  private currScale = 1;
  private nextPoint = 0;
  private readonly goal = point();

  protected override setBulletLocation(): void {
    this.node.worldPosition = this.besidePlayer(HOME);
  }

  protected override begin(): void {
    this.skill.saveBullet.add(this);
    this.setTimeInfo(this.bulletData.ohtervalue[0], 0);
    this.currScale = 1;
    this._burstTimer = 0;
    this.hasRoared = false;
    this.loadTrail(this.node, PoolType.item_Trail_lv);
    this.startAttack();
  }

  protected override end(): void {
    this.skill.saveBullet.delete(this);
    this._targets = null;
  }

  startAttack(): void {
    this.state = 'hunting';
    this.huntLeft = this.getContinueTime();
    this.dropTarget();
  }

  override onUpdate(dt: number): void {
    if (this.state === 'hunting') this.hunt(dt);
    else if (this.state === 'returning') this.comeHome(dt);
    else if (this.flyTo(FIGURE_EIGHT[this.nextPoint], dt * STROLL)) {
      this.nextPoint = (this.nextPoint + 1) % FIGURE_EIGHT.length;
    }
  }

  // --- hunting

  private hunt(dt: number): void {
    this.huntLeft -= dt;
    if (this._targets && !this._targets.nowTagNode) this.dropTarget();
    this._targets ??= this.getNoRepetition(false, FAR);
    if (!this._targets || this.huntLeft <= 0) {
      this.state = 'returning';
      return;
    }
    this.twLockTag(this._targets.nowTagNode!.world, dt);
    if (this.currScale < 1) this.resize(Math.min(1, this.currScale + dt));
    if (!this.hasRoared) AudioMgr.playEffect('launch_btl');
    this.hasRoared = true;
  }

  private twLockTag(prey: Readonly<Point>, dt: number): void {
    const isThere = this.distanceTo(prey) < NEAR;
    this.turnTowards(prey, TURN * dt);
    if (this._isBursting) this.dash(dt);
    this.onLockAangleMove(this.angle, dt, false);
    if (!isThere) return;
    this.dropTarget();
    AudioMgr.playEffect('atk_btl');
  }

  private dash(dt: number): void {
    this._burstTimer += dt;
    this._isBursting = this._burstTimer < DASH_TIME;
    this._currentSpeed = this._isBursting ? Math.min(DASH, this._currentSpeed + ACCELERATION * dt) : CRUISE;
    if (!this._isBursting) this._burstTimer = 0;
  }

  private dropTarget(): void {
    this._targets = null;
    this._currentSpeed = CRUISE;
    this._isBursting = true;
  }

  override getBulletSpeed(): number {
    return this.state === 'hunting' ? this._currentSpeed : super.getBulletSpeed();
  }

  protected override onHit(segment: Segment): void {
    super.onHit(segment);
    this.bulletHitBuffs(segment);
    const sneeze = this.skill.skillbuffs.first(BuffType.命中爆炸效果);
    if (!sneeze || !happens(sneeze)) return;
    const arrFenDuan = Logic_Game.getScopeFenDuan(this.node.world, SNEEZE_RADIUS);
    this.addBombEffect(SNEEZE, { arrFenDuan, attacktime: SNEEZE_DELAY });
  }

  // --- resting

  private comeHome(dt: number): void {
    const isThere = this.flyTo(HOME, dt);
    this.resize(isThere ? SMALL : Math.max(SMALL, this.currScale - dt));
    if (!isThere) return;
    this.state = 'circling';
    this.nextPoint = 0;
    this.hasRoared = false;
    this.skill.stopCd(this.bulletId);
  }

  /** Moves one step towards an offset from the player's current position. Returns whether it has arrived. */
  private flyTo(offset: Point, dt: number): boolean {
    const { node } = this;
    const goal = node.parent!.toLocal(this.besidePlayer(offset), this.goal);
    this.angle = Logic_Math.getAngle(goal, node);
    return this.moveTowards(goal, dt);
  }

  private besidePlayer({ x, y }: Point): Point {
    const player = Logic_Game.gamePlayer!.node.world;
    this.goal.x = player.x + x;
    this.goal.y = player.y + y;
    return this.goal;
  }

  private resize(size: number): void {
    this.node.scale = this.currScale = size;
    if (this.tailitem) this.tailitem.motion.width = Number(this.bulletData.tuoweiinfo[0]) * size;
  }
}
