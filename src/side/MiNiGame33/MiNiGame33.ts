import { Node, ProgressBar, Skeleton, type Button } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { Excel, type Row } from '@/excel';
import { updateZIndex } from '@/side/MiNiGameCommon/DepthOrder';
import { dragSideways } from '@/side/MiNiGameCommon/dragSideways';
import { EffectLayer } from '@/side/MiNiGameCommon/EffectLayer';
import { HpBar } from '@/side/MiNiGameCommon/HpBar';
import { MiNiGameRoot } from '@/side/MiNiGameCommon/MiNiGameRoot';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import { clamp } from '@/side/MiNiGameCommon/vectors';
import { withParts } from '@/ui/withParts';
import { Game33Heroes } from './Game33Heroes';
import { createIceColumn } from './Game33Ice';
import { Game33Monster } from './Game33Monster';
import { Game33Tornado } from './Game33Tornado';
import { MiNiGameMgr33 } from './MiNiGameMgr33';
import { castSkill } from './skills';

const POLL_INTERVAL = 0.1;
/** A wave's monsters are scattered over this many of their own heights. */
const SPAWN_DEPTH = 1.2;
/** The margin at both edges of the monster layer, as a share of a monster's width. */
const EDGE_MARGIN = 0.15;
const OVERRUN = '病菌冲到了护士面前！';

/** The ice-wall shooter: heroes shoot waves of germs, and a column of ice blocks that hold their upgrades. */
export class MiNiGame33 extends withParts(MiNiGameRoot, {
  /** The monster layer. Its size sets the spawn area and the perspective. */
  hostNode: Node,
  /** Bullets, skulls and fireballs. */
  bullectNode: Node,
  stickNode: Node,
  IceNode: Node,
  /** The pit that the ice blocks slide into. */
  iceKengNode: Node,
  effectNode: Node,
  hitNode: Node,
  targetNode: Game33Heroes,
  ProgressBarNode: HpBar,
  /** The wave bar, and the marker that travels along it. */
  wareBarNode: ProgressBar,
  cpblNode: Node,
  laser: Skeleton,
  tornadoNode: Game33Tornado,
}) {
  readonly mgr = MiNiGameMgr33;
  curWave = 0;
  playerData!: Row<'kpbldaqiangshuju'>;
  effects!: EffectLayer;
  hitNumbers!: EffectLayer;

  private waves: Row<'kpbldaqiangboci'>[] = [];
  /** Monsters of the current wave that have been spawned. */
  private monsterCount = 0;
  private life = 0;

  get heroes(): Game33Heroes {
    return this.targetNode;
  }

  get monsters(): Game33Monster[] {
    return this.hostNode.children.map((node) => node.getComponent(Game33Monster)!);
  }

  get hp(): number {
    return this.life;
  }

  set hp(value: number) {
    this.life = clamp(value, 0, this.playerData.HP);
    this.ProgressBarNode.progress = this.life / this.playerData.HP;
    if (this.life === 0) this.finish(false, OVERRUN);
  }

  /** A boss or a skull has reached the heroes. The result follows after `delay` seconds. */
  knockOut(delay: number, cause = OVERRUN): void {
    if (!this.decide()) return;
    this.hp = 0;
    this.scheduleOnce(() => this.openResult(false, cause), delay);
  }

  /** The win test, run after every death. */
  gameWin(): void {
    const isAllSpawned = this.isLastWave && this.monsterCount === this.wave.Monsterwaves[1];
    if (isAllSpawned && this.hostNode.children.length === 0) this.finish(true);
  }

  /** A developer button casts one of the ice blocks' skills. */
  onTestSkill(_button: Button, id: string): void {
    if (this.isReady && !this.mgr.isHalted) castSkill(Excel.kpbldaqiangjineng(Number(id))!);
  }

  protected override initData(): void {
    this.waves = [...Excel.kpbldaqiangboci_all.values()];
    this.playerData = Excel.kpbldaqiangshuju(1)!;
    this.hp = this.playerData.HP;
    this.effects = new EffectLayer(this.mgr, this.effectNode);
    this.hitNumbers = new EffectLayer(this.mgr, this.hitNode, 10);
  }

  protected override startGame(): void {
    dragSideways(this.node, this.heroes.node, { isLocked: () => this.mgr.IsGameOver || this.mgr.faintState });
    this.heroes.arm(this.playerData.Attack, this.playerData.Attackspeed);
    createIceColumn();
    this.startWave(0);
  }

  startWave(index: number): void {
    this.curWave = index;
    this.monsterCount = 0;
    this.wareBarNode.progress = index / (this.waves.length - 1);
    this.cpblNode.x = (this.wareBarNode.progress - 0.5) * this.wareBarNode.length;
    const [, count] = this.wave.Monsterwaves;
    this.schedule(this.spawnNext, this.wave.Spawntime / count, count - 1);
  }

  private get wave(): Row<'kpbldaqiangboci'> {
    return this.waves[this.curWave];
  }

  private get isLastWave(): boolean {
    return this.curWave === this.waves.length - 1;
  }

  private spawnNext(): void {
    const [kind, count] = this.wave.Monsterwaves;
    this.createMonster(kind, count === 1);
    if (++this.monsterCount < count) return;
    this.scheduleOnce(() => updateZIndex(this.hostNode), POLL_INTERVAL);
    if (!this.isLastWave) this.schedule(this.nextWave, POLL_INTERVAL);
  }

  private createMonster(kind: number, isAlone: boolean): void {
    const { width, height } = sizeOf(this.hostNode);
    const node = this.mgr.spawn(`monster${kind}`, this.hostNode, 0, height / 2);
    const margin = EDGE_MARGIN * sizeOf(node).width;
    if (!isAlone) {
      node.x = CommonUtils.limit(-width / 2, width / 2 - margin);
      node.y = CommonUtils.limit(height / 2, height / 2 + SPAWN_DEPTH * sizeOf(node).height);
    }
    node.getComponent(Game33Monster)!.initData(kind, this.wave.Monsterstats, node.x < margin - width / 2);
  }

  /** The next wave starts a fixed time after this one is fully in sight, whether or not it has been killed. */
  private nextWave(): void {
    if (!this.monsters.every((monster) => monster.isVisible)) return;
    this.unschedule(this.nextWave);
    this.scheduleOnce(() => this.startWave(this.curWave + 1), this.wave.Timeinterval);
  }
}
