import type { Node, Touch } from '@/engine';
import { EventMgr } from '@/core/EventMgr';
import type { Row } from '@/excel';
import { EffectRank } from '@/ui/EffectGate';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import { clamp } from '@/side/MiNiGameCommon/vectors';
import type { DrillRig } from './DrillRig';
import { isRock } from './GunStats';
import { MiNiGameMgr21 as mgr, updatesIn } from './MiNiGameMgr21';
import type { FieldItem, ObstacleField } from './ObstacleField';

/** The winch's range, from the middle of the screen. */
const MIN_X = -330;
const MAX_X = 290;

/**
 * The rules of the drill. It is lowered until a fixed wait after its first contact has passed, and then wound up.
 * Rocks hold it while it grinds them; breaking one cancels the wait.
 */
export class Drill {
  phase: 'aiming' | 'lowering' | 'windingUp' = 'aiming';

  /** The rope's length in updates of lowering. */
  private depth = 0;
  /** Updates since the wait began, or null outside it. */
  private waited: number | null = null;
  /** Between two columns, the bit grinds two rocks at once. */
  private rocks: FieldItem[] = [];
  private sinceHit = 0;
  private soundId: number | null = null;

  constructor(
    private readonly rig: DrillRig,
    private readonly field: ObstacleField,
    private readonly controlData: Row<'zhibozuandi'>,
  ) {}

  /** A finger on `surface` places the winch, and lifting it launches the drill. */
  listenTo(surface: Node): void {
    const aim = ({ position }: Touch): boolean => {
      if (this.phase !== 'aiming' || mgr.isHalted) return false;
      this.rig.DrillBitNode.x = clamp(this.rig.node.toLocal(position).x, MIN_X, MAX_X);
      return true;
    };
    surface.on('touchmove', aim);
    surface.on('touchend', (touch) => {
      if (aim(touch)) this.phase = 'lowering';
    });
  }

  update(): void {
    if (this.phase === 'aiming') return;
    if (this.rocks.length > 0) this.grind();
    else if (this.phase === 'lowering') this.lower();
    else this.windUp();

    if (this.waited === null || this.waited++ <= updatesIn(this.controlData.RopeNodeStayTime)) return;
    this.stopGrinding();
    this.waited = null;
    this.phase = 'windingUp';
  }

  stopGrinding(): void {
    for (const { view } of this.rocks) view?.setShaking(false);
    this.rocks = [];
    this.rig.showGrinding(null);
    if (this.soundId !== null) mgr.stopEffect(this.soundId);
    this.soundId = null;
  }

  private lower(): void {
    const limit = updatesIn(this.controlData.RopeNodeMoveTime);
    if (this.depth > limit) return;
    if (this.depth++ === limit) this.waited ??= 0;
    this.move(this.controlData.AddHeight);
  }

  private windUp(): void {
    const { AddHeight, RopeNodeBackTimeScale } = this.controlData;
    if (this.depth > 1) {
      this.depth -= RopeNodeBackTimeScale;
      this.move(-AddHeight * RopeNodeBackTimeScale);
      return;
    }
    this.phase = 'aiming';
    this.depth = 0;
    this.rig.reset();
    if (this.field.items.length === 0) this.field.CreatorObstacleItem();
    else this.field.refreshView();
  }

  private move(length: number): void {
    this.rig.extend(length);
    this.field.refreshView();
    for (const item of this.field.touching(sizeOf(this.rig.bit).worldBounds)) {
      if (this.phase === 'lowering') this.waited ??= 0;
      if (isRock(item.kind)) this.rocks.push(item);
      else {
        mgr.Instance.collect(item.kind, item.view!.node);
        this.field.remove(item);
      }
    }
    if (this.rocks.length === 0) return;
    for (const { view } of this.rocks) view!.setShaking(true);
    this.rig.showGrinding(this.rocks.at(-1)!.kind);
    this.hit();
  }

  private grind(): void {
    if (++this.sinceHit >= updatesIn(this.controlData.DrillBitAtkTime)) this.hit();
  }

  private hit(): void {
    this.sinceHit = 0;
    for (const rock of this.rocks) {
      rock.hp -= this.controlData.DrillBitAtk;
      rock.view!.showHp(rock.hp);
    }
    const broken = this.rocks.filter(({ hp }) => hp <= 0);
    if (broken.length === 0) {
      mgr.playSound('钻地', EffectRank.BigHit, (id) => (this.soundId = id));
      return;
    }
    this.stopGrinding();
    this.waited = null;
    mgr.playCue('石块破碎');
    for (const rock of broken) {
      const { node } = rock.view!;
      mgr.Instance.rubble.play(`break_${rock.kind.ImgName}`, node.world);
      EventMgr.dispatchEvent('BreakPlot', node);
      this.field.remove(rock);
    }
  }
}
