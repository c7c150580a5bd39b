import { Component, Size, Sprite } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { PropId } from '@/core/Const_Common';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';

const VOUCHER = `${BundleNames.Common}/res/icon/mianGuangIcon`;
/** The voucher lies aslant in a square, so it is drawn larger than the sign. */
const LARGER = 1.3;

/** The sign of a video on its node becomes a voucher as long as the player has one. */
export class AdvoucherStatus extends Component {
  private sign = { path: '', width: 0, height: 0 };

  override onLoad(): void {
    const { width, height } = this.getComponent(Size)!;
    this.sign = { path: this.getComponent(Sprite)!.path, width, height };
  }

  override onEnable(): void {
    EventMgr.addEventListener(EVENT_TYPE.ResetAdvoucher, this.refresh, this);
    this.refresh();
  }

  override onDisable(): void {
    EventMgr.rmEventListener(EVENT_TYPE.ResetAdvoucher, this.refresh, this);
  }

  private refresh(): void {
    const side = this.sign.width * LARGER;
    const hasVoucher = PlayerDataMgr.GetPropById(PropId.免广卡) >= 1;
    const { path, width, height } = hasVoucher ? { path: VOUCHER, width: side, height: side } : this.sign;
    this.getComponent(Sprite)!.path = path;
    this.getComponent(Size)!.setSize(width, height);
  }
}
