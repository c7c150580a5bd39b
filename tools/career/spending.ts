/* How the bot turns its gold and shards into power, through the same rules as the screens. */
import { GuideName, ModuleUnlockType, SkillId, UpSkillLevelGuideIndex } from '@/core/Const_Common';
import { attributeStage, rankUp, upgradeAttribute, type AttributeIndex } from '@/hall/role/attributeLevels';
import { claimLevelRewards } from '@/hall/role/levelRewards';
import { grantDueWeapons, isModuleUnlocked } from '@/hall/unlocks';
import { canLevelUp, levelUp, takeFreeLevel } from '@/hall/weapons/weaponLevels';
import { listedWeapons } from '@/hall/weapons/weaponLists';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';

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
