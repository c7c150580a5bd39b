import { BoxCollider, Component, Node, Opacity, point, Skeleton, tween, type Collider } from '@/engine';
import { springIn } from '@/side/MiNiGameCommon/motions';
import { playAnimation, sizeOf, stagger } from '@/side/MiNiGameCommon/nodes';
import { clamp, fanOut } from '@/side/MiNiGameCommon/vectors';
import { withParts } from '@/ui/withParts';
import { FIELD_BOTTOM, FIELD_TOP, FOE, OWN, type Side, type UnitRow } from './field';
import { COPIES } from './MiNiGame46Entry';
import { MiNiGame46Sprint } from './MiNiGame46Sprint';
import { MiNiGameMgr46 as mgr } from './MiNiGameMgr46';

/** In px per second. Each point of difference in force adds 1. */
const BASE_PUSH_SPEED = 10;
/** The unit table's `skill` that doubles the impulsion at the first clash. */
const RAGE = 1;
const RAGE_SCALE = 1.5;
const FADE_SECONDS = 0.5;
/** How the figures of a pushing group are spread out. Later units share the last place. */
const FORMATION = { sideways: 32, backwards: 32, places: 7, easing: 0.12 };

function calculateImpulsion(units: Iterable<MiNiGame46Player>): number {
  let sum = 0;
  for (const unit of units) sum += unit.impulsion;
  return sum;
}

