import { Node } from '@/engine';
import { Excel } from '@/excel';
import { EffectLayer } from '@/side/MiNiGameCommon/EffectLayer';
import { MiNiGameRoot } from '@/side/MiNiGameCommon/MiNiGameRoot';
import { withParts } from '@/ui/withParts';
import { FIELD_BOTTOM, FIELD_TOP, FOE, OWN, type Side, type UnitRow } from './field';
import { Game46Drag } from './Game46Drag';
import { Game46Thrower } from './Game46Thrower';
import { Game46Tokens } from './Game46Tokens';
import { Game46Wall } from './Game46Wall';
import { MiNiGame46Pitch } from './MiNiGame46Pitch';
import { MiNiGame46Player } from './MiNiGame46Player';
import { MiNiGameMgr46 } from './MiNiGameMgr46';

/** The lane clash: both sides send units down five lanes, where they push each other into the opposite wall. */
export class MiNiGame46 extends withParts(MiNiGameRoot, {
  foeSkeleton: Game46Thrower,
  /** The unit cards, in the table's order. */
  storeNode: Node,
  entryNodes: Game46Tokens,
  foeNode: Node,
  ownNode: Node,
  /** The drop zones, one per lane. */
  touchEndNode: Node,
  /** The clash markers, one per lane. */
  sprintNodes: Node,
  drag: Game46Drag,
  myWallNode: Game46Wall,
  foeWallNode: Game46Wall,
  effectNode: Node,
}) {
  readonly mgr = MiNiGameMgr46;
  /** The rows of the unit table. */
  zoonData: UnitRow[] = [];
  cards: MiNiGame46Pitch[] = [];
  effects!: EffectLayer;

  protected override readonly music = 'ddp_bgm';
  /** The hit points of the player's wall. */
  get hp(): number {
    return this.myWallNode.hp;
  }

  set hp(value: number) {
    this.setWall(this.myWallNode, value);
  }

  /** The hit points of the foe's wall. */
  get hpByFoe(): number {
    return this.foeWallNode.hp;
  }

  set hpByFoe(value: number) {
    this.setWall(this.foeWallNode, value);
  }

  get lanes(): readonly Node[] {
    return this.touchEndNode.children;
  }

  /** One side's units in a lane, including those that are fading out. */
  unitsIn(lane: number, side: Side): MiNiGame46Player[] {
    return this.layerOf(side)
      .children.map((child) => child.getComponent(MiNiGame46Player)!)
      .filter((unit) => unit.line === lane);
  }

  /** Adds a unit to a lane, by default at its own side's end. */
  createUnit(row: UnitRow, side: Side, lane: number, y?: number): MiNiGame46Player {
    const [prefab, home] = side === OWN ? [row.prefab1, FIELD_BOTTOM] : [row.prefab2, FIELD_TOP];
    const node = this.mgr.spawn(prefab, this.layerOf(side), this.lanes[lane].x, y ?? home);
    const unit = node.getComponent(MiNiGame46Player)!;
    unit.init(row, side, lane);
    this.effects.play('dust', node.world);
    return unit;
  }

  /** Spends a card's ready unit. */
  createMyHero(card: MiNiGame46Pitch, lane: number): void {
    this.mgr.playCue('ddp_tuo');
    card.reduceAmount();
    this.createUnit(card.data, OWN, lane);
  }

  protected override initData(): void {
    const { HP } = Excel.zhiboduichongkz(1)!;
    this.zoonData = [...Excel.zhiboduichongguaiwu_all.values()];
    this.cards = this.storeNode.getComponentsInChildren(MiNiGame46Pitch);
    this.effects = new EffectLayer(this.mgr, this.effectNode);
    this.myWallNode.init(HP);
    this.foeWallNode.init(HP);
  }

  protected override startGame(): void {
    const { chuguaiCD, entryCD } = Excel.zhiboduichongkz(1)!;
    this.cards.forEach((card, i) => card.initData(this.zoonData[i]));
    this.foeSkeleton.begin(this.zoonData, chuguaiCD);
    this.entryNodes.begin([...Excel.zhiboduichongcitiao_all.values()], entryCD);
    this.drag.addEvent(this.node);
  }

  private layerOf(side: Side): Node {
    return side === FOE ? this.foeNode : this.ownNode;
  }

  private setWall(wall: Game46Wall, hp: number): void {
    if (this.mgr.IsGameOver) return;
    wall.hp = hp;
    if (wall.hp === 0) this.finish(wall === this.foeWallNode);
  }
}
