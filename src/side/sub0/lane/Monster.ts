import { Component, Opacity, Skeleton, tween, type SkeletonData } from '@/engine';
import { LogMgr } from '@/core/LogMgr';
import { HpBar } from '@/side/MiNiGameCommon/HpBar';
import { flashWhite, playAnimation, stagger } from '@/side/MiNiGameCommon/nodes';
import { distance, stepTowards } from '@/side/MiNiGameCommon/vectors';
import { withParts } from '@/ui/withParts';
import type { Hit } from '../Attributes';
import type { MonsterData } from '../Game0Data';
import { Game0Mgr } from '../Game0Mgr';
import { DamageLab } from './DamageLab';

/** The game is lost when a monster is nearer to the player than this. */
const REACH = 30;
const FADE_IN_SECONDS = 0.1;
const BAR_HEIGHT = 46;

/** A germ that walks straight at the player while the game is playing. */
export class Monster extends withParts(Component, { sp: Skeleton }) {
  /** The looks and their death effects, by the wave's `type` - 1. */
  declare readonly spArr: readonly SkeletonData[];
  declare readonly deathEffects: readonly string[];

  wave!: MonsterData;
  hp = 0;

  /** The hit points that will be left once the bullets in flight have arrived. */
  private preHp = 0;
  private look = 0;
  private hpBar!: HpBar;

  override onLoad(): void {
    stagger(this.sp);
  }

  /** Call this once the node stands at its starting position. */
  loadData(wave: MonsterData): void {
    const hasLook = wave.type - 1 in this.spArr;
    if (!hasLook) LogMgr.error('怪物类型错误', wave.type);
    this.look = hasLook ? wave.type - 1 : 0;
    this.wave = wave;
    this.hp = this.preHp = wave.hp;
    this.sp.data = this.spArr[this.look];
    this.sp.flash = 0;
    this.sp.setAnimation('daiji', true);
    this.hpBar = Game0Mgr.spawn('hpNode', Game0Mgr.battle.hpParent).getComponent(HpBar)!;
    this.hpBar.refill();
    this.hpBar.node.active = false;
    this.placeBar();
    const fade = this.getComponent(Opacity)!;
    fade.opacity = 0;
    tween(fade).to(FADE_IN_SECONDS, { opacity: 255 }).start();
  }

  isDie(): boolean {
    return this.hp <= 0;
  }

  /** The bullets in flight will kill the monster. */
  isPreDie(): boolean {
    return this.preHp <= 0;
  }

  preDamage(amount: number): void {
    this.preHp = Math.max(0, this.preHp - amount);
  }

  damage(hit: Hit): void {
    const wasAlive = !this.isDie();
    this.hp -= hit.damage;
    this.preHp = this.hp;
    this.hpBar.node.active = true;
    this.hpBar.progress = this.hp / this.wave.hp;
    DamageLab.show(hit, this.hpBar.node.world);
    flashWhite(this.sp);
    if (wasAlive && this.isDie()) this.die();
    else Game0Mgr.battle.sparks.play('spark', this.node.world);
  }

  override update(dt: number): void {
    if (!Game0Mgr.isGameIng() || this.isDie()) return;
    const goal = Game0Mgr.battle.player.node.world;
    playAnimation(this.sp, 'zou', true);
    stepTowards(this.node, goal, this.wave.speed * dt);
    this.placeBar();
    if (distance(this.node.world, goal) < REACH) Game0Mgr.Instance.finish(false);
  }

  private placeBar(): void {
    this.hpBar.node.setPosition(this.node.x, this.node.y + BAR_HEIGHT);
  }

  private die(): void {
    Game0Mgr.battle.removeMonster(this);
    Game0Mgr.battle.splats.play(this.deathEffects[this.look], this.node.world);
    Game0Mgr.playSound('death');
    this.scheduleOnce(() => {
      Game0Mgr.recycle(this.hpBar.node);
      Game0Mgr.recycle(this.node);
    });
  }
}
