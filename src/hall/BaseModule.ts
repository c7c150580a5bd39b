import type { Button } from '@/engine';
import { ResKeeper } from '@/core/ResKeeper';
import type { BaseUIBindings } from '@/ui/BaseUIBindings';
import type { TabData } from './Const_Module';

/**
 * The root component of a tab page. A page is built when its tab is first chosen and lives until the hall closes.
 * Switching tabs only activates and deactivates it, so anything to refresh on every visit belongs in `onEnable`.
 */
export abstract class BaseModule<U extends BaseUIBindings | null = BaseUIBindings | null> extends ResKeeper {
  declare readonly auto_ui: U;

  /** Called once, after `onLoad` and the first `onEnable`, with the data of the request that built the page. */
  show(_data: TabData): void {}

  /** Receives the clicks of the buttons in `auto_ui`. */
  _clickListener(_button: Button): void {}
}
