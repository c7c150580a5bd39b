/*
 * Builds a small battle without a screen, in which time passes for the chains when a test calls
 * `run`. Opening an arena resets the clock, the random seed and the node pools, then points the
 * shared `Logic_Game` state at its own chains, layers and player. Opening another arena redirects
 * that state, so tests should use one at a time. Chains are added next, and each update then runs
 * the hook, the chains, the layers and one engine step, in that order.
 */
import '@/bundles';
import { clock, instantiate, loadBundle, Node, openScene, Prefab, random, step, type Point } from '@/engine';
import { LogMgr } from '@/core/LogMgr';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { ResKeeper } from '@/core/ResKeeper';
import { BaseBullet } from '@/battle/bullets/BaseBullet';
import { DragonView } from '@/battle/chains/DragonView';
import { HurtType } from '@/battle/Const_Game';
import type { Attack, ChainRow, LevelRow, PlayerView, RenderView } from '@/battle/contracts';
import { Logic_Game } from '@/battle/Logic_Game';

const ITEMS = ['hp', 'hurt', 'box', 'bodydie', 'jianshu', 'line', 'trail', 'trail_lv'];

/** The layers of a headless battle. */
class Layers {
  /**
   * Must stay the first field: initialisers run in order, and `layer()` attaches each new layer to
   * this node.
   */
  readonly node = new Node('render');
  readonly others = this.layer();
  readonly labels = this.layer();
  readonly bullets = this.layer();
  readonly hurtNode = this.layer();

  private layer(): Node {
    return this.node.addChild(new Node('layer'));
  }

  /**
   * Arrow properties keep their `this` even when the battle code passes them around as plain
   * functions.
   */
  readonly addHp = (one: Node) => void this.labels.addChild(one);
  readonly addHurt = (one: Node) => void this.hurtNode.addChild(one);
  readonly addOhterNode = (one: Node) => void this.others.addChild(one);
  readonly addEffect = this.addOhterNode;
  readonly addTrail = this.addOhterNode;
  readonly addBullet = (one: Node) => void this.bullets.addChild(one);
  readonly removeBulletLayout = this.addBullet;

  onUpdate(dt: number): void {
    for (const layer of [this.bullets, this.others, this.labels]) {
      // Iterates over a copy because an update may remove children; the parent check skips a node
      // that an earlier one has just removed.
      for (const one of [...layer.children]) if (one.parent) one.getComponent(ResKeeper)?.onUpdate(dt);
    }
  }
}

/** A bullet with configurable damage. */
export class Needle extends BaseBullet {
  harm = 10;
  kind = HurtType.normal;

  /**
   * Empty, so the needle can strike without a weapon or a start position.
   */
  override init(): void {}

  override getBulletAttack(): Attack {
    return { attack: this.harm, attacktype: this.kind };
  }

  override getDealyTime(): number {
    return 1;
  }
}

export interface ChainOptions {
  segments?: number;
  bodies?: number;
  hp?: number;
  speed?: number;
  boxes?: number[];
  path?: Point[];
}

/** A field with chains that move only during `run`. */
export class Arena {
  readonly layers = new Layers();
  readonly chains: DragonView[] = [];
  readonly needle = new Node('needle').addComponent(Needle);
  readonly root = openScene(new Node('battle'));
  /** Called on every update, before the chains move. */
  each: (() => void) | null = null;

  static async open(): Promise<Arena> {
    LogMgr.quiet = true;
    clock.reset();
    // A fixed seed gives each arena the same sequence of random draws.
    random.seed(7);
    NodePoolMgr.clearAll();
    const bundle = (await loadBundle('game'))!;
    for (const item of ITEMS) {
      const prefab = bundle.peek(`prefabs/item/item_${item}`, Prefab)!;
      NodePoolMgr.register(prefab.root.name, prefab, 1);
    }
    return new Arena();
  }

  private constructor() {
    const player = this.root.addChild(new Node('player'));
    player.y = -500;
    // Shares the array itself, so chains pushed by `add` later are visible to the battle code at
    // once.
    Logic_Game.dragonView = this.chains;
    Logic_Game.dieofftime = 0;
    Logic_Game.renderView = this.layers as unknown as RenderView;
    Logic_Game.gamePlayer = { node: player, tagwords: player.worldPosition } as PlayerView;
  }

  /** Adds a chain, by default on a straight path from left to right. */
  async add({
    segments = 3,
    bodies = 5,
    hp = 20,
    speed = 1,
    boxes = [],
    path = [
      { x: -1000, y: 0 },
      { x: 3000, y: 0 },
    ],
  }: ChainOptions = {}): Promise<DragonView> {
    const bundle = (await loadBundle('game'))!;
    const node = instantiate(bundle.peek('prefabs/dragon/chain', Prefab)!);
    this.root.addChild(node);
    // The layers join the scene here, not in the constructor.
    this.root.addChild(this.layers.node);
    const chain = node.getComponent(DragonView)!;
    const row = {
      id: this.chains.length + 1,
      hp: Array<number>(segments).fill(hp),
      allbody: segments * bodies,
      cutbody: bodies,
      boxinfo: boxes,
      boxinfo2: [],
      bodyspeed: speed,
      dragonskin: 5,
    } satisfies ChainRow;
    const level = { dragonhp: 1, dragonhpkunnan: 2, dragonhpdiyu: 3, dragontagres: 1 } as LevelRow;
    // Not awaited yet: the loop below has to step the engine while the chain is still stopped, and
    // `init` may depend on those steps.
    const built = chain.init(level, row, path, this.chains.length);
    this.chains.push(chain);
    while (chain.isstop) await step();
    await built;
    return chain;
  }

  /** Runs the given number of updates, or fewer if `until` becomes true. */
  async run(updates: number, until: () => boolean = () => false): Promise<number> {
    for (let i = 0; i < updates; i++) {
      // Checked before each update, so a condition that already holds returns 0 and moves nothing.
      // One that comes true in the last update returns `updates`, just as if it had never held.
      if (until()) return i;
      this.each?.();
      for (const chain of this.chains) chain.onUpdate(1 / 60);
      this.layers.onUpdate(1 / 60);
      await step();
    }
    return updates;
  }
}
