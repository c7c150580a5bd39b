import { Prefab, type Node, type Point } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { ResUtil } from '@/core/ResUtil';
import { HallMgr } from '@/save/HallMgr';
import { abnormalType, BuffType, GameResultType } from '../Const_Game';
import type { Chain, ChainRow, LevelRow } from '../contracts';
import { BodyFactory } from '../factories/BodyFactory';
import { burst } from '../items/Item_BodyDie';
import { Item_Box } from '../items/Item_Box';
import { Item_JianShu } from '../items/Item_JianShu';
import { Logic_BuffControl } from '../Logic_BuffControl';
import { Logic_Game } from '../Logic_Game';
import { Logic_Math } from '../Logic_Math';
import { PoolType } from '../PoolType';
import { ChainCore } from './ChainCore';
import { DragonNewFenDun } from './DragonNewFenDun';
import { headingsAlong } from './headings';
import { loadSkin } from './skins';

/** The minimum distance per update. */
const SLOWEST = 0.3;

/** One enemy chain of the main battle: its assets, its speed under perks and statuses, and its end. */
export class DragonView extends ChainCore<DragonNewFenDun> implements Chain {
  leveldata!: LevelRow;
  dragoninfo!: ChainRow;
  originalIndices: ReadonlyMap<number, number> = new Map();
  nowindex = 0;

  /** True while the chain is being built, and after it was torn down. */
  isstop = true;

  addspeed = 0;
  jianshubizhi1 = 0;
  kuaiSpeed = 1;

  protected readonly returnStep = 10;

  // --- building

  async init(level: LevelRow, row: ChainRow, points: readonly Point[], index: number): Promise<void> {
    this.isstop = true;
    const path = Logic_Math.MathPath(points);
    // If the level has no goal of its own, the path ends at the player.
    if (!level.dragontagres) path.points.push(Logic_Game.gamePlayer!.home);
    this.setRoute(path.points, row);
    this.originalIndices = path.originalIndices;
    this.leveldata = level;
    this.dragoninfo = row;
    this.nowindex = index;
    if (!(await this.initPrefab())) return;
    this.initDragon((i) => new DragonNewFenDun(this, i));
    this.isstop = false;
  }

  /**
   * Resolves to false if an asset failed to load or the battle was left meanwhile. The chain then stays idle.
   */
  private async initPrefab(): Promise<boolean> {
    const load = (path: string) => this._loadRes(BundleNames.Game, `prefabs/dragon/${path}`, Prefab);
    const [head, tail, skin] = await Promise.all([
      load('heads/head'),
      load('tails/tail'),
      loadSkin(this, this.dragoninfo.dragonskin),
      BodyFactory.initBody(),
    ]);
    if (!head || !tail || !this.isValid || !NodePoolMgr.has(PoolType.Item_Body)) return false;
    this.nowHead ??= ResUtil.instantiate(head);
    this.nowTail ??= ResUtil.instantiate(tail);
    this.skin = skin;
    return true;
  }

  override onResize(): void {
    if (this.leveldata.dragontagres) return;
    this.pathdata[this.pathdata.length - 1] = Logic_Game.gamePlayer!.home;
    this.headings = headingsAlong(this.pathdata);
  }

  protected takeBody(): Node | null {
    return BodyFactory.getBody();
  }

  putBody(node: Node): void {
    BodyFactory.putNode(node);
  }

  // --- each update

  override onUpdate(dt: number): void {
    if (this.isOver || this.isstop) return;
    this.advance(dt);
    for (const box of this.dragonBox.children) box.getComponent(Item_Box)!.onUpdate();
  }

  getMoveSpeed(): number {
    const slow = this.abnormalType.get(abnormalType.jiansu)?.bizhi ?? 0;
    const perks = Logic_BuffControl.publisBuffs.sum(BuffType.减速);
    const moveSpeed = HallMgr.playerBaseAttribute?.moveSpeed ?? 0;
    let speed = this.dragoninfo.bodyspeed * (1 + this.addspeed);
    speed *= 1 - (slow + moveSpeed + this.jianshubizhi1);
    speed = Math.max(SLOWEST, speed * (1 - perks / 100));
    return (this.breakBody.length > 0 ? speed / 2 : speed) * this.kuaiSpeed;
  }

  addJianShuEff(): void {
    const mark = NodePoolMgr.get(PoolType.item_jianshu);
    if (!mark) return;
    Logic_Game.renderView!.addOhterNode(mark);
    mark.getComponent(Item_JianShu)!.init(this);
  }

  // --- the end

  /** Called after each segment death. Ends the chain if all segments are dead. */
  overGame(): void {
    if (this.isOver || this.fenduanObject.some((segment) => !segment.isDie)) return;
    this.isOver = true;
    burst(this.piecePositions(), this.skin!.burst);
    this.node.active = false;
    this.knockBack.end();
    EventMgr.dispatchEvent(EVENT_TYPE.Game_Result, GameResultType.win);
  }

  /** Called when the battle is left. */
  removeAllBody(): void {
    this.isstop = true;
    for (const piece of [...this.breakBody, ...this.dragonChain]) piece.cleanBody();
    this.breakBody = [];
    this.dragonChain = [];
    for (const box of [...this.dragonBox.children]) box.getComponent(Item_Box)!.cleanHp(false);
    this.nowHead?.destroy();
    this.nowTail?.destroy();
    this.nowHead = null;
    this.nowTail = null;
    this.head = null;
  }
}
