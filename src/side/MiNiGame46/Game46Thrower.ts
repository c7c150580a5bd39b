import { Component, Skeleton, tween } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { playThen } from '@/side/MiNiGameCommon/nodes';
import { FOE, OWN, type UnitRow } from './field';
import { MiNiGameMgr46 as mgr } from './MiNiGameMgr46';

const DASH_SECONDS = 0.1;

/** The foe at the top, who throws units into the lanes. */
export class Game46Thrower extends Component {
  /** The spawn weight of each unit row; 0 while the row is locked. */
  weightData: number[] = [];

  private rows: readonly UnitRow[] = [];

  /** One weight per lane. Lanes in which the player has more units than the foe are preferred. */
  get bornWeight(): number[] {
    const game = mgr.Instance;
    return game.lanes.map(
      (_, lane) => 1 + Math.max(0, game.unitsIn(lane, OWN).length - game.unitsIn(lane, FOE).length),
    );
  }

  begin(rows: readonly UnitRow[], interval: number): void {
    this.rows = rows;
    this.weightData = rows.map(({ lockTime, pro }) => (lockTime ? 0 : pro));
    rows.forEach((row, index) => {
      if (!row.lockTime) return;
      this.scheduleOnce(() => {
        this.weightData[index] = row.pro;
        this.addWeightPro(row, index);
      }, row.lockTime);
    });
    this.schedule(this.createFoe, interval);
  }

  /** Raises a row's weight step by step to its maximum. */
  private addWeightPro({ persecond, pro, promax }: UnitRow, index: number): void {
    if (persecond.length === 0) return;
    const [interval, step] = persecond;
    const grow = () => (this.weightData[index] = Math.min(promax, this.weightData[index] + step));
    this.schedule(grow, interval, Math.ceil((promax - pro) / step) - 1);
  }

  private createFoe(): void {
    if (mgr.IsGameOver) return;
    const game = mgr.Instance;
    const lane = ArrayUtils.getWeightRandom(this.bornWeight);
    const skeleton = this.getComponent(Skeleton)!;
    tween(this.node).to(DASH_SECONDS, { x: game.lanes[lane].x }).start();
    playThen(skeleton, 'gongji', () => {
      skeleton.setAnimation('daiji', true);
      game.createUnit(this.rows[ArrayUtils.getWeightRandom(this.weightData)], FOE, lane);
      mgr.playSound('ddp_throw');
    });
  }
}
