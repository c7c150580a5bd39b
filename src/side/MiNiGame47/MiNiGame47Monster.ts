import { Collider, point, tween } from '@/engine';
import type { Row } from '@/excel';
import { formatHit } from '@/side/MiNiGameCommon/formats';
import { LaneMonster } from '@/side/MiNiGameCommon/LaneMonster';
import { flashWhite } from '@/side/MiNiGameCommon/nodes';
import { StraightBullet } from '@/side/MiNiGameCommon/StraightBullet';
import { distance } from '@/side/MiNiGameCommon/vectors';
import { MiNiGameMgr47 as mgr } from './MiNiGameMgr47';

const APPEAR_SECONDS = 0.3;
/** Minions that start between 0 and this x walk straight down. The others drift outwards. */
const MIDDLE_LANE = 60;
const DRIFT = 110;
const NUMBER_MOTION = { seconds: 0.3, fromScale: 1, toScale: 2, rise: 100 };

/** A minion that walks down to the wall, where it costs the hero life. */
export class MiNiGame47Monster extends LaneMonster {
  /** False while the minion appears; it neither walks nor can be hit until then. */
  startMove = false;

  private kind!: Row<'zhibodabossgw'>;
  private moveSpeed = 0;
  private startY = 0;
  private targetY = 0;
  /** Below the starting point, on the screen's middle line. The minion grows until it is level with this point. */
  private endPos = point();
  /** The bullets that overlap the minion. It stops one per update, so a dense stream partly passes through. */
  private readonly bullets = new Set<StraightBullet>();

  override onLoad(): void {
    super.onLoad();
    const box = this.getComponent(Collider)!;
    box.on('begin', (_self, other) => this.bullets.add(StraightBullet.of(other)!));
    box.on('end', (_self, other) => this.bullets.delete(StraightBullet.of(other)!));
  }

  /** Call this once the node stands at its starting position. */
  initData(kind: Row<'zhibodabossgw'>, speed: number, hpFactor: number): void {
    const { node } = this;
    this.kind = kind;
    this.moveSpeed = speed;
    this.revive(kind.guaiwuHP * hpFactor);
    this.startY = node.y;
    this.targetY = mgr.Instance.wallLineOf(node);
    this.endPos = point(node.x, 0);
    this.startMove = false;
    node.scale = 0;
    tween(node)
      .to(APPEAR_SECONDS, { scale: kind.Initialbones })
      .call(() => (this.startMove = true))
      .start();
  }

  override update(dt: number): void {
    if (!this.startMove || mgr.isHalted || this.isDead) return;
    const root = mgr.Instance;
    this.walk(dt);
    if (this.node.y < this.targetY) {
      root.hp -= root.gameData.Monsterdamage;
      return this.onDead();
    }
    const [bullet] = this.bullets;
    if (!bullet) return;
    root.consume(bullet);
    this.onHit(root.hero.damage);
  }

  onHit(damage: number): void {
    const bar = this.ProgressBarNode.node;
    bar.active = true;
    this.loseHp(damage);
    const at = this.numberPlace(bar);
    mgr.Instance.hitNumbers.showNumber(`-${formatHit(damage)}`, at, NUMBER_MOTION);
    flashWhite(this.MosterSp);
    if (this.isDead) this.onDead();
  }

  private walk(dt: number): void {
    const { node, endPos, startY } = this;
    const { Initialbones, Maxbones } = this.kind;
    const side = endPos.x < 0 ? -1 : endPos.x > MIDDLE_LANE ? 1 : 0;
    const walked = (startY - node.y) / (startY - this.targetY);
    node.setPosition(endPos.x + side * DRIFT * walked, node.y - this.moveSpeed * dt);
    if (node.y >= 0) node.scale = Maxbones - ((Maxbones - Initialbones) * distance(node, endPos)) / startY;
  }

  private onDead(): void {
    this.hp = 0;
    this.ProgressBarNode.node.active = false;
    mgr.playSound('pop');
    this.playDeath(() => mgr.recycle(this.node));
  }
}
