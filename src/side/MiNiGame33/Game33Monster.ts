/*
 * Moves a monster down its lane and takes it from spawn to death. After initData, update places,
 * scales and reveals it, and calls arrive once it touches the heroes. Bullets, tornadoes and the
 * arrival itself all end in onHit, which deducts life and, at death, leads to recycling and the
 * win check. Subclasses change the outcome through onHurt and arrive.
 */
import { Collider, Opacity, point, Skeleton, stopTweens, tween } from '@/engine';
import { opacityOf } from '@/ui/opacityOf';
import { formatHit } from '@/side/MiNiGameCommon/formats';
import { LaneMonster } from '@/side/MiNiGameCommon/LaneMonster';
import { flashWhite, playOnce, sizeOf } from '@/side/MiNiGameCommon/nodes';
import { StraightBullet } from '@/side/MiNiGameCommon/StraightBullet';
import { clamp, distance } from '@/side/MiNiGameCommon/vectors';
import { withParts } from '@/ui/withParts';
import { MiNiGameMgr33 as mgr } from './MiNiGameMgr33';

/** Pixels per second. */
const SPEED = 30;
/** Monsters are invisible, and safe from bullets, above this height. */
const VISIBLE_BELOW = 520;
const FAR_SCALE = 0.5;
const NEAR_SCALE = 0.8;
/** A monster at the left edge drifts this far outwards as it nears this point. */
const EDGE_DRIFT = 40;
const DRIFT_END = point(0, -520);
const TORNADO_LOCKOUT = 0.2;
const NUMBER_MOTION = { seconds: 0.3, fromScale: 1, toScale: 3, rise: 100 };

/** A germ that walks straight down, grows as it comes nearer, and costs life if it arrives. */
export class Game33Monster extends withParts(LaneMonster, { hitSp: Skeleton }) {
  isVisible = false;

  protected kind = 0;
  private startX = 0;
  private isAtLeftEdge = false;
  private isInTornado = false;

  override onLoad(): void {
    super.onLoad();
    // Registered here and not in initData, which runs again for a reused node and would add a
    // second listener.
    this.getComponent(Collider)!.on('begin', this.onContact, this);
  }

  /** Call this once the node stands at its starting position. */
  initData(kind: number, hp: number, isAtLeftEdge: boolean): void {
    this.kind = kind;
    this.revive(hp);
    this.startX = this.node.x;
    this.isAtLeftEdge = isAtLeftEdge;
    this.isInTornado = this.isVisible = false;
    this.node.scale = FAR_SCALE;
    opacityOf(this.node, 0);
    // A swell cut short by the previous death could have left the figure enlarged.
    this.MosterSp.node.scale = 1;
    this.hitSp.node.active = false;
  }

  override update(dt: number): void {
    if (mgr.isHalted || this.isDead) return;
    const { node } = this;
    const { hostNode, heroes } = mgr.Instance;
    // Drift is taken from startX afresh in each frame, so it doesn't add up: a nearness of 0.5
    // puts the monster 20 pixels outwards.
    const drift = this.isAtLeftEdge ? EDGE_DRIFT * nearness(distance(node, DRIFT_END)) : 0;
    node.setPosition(this.startX - drift, node.y - SPEED * dt);
    node.scale = FAR_SCALE + (NEAR_SCALE - FAR_SCALE) * nearness(distance(node, heroes.node));
    if (!this.isVisible && node.y <= VISIBLE_BELOW) {
      this.isVisible = true;
      this.getComponent(Opacity)!.opacity = 255;
    }
    const reach = (sizeOf(heroes.node).height + sizeOf(node).height) / 2;
    // The monster's y is relative to its layer, so the heroes' world height is made relative too.
    // Heights of 200 and 100 give a reach of 150, where the two edges meet.
    if (node.y < heroes.node.world.y - hostNode.world.y + reach) this.arrive();
  }

  /** A hit during the death starts the death again. */
  onHit(damage: number): void {
    // Life goes first, because onHurt and the death check below read the new value.
    this.loseHp(damage);
    this.showHitLab(damage);
    playOnce(this.hitSp);
    this.onHurt();
    if (this.isDead) this.onDead();
  }

  onTornadoHit(damage: number): void {
    // A tornado that keeps touching the monster hurts it once per lockout; bullets ignore this
    // flag.
    if (this.isInTornado) return;
    this.onHit(damage);
    this.isInTornado = true;
    this.scheduleOnce(() => (this.isInTornado = false), TORNADO_LOCKOUT);
  }

  protected arrive(): void {
    const root = mgr.Instance;
    root.hp -= root.playerData.Monsterdamage[this.kind === 1 ? 0 : 1];
    // Taking all remaining life as a hit sends the monster through the normal death, and isDead
    // then keeps update from arriving again.
    this.onHit(this.hp);
  }

  protected onHurt(): void {
    this.ProgressBarNode.node.active = !this.isDead;
    flashWhite(this.MosterSp, 0.2);
    const figure = this.MosterSp.node;
    // Without this, quick hits would run several swells on the same scale at once.
    stopTweens(figure);
    tween(figure).to(0.1, { scale: 1.25 }).to(0.1, { scale: 1 }).start();
  }

  private onContact(_self: Collider, other: Collider): void {
    const bullet = StraightBullet.of(other);
    // Returning before countHit means that hidden or dying monsters don't use up the bullet.
    if (!bullet || !this.isVisible || this.isDead) return;
    this.onHit(mgr.Instance.heroes.attack);
    bullet.countHit();
  }

  private showHitLab(damage: number): void {
    if (!this.isVisible) return;
    const at = this.numberPlace(this.node);
    mgr.Instance.hitNumbers.showNumber(`-${formatHit(damage)}`, at, NUMBER_MOTION);
  }

  private onDead(): void {
    mgr.playSound('怪物死亡');
    this.playDeath(() => {
      mgr.recycle(this.node);
      // Called after each monster's death, not just the last one's, and once this node has been
      // handed back.
      mgr.Instance.gameWin();
    });
  }
}

/** 0 at a distance of the monster layer's height, 1 at half of that. */
function nearness(away: number): number {
  // With a layer 1000 high, distances of 1000, 750 and 500 give 0, 0.5 and 1; the clamp holds both
  // ends.
  const far = sizeOf(mgr.Instance.hostNode).height;
  return clamp((far - away) / (far / 2), 0, 1);
}