/** A unit of either side. It walks along its lane, pushes the opponents that it touches, and scores at an end. */
export class MiNiGame46Player extends withParts(Component, {
  /** Holds the figure and its aura. Moving it affects no rule. */
  body: Node,
  spine: Skeleton,
  /** The aura of the skill. */
  douqi: Node,
}) {
  data!: UnitRow;
  dirY: Side = OWN;
  /** The lane's index. */
  line = 0;
  /** In px per second, in the unit's own direction. It is negative while the unit is pushed back. */
  moveSpeed = 0;
  /** The pushing force. */
  impulsion = 0;
  isDead = false;
  /** The living opponents that this unit has touched. */
  readonly isCollideOtherNode = new Set<MiNiGame46Player>();

  /** The pushing group: this unit, and the allies next to it that push too. */
  private readonly isCollideOwnNode = new Set<MiNiGame46Player>();
  /** The unit has used its skill. */
  private isCast = false;
  /** The number of allies that were pushing already when this unit joined them. */
  private rank = 0;
  private halfHeight = 0;

  get isPushing(): boolean {
    return !this.isDead && this.isCollideOtherNode.size > 0;
  }

  /** The y of the edge with which the unit touches its opponents. */
  get frontY(): number {
    return this.node.y + (this.dirY * this.collider.height * this.node.scale) / 2;
  }

  get feetY(): number {
    return this.node.y + this.body.y - this.halfHeight;
  }

  private get maxY(): number {
    return FIELD_TOP - this.halfHeight;
  }

  private get minY(): number {
    return FIELD_BOTTOM + this.halfHeight;
  }

  private get collider(): BoxCollider {
    return this.getComponent(BoxCollider)!;
  }

  private get sprint(): MiNiGame46Sprint {
    return mgr.Instance.sprintNodes.children[this.line].getComponent(MiNiGame46Sprint)!;
  }

  override onLoad(): void {
    this.collider.on('begin', this.onBeginContact, this);
    stagger(this.spine);
  }

  /** Also moves the unit into the field, if it was placed beyond an end. */
  init(row: UnitRow, dirY: Side, lane: number): void {
    this.data = row;
    this.dirY = dirY;
    this.line = lane;
    this.impulsion = row.impulsion;
    this.isDead = this.isCast = this.douqi.active = false;
    this.halfHeight = sizeOf(this.node).height / 2;
    this.node.y = clamp(this.node.y, this.minY, this.maxY);
    this.node.scale = 1;
    this.collider.enabled = true;
    this.getComponent(Opacity)!.opacity = 255;
    this.walk();
    this.spine.setAnimation('daiji', true);
    this.body.setPosition(0, 0);
    springIn(this.body, 0.5, 0.25);
  }

  override update(dt: number): void {
    if (mgr.isHalted) return playAnimation(this.spine, 'daiji', true);
    if (!this.isDead) {
      if (this.isPushing) this.push();
      playAnimation(this.spine, this.isPushing ? 'chong' : 'zou', true);
      this.isCollideEntry();
      this.takePlace();
    }
    this.node.y += this.dirY * this.moveSpeed * dt;
    if (!this.isDead && (this.node.y >= this.maxY || this.node.y <= this.minY)) this.scoreComp();
  }

  private walk(): void {
    this.moveSpeed = this.data.movespeed;
    this.rank = 0;
    this.isCollideOtherNode.clear();
    this.leaveGroup();
  }

  private onBeginContact(_self: Collider, other: Collider): void {
    const opponent = other.getComponent(MiNiGame46Player)!;
    if (opponent.line !== this.line) return;
    if (!this.isPushing) {
      this.rank = mgr.Instance.unitsIn(this.line, this.dirY).filter((ally) => ally.isPushing).length;
      mgr.playSound('ddp_clash');
    }
    this.isCollideOtherNode.add(opponent);
  }

  private push(): void {
    if (this.data.skill === RAGE && !this.isCast) this.cast();
    this.isFiniteImpulsionOther();
    this.compareImpulsion();
    if (this.dirY === OWN) this.sprint.init(this);
  }

  /** The stronger side advances and the weaker one retreats at the same speed. Equal forces stand still. */
  private compareImpulsion(): void {
    const lead = calculateImpulsion(this.isCollideOwnNode) - calculateImpulsion(this.isCollideOtherNode);
    this.moveSpeed = Math.sign(lead) * BASE_PUSH_SPEED + lead;
  }

  /** Extends the pushing group. */
  private isFiniteImpulsionOther(): void {
    const bounds = sizeOf(this.node).worldBounds;
    for (const sibling of this.node.parent!.children) {
      const ally = sibling.getComponent(MiNiGame46Player)!;
      if (ally.line === this.line && ally.isPushing && bounds.intersects(sizeOf(sibling).worldBounds))
        this.isCollideOwnNode.add(ally);
    }
  }

  /** The nodes in a clash overlap, so their figures line up behind the lane's marker to keep each one visible. */
  private takePlace(): void {
    const { sideways, backwards, places, easing } = FORMATION;
    const { body, node, sprint } = this;
    const place = Math.min(this.rank, places - 1);
    const overlap = this.isPushing && sprint.node.active ? this.frontY - sprint.node.y : 0;
    const x = Math.sign(fanOut(place)) * sideways;
    const wanted = clamp(node.y - overlap - this.dirY * place * backwards, this.minY, this.maxY);
    const y = (wanted - node.y) / node.scale;
    body.setPosition(body.x + (x - body.x) * easing, body.y + (y - body.y) * easing);
  }

  private cast(): void {
    this.isCast = this.douqi.active = true;
    this.impulsion *= 2;
    mgr.playCue('ddp_rage');
    tween(this.node).to(0.1, { scale: RAGE_SCALE }).start();
    this.scheduleOnce(this.endCast, this.data.skillcd);
  }

  /** A token's bonus ends with the skill. */
  private endCast(): void {
    this.douqi.active = false;
    this.impulsion = this.data.impulsion;
    tween(this.node).to(0.1, { scale: 1 }).start();
  }

  /** Takes the lane's token, if the unit is standing on it. */
  private isCollideEntry(): void {
    const token = mgr.Instance.entryNodes.take(this.line, sizeOf(this.node).worldBounds, this.dirY);
    if (!token) return;
    if (token.type === COPIES) this.copySelf(token.rate - 1);
    else this.impulsion *= token.rate;
  }

  private copySelf(count: number): void {
    for (let i = 1; i <= count; i++)
      mgr.Instance.createUnit(this.data, this.dirY, this.line, this.node.y - this.dirY * this.halfHeight * i);
  }

  /** Damages the wall that the unit has reached, and removes the whole clash. */
  private scoreComp(): void {
    const game = mgr.Instance;
    const isAtTop = this.node.y >= this.maxY;
    mgr.playCue(isAtTop ? 'ddp_score' : 'ddp_hurt');
    game.effects.play('impact', game.ownNode.toWorld(point(this.node.x, isAtTop ? FIELD_TOP : FIELD_BOTTOM)));
    if (isAtTop) game.hpByFoe--;
    else game.hp--;
    const clash = [...this.isCollideOtherNode, ...this.isCollideOwnNode];
    for (const unit of clash) unit.vanish();
    for (const side of [OWN, FOE] as const)
      for (const unit of game.unitsIn(this.line, side)) if (unit.isPushing) unit.forget(clash);
  }

  private vanish(): void {
    this.isDead = true;
    this.collider.enabled = false;
    tween(this.getComponent(Opacity)!)
      .to(FADE_SECONDS, { opacity: 0 })
      .call(() => mgr.recycle(this.node))
      .start();
  }

  /** Drops vanished units, whose nodes will be reused. A survivor without opponents walks on. */
  private forget(vanished: readonly MiNiGame46Player[]): void {
    for (const unit of vanished) this.isCollideOtherNode.delete(unit);
    if (this.isPushing) this.leaveGroup();
    else this.walk();
  }

  /** A unit that is still pushing finds its allies again in the next update. */
  private leaveGroup(): void {
    this.isCollideOwnNode.clear();
    this.isCollideOwnNode.add(this);
  }
}
