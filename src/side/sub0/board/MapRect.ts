import { Component, instantiate, Node, tween, type Point, type Prefab } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { EffectLayer } from '@/side/MiNiGameCommon/EffectLayer';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import { withParts } from '@/ui/withParts';
import { Game0Data, type WallData } from '../Game0Data';
import { Game0Mgr } from '../Game0Mgr';
import { AmmoBall } from './AmmoBall';
import { BouncyBody } from './BouncyBody';
import { BOARD, RADIUS, SECTION_HEIGHT, SECTIONS, type PieceKind } from './layout';
import { Wall } from './Wall';

const SECTION_COUNT = 2;
const DROP = { distance: BOARD.height * 0.1, seconds: 1 };
/** An ammo ball appears up to this far from its source, on each axis. */
const AMMO_SPREAD = 100;

/** The board: a stack of sections that sinks after every flight. Its origin is the middle of the bottom line. */
export class MapRect extends withParts(Component, {
  /** Holds the sections, lowest first. */
  mapParent: Node,
  /** A piece is removed once its lower edge is below this node. */
  clearLine: Node,
  ammoParent: Node,
  boardEffects: Node,
}) {
  declare readonly piecePrefabs: Readonly<Record<PieceKind, Prefab>>;

  effects!: EffectLayer;

  /** The rows that the next walls get. The table starts over when they are used up. */
  private wallData: WallData[] = [];
  private sectionsLoaded = 0;

  get pieces(): BouncyBody[] {
    return this.mapParent.getComponentsInChildren(BouncyBody);
  }

  begin(): void {
    this.effects = new EffectLayer(Game0Mgr, this.boardEffects);
    this.loadMap();
    this.refreshRigidBody();
  }

  /** Flights end and ammo balls are collected below the bottom line. */
  isBelowLine(node: Node): boolean {
    return node.world.y < this.node.world.y;
  }

  /** A steep shot leaves the board at the top, where the player can't see it. */
  isAboveTop(node: Node): boolean {
    return this.node.toLocal(node.world).y > BOARD.height + RADIUS.ball;
  }

  /** Sinks the board by one step, and resolves when it has come to rest. */
  async drop(): Promise<void> {
    const sink = (section: Node) =>
      new Promise<void>((resolve) =>
        tween(section)
          .by(DROP.seconds, { y: -DROP.distance }, { easing: 'cubicOut' })
          .call(() => resolve())
          .start(),
      );
    Game0Mgr.playSound('sink');
    await Promise.all(this.mapParent.children.map(sink));
    const [lowest] = this.mapParent.children;
    if (lowest.y < -SECTION_HEIGHT) {
      lowest.destroy();
      this.loadMap();
    }
    this.refreshRigidBody();
  }

  /** Releases one ammo ball near a world position. It shows `count`, but is always worth one shot. */
  createAmmoBall(at: Readonly<Point>, count: number): void {
    const { x, y } = this.ammoParent.toLocal(at);
    const spread = () => CommonUtils.limitInteger(-AMMO_SPREAD, AMMO_SPREAD);
    Game0Mgr.spawn('ammoBall', this.ammoParent, x + spread(), y + spread())
      .getComponent(AmmoBall)!
      .reset(count);
  }

  private loadMap(): void {
    while (this.mapParent.children.length < SECTION_COUNT) {
      const highest = this.mapParent.children.at(-1);
      const section = this.mapParent.addChild(new Node('section'));
      section.y = highest ? highest.y + SECTION_HEIGHT : 0;
      for (const { kind, x, y } of SECTIONS[this.sectionsLoaded++ % SECTIONS.length]) {
        const piece = instantiate(this.piecePrefabs[kind]);
        piece.setPosition(x, y);
        // Bumpers lie behind the walls, whose captions are wider than the walls themselves.
        section.addChild(piece, kind === 'wall' ? Infinity : 0);
        piece.getComponent(Wall)?.loadData(this.nextRow());
      }
    }
  }

  private nextRow(): WallData {
    if (this.wallData.length === 0) this.wallData = Game0Data.wallData();
    return this.wallData.shift()!;
  }

  /** Removes the pieces that have sunk too far, and switches on those that have come wholly into view. */
  private refreshRigidBody(): void {
    for (const piece of this.pieces) {
      const { y } = this.node.convertFrom(piece.node);
      const radius = sizeOf(piece.node).height / 2;
      if (y - radius < this.clearLine.y) piece.expire();
      else if (y + radius <= BOARD.height) piece.wake();
    }
  }
}
