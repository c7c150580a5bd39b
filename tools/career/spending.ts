/* How the bot turns its gold and shards into power, through the same rules as the screens. */
import { GuideName, ModuleUnlockType, SkillId, UpSkillLevelGuideIndex } from '@/core/Const_Common';
import { chapterRow } from '@/hall/fighting/chapters';
import { attributeStage, rankUp, upgradeAttribute, type AttributeIndex } from '@/hall/role/attributeLevels';
import { claimLevelRewards } from '@/hall/role/levelRewards';
import { grantDueWeapons, isModuleUnlocked } from '@/hall/unlocks';
import { swapIn } from '@/hall/weapons/loadout';
import { canLevelUp, isOwned, levelUp, takeFreeLevel } from '@/hall/weapons/weaponLevels';
import { listedWeapons } from '@/hall/weapons/weaponLists';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { isUsefulIn } from '../battle/growth';

export function spendEverything(): void {
  followWeaponGuide();
  if (isModuleUnlocked(ModuleUnlockType.Module_UpLevel)) upgradeRole();
  grantDueWeapons();
  for (const { id } of listedWeapons()) while (canLevelUp(id)) levelUp(id);
}

function followWeaponGuide(): void {
  if (PlayerDataMgr.GetGuideIndexByTaskName(GuideName.武器升级) !== UpSkillLevelGuideIndex.第一次通关) return;
  PlayerDataMgr.SetGuideIndex(GuideName.武器升级, UpSkillLevelGuideIndex.引导点击武器);
  takeFreeLevel(SkillId.小爱心);
}

function upgradeRole(): void {
  while (upgradeAttribute(nextAttribute()) === 'upgraded') {
    claimLevelRewards();
    rankUp();
  }
}

/** Attack gives the most power for its gold, so the bot saves up for it until the rank caps it. */
function nextAttribute(): AttributeIndex {
  const price = (index: AttributeIndex) => attributeStage(index).next?.richNum ?? Infinity;
  if (price(0) < Infinity) return 0;
  return price(1) < price(2) ? 1 : 2;
}

/** Fills the slots beside the starter weapon with the owned weapons of the highest quality that suit the chapter. */
export function equipFor(chapter: number): void {
  const slots = PlayerDataMgr.dressUpArray;
  const wanted = listedWeapons()
    .map(({ id }) => id)
    .filter((id) => id !== SkillId.小爱心 && isOwned(id) && isUsefulIn(chapterRow(chapter), id))
    .slice(0, slots.length - 1);
  for (const id of wanted.filter((one) => !slots.includes(one)))
    swapIn(
      id,
      slots.findIndex((held) => held !== SkillId.小爱心 && !wanted.includes(held)),
    );
}
