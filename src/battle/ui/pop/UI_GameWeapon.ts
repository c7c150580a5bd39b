/*
 * Shows weapon offers one after another and closes once no weapons are left. The WeaponChoice
 * created in _show holds the current offer and the remaining uses. A refresh changes it and
 * redraws at once through selectWeapon, while taking only changes it and leaves the redraw to
 * afterTaking.
 */
import { WeaponChoice } from '../../WeaponChoice';
import type { PopupArgs } from '../BattlePopups';
import { ChoicePopup } from './ChoicePopup';
import { weaponFace } from './faces';

declare module '@/ui/Views' {
  interface Views {
    UI_GameWeapon: UI_GameWeapon;
  }
}

/** The coin dungeon's weapon choice: a series of offers. */
export class UI_GameWeapon extends ChoicePopup {
  private choice!: WeaponChoice;
  /** This popup opens once per battle, so the counts at its opening are the totals. */
  private granted = { refreshes: 0, takes: 0 };

  override _show(args?: PopupArgs): void {
    super._show(args);
    this.choice = new WeaponChoice();
    // Must be read before the first selectWeapon, which shows the remaining uses against these
    // totals.
    this.granted = { refreshes: this.choice.refreshesLeft, takes: this.choice.takesLeft };
    this.auto_ui.refreshBadge.active = false;
    this.selectWeapon();
  }

  protected override get isRefreshFree(): boolean {
    return false;
  }

  protected override refresh(): void {
    this.choice.refresh();
    this.selectWeapon();
  }

  protected override takeCard(index: number): void {
    this.choice.takeCard(index);
  }

  protected override takeAll(): void {
    this.choice.takeAll();
  }

  /**
   * Taking doesn't end the popup by itself: selectWeapon deals the next offer or closes.
   */
  protected override afterTaking(): void {
    this.selectWeapon();
  }

  private selectWeapon(): void {
    const { weapons, refreshesLeft, takesLeft } = this.choice;
    // Checked before dealing, so an empty first offer closes the popup too.
    if (weapons.length === 0) return this.CloseView();
    this.deal(weapons.map(weaponFace));
    const ui = this.auto_ui;
    ui.refreshNode.active = refreshesLeft > 0;
    ui.refreshHint.say(this.usesLeft(refreshesLeft, this.granted.refreshes));
    ui.allNode.active = takesLeft > 0;
    ui.allCount.say(this.usesLeft(takesLeft, this.granted.takes));
  }
}
