import { EVENT_TYPE, type ShopScroll } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { ModuleIndexs } from './Const_Module';

/** Switches the hall to a section of the shop tab. */
export function goToShop(section: ShopScroll): void {
  // The first event scrolls a shop page that it builds, the second one a page that is already built.
  EventMgr.dispatchEvent(EVENT_TYPE.Hall_ChangeModule, ModuleIndexs.Shop, true, section);
  EventMgr.dispatchEvent(EVENT_TYPE.HallScrollShop, section);
}
