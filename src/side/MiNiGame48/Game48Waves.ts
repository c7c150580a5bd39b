import { Component, view } from '@/engine';
import type { Row } from '@/excel';
import { updateZIndex } from '@/side/MiNiGameCommon/DepthOrder';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import { Game48EntryNode } from './Game48EntryNode';
import { Game48MonsterTeam } from './Game48MonsterTeam';
import { MiNiGameMgr48 as mgr } from './MiNiGameMgr48';

type WaveRow = Row<'zhiboweikongbc'>;

const GATE_WAVE = 2;
const GATE_X = 25;
/** The distance between a wave's teams, as a share of a team's height. */
const TEAM_SPACING = 0.4;
const FREEZE_SECONDS = 5;

/** The wave loop. Each wave arms the next one when its end crosses the arming line near the top of the screen. */
export class Game48Waves extends Component {
  /** The row of the wave that has not crossed the arming line yet, whether it has been sent or not. */
  curWave = 0;

  private rows: readonly WaveRow[] = [];
  /** The row at `curWave` is waiting to be sent. */
  private isPending = false;

  get isExhausted(): boolean {
    return this.curWave >= this.rows.length;
  }

  begin(rows: readonly WaveRow[]): void {
    this.rows = rows;
    this.send();
  }

  nextWave(): void {
    if (this.isPending) return;
    this.isPending = true;
    this.scheduleOnce(this.send, this.rows[this.curWave++].waves_jg);
  }

  /** Stops the teams, and the countdown to a pending wave, which then starts afresh. A second bell changes nothing. */
  freeze(): void {
    mgr.stopSkill = true;
    this.unschedule(this.send);
    this.scheduleOnce(this.thaw, FREEZE_SECONDS);
  }

  private thaw(): void {
    mgr.stopSkill = false;
    if (this.isPending && !this.isExhausted) this.scheduleOnce(this.send, this.rows[this.curWave].waves_jg);
  }

  private send(): void {
    if (mgr.stopSkill || this.isExhausted) return;
    this.isPending = false;
    const row = this.rows[this.curWave];
    if (row.Type === GATE_WAVE) this.createGate(row);
    else this.createTeams(row);
  }

  private createGate(row: WaveRow): void {
    const gate = mgr.spawn('entryNode', mgr.Instance.buffNode);
    gate.setPosition(GATE_X, (view.height + sizeOf(gate).height) / 2);
    gate.getComponent(Game48EntryNode)!.initData(row);
  }

  private createTeams(row: WaveRow): void {
    const layer = mgr.Instance.hostNode;
    row.Monsternumber.forEach((_count, index) => {
      const team = mgr.spawn('MonsterTeam', layer);
      team.y = view.height / 2 + (index + 1) * TEAM_SPACING * sizeOf(team).height;
      team.getComponent(Game48MonsterTeam)!.initData(row, index);
    });
    updateZIndex(layer);
  }
}
