import { EVENT_TYPE } from './EVENT_TYPE';
import { EventMgr } from './EventMgr';
import { SingletonMgr } from './SingletonMgr';

/** Turns the launch scene's update into an event. */
class Schedule extends SingletonMgr {
  update(dt: number): void {
    EventMgr.dispatchEvent(EVENT_TYPE.Game_Update, dt);
  }
}

export const ScheduleMgr = Schedule.getInstance();
