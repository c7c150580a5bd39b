/*
 * Sells two kinds of chest, singly, by ten or for a rewarded video, and shows the chest level.
 * Each way of buying ends in BuyThis, which asks boxRefusal, credits the order through openBoxes
 * and only then starts the popups. refresh draws the level, the prices and the video tags from
 * current data, and showOpening calls it again once the reward popup has closed.
 */
import { Button, Component, Label, ProgressBar } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { PropId } from '@/core/Const_Common';
import { showValue } from '@/hall/effects';
import { ADMgr } from '@/platform/ADMgr';
import type { AdPlace } from '@/platform/adPlaces';
import { getI18NText2 } from '@/core/LocalizationManager';
import { HallMgr } from '@/save/HallMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { showReward } from '@/ui/showReward';
import { TipMgr } from '@/ui/TipMgr';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';
import {
  boxLevelRow,
  boxPrice,
  boxRefusal,
  BoxType,
  hasVideoBox,
  openBoxes,
  type BoxOrder,
  type OpenedBoxes,
} from '../boxes';
import { PriceTag } from '../PriceTag';

/**
 * The lowest fill that refresh gives the bar while there is a next level.
 */
const EMPTIEST_BAR = 0.01;

/** "pt" is the normal chest and "gj" the fine one. */
const COLUMNS = [
  { type: BoxType.Normal, prefix: 'pt', adPlace: '商城视频购买普通宝箱' },
  { type: BoxType.Fine, prefix: 'gj', adPlace: '商城视频购买精致宝箱' },
] as const;

export class BoxCounter_UIBindings extends bindings({
  boxLevelLabel: Label,
  boxExpLabel: Label,
  boxProgress: ProgressBar,
  boxHelpBtn: Button,
  ptBuyBtn: Button,
  ptTenBuyBtn: Button,
  ptVideoBtn: Button,
  gjBuyBtn: Button,
  gjTenBuyBtn: Button,
  gjVideoBtn: Button,
}) {}

const openBoxRules = (isLevelUp: boolean) =>
  void UIManager.open(BundleNames.Home, UIView_Home.UI_ShopBoxRule, true, isLevelUp);

/** The shop tab's section that sells chests and shows the chest level. */
export class BoxCounter extends Component {
  declare readonly auto_ui: BoxCounter_UIBindings;

  override onLoad(): void {
    this.auto_ui.addClickListener(this._clickListener, this);
  }

  /**
   * onLoad only attaches the click listener, so this must be called to fill the section for the
   * first time.
   */
  refresh(): void {
    const ui = this.auto_ui;
    const { boxLevel, boxExp } = HallMgr.hallData;
    const { exp } = boxLevelRow();
    // The saved level counts from 0 and the label from 1, so a saved 0 shows as Lv.1.
    showValue(ui.boxLevelLabel, getI18NText2('Lv.{1}', [boxLevel + 1]));
    showValue(ui.boxExpLabel, exp > 0 ? `${boxExp}/${exp}` : 'MAX');
    // An exp of 0 means that there is no further level, and it must not be divided by. Otherwise
    // 0/50 gives 0.01, 25/50 gives 0.5 and 60/50 is capped at 1.
    ui.boxProgress.progress = exp > 0 ? Math.min(1, Math.max(EMPTIEST_BAR, boxExp / exp)) : 1;
    for (const { type, prefix } of COLUMNS) {
      for (const [button, count] of [
        [ui[`${prefix}BuyBtn`], 1],
        [ui[`${prefix}TenBuyBtn`], 10],
      ] as const)
        button
          .getComponent(PriceTag)!
          .show({ kind: 'currency', id: PropId.钻石, amount: boxPrice(type, count) });
      const tag = ui[`${prefix}VideoBtn`].getComponent(PriceTag)!;
      if (hasVideoBox(type)) tag.show({ kind: 'video', left: 1 }, '免费');
      else tag.show({ kind: 'soldOut' }, '今日已领');
    }
  }

  private _clickListener(button: Button): void {
    const ui = this.auto_ui;
    if (button === ui.boxHelpBtn) openBoxRules(false);
    for (const { type, prefix, adPlace } of COLUMNS) {
      if (button === ui[`${prefix}BuyBtn`]) this.BuyThis(type, 1);
      else if (button === ui[`${prefix}TenBuyBtn`]) this.BuyThis(type, 10);
      else if (button === ui[`${prefix}VideoBtn`]) this.requestVideoBox(button, type, adPlace);
    }
  }

  private requestVideoBox(button: Button, type: BoxType, adPlace: AdPlace): void {
    // Asking before the video spares the player an ad for an order that would be refused. BuyThis
    // asks again when the video's callback runs.
    const refusal = boxRefusal(type, 'video');
    if (refusal) return TipMgr.showToast(refusal);
    ADMgr.addVideoNode(button.node, adPlace);
    void ADMgr.showRewardedVideo(adPlace, () => this.BuyThis(type, 'video'));
  }

  /** Returns false if the order is refused. */
  private BuyThis(boxType: BoxType, order: BoxOrder): boolean {
    // openBoxes runs only after this check has passed, which is why its result is asserted as
    // non-null below.
    const refusal = boxRefusal(boxType, order);
    if (refusal) TipMgr.showToast(refusal);
    else void this.showOpening(boxType, order, openBoxes(boxType, order)!);
    return refusal === null;
  }

  /** Shows the opening, the reward and a level-up one after another. Everything has been credited already. */
  private async showOpening(
    boxType: BoxType,
    order: BoxOrder,
    { reward, isLevelUp }: OpenedBoxes,
  ): Promise<void> {
    const callback = () =>
      showReward(reward, () => {
        // The opening view or this section may be gone by the time the reward popup closes, so
        // each is checked before use.
        if (opening?.isValid) opening.CloseView();
        if (this.isValid) this.refresh();
        if (isLevelUp) openBoxRules(true);
      });
    const data = { boxType, count: order === 'video' ? 1 : order, reward, callback };
    const opening = await UIManager.open(BundleNames.Home, UIView_Home.UI_OpenBox, true, data);
    // Without an opening view nothing else would run the callback, so the reward is shown
    // directly.
    if (!opening) callback();
  }
}
