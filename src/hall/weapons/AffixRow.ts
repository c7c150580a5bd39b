/*
 * Draws one perk row from its table entry. Whether the weapon has unlocked the perk decides the
 * bar image, the description and the lock mark, while the frame follows the perk's quality.
 */
import { Label, Node, RichText, Sprite } from '@/engine';
import { composed } from '@/core/LocalizationManager';
import type { Row } from '@/excel';
import { Logic_GameDataSearch } from '@/save/Logic_GameDataSearch';
import { bindings } from '@/ui/BaseUIBindings';

export const AFFIX_HEIGHT = 120;

/** A perk that a weapon level unlocks, in the weapon's details. */
export class AffixRow extends bindings({
  tiao: Sprite,
  affixFrame: Sprite,
  affixIcon: Sprite,
  infoLabel: RichText,
  isLock: Node,
  lockLevelLabel: Label,
}) {
  show(affix: Row<'dragonword'>): void {
    const isUnlocked = Logic_GameDataSearch.GetCiTiaoIsUnLock(affix.weaponId, affix.id);
    this.tiao.path = `home/res/equipInfo/tiaokuang_${isUnlocked ? 1 : 2}`;
    this.affixFrame.path = `common/res/prop/propQuality_${affix.quality}`;
    this.affixIcon.path = `common/res/gameWord/${affix.icon}`;
    // The table holds two texts for each perk, and a locked one shows citiaomiaoshu2.
    this.infoLabel.string = isUnlocked ? affix.citiaomiaoshu : affix.citiaomiaoshu2;
    this.isLock.active = !isUnlocked;
    // The level is written in both states; only isLock is switched.
    this.lockLevelLabel.say(composed('Lv.{1}', [affix.jiesuo]));
  }
}
