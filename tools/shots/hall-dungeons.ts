/*
 * Opens the hall page at index `ModuleIndexs.Collectibles`, with no save preparation of its own.
 */
import { ModuleIndexs } from '@/hall/Const_Module';
import { openHallPage } from '../shot/hallPage';
import type { Shot } from '../shot/shot';

export default ((setting) => openHallPage(setting, ModuleIndexs.Collectibles)) satisfies Shot;
