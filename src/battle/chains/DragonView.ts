import { Node, Prefab, type Point } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { ResKeeper } from '@/core/ResKeeper';
import { ResUtil } from '@/core/ResUtil';
import { HallMgr } from '@/save/HallMgr';
import { abnormalType, BuffType, GameResultType } from '../Const_Game';
import type { Chain, ChainRow, ChainStatus, LevelRow } from '../contracts';
import { BodyFactory } from '../factories/BodyFactory';
import { burst } from '../items/Item_BodyDie';
import { Item_Box } from '../items/Item_Box';
import { Item_JianShu } from '../items/Item_JianShu';
import { Logic_BuffControl } from '../Logic_BuffControl';
import { Logic_Game } from '../Logic_Game';
import { Logic_Math } from '../Logic_Math';
import { PoolType } from '../PoolType';
import { DragonBody } from './DragonBody';
import { DragonHead } from './DragonHead';
import { DragonNewFenDun } from './DragonNewFenDun';
import { headingsAlong } from './headings';
import { KnockBack } from './KnockBack';
import { loadSkin, type ChainSkin } from './skins';

/** The minimum distance per update. */
const SLOWEST = 0.3;
/** The distance per update of a cut-off part that moves back. */
const RETURN = 10;
/** Each piece's animation lags this many seconds behind the previous one's. */
const WAVE = 0.06;

/**
 * One enemy chain from head to tail. It enters piece by piece at the start of its path and crawls towards the
 * end. Where a segment dies, the part in front of the gap walks back until it meets the rest. `dragonChain`
 * and `breakBody` list the pieces from front to back. Cut-off pieces are always ahead of moving ones, so the
 * node order never changes: each new piece is drawn below the others.
 */
export class DragonView extends ResKeeper implements Chain {
  static readonly parts = { dragonNode: Node, dragonhead: Node, dragonBox: Node };
  declare readonly dragonNode: Node;
  declare readonly dragonhead: Node;
  declare readonly dragonBox: Node;

  nowHead: Node | null = null;
  nowTail: Node | null = null;
  head: DragonHead | null = null;
  leveldata!: LevelRow;
  dragoninfo!: ChainRow;
  pathdata: Point[] = [];
  originalIndices: ReadonlyMap<number, number> = new Map();
  headings: Float64Array = new Float64Array(0);
  skin: ChainSkin | null = null;
  nowindex = 0;

  /** The distance between two pieces. */
  readonly defaultdistance = 40;
  bodylen = 0;
  bodycutcount = 0;
  /** The number of pieces that have entered, including dead bodies and the tail. */
  addBody = 0;
  dragonChain: DragonHead[] = [];
  breakBody: DragonHead[] = [];
  fenduanObject: DragonNewFenDun[] = [];
  fendundiecount = 0;

  /** True while the chain is being built, and after it was torn down. */
  isstop = true;
  isOver = false;

  readonly abnormalType = new Map<abnormalType, ChainStatus>();
  addspeed = 0;
  jianshubizhi1 = 0;
  kuaiSpeed = 1;

  private readonly knockBack = new KnockBack(this);

  get moveState(): 1 | 2 {
    return this.knockBack.isRunning ? 2 : 1;
  }

  // --- building

