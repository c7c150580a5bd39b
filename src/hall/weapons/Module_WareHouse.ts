/*
 * Shows the player's weapons on one hall tab and carries out equipping, unequipping and level
 * refunds. Requests arrive as hall events, such as those the details view dispatches, or from the
 * tab's own buttons. While the tab exists, each change is followed by ResetThis, which redraws the
 * slots and both shelves from the saved data, so no copy of the loadout is kept here. The scroll
 * list and the drag view take turns on screen.
 */
import { Button, Label, Node, platform, ScrollView, type Prefab } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { ADMgr } from '@/platform/ADMgr';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { showReward } from '@/ui/showReward';
import { BaseModule } from '../BaseModule';
import { ModuleIndexs } from '../Const_Module';
import { pointAt } from '../pointAt';
import { fillRows, FIRST_ROW_IN, popInRows } from '../rows';
import { CardDrag } from './CardDrag';
import { cardData, Item_CardItem } from './Item_CardItem';
import { LOCKED_SLOT, swapIn, unequip } from './loadout';
import { isWeaponGuideRunning, refundLevels } from './weaponLevels';
import { missingWeapons, spareWeapons } from './weaponLists';
import { WeaponShelf } from './WeaponShelf';

export class Module_WareHouse_UIBindings extends bindings({
  powerLabel: Label,
  dressupFather: Node,
  scrollView: ScrollView,
  ownedSection: WeaponShelf,
  missingSection: WeaponShelf,
  xiDianBtn: Button,
  dragView: CardDrag,
  cancelBtn: Button,
}) {}

const REFUND_PLACE = '视频洗点';

/** The last step of the tutorial on weapons: once it has given its free level, the fighting tab points at the start. */
function leadToBattle(): void {
  // The details can be closed without taking the free level. The guide is then still running and
  // the player stays here.
  if (isWeaponGuideRunning()) return;
  EventMgr.dispatchEvent(EVENT_TYPE.Hall_ChangeModule, ModuleIndexs.Fighting, true, { isGuide: true });
}

/** The weapons tab: the equipment slots, the spare weapons and the weapons still to be unlocked. */
export class Module_WareHouse extends BaseModule<Module_WareHouse_UIBindings> {
  declare readonly equipItem: Prefab;

  override onLoad(): void {
    // The release doesn't offer the refund.
    this.auto_ui.xiDianBtn.node.active = platform.devTools;
    // These stay registered until onDestroy, not just while the tab is enabled.
    EventMgr.addEventListener(EVENT_TYPE.HallBagShowDrag, this.ShowDrag, this);
    EventMgr.addEventListener(EVENT_TYPE.HallBagRemoveId, this.RemoveHero, this);
    EventMgr.addEventListener(EVENT_TYPE.HallResetBag, this.ResetThis, this);
  }

  override onEnable(): void {
    const { powerLabel, scrollView, dressupFather, ownedSection, missingSection } = this.auto_ui;
    powerLabel.string = String(HallMgr.GetZhanLi());
    // Must come before popInRows, which animates the cards created here.
    this.ResetThis();
    scrollView.scrollToTop(0.2);
    popInRows([...dressupFather.children, ...ownedSection.cards, ...missingSection.cards]);
    this.scheduleOnce(this.showGuide, FIRST_ROW_IN);
  }

  override onDestroy(): void {
    EventMgr.rmEventListener(EVENT_TYPE.HallBagShowDrag, this.ShowDrag, this);
    EventMgr.rmEventListener(EVENT_TYPE.HallBagRemoveId, this.RemoveHero, this);
    EventMgr.rmEventListener(EVENT_TYPE.HallResetBag, this.ResetThis, this);
    super.onDestroy();
  }

  override _clickListener(button: Button): void {
    if (button === this.auto_ui.cancelBtn) return this.CancelDrag();
    ADMgr.addVideoNode(button.node, REFUND_PLACE);
    void ADMgr.showRewardedVideo(REFUND_PLACE, () => this.ClickXiDian());
  }

  private ResetThis(): void {
    const { dressupFather, ownedSection, missingSection } = this.auto_ui;
    // The slots may have changed, so a drag in progress is dropped and the list comes back.
    this.CancelDrag();
    fillRows(dressupFather, this.equipItem, PlayerDataMgr.dressUpArray, (card, weaponId, slot) => {
      // The index in `dressUpArray` is the slot's number: -1 at index 5 reads
      // `cardUnLockChapter[5]`, while an empty or filled slot passes 0.
      const unlockLevel = weaponId === LOCKED_SLOT ? PlayerDataMgr.cardUnLockChapter[slot] : 0;
      card.getComponent(Item_CardItem)!.StartSet(cardData(weaponId, unlockLevel));
    });
    ownedSection.show(spareWeapons());
    missingSection.show(missingWeapons());
  }

  private ShowDrag(weaponId: number): void {
    this.auto_ui.scrollView.node.active = false;
    this.auto_ui.dragView.begin(weaponId, (slot) => {
      // A fixed or locked slot makes swapIn return false. Nothing is redrawn then, and the list
      // stays hidden until CancelDrag.
      if (swapIn(weaponId, slot)) this.ResetThis();
    });
  }

  private CancelDrag(): void {
    // Also runs on every refresh, so `end` has to cope with no drag being active.
    this.auto_ui.dragView.end();
    this.auto_ui.scrollView.node.active = true;
  }

  private RemoveHero(weaponId: number): void {
    unequip(weaponId);
    this.ResetThis();
  }

  private ClickXiDian(): void {
    showReward(refundLevels());
    // The tab may be gone when the video ends. The refund is still made; only the redraw is
    // skipped.
    if (this.isValid) this.ResetThis();
  }

  private showGuide(): void {
    const card = this.auto_ui.dressupFather.getComponentInChildren(Item_CardItem)!;
    if (isWeaponGuideRunning()) pointAt(card.node, () => card.OpenInfo(leadToBattle));
  }
}
