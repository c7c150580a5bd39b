/*
 * A button only records the choice and closes the view; the caller hears of it in `onClose`,
 * through the callback that `_show` stored.
 */
import { Button, Label } from '@/engine';
import { PropId } from '@/core/Const_Common';
import { composed } from '@/core/LocalizationManager';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { UIView } from '@/ui/UIView';

declare module '@/ui/Views' {
  interface Views {
    UI_UseAdvoucher: UI_UseAdvoucher;
  }
}

export type VoucherAnswer = 'voucher' | 'video' | 'neither';

export class UI_UseAdvoucher_UIBindings extends bindings({
  haveCount: Label,
  question: Label,
  voucherBtn: Button,
  videoBtn: Button,
  closeBtn: Button,
}) {}

/** Asks whether to use a voucher instead of a video. It reports exactly one answer, however it closes. */
export class UI_UseAdvoucher extends UIView<UI_UseAdvoucher_UIBindings> {
  /**
   * The close button leaves this unchanged, so closing without a choice reports 'neither'.
   */
  private answer: VoucherAnswer = 'neither';
  private tell: ((answer: VoucherAnswer) => void) | null = null;

  override _show(tell: (answer: VoucherAnswer) => void, canWatch = true): void {
    const { question, videoBtn } = this.auto_ui;
    this.tell = tell;
    question.say(canWatch ? '用一张免广卡，跳过这段视频？' : '免费次数已用完，用一张免广卡领取？');
    // When `canWatch` is false the video button is hidden, which leaves 'voucher' and 'neither' as
    // the possible answers.
    videoBtn.node.active = canWatch;
    this.auto_ui.haveCount.say(composed('拥有数量：{1}', [PlayerDataMgr.GetPropById(PropId.免广卡)]));
  }

  override _clickListener(button: Button): void {
    if (button === this.auto_ui.voucherBtn) this.answer = 'voucher';
    else if (button === this.auto_ui.videoBtn) this.answer = 'video';
    this._close();
  }

  override onClose(): void {
    // Reporting from here, not from the click listener, also covers a close that no button caused.
    this.tell?.(this.answer);
  }
}
