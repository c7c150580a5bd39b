import { point, RADIANS, type Point } from '@/engine';
import { AudioMgr } from '@/core/AudioMgr';
import { happens } from '../../Buffs';
import { BuffType } from '../../Const_Game';
import type { Segment } from '../../contracts';
import { Logic_Game } from '../../Logic_Game';
import { Logic_Math } from '../../Logic_Math';
import { PoolType } from '../../PoolType';
import type { Pet, SkillLongTong } from '../../skills/SkillLongTong';
import { BaseBullet } from '../BaseBullet';

/** On the hunt: degrees a second that it can turn; a target is at least so far away, and reached when so near. */
const TURN = 360;
const FAR = 300;
const NEAR = 10;
/** It dashes at each new target: pixels a second before and at most, what it gains a second, and for how long. */
const CRUISE = 500;
const DASH = 1000;
const ACCELERATION = 3000;
const DASH_TIME = 1;

/** At rest: where it arrives beside the player, its scale, and its share of the full speed. */
const HOME: Point = { x: 100, y: 0 };
const SMALL = 0.25;
const STROLL = 0.3;

/** The sneeze of a perk: its effect, how far it reaches, and after how many seconds it hits. */
const SNEEZE = 6;
const SNEEZE_RADIUS = 100;
const SNEEZE_DELAY = 0.2;

/** Two loops of 300 by 100 that meet at the player: the left one from him, the right one from its far end. */
const FIGURE_EIGHT: readonly Point[] = [-1, 1].flatMap((side) =>
  Logic_Math.calculateCircleAngles(20).map((angle) =>
    point(150 * (side + Math.cos(angle * RADIANS)), -50 * side * Math.sin(angle * RADIANS)),
  ),
);

/** A snot dragon. It darts from segment to segment for a while, comes home, and plays there until it is sent again. */
export class Bullet_LongTong extends BaseBullet<SkillLongTong> implements Pet {
  private state: 'hunting' | 'returning' | 'circling' = 'hunting';
  private huntLeft = 0;
  private _targets: Segment | null = null;
  private hasRoared = false;
  private _currentSpeed = CRUISE;
  private _isBursting = true;
  private _burstTimer = 0;
  /** A new one is as large as its row says until it first shrinks. */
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

  // --- out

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

  // --- at home

  private comeHome(dt: number): void {
    const isThere = this.flyTo(HOME, dt);
    this.resize(isThere ? SMALL : Math.max(SMALL, this.currScale - dt));
    if (!isThere) return;
    this.state = 'circling';
    this.nextPoint = 0;
    this.hasRoared = false;
    this.skill.stopCd(this.bulletId);
  }

  /** One step towards a place beside the player, wherever he has gone. Answers whether it is there. */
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
