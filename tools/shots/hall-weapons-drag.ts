/*
 * Opens the weapons page on a chapter 5 save, then asks by event for weapon 3 to be equipped. The
 * event is sent after the page has opened, so that the page is there to react.
 */
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { ModuleIndexs } from '@/hall/Const_Module';
import { prepareSave } from '../prepareSave';
import { openHallPage } from '../shot/hallPage';
import type { Shot } from '../shot/shot';

const FIZZ_TABLET = 3;

/** Equipping a weapon while every slot is full. */
export default (async (setting) => {
  await openHallPage(setting, ModuleIndexs.WareHouse, () => prepareSave({ chapter: 5 }));
  EventMgr.dispatchEvent(EVENT_TYPE.HallBagShowDrag, FIZZ_TABLET);
  await setting.skip(0.5);
}) satisfies Shot;
