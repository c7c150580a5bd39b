import { tween, type Point } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { Excel, type Row } from '@/excel';
import { opacityOf } from '@/ui/opacityOf';
import { Crowd } from '@/side/MiNiGameCommon/Crowd';
import { floatReward } from '@/side/MiNiGameCommon/motions';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import { rosterIds } from '@/side/MiNiGameCommon/waves';
import type { MiNiGame45 } from './MiNiGame45';
import { MiNiGame45Player } from './MiNiGame45Player';
import { MiNiGameMgr45 as mgr } from './MiNiGameMgr45';
import type { Plant, Role } from './rules';

const BOSS_ID = 9;
const SPROUT_SECONDS = 0.2;
/** All defenders of a plant take the same route. Each is drawn up to this far beside it, so that they form a crowd. */
const SCATTER = 36;
/** On a tall screen the spawn line is in view. */
const FADE_IN_SECONDS = 0.4;
const COIN_SECONDS = 0.5;

/** The units on the field, and the monsters of the wave that are still to come. */
export class Game45Battle {
  readonly monsters = new Crowd<MiNiGame45Player>({ includesDying: true });
  readonly defenders = new Crowd<MiNiGame45Player>({ includesDying: true });
  /** Monsters walk straight down until they pass this height of their layer. */
  readonly pathEnd: number;

  /** The role ids of each coming spawn: one ordinary monster at a time, then all bosses together. */
  private spawns: number[][] = [];
  private interval = 0;
  private untilSpawn = 0;

  constructor(private readonly root: MiNiGame45) {
    this.pathEnd = -sizeOf(root.enemyNode).height / 2;
  }

  begin({ Monsterwaves, Monsternumber, multiplier_jg }: Row<'zhibozhongjiangshibc'>): void {
    const ids = rosterIds(Monsternumber, Monsterwaves);
    const ordinary = ids.filter((id) => id !== BOSS_ID);
    this.spawns = [...ordinary.map((id) => [id]), ids.filter((id) => id === BOSS_ID)];
    this.interval = this.untilSpawn = multiplier_jg;
  }

  advance(dt: number): void {
    this.untilSpawn -= dt;
    if (this.untilSpawn > 0) return;
    this.untilSpawn += this.interval;
    for (const id of this.spawns.shift() ?? []) this.createEnemy(Excel.zhibozhongjiangshijs(id)!);
  }

  createEnemy(role: Role): MiNiGame45Player {
    const layer = sizeOf(this.root.enemyNode);
    const node = mgr.spawn(role.prefabs, layer.node);
    const { width, height } = sizeOf(node);
    const range = Math.floor((layer.width - width) / 2);
    node.setPosition(CommonUtils.limit(-range, range), (layer.height + height) / 2);
    tween(opacityOf(node, 0)).to(FADE_IN_SECONDS, { opacity: 255 }).start();
    const monster = node.getComponent(MiNiGame45Player)!;
    monster.initData(role, true, 1);
    this.monsters.add(monster);
    return monster;
  }

  /** The position is in the defender layer. */
  createMyHero({ role, starLevel }: Plant, { x, y }: Point): MiNiGame45Player {
    const node = mgr.spawn(`${role.prefabs}_${starLevel}`, this.root.myHeroNode, x, y);
    node.scale = 0;
    node.getChildByName('body')!.x = CommonUtils.limit(-SCATTER, SCATTER);
    tween(node)
      .to(SPROUT_SECONDS, { scale: 1 })
      .call(() => mgr.playSound('购买角色'))
      .start();
    const defender = node.getComponent(MiNiGame45Player)!;
    defender.initData(role, false, starLevel);
    this.defenders.add(defender);
    return defender;
  }

  /** Floats a dead monster's reward from a world position, and then pays it. */
  showCoins(reward: number, at: Readonly<Point>): void {
    const node = mgr.spawnAt('coins', this.root.coinNode, at);
    floatReward(node, reward, COIN_SECONDS, () => {
      this.root.coin += reward;
      mgr.recycle(node);
    });
  }

  /** Takes a dead unit off the field. The last monster ends the wave. */
  remove(unit: MiNiGame45Player): void {
    const wasMonster = this.monsters.members.has(unit);
    (wasMonster ? this.monsters : this.defenders).remove(unit);
    mgr.recycle(unit.node);
    if (wasMonster && this.monsters.members.size === 0) this.root.nextWave();
  }

  /** Defenders and bullets don't outlive their wave. */
  clear(): void {
    this.spawns = [];
    this.defenders.clear();
    mgr.recycleChildren(this.root.myHeroNode);
    mgr.recycleChildren(this.root.bullectNode);
  }
}
