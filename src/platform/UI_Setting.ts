/*
 * The settings screen: language choice, player id, version and a group of links. Showing it
 * decides which links are visible from the app, the purchase setting and the config table; a late
 * answer from the app can still change one. Clicks either go to the app or close the screen.
 */
import { Button, Label, Node, Toggle, ToggleGroup, type Language } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { GameConfig } from '@/core/GameConfig';
import { GameStatistics } from '@/core/GameStatistics';
import { getLocal, setLocal } from '@/core/LocalizationManager';
import { ports } from '@/core/ports';
import { User } from '@/core/User';
import { Excel } from '@/excel';
import { bindings } from '@/ui/BaseUIBindings';
import { UIView_common } from '@/ui/UIConfig_Common';
import { UIManager } from '@/ui/UIManager';
import { UIView } from '@/ui/UIView';

declare module '@/ui/Views' {
  interface Views {
    UI_Setting: UI_Setting;
  }
}

export class UI_Setting_UIBindings extends bindings({
  ToggleGroup,
  links: Node,
  termsBtn: Button,
  privacyBtn: Button,
  feedbackBtn: Button,
  GDPR: Button,
  HuiFuGouMai: Button,
  duiHuanBtn: Button,
  idLb: Label,
  versionLb: Label,
  closeBtn: Button,
}) {}

/**
 * The value must be the number 1; a missing row leaves the redeem button hidden.
 */
const isRedeemOn = (): boolean =>
  [...Excel.dragonconfig2_all.values()].some(
    ({ configkey, value }) => configkey === 'duiHuanBtn' && value === 1,
  );

/** Language and links. The sound rows work by themselves (`SoundSettings`). A link that leads nowhere is hidden. */
export class UI_Setting extends UIView<UI_Setting_UIBindings> {
  override _addEventListener(): void {
    // A switch whose texts fail to download returns to the old language.
    this._addEvent(EVENT_TYPE.Refresh_I18n, this.checkLanguage);
  }

  override _show(): void {
    const ui = this.auto_ui;
    const { app } = ports;
    this.checkLanguage();
    // Each toggle's node name is passed on as the language code.
    ui.ToggleGroup.node.on('toggle', ({ node }) => setLocal(node.name as Language));
    ui.idLb.string = User.uId ? `NewID:${User.uId}` : '';
    ui.versionLb.string = GameConfig.appConfig?.Version ?? '';

    for (const button of [ui.termsBtn, ui.privacyBtn, ui.feedbackBtn]) this.showLink(button, app !== null);
    this.showLink(ui.HuiFuGouMai, GameStatistics.purchase_Config !== 0);
    this.showLink(ui.duiHuanBtn, isRedeemOn());
    // Hidden before the app is asked, since an immediate answer would otherwise be overwritten.
    // Without an app it stays hidden.
    this.showLink(ui.GDPR, false);
    // The app answers at once, and again when it has located the device.
    app?.AppUtil.inEeaForGDPRListen((isInEea) => {
      // The later answer can arrive when the screen no longer exists.
      if (this.isValid) this.showLink(ui.GDPR, isInEea);
    });
  }

  /**
   * App links and restoring purchases leave the screen open. Any other button, closeBtn included,
   * reaches the last branch and closes it.
   */
  override _clickListener(button: Button): void {
    const ui = this.auto_ui;
    const { app } = ports;
    if (button === ui.termsBtn) app?.App.gotoTermsServiceStatic();
    else if (button === ui.privacyBtn) app?.App.gotoPrivacyPolicyStatic();
    else if (button === ui.feedbackBtn) app?.App.showFeedback();
    else if (button === ui.GDPR) app?.AppUtil.showGDPRDialogStatic(() => {});
    else if (button === ui.HuiFuGouMai) GameStatistics.restoreProducts();
    else {
      if (button === ui.duiHuanBtn) void UIManager.open(BundleNames.Common, UIView_common.UI_DuiHuanMa);
      this._close();
    }
  }

  /**
   * Needs a child named exactly like the current language, or the lookup throws.
   */
  private checkLanguage(): void {
    this.auto_ui.ToggleGroup.node.getChildByName(getLocal())!.getComponent(Toggle)!.checked = true;
  }

  /**
   * Recounts the button's siblings on each call, so the container follows the last change: it
   * disappears when the last active child is hidden, and returns if GDPR is shown later.
   */
  private showLink({ node }: Button, isShown: boolean): void {
    node.active = isShown;
    this.auto_ui.links.active = node.parent!.children.some(({ active }) => active);
  }
}
