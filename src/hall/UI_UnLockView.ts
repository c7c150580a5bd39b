import { Button, Label, Node, Skeleton, Sprite, stopTweens, tween } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { Excel, type Row } from '@/excel';
import { AudioMgr } from '@/ui/AudioMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { opacityOf } from '@/ui/opacityOf';
import { playBanner } from '@/ui/playBanner';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';
import { UIView } from '@/ui/UIView';
import { grantDueWeapons } from './unlocks';

declare module '@/ui/Views' {
  interface Views {
    UI_UnLockView: UI_UnLockView;
  }
}

/** A weapon, a feature (with `otherName`) or a weapon slot (without). */
export type UnlockEntry =
  | { readonly id: number; readonly isSkill: true }
  | { readonly id: -1; readonly isSkill: false; readonly otherName?: undefined }
  | {
      readonly id: -1;
      readonly isSkill: false;
      readonly otherName: string;
      /** Under "home/res/upLevel/icon". */
      readonly iconName: string;
      readonly infoStr: string;
    };

export interface UnlockArgs {
  readonly unlockIds: readonly UnlockEntry[];
  /** Runs when the popup closes. */
  readonly callBack?: () => void;
}

export const weaponEntry = (id: number): UnlockEntry => ({ id, isSkill: true });

export function featureEntry({ name, unlockIcon, infoStr }: Row<'module_unlock'>): UnlockEntry {
  return { id: -1, isSkill: false, otherName: name, iconName: unlockIcon, infoStr };
}

/** Announces what has been granted already. `callBack` also runs if there is no entry or the popup fails to load. */
export function showUnlocks(unlockIds: readonly UnlockEntry[], callBack?: () => void): void {
  if (unlockIds.length === 0) return callBack?.();
  void UIManager.open(BundleNames.Home, UIView_Home.UI_UnLockView, true, { unlockIds, callBack }).then(
    (popup) => popup || callBack?.(),
  );
}

/** Unlocks the weapons that the player has earned, for example by shards, and announces them. */
export const unlockDueWeapons = (callBack?: () => void): void =>
  showUnlocks(grantDueWeapons().map(weaponEntry), callBack);

function describe(entry: UnlockEntry): { icon: string; name: string; info: string } {
  if (entry.isSkill) {
    const { skillname: name = '', skilldesc: info = '' } = Excel.dragonskill(entry.id) ?? {};
    return { icon: `${BundleNames.Common}/res/prop/wuqi_${entry.id}`, name, info };
  }
  if (entry.otherName === undefined) {
    return { icon: `${BundleNames.Home}/res/unLockView/unLock_0`, name: '上阵位', info: '' };
  }
  const { iconName, otherName: name, infoStr: info } = entry;
  return { icon: `${BundleNames.Home}/res/upLevel/icon/${iconName}`, name, info };
}

export class UI_UnLockView_UIBindings extends bindings({
  card: Node,
  titleAnimation: Skeleton,
  iconSprite: Sprite,
  nameLabel: Label,
  infoLabel: Label,
  closeBtn: Button,
}) {}

/** Announces new weapons, slots and features, one per tap. It changes no player data. */
export class UI_UnLockView extends UIView<UI_UnLockView_UIBindings> {
  private queue: UnlockEntry[] = [];
  private callBack?: () => void;

  override _show({ unlockIds, callBack }: UnlockArgs): void {
    this.queue = [...unlockIds];
    this.callBack = callBack;
    this.showNext();
  }

  override _clickListener(): void {
    this.showNext();
  }

  override onClose(): void {
    this.callBack?.();
  }

  private showNext(): void {
    const entry = this.queue.shift();
    if (entry) this.ShowOne(entry);
    else this._close();
  }

  private ShowOne(entry: UnlockEntry): void {
    const { card, titleAnimation, iconSprite, nameLabel, infoLabel, closeBtn } = this.auto_ui;
    const { icon, name, info } = describe(entry);
    iconSprite.path = icon;
    nameLabel.string = name;
    infoLabel.string = info;
    infoLabel.node.active = info !== '';

    // A tap meant for the previous screen must not dismiss an entry before it is seen.
    closeBtn.node.active = titleAnimation.node.active = false;
    stopTweens(card);
    card.scale = 0;
    tween(opacityOf(card, 0)).to(0.1, { opacity: 255 }).start();
    tween(card)
      .to(0.25, { scale: 1 }, { easing: 'backOut' })
      .call(() => {
        closeBtn.node.active = true;
        playBanner(titleAnimation, 'daiji', 'animation');
      })
      .start();
    AudioMgr.playEffect('Unlock');
  }
}
