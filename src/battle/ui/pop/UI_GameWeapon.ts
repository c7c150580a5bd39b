import { Logic_Game } from '../../Logic_Game';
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
  /** This popup opens once per battle, so the counts at creation are the totals. */
  private readonly granted = { refreshes: Logic_Game.jinzhuselectcount, all: Logic_Game.jinzhuallcount };

  override _show(args?: PopupArgs): void {
    super._show(args);
    this.choice = new WeaponChoice();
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

  protected override afterTaking(): void {
    this.selectWeapon();
  }

  private selectWeapon(): void {
    const { weapons } = this.choice;
    if (weapons.length === 0) return this.CloseView();
    this.deal(weapons.map(weaponFace));
    const ui = this.auto_ui;
    const { jinzhuselectcount, jinzhuallcount } = Logic_Game;
    ui.refreshNode.active = jinzhuselectcount > 0;
    ui.refreshHint.say(this.usesLeft(jinzhuselectcount, this.granted.refreshes));
    ui.allNode.active = jinzhuallcount > 0;
    ui.allCount.say(this.usesLeft(jinzhuallcount, this.granted.all));
  }
}
