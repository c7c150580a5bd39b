import { Component, Size, Sprite, type Button, type Label } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { composed } from '@/core/LocalizationManager';
import { greyOut } from '@/ui/greyOut';
import { ADMgr } from './ADMgr';
import type { AdPlace } from './adPlaces';

const VOUCHER = `${BundleNames.Common}/res/icon/mianGuangIcon`;
/** The voucher lies diagonally in a square image, so it is drawn larger than the other marks. */
const VOUCHER_SCALE = 1.3;
/** The last free bonus of the day also changes the mark: vouchers take over from there until midnight. */
const EVENTS = [EVENT_TYPE.ResetAdvoucher, EVENT_TYPE.Game_Video_End, EVENT_TYPE.New_Day];

/** Shows what a rewarded-video button leads to: a voucher, a video, or (the authored sprite) an instant gift. */
export class AdvoucherStatus extends Component {
  declare readonly place: AdPlace;
  /** Sprite path shown when a video will play. */
  playMark = '';
  /** The button and its badge for today's free uses, if the screen has no count of its own. */
  button: Button | null = null;
  leftToday: Label | null = null;

  private gift = { path: '', width: 0, height: 0 };

  override onLoad(): void {
    const { width, height } = this.getComponent(Size)!;
    this.gift = { path: this.getComponent(Sprite)!.path, width, height };
  }

  override onEnable(): void {
    for (const event of EVENTS) EventMgr.addEventListener(event, this.refresh, this);
    this.refresh();
  }

  override onDisable(): void {
    for (const event of EVENTS) EventMgr.rmEventListener(event, this.refresh, this);
  }

  private refresh(): void {
    const { path, width, height } = this.gift;
    const sprite = this.getComponent(Sprite)!;
    const size = this.getComponent(Size)!;
    const offersVoucher = ADMgr.offersVoucher(this.place);
    if (offersVoucher) {
      sprite.path = VOUCHER;
      size.setSize(width * VOUCHER_SCALE, width * VOUCHER_SCALE);
    } else {
      sprite.path = ADMgr.playsVideos ? this.playMark : path;
      size.setSize(width, height);
    }
    if (!this.button || !this.leftToday) return;
    const left = ADMgr.freeLeft(this.place);
    this.leftToday.node.parent!.active = left < Infinity && !offersVoucher;
    this.leftToday.say(composed('今日剩{1}次', [left]));
    greyOut(this.button, ADMgr.usesLeft(this.place) === 0);
  }
}