  async init(level: LevelRow, row: ChainRow, points: readonly Point[], index: number): Promise<void> {
    this.isstop = true;
    const path = Logic_Math.MathPath(points);
    // If the level has no goal of its own, the path ends at the player.
    if (!level.dragontagres) path.points.push(Logic_Game.gamePlayer!.node.position);
    this.pathdata = path.points;
    this.originalIndices = path.originalIndices;
    this.headings = headingsAlong(path.points);
    this.leveldata = level;
    this.dragoninfo = row;
    this.nowindex = index;
    this.bodylen = row.allbody;
    this.bodycutcount = row.cutbody;
    if (!(await this.initPrefab())) return;
    this.initDragon();
    this.initDragonCut();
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

  private initDragon(): void {
    const head = this.nowHead!.getComponent(DragonHead)!;
    this.head = head;
    this.dragonhead.addChild(head.node);
    head.init(this.pathdata, this.pathdata[0], this);
    head.updateSkin(this.skin!.head);
    head.joined = true;
    this.dragonChain = [head];
  }

  private initDragonCut(): void {
    const length = this.bodylen / this.bodycutcount;
    this.fenduanObject = Array.from({ length }, (_, i) => new DragonNewFenDun(this, i));
  }

  // --- each update

  override onUpdate(dt: number): void {
    if (this.isOver || this.isstop) return;
    this.updateDragonInfo(dt);
    for (const segment of this.fenduanObject) segment.onUpdate(dt);
    this.updateStatuses(dt);
    for (const box of this.dragonBox.children) box.getComponent(Item_Box)!.onUpdate();
  }

  private updateDragonInfo(dt: number): void {
    if (this.moveState === 1) {
      const step = this.getMoveSpeed();
      for (const piece of this.dragonChain) piece.dragonGo(step);
      this.addScreenIngBody();
    }
    this.bringBack();
    this.knockBack.onUpdate(dt);
  }

  /** The distance per update. */
  getMoveSpeed(): number {
    const slow = this.abnormalType.get(abnormalType.jiansu)?.bizhi ?? 0;
    const perks = Logic_BuffControl.publisBuffs.sum(BuffType.减速);
    const moveSpeed = HallMgr.playerBaseAttribute?.moveSpeed ?? 0;
    let speed = this.dragoninfo.bodyspeed * (1 + this.addspeed);
    speed *= 1 - (slow + moveSpeed + this.jianshubizhi1);
    speed = Math.max(SLOWEST, speed * (1 - perks / 100));
    return (this.breakBody.length > 0 ? speed / 2 : speed) * this.kuaiSpeed;
  }

  /** Adds the next piece once there is room behind the last one. */
  private addScreenIngBody(): void {
    const last = this.dragonChain.at(-1);
    if (!last || this.addBody > this.bodylen) return;
    const [start] = this.pathdata;
    if (Math.hypot(last.node.x - start.x, last.node.y - start.y) < this.defaultdistance) return;
    const isTail = this.addBody === this.bodylen;
    const node = isTail ? this.nowTail : BodyFactory.getBody();
    if (!node) return;
    this.addBody++;
    const body = node.getComponent(DragonBody)!;
    this.dragonNode.addChild(node, 0);
    body.init(this.pathdata, Logic_Math.getBackPosition(last, this.defaultdistance), this);
    body.skeleton.behind = this.addBody * WAVE;
    body.joined = true;
    this.dragonChain.push(body);
    // No segment is incomplete when the tail enters.
    const segment = this.fenduanObject.find((one) => !one.isDie && !one.isLoadSuccess());
    if (segment) segment.addBody(body);
    else body.updateSkin(isTail ? this.skin!.tail : this.skin!.bodies[0].other);
  }

  private updateStatuses(dt: number): void {
    for (const [kind, status] of this.abnormalType) {
      if (status.continuetime > 0) status.continuetime -= dt;
      else status.waittime -= dt;
      if (status.continuetime <= 0 && status.waittime <= 0) this.abnormalType.delete(kind);
    }
  }

  addJianShuEff(): void {
    const mark = NodePoolMgr.get(PoolType.item_jianshu);
    if (!mark) return;
    Logic_Game.renderView!.addOhterNode(mark);
    mark.getComponent(Item_JianShu)!.init(this);
  }

  getDragonBodyCut(body: Node): DragonNewFenDun | null {
    const segment = body.getComponent(DragonBody)?.segment;
    return segment?.nowParent === this ? segment : null;
  }

  // --- splitting

  /** Removes a dead segment's bodies, and cuts off the pieces in front of them. */
  removeBody(nodes: readonly Node[]): void {
    const bodies = nodes.map((node) => node.getComponent(DragonBody)!);
    const gap = this.dragonChain.indexOf(bodies[0]);
    if (gap > 0) {
      const front = this.dragonChain.splice(0, gap);
      for (const piece of front) piece.joined = false;
      this.breakBody.push(...front);
    }
    for (const body of bodies) body.cleanBody();
    this.dropRecycled();
  }

  /** Iterates from the back, so that a whole part can rejoin within one update. */
  private bringBack(): void {
    for (let i = this.breakBody.length - 1; i >= 0; i--) {
      const target = this.breakBody[i + 1] ?? this.dragonChain[0];
      if (target) this.breakBody[i].dragonBack(target, RETURN);
      else this.breakBody[i].dragonBackToStart(RETURN);
    }
  }

  /** Called when a cut-off piece has rejoined. */
  addDragonBody(piece: DragonHead): void {
    const at = this.breakBody.lastIndexOf(piece);
    if (at < 0) return;
    this.breakBody.splice(at, 1);
    this.dragonChain.unshift(piece);
    piece.joined = true;
  }

  fuhuoDragon(distance = 700, speed = 20, done?: () => void): void {
    this.knockBack.ask(distance, speed, done);
  }

  /**
   * Removes the pieces that were pushed back to the start of the path, except the first. They will enter
   * again.
   */
  removeScreenBody(): void {
    const { dragonChain: pieces } = this;
    let kept = pieces.length;
    while (kept > 1 && pieces[kept - 1].moveIndex <= 0) pieces[--kept].cleanBody();
    this.addBody -= pieces.length - kept;
    pieces.length = kept;
  }

  private dropRecycled(): void {
    this.dragonChain = this.dragonChain.filter((piece) => !piece.isrun);
    this.breakBody = this.breakBody.filter((piece) => !piece.isrun);
  }

  // --- the end

  /** Called after each segment death. Ends the chain if all segments are dead. */
  overGame(): void {
    if (this.isOver || this.fenduanObject.some((segment) => !segment.isDie)) return;
    this.isOver = true;
    const rest = [...this.breakBody, ...this.dragonChain].map(({ node }) => node.worldPosition);
    burst(rest, this.skin!.burst);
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
