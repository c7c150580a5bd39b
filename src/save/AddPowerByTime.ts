import { Component, type Label } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { TimeUtils } from '@/core/TimeUtils';
import { PlayerDataMgr } from './PlayerDataMgr';

/**
 * Credits regenerated stamina and shows the time until the next point. It is attached to a currency bar, so
 * stamina earned offline is credited as soon as any bar is shown.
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

  /** Several bars may be active. The first one advances `lastAddPowerTime`, so no point is credited twice. */
  AddPowerByTime(): void {
    const missing = PlayerDataMgr.maxPower - PlayerDataMgr.power;
    if (missing <= 0) {
      this.unschedule(this.AddPowerByTime);
      this.show('');
      return;
    }
    const now = CommonUtils.GetCurrTimeCount();
    const period = 60_000 * GameGlobalVariable.config.addPowerTime;
    // A time further ahead than a full refill can only come from a wrong date.
    if (PlayerDataMgr.lastAddPowerTime > now + PlayerDataMgr.maxPower * period) {
      PlayerDataMgr.lastAddPowerTime = now;
      PlayerDataMgr.SaveGlobalData();
    }
    const regenerated = Math.min(Math.floor((now - PlayerDataMgr.lastAddPowerTime) / period), missing);
    if (regenerated > 0) {
      PlayerDataMgr.lastAddPowerTime += regenerated * period;
      // `AddPower` dispatches `ResetRich`, which calls this method again.
      PlayerDataMgr.AddPower(regenerated);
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
