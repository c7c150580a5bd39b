import { Component, Node, Skeleton, tween, view } from '@/engine';
import type { Row } from '@/excel';
import { playOnce, sizeOf, stagger } from '@/side/MiNiGameCommon/nodes';
import { StraightBullet } from '@/side/MiNiGameCommon/StraightBullet';
import { fanOut } from '@/side/MiNiGameCommon/vectors';
import { Volley } from '@/side/MiNiGameCommon/Volley';
import { MiNiGameMgr48 as mgr } from './MiNiGameMgr48';

export const SLOT_COUNT = 14;
const COLUMNS = 7;
/** Pixels per second. */
export const SHOT_SPEED = 800;
/** Seconds between two volleys above which no aim stops the first waves. */
const SLOW_FIRE = 0.2;

/** The row of roles that the player drags: its stats and its volleys. The number of roles is its life. */
export class Game48Squad extends Component {
  /** How many targets a bullet hits before it is spent. */
  bite = 1;
  /** The prefab of the bullets. */
  bullet: 'Bullet' | 'Bullet1' | 'Bullet2' = 'Bullet';
  volley!: Volley;

  /** The nodes "p1" to "p14". */
  private slots: Node[] = [];
  private roles = 0;
  private maxRoles = 0;
  private damage = 1;
  private critChance = 0;
  private animation = 'daiji1';

  get activeSlots(): Node[] {
    return this.slots.slice(0, Math.max(0, this.roles));
  }

  get curRole(): number {
    return this.roles;
  }

  set curRole(count: number) {
    this.roles = Math.min(count, this.maxRoles);
    this.slots.forEach((slot, i) => (slot.active = i < this.roles));
    this.changeAni(this.animation);
  }

  /** The damage of one bullet: a whole number, at least 1. */
  get attack(): number {
    return this.damage;
  }

  set attack(value: number) {
    this.damage = Math.max(1, Math.ceil(value));
  }

  /** The chance of a critical hit, in percent. */
  get comb(): number {
    return this.critChance;
  }

  set comb(percent: number) {
    this.critChance = Math.max(0, percent);
  }

  initData({ Role, Rolemax, Atk, speedmax }: Row<'zhiboweikongkz'>): void {
    this.slots = Array.from({ length: SLOT_COUNT }, (_, i) => this.node.getChildByName(`p${i + 1}`)!);
    for (const slot of this.slots) stagger(partOf(slot, 'guai1'));
    this.volley = new Volley(this, () => this.fire(), speedmax);
    this.maxRoles = Rolemax;
    this.attack = Atk;
    this.curRole = Role;
  }

  /** Shows the squad and opens fire. */
  enter(interval: number): void {
    this.node.active = true;
    this.volley.interval = interval;
  }

  changeAni(animation: string): void {
    this.animation = animation;
    for (const slot of this.activeSlots) partOf(slot, 'guai1').setAnimation(animation, true);
  }

  showShengji(): void {
    for (const slot of this.activeSlots) playOnce(partOf(slot, 'shenji'));
  }

  /** The game is lost with the last role. */
  resize(change: number, causeOfLoss: string): void {
    this.curRole += change;
    if (this.curRole <= 0) mgr.Instance.lose(causeOfLoss);
  }

  /** A monster's strike removes roles, with one death effect. It misses while there are more roles than slots. */
  loseRoles(count: number): void {
    const slot = this.slots[this.roles - 1];
    if (!slot) return;
    const isSlow = this.volley.interval > SLOW_FIRE;
    this.resize(-count, isSlow ? '攻速太慢，没挡住病菌！' : '病菌冲到了护栏边！');
    const death = mgr.spawnAt('die', mgr.Instance.effectNode, slot.world);
    const claw = death.getChildByName('zhuahen')!;
    claw.scale = 0.1;
    tween(claw)
      .to(0.1, { scale: 0.3 })
      .call(() => playOnce(partOf(death, 'siwang'), () => mgr.recycle(death)))
      .start();
  }

  /** The columns are centred on the squad, so roles 8 to 14 share those of roles 1 to 7. */
  private fire(): void {
    if (mgr.isHalted) return;
    mgr.playSound('zidan');
    const flight = { mgr, speed: SHOT_SPEED, endY: view.height / 2 };
    const y = this.node.y + sizeOf(this.node).height / 2;
    for (let i = 0; i < Math.min(this.roles, SLOT_COUNT); i++) {
      const bullet = mgr.spawn(this.bullet, mgr.Instance.bullectNode);
      bullet.setPosition(this.node.x - fanOut(i % COLUMNS) * sizeOf(bullet).width, y);
      bullet.getComponent(StraightBullet)!.launch(flight);
    }
  }
}

const partOf = (node: Node, name: string): Skeleton => node.getChildByName(name)!.getComponent(Skeleton)!;
