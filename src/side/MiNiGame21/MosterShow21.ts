import { Component } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { CommonUtils } from '@/core/CommonUtils';
import { composed } from '@/core/LocalizationManager';
import { Excel, type Row } from '@/excel';
import { Simulator } from '@/side/MiNiGameCommon/crowd/Simulator';
import { Vector2 } from '@/side/MiNiGameCommon/crowd/Vector2';
import { updateZIndex } from '@/side/MiNiGameCommon/DepthOrder';
import { rosterIds } from '@/side/MiNiGameCommon/waves';
import { MiNiGameMgr21 as mgr, updatesIn } from './MiNiGameMgr21';
import { BRUTE, FLYER, MosterItem21 } from './MosterItem21';

const LANES = [300, 260, 220, 180];
const FLYER_Y = 500;
const BRUTE_LIFT = 50;
const FIRST_COLUMN_X = 500;
const COLUMN_GAP = 100;
const JITTER_X = 50;
const JITTER_Y = 30;

/** The monster layer. It steps the crowd, and sends the next wave a while after the last one has died. */
export class MosterShow21 extends Component {
  /** 0 before the first wave. It stops at the number of table rows, and the last row then repeats. */
  MosterWaveNumber = 0;

  private sinceLastDeath = 0;

  get monsters(): MosterItem21[] {
    return this.node.children.map((node) => node.getComponent(MosterItem21)!);
  }

  override onLoad(): void {
    Simulator.instance.clear();
    Simulator.instance.setAgentDefaults(100, 3, 1, 0.1, 100, 100, new Vector2());
  }

  override onDestroy(): void {
    Simulator.instance.clear();
  }

  /** Called by the root in every update of play. */
  tick(dt: number): void {
    Simulator.instance.run(dt);
    if (this.node.children.length > 0) return;
    if (++this.sinceLastDeath < updatesIn(mgr.Instance.controlData.CretaeMosterTime)) return;
    this.sinceLastDeath = 0;
    this.CretaeMoster();
  }

  /** Sends the next wave, shuffled into columns of four. */
  CretaeMoster(): void {
    const wave = this.GetWaveNumberData();
    const counts = [wave.Moster1, wave.Moster2, wave.Moster3, wave.Moster4, wave.Moster5];
    ArrayUtils.shuffle(rosterIds(counts)).forEach((kind, i) => {
      const lane = LANES[i % LANES.length] + (kind === BRUTE ? BRUTE_LIFT : 0);
      const x =
        FIRST_COLUMN_X + COLUMN_GAP * Math.floor(i / LANES.length) + CommonUtils.limitInteger(0, JITTER_X);
      const y = (kind === FLYER ? FLYER_Y : lane) + CommonUtils.limitInteger(0, JITTER_Y);
      mgr.spawn(`Moster${kind}`, this.node, x, y).getComponent(MosterItem21)!.initMoster(kind, wave.MosterHp);
    });
    // Monsters keep their height, so the order holds for the whole wave.
    updateZIndex(this.node);
  }

  private GetWaveNumberData(): Row<'zhibozuandiguaiwuboshu'> {
    const waves = Excel.zhibozuandiguaiwuboshu_all;
    mgr.Instance.BoshuLabel.say(composed('第{1}波', [this.MosterWaveNumber + 1]));
    this.MosterWaveNumber = Math.min(this.MosterWaveNumber + 1, waves.size);
    return waves.get(this.MosterWaveNumber) ?? [...waves.values()].at(-1)!;
  }
}
