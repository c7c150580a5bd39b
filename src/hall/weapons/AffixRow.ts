import { Label, Node, RichText, Sprite } from '@/engine';
import { composed, getI18NText, getI18NText2 } from '@/core/LocalizationManager';
import type { Row } from '@/excel';
import { Logic_GameDataSearch } from '@/save/Logic_GameDataSearch';
import { bindings } from '@/ui/BaseUIBindings';

export const AFFIX_HEIGHT = 120;

function lockedText({ jiesuo, citiaomiaoshu2 }: Row<'dragonword'>): string {
  const prefix = getI18NText2('LV{1}解锁', [jiesuo]);
  return `<outline color=#000000 width=2><color=#a3f3ff>${prefix}:</c></outline> ${getI18NText(citiaomiaoshu2)}`;
}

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
    this.infoLabel.say(isUnlocked ? affix.citiaomiaoshu : () => lockedText(affix));
    this.isLock.active = !isUnlocked;
    this.lockLevelLabel.say(composed('等级{1}解锁', [affix.jiesuo]));
  }
}
