import { Label, Node } from '@/engine';
import { composed } from '@/core/LocalizationManager';
import { Excel, type Row } from '@/excel';
import { EffectLayer } from '@/side/MiNiGameCommon/EffectLayer';
import { KNOCKED_OUT, MiNiGameRoot } from '@/side/MiNiGameCommon/MiNiGameRoot';
import { withParts } from '@/ui/withParts';
import { Drill } from './Drill';
import { DrillRig } from './DrillRig';
import type { ItemKind } from './GunStats';
import { MiNiGameMgr21 } from './MiNiGameMgr21';
import { MosterShow21 } from './MosterShow21';
import { ObstacleField } from './ObstacleField';
import { ObstacleItem_21 } from './ObstacleItem_21';
import { PlayerAttack21 } from './PlayerAttack21';

/**
 * The drill shooter. In the upper half the player drills for pickups, which improve the gun that holds off endless
 * waves in the lower half. The game can only be lost.
 */
export class MiNiGame21 extends withParts(MiNiGameRoot, {
  BgNode: DrillRig,
  field: ObstacleField,
  /** The touch area. */
  DrillBitBg: Node,
  PlayerNode: PlayerAttack21,
  mosterNode: MosterShow21,
  bulletFather: Node,
  /** The wave label. */
  BoshuLabel: Label,
  rubbleNode: Node,
  splatNode: Node,
  effectNode: Node,
}) {
  readonly mgr = MiNiGameMgr21;
  controlData!: Row<'zhibozuandi'>;
  drill!: Drill;
  /** Three layers, so that hit sparks can't crowd out the other effects. The rubble scrolls with the field. */
  rubble!: EffectLayer;
  splats!: EffectLayer;
  effects!: EffectLayer;

  protected override readonly unlockChapter = 6;

  override start(): void {
    super.start();
    this.BoshuLabel.say(composed('第{1}波', [1]));
  }

  /** Sends a pickup from its place in the field to the gunner. It takes effect on arrival. */
  collect(pickup: ItemKind, from: Node): void {
    const { x, y } = this.node.convertFrom(from);
    ObstacleItem_21.spawn(pickup, this.node, x, y).PlayAni(this.PlayerNode.node, pickup, () => {
      if (!this.mgr.IsGameOver) this.PlayerNode.upgrade(pickup);
    });
  }

  lose(): void {
    this.drill.stopGrinding();
    this.finish(false, KNOCKED_OUT);
  }

  protected override initData(): void {
    this.controlData = Excel.zhibozuandi(1)!;
    this.drill = new Drill(this.BgNode, this.field, this.controlData);
    this.rubble = new EffectLayer(this.mgr, this.rubbleNode);
    this.splats = new EffectLayer(this.mgr, this.splatNode, 12);
    this.effects = new EffectLayer(this.mgr, this.effectNode, 12);
  }

  protected override startGame(): void {
    this.field.CreatorObstacleItem();
    this.drill.listenTo(this.DrillBitBg);
    this.PlayerNode.arm();
  }

  override onUpdate(dt: number): void {
    this.drill.update();
    this.mosterNode.tick(dt);
    this.PlayerNode.tick();
  }
}
