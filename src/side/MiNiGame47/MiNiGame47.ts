import { Node } from '@/engine';
import { Excel, type Row } from '@/excel';
import { dragSideways } from '@/side/MiNiGameCommon/dragSideways';
import { EffectLayer } from '@/side/MiNiGameCommon/EffectLayer';
import { HpBar } from '@/side/MiNiGameCommon/HpBar';
import { KNOCKED_OUT, MiNiGameRoot } from '@/side/MiNiGameCommon/MiNiGameRoot';
import { flashWhite, sizeOf } from '@/side/MiNiGameCommon/nodes';
import type { StraightBullet } from '@/side/MiNiGameCommon/StraightBullet';
import { clamp } from '@/side/MiNiGameCommon/vectors';
import { withParts } from '@/ui/withParts';
import { Game47AreaAttack } from './Game47AreaAttack';
import { Game47Drone } from './Game47Drone';
import { Game47Hero } from './Game47Hero';
import { Game47PhaseHud } from './Game47PhaseHud';
import { Game47Waves } from './Game47Waves';
import { Game47Weakness } from './Game47Weakness';
import { MiNiGame47Boss } from './MiNiGame47Boss';
import { MiNiGameMgr47 } from './MiNiGameMgr47';

/** The boss has an area attack in this many of its phases. */
export const ATTACKING_PHASES = 3;
const HURT_FLASH_SECONDS = 0.4;

/** The boss-phase shooter: the hero grows through gates, holds off minions and wears down a boss with five lives. */
export class MiNiGame47 extends withParts(MiNiGameRoot, {
  targetNode: Game47Hero,
  bossNode: MiNiGame47Boss,
  /** The minion layer. A quarter of its width is the spacing of a line of minions. */
  hostNode: Node,
  bullectNode: Node,
  /** The gate layer. */
  entryNode: Node,
  wallNode: Node,
  aoeNode: Game47AreaAttack,
  ballNode: Node,
  smokeNode: Node,
  effectNode: Node,
  hitNode: Node,
  ProgressBarNode: HpBar,
  phaseHud: Game47PhaseHud,
  waves: Game47Waves,
  drone: Game47Drone,
  weakness: Game47Weakness,
}) {
  readonly mgr = MiNiGameMgr47;
  gameData!: Row<'zhibodabosskz'>;
  /** The boss's phase, counted from 0. */
  bossHpIndex = 0;
  hitNumbers!: EffectLayer;

  protected override readonly unlockChapter = 7;
  private sparks!: EffectLayer;
  private life = 0;
  private bossLife = 0;

  get hero(): Game47Hero {
    return this.targetNode;
  }

  get hp(): number {
    return this.life;
  }

  set hp(value: number) {
    if (value < this.life) flashWhite(this.hero.heroSp, HURT_FLASH_SECONDS);
    this.life = clamp(value, 0, this.gameData.HP);
    this.ProgressBarNode.progress = this.life / this.gameData.HP;
    if (this.life === 0) this.finish(false, KNOCKED_OUT);
  }

  /** The boss's HP in the current phase. Damage beyond that doesn't carry over into the next one. */
  get bossHp(): number {
    return this.bossLife;
  }

  set bossHp(value: number) {
    const phases = this.gameData.BossHP;
    this.bossLife = clamp(value, 0, phases[this.bossHpIndex]);
    if (this.bossLife === 0 && this.bossHpIndex < phases.length - 1) this.nextPhase();
    this.phaseHud.showLife(this.bossLife / phases[this.bossHpIndex]);
    if (this.bossLife === 0 && this.decide()) {
      this.bossNode.die();
      this.openResult(true);
    }
  }

  /** The height at which a minion or a gate has reached the wall. */
  wallLineOf(node: Node): number {
    return this.wallNode.y + (sizeOf(this.wallNode).height + sizeOf(node).height) / 2;
  }

  /** Ends a bullet's flight with a spark. */
  consume(bullet: StraightBullet): void {
    this.sparks.play('baozha', bullet.node.world);
    bullet.countHit();
  }

  protected override initData(): void {
    this.gameData = Excel.zhibodabosskz(1)!;
    this.hp = this.gameData.HP;
    this.bossHp = this.gameData.BossHP[0];
    this.sparks = new EffectLayer(this.mgr, this.effectNode, 14);
    this.hitNumbers = new EffectLayer(this.mgr, this.hitNode, 5);
  }

  protected override startGame(): void {
    dragSideways(this.node, this.hero.node, { isLocked: () => this.mgr.isHalted });
    this.hero.arm(this.gameData);
    this.waves.begin([...Excel.zhibodabossbc_all.values()]);
    this.bossNode.boosAtk();
    this.weakness.ask();
  }

  private nextPhase(): void {
    this.bossLife = this.gameData.BossHP[++this.bossHpIndex];
    this.phaseHud.announce(this.bossHpIndex + 1);
    if (this.bossHpIndex >= ATTACKING_PHASES) this.bossNode.closeAtk();
  }
}
