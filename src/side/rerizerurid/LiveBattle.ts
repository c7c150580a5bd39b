import { instantiate, loadedBundle, Node, Opacity, pauseAll, physics, Prefab, type Point } from '@/engine';
import { fetchImages } from '@/core/Downloads';
import { AudioMgr } from '@/ui/AudioMgr';
import { Item_BodyDie } from '@/battle/items/Item_BodyDie';
import { Item_Hurt } from '@/battle/items/Item_Hurt';
import { BattleFloor } from '@/battle/ui/BattleFloor';
import { BattleWall } from '@/battle/ui/BattleWall';
import { entranceOf } from '@/battle/ui/entrances';
import { Foreground } from '@/battle/ui/Foreground';
import { MiNiGameRoot } from '@/side/MiNiGameCommon/MiNiGameRoot';
import { withParts } from '@/ui/withParts';
import { FuBenGuiValue } from './board/FuBenGuiValue';
import { BaseFuBenGuiBullet } from './bullets/BaseFuBenGuiBullet';
import { soundsOf } from './bullets/shows';
import { LiveChain } from './chain/LiveChain';
import type { LiveSegment } from './chain/LiveSegment';
import { BASIC_SHOT, type BulletRow, type LiveTables } from './Const_FuBenGui_Game';
import { FuBenGuiChiTiao } from './FuBenGuiChiTiao';
import { FuBenGuiPlayer } from './FuBenGuiPlayer';
import { TileBuffs } from './TileBuffs';

/** Seconds in which nothing moves yet. The board already takes an aim. */
const START_DELAY = 1;
/** The choice and the ultimates are downloaded this many seconds into the battle, long before the first chest. */
const PREFETCH_DELAY = 3;
const CHOICE_PREFAB = 'prefab/gameword';
/** More damage numbers than this would hide the chain. */
const MAX_NUMBERS = 24;

/** The marble battle, as far as the dungeon and the hub game share it. */
export abstract class LiveBattle extends withParts(MiNiGameRoot, {
  floor: BattleFloor,
  wall: BattleWall,
  chain: LiveChain,
  /** Both lie in the chain's node: the layer of the HP labels, and the mark of a slowed head. */
  hpNode: Node,
  slowMark: Opacity,
  bulletNode: Node,
  burstNode: Node,
  hurtNode: Node,
  player: FuBenGuiPlayer,
  board: FuBenGuiValue,
}) {
  abstract readonly tables: LiveTables;
  /** Seconds from the end of a flight until the board takes the next aim. */
  abstract readonly reloadSeconds: number;

  buffs!: TileBuffs;
  /** The open weapon choice. */
  choice: FuBenGuiChiTiao | null = null;
  /** True during a revive: no volley is fired, no aim is taken, and the battle can't be lost. */
  isfuhuo = false;

  private startDelay = START_DELAY;

  /** Asked by a segment without hit points. If this returns false, the segment asks again later. */
  abstract claimDeath(): boolean;
  /** The head has reached the player. */
  protected abstract onArrival(): void;

  override onLoad(): void {
    super.onLoad();
    physics.fixedStep = 1 / 60;
    const { route, node } = this.chain;
    const routeAt = (scale: number) => route.map(({ x, y }) => ({ x: x * scale, y: y * scale }));
    this.floor.lay([routeAt(node.scale / this.floor.lanes.node.scale)], [], 1);
    const entrance = entranceOf(routeAt(node.scale), 1);
    this.wall.open([entrance], 1);
    this.wall.addComponent(Foreground).watch([{ chain: this.chain, entrance, depth: 0 }], 1);
  }

  protected initData(): void {
    this.buffs = new TileBuffs(this.tables.tiles);
  }

  protected startGame(): void {
    this.chain.init(this);
    this.player.init(this);
    this.board.init(this);
    this.mgr.playCue('gui_gouyin');
    this.scheduleOnce(() => this.prefetch(), PREFETCH_DELAY);
  }

  override onUpdate(dt: number): void {
    if ((this.startDelay -= dt) > 0) return;
    this.chain.onUpdate(dt);
    // Backwards, because a bullet may remove itself. Any kill may open the choice or end the battle.
    const bullets = this.bulletNode.children;
    for (let i = bullets.length - 1; i >= 0 && !this.mgr.isHalted; i--) {
      bullets[i].getComponent(BaseFuBenGuiBullet)!.onUpdate(dt);
    }
    if (this.mgr.isHalted) return;
    this.board.onUpdate();
    if (this.chain.hasArrived && !this.isfuhuo) this.onArrival();
  }

  /** A shot can still open the choice in the update in which the player pauses. */
  protected override setPaused(isPaused: boolean): void {
    super.setPaused(isPaused || this.choice !== null);
  }

  /** Behind the weapon choice, bursts, damage numbers and the chain's hit reactions play on. */
  protected override freeze(isFrozen: boolean): void {
    super.freeze(isFrozen);
    if (!this.choice) return;
    for (const node of [this.choice.node, this.chain.node, this.burstNode, this.hurtNode])
      pauseAll(node, false);
  }

  override decide(): boolean {
    if (!super.decide()) return false;
    this.choice?.node.destroy();
    this.choice = null;
    this.clearBullets();
    // Bursts and damage numbers play on, but no more volleys are fired and no more tiles are dealt.
    for (const { node } of [this.player, this.board]) pauseAll(node, true);
    return true;
  }

  onSegmentDeath({ hasBox }: LiveSegment): void {
    if (this.chain.isOver) this.finish(true);
    else if (hasBox && !this.choice) this.showGameWord();
  }

  bulletPrefab({ bulletres }: BulletRow): Prefab {
    return this.prefabAt(`prefab/bullet/${bulletres}`);
  }

  /** Plays bursts one after another at these world positions. */
  burst(places: readonly Point[]): void {
    places.forEach((place, i) => {
      const node = this.mgr.spawn('item_bodydie', this.burstNode);
      node.worldPosition = place;
      node.getComponent(Item_BodyDie)!.init(i, this.chain.skin!.burst);
    });
  }

  takeNumber(): Item_Hurt | null {
    if (this.hurtNode.children.length >= MAX_NUMBERS) return null;
    return this.mgr.spawn('item_hurt', this.hurtNode).getComponent(Item_Hurt)!;
  }

  protected clearBullets(): void {
    for (const node of [...this.bulletNode.children]) node.getComponent(BaseFuBenGuiBullet)!.remove();
  }

  private showGameWord(): void {
    this.setPaused(true);
    this.choice = this.node
      .addChild(instantiate(this.prefabAt(CHOICE_PREFAB)))
      .getComponent(FuBenGuiChiTiao)!;
    this.choice.offer(this.tables.bullets, (row) => {
      this.choice = null;
      this.setPaused(false);
      this.player.fireUltimate(row);
    });
  }

  /** A download that fails here is retried, and put to the player, when its image is drawn. */
  private prefetch(): void {
    const ultimates = [...this.tables.bullets.values()].filter(({ id }) => id !== BASIC_SHOT);
    for (const prefab of [this.prefabAt(CHOICE_PREFAB), ...ultimates.map((row) => this.bulletPrefab(row))]) {
      void fetchImages(prefab);
    }
    AudioMgr.prefetchEffects(ultimates.flatMap(soundsOf));
  }

  private prefabAt(path: string): Prefab {
    return loadedBundle(this.mgr.bundle)!.peek(path, Prefab)!;
  }
}
