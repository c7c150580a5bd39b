import { Component, view } from '@/engine';
import { Excel, type Row } from '@/excel';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import { fanOut } from '@/side/MiNiGameCommon/vectors';
import { rowAt } from '@/side/MiNiGameCommon/waves';
import { MiNiGame47EntryNode } from './MiNiGame47EntryNode';
import { MiNiGame47Monster } from './MiNiGame47Monster';
import { MiNiGameMgr47 as mgr } from './MiNiGameMgr47';

type Wave = Row<'zhibodabossbc'>;

const FIRST_WAVE_DELAY = 2;
/** The `Type` of a row of minions. Every other row is a gate. */
const MINION_WAVE = 1;
/** A line of four has a middle minion too, so it is moved to the right to look centred. */
const SHIFT_OF_FOUR = 60;

/** The x positions of a line of minions that are `width` wide. A pair leaves the middle free. */
export function linePositions(count: number, spacing: number, width: number): number[] {
  const shift = count === 4 ? SHIFT_OF_FOUR : 0;
  return Array.from({ length: count }, (_, i) => {
    const column = fanOut(count === 2 ? i + 1 : i);
    return shift - column * spacing + Math.sign(column) * width;
  });
}

/** Sends the rows of the wave table: a gate, or several lines of minions. The last row repeats for ever. */
export class Game47Waves extends Component {
  curWave = 0;

  private rows: readonly Wave[] = [];
  /** The index of the current line of minions in its row. */
  private curArrayCount = 0;

  private get row(): Wave {
    return rowAt(this.rows, this.curWave);
  }

  begin(rows: readonly Wave[]): void {
    this.unscheduleAll();
    this.rows = rows;
    this.curWave = 0;
    this.scheduleOnce(this.startRow, FIRST_WAVE_DELAY);
  }

  private startRow(): void {
    if (mgr.IsGameOver) return;
    this.curArrayCount = 0;
    if (this.row.Type !== MINION_WAVE) this.createEntryNode();
    else mgr.Instance.bossNode.hou(() => this.createMonster());
  }

  private nextRow(): void {
    this.scheduleOnce(this.startRow, this.row.waves_jg);
    this.curWave++;
  }

  private createEntryNode(): void {
    const gate = mgr.spawn('entryNode', mgr.Instance.entryNode);
    gate.getComponent(MiNiGame47EntryNode)!.initData(this.row.buff, this.row.speed, view.height / 2);
    this.nextRow();
  }

  /** Spawns one line under the boss. A line without a count is a gap in the wave. */
  private createMonster(): void {
    if (mgr.IsGameOver) return;
    const { row, curArrayCount } = this;
    const { hostNode, smokeNode, bossNode } = mgr.Instance;
    const kind = Excel.zhibodabossgw(row.arraying[curArrayCount])!;
    const count = row.Monsternumber[curArrayCount] ?? 0;
    const y = bossNode.node.y - sizeOf(bossNode.node).height / 2;
    for (let i = 0; i < count; i++) {
      const minion = mgr.spawn(kind.prefabs, hostNode, 0, y);
      const width = sizeOf(minion).width * kind.Initialbones;
      minion.x = linePositions(count, sizeOf(hostNode).width / 4, width)[i];
      minion.getComponent(MiNiGame47Monster)!.initData(kind, row.speed, row.multiplier_hp);
      mgr.playAndRecycle(mgr.spawn('eff_heit', smokeNode, minion.x, y));
    }
    this.scheduleOnce(this.nextWave, row.multiplier_jg);
  }

  private nextWave(): void {
    const isLastLine = ++this.curArrayCount === this.row.arraying.length;
    if (isLastLine) this.nextRow();
    else this.createMonster();
  }
}
