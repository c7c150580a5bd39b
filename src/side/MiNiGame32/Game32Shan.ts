import { point, tween, type Node, type Point } from '@/engine';
import { updateZIndex } from '@/side/MiNiGameCommon/DepthOrder';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import { positionOver, pulse } from '@/side/MiNiGameCommon/pot/motions';
import { PotGate } from '@/side/MiNiGameCommon/pot/PotGate';
import type { PotUnit } from '@/side/MiNiGameCommon/pot/PotUnit';
import type { Role } from '@/side/MiNiGameCommon/pot/roles';
import { roleOf } from './mergeRules';
import { MiNiGameMgr32 } from './MiNiGameMgr32';

const COLUMN_SIZE = 6;
const COLUMN_GAP = 80;
const ROW_GAP = 60;
const ORB_INTERVAL = 0.1;
const ORB_SECONDS = 0.2;

/** A gate of the coin pot. Its army stands in columns by role type, and only the orbs of survivors hurt it. */
export class Game32Shan extends PotGate {
  /** The unit area. Columns that don't fit continue beyond its outer edge. */
  declare readonly playerPoint2: Node;
  /** The building at which the orbs aim. */
  declare readonly avatar: Node;

  protected readonly rowHeight = ROW_GAP / 2;

  /** The index of the column that is being filled. */
  private curLine = 0;
  private unitsInColumn = 0;
  private columnType: number | null = null;

  /** Replaces the army. Melee roles stand in front, and ranged ones last. */
  deploy(roleIds: readonly number[]): void {
    this.clearUnits();
    this.addUnits(roleIds.map(roleOf).sort((a, b) => a.Mostertype - b.Mostertype));
    updateZIndex(this.game.unitNode);
  }

  /** Sends the survivors as orbs into the opposite gate, one after another. */
  sendSurvivors(onArrival: (role: Role) => void): void {
    [...this.units.members].forEach((unit, i) => {
      unit.MosterSp.setAnimation('daiji', true);
      unit.scheduleOnce(() => this.sendOrb(unit, onArrival), ORB_INTERVAL * i);
    });
  }

  protected override nextPlace({ Mostertype }: Role, width: number): Point {
    const opensColumn = this.unitsInColumn === COLUMN_SIZE || Mostertype !== this.columnType;
    if (opensColumn && this.columnType !== null) {
      this.curLine++;
      this.unitsInColumn = 0;
    }
    this.columnType = Mostertype;
    return this.placeBehindFront(width, COLUMN_GAP * this.curLine, ROW_GAP * this.unitsInColumn++);
  }

  protected override placeBehindFront(width: number, back: number, up: number): Point {
    const area = sizeOf(this.playerPoint2);
    const x = this.forward * ((area.width - width) / 2 - back);
    return this.game.unitNode.convertFrom(this.playerPoint2, point(x, up - area.height / 2));
  }

  protected override resetFormation(): void {
    this.curLine = 0;
    this.unitsInColumn = 0;
    this.columnType = null;
  }

  protected override showHit(): void {
    MiNiGameMgr32.playSound('基地受到攻击');
    pulse(this.avatar);
  }

  private sendOrb(unit: PotUnit, onArrival: (role: Role) => void): void {
    const { effectNode, selfShan, otherShan } = MiNiGameMgr32.Instance;
    const orb = MiNiGameMgr32.spawnAt('ddos', effectNode, unit.bodyNode.world);
    tween(unit.bodyNode).to(ORB_SECONDS, { scale: 0 }, { easing: 'quadOut' }).start();
    tween(orb)
      .to(ORB_SECONDS, positionOver(orb, (this.isLeft ? otherShan : selfShan).avatar))
      .call(() => {
        MiNiGameMgr32.recycle(orb);
        this.removeUnit(unit);
        onArrival(unit.playerData);
      })
      .start();
  }
}
