import { Animation, Component, Label, Node } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { composed } from '@/core/LocalizationManager';
import { updateZIndex } from '@/side/MiNiGameCommon/DepthOrder';
import { EffectLayer } from '@/side/MiNiGameCommon/EffectLayer';
import { withParts } from '@/ui/withParts';
import type { MonsterData } from '../Game0Data';
import { Game0Mgr } from '../Game0Mgr';
import { Monster } from './Monster';
import { Player } from './Player';

/** Monsters appear in a square around this x of their layer. */
const SPAWN = { x: 475, spread: 100 };

/** The battle lane: it sends the waves, also between flights, and picks the player's targets. */
export class Battle extends withParts(Component, {
  player: Player,
  monsterParent: Node,
  /** Holds the monsters' bars, and has the same origin as `monsterParent`. */
  hpParent: Node,
  /** Holds bullets and skills. */
  skillParent: Node,
  splatParent: Node,
  sparkParent: Node,
  numberParent: Node,
  waveLabel: Label,
}) {
  /** The living monsters, oldest first. */
  readonly monsterArr: Monster[] = [];
  /** The index of the latest wave. */
  monsterIndex = 0;
  /** The last wave's time is up. */
  isover = false;
  splats!: EffectLayer;
  sparks!: EffectLayer;

  private waves: readonly MonsterData[] = [];

  loadData(waves: readonly MonsterData[]): void {
    this.waves = waves;
    this.splats = new EffectLayer(Game0Mgr, this.splatParent, 12);
    this.sparks = new EffectLayer(Game0Mgr, this.sparkParent, 12);
    this.sendWave();
  }

  createMonster(row: MonsterData): Monster {
    const spread = () => CommonUtils.limitInteger(-SPAWN.spread, SPAWN.spread);
    const node = Game0Mgr.spawn('monster', this.monsterParent, SPAWN.x + spread(), spread());
    const monster = node.getComponent(Monster)!;
    monster.loadData(row);
    this.monsterArr.push(monster);
    return monster;
  }

  removeMonster(monster: Monster): void {
    const index = this.monsterArr.indexOf(monster);
    if (index >= 0) this.monsterArr.splice(index, 1);
  }

  /** The leftmost monster, of those that pass the filter. */
  getFrontMonster(filter?: (monster: Monster) => boolean): Monster | undefined {
    let front: Monster | undefined;
    for (const monster of this.monsterArr)
      if ((!front || monster.node.x < front.node.x) && (filter?.(monster) ?? true)) front = monster;
    return front;
  }

  getRandomMonster(): Monster | undefined {
    return this.monsterArr[CommonUtils.limitInteger(0, this.monsterArr.length - 1)];
  }

  /** Shakes the lane at the end of a turn, and resolves when it is still again. */
  quiver(): Promise<void> {
    this.getComponent(Animation)!.play();
    return new Promise((resolve) => this.node.once('finished', () => resolve()));
  }

  override update(): void {
    if (Game0Mgr.GamePause || !this.player.canFire) return;
    const target = this.getFrontMonster((monster) => !monster.isPreDie());
    if (target) this.player.attack(target);
  }

  private sendWave(): void {
    const wave = this.waves[this.monsterIndex];
    for (let i = 0; i < wave.num; i++) this.createMonster(wave);
    updateZIndex(this.monsterParent);
    this.waveLabel.say(composed('第{1}波', [this.monsterIndex + 1]));
    this.scheduleOnce(this.onWaveTimeUp, wave.time);
  }

  private onWaveTimeUp(): void {
    this.isover = this.monsterIndex + 1 === this.waves.length;
    if (this.isover) return;
    this.monsterIndex++;
    this.sendWave();
  }
}
