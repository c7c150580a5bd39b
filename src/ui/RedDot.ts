import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { SingletonMgr } from '@/core/SingletonMgr';
import { RedDotEvent, RedDotMgr } from './RedDotMgr';

const itemsChanged = () => RedDotMgr.refreshByEvent(RedDotEvent.item_change);
const tasksChanged = () => RedDotMgr.refreshByEvent(RedDotEvent.daily_task);

/** Connects the tree of `RedDotMgr` to the event bus. Call `register` once before using the tree. */
class RedDotListener extends SingletonMgr {
  register(): void {
    EventMgr.addEventListener(EVENT_TYPE.Player_Update_Item, itemsChanged);
    EventMgr.addEventListener(EVENT_TYPE.Player_Update_DailyTask, tasksChanged);
  }
}

export const RedDot = RedDotListener.getInstance();
