import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import type { BaseUIBindings } from '@/ui/BaseUIBindings';
import { UIView } from '@/ui/UIView';

/** An offer that covers the hall and has a currency bar of its own. */
export abstract class OfferScreen<U extends BaseUIBindings> extends UIView<U> {
  /** The bar's plus buttons switch the hall to the shop tab, which this screen would hide. */
  override _addEventListener(): void {
    this._addEvent(EVENT_TYPE.Hall_ChangeModule, this.CloseView);
  }
}
