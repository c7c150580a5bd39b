import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { serverClock } from '@/core/serverClock';
import { TimeUtils } from '@/core/TimeUtils';
import { Component, type Label } from '@/engine';
import { PlayerDataMgr } from './PlayerDataMgr';

/**
 * Credits the stamina that has grown, and shows the time until the next point. It stands beside the stamina of
 * a currency bar: what is owed for the time away arrives as soon as one of them is shown.
 */
export class AddPowerByTime extends Component {
  timeLabel: Label | null = null;

  override onEnable(): void {
    EventMgr.addEventListener(EVENT_TYPE.ResetRich, this.AddPowerByTime, this);
    this.AddPowerByTime();
  }

  override onDisable(): void {
    EventMgr.rmEventListener(EVENT_TYPE.ResetRich, this.AddPowerByTime, this);
    this.unschedule(this.AddPowerByTime);
  }

  /** Several bars may be shown: the first one moves the instant on, so that no point is credited twice. */
  AddPowerByTime(): void {
    const missing = PlayerDataMgr.maxPower - PlayerDataMgr.power;
    if (missing <= 0) {
      this.unschedule(this.AddPowerByTime);
      this.show('');
      return;
    }
    const now = serverClock.now();
    const period = 60_000 * GameGlobalVariable.config.addPowerTime;
    // Only a wrong date leads farther into the future than a refill takes.
    if (PlayerDataMgr.lastAddPowerTime > now + PlayerDataMgr.maxPower * period)
      PlayerDataMgr.lastAddPowerTime = now;
    const grown = Math.floor((now - PlayerDataMgr.lastAddPowerTime) / period);
    if (grown > 0) {
      PlayerDataMgr.lastAddPowerTime += grown * period;
      // The event of this gain calls back here.
      PlayerDataMgr.AddPower(Math.min(grown, missing));
      return;
    }
    const left = PlayerDataMgr.lastAddPowerTime + period - now;
    this.show(TimeUtils.secondsToDate(left / 1000, TimeUtils.MM_SS));
    this.schedule(this.AddPowerByTime, 1);
  }

  private show(text: string): void {
    if (this.timeLabel) this.timeLabel.string = text;
  }
}
