import { Excel } from '@/excel';
import { PlayerBaseAttribute, VipAttribute } from './Const_Hall';
import { Logic_GameDataSearch } from './Logic_GameDataSearch';
import { PlayerDataMgr } from './PlayerDataMgr';

const ROLE_ATTRIBUTES = [1, 2, 3];
const COOLDOWN = 2;
const LIFETIME_CARD = 3;

/**
 * Sums the bonuses from role, collectibles and player level. Combat power is rounded down, so keep the order
 * of the additions: a floating-point difference can change it.
 */
export function baseAttribute(): PlayerBaseAttribute {
  const sum = new PlayerBaseAttribute();
  for (const { type, value } of Excel.attributeBase_all.values()) {
    if (type === COOLDOWN) sum._cd = value;
    else sum.AddValueByType(type, value);
  }
  for (const type of ROLE_ATTRIBUTES) {
    const steps = Logic_GameDataSearch.playerUpLevel.get(type);
    const level = PlayerDataMgr.GetPlayerAttributeLevel(type - 1);
    for (const { attributeId, addValue } of steps?.slice(0, level) ?? [])
      sum.AddValueByType(attributeId, addValue);
  }
  for (const id of Excel.collectibles_all.keys()) {
    const level = PlayerDataMgr.GetCollectiblesLevel(id);
    const rows = Logic_GameDataSearch.collectiblesLevelMap.get(id);
    if (level <= 0 || !rows) continue;
    // A level's values are totals, not increments.
    const { attributeIds, attributeValues } = rows[Math.min(level, rows.length) - 1];
    attributeIds.forEach((attribute, i) => sum.AddValueByType(attribute, attributeValues[i]));
  }
  const { playerLevel } = PlayerDataMgr;
  for (const { level, attributeId, attributeValue } of Excel.levelUpReward_all.values())
    if (playerLevel >= level && attributeId && attributeValue)
      sum.AddValueByType(attributeId, attributeValue);
  return sum;
}

/** A month card is active until its end time, the lifetime card once it is bought. */
export function isCardActive(id: number, now: number): boolean {
  const end = PlayerDataMgr.GetYueKaEndTime(id);
  return end > now || (end > 0 && id === LIFETIME_CARD);
}

/** Sums the bonuses of the cards that are active at `now`. */
export function vipAttribute(now: number): VipAttribute {
  const sum = new VipAttribute();
  for (const [id, card] of Excel.yuekaconfig_all) {
    if (!isCardActive(id, now)) continue;
    sum.dragonMoveSpeed = Math.max(sum.dragonMoveSpeed, card.dragonMoveSpeed);
    sum.ciTiaoResetCount += card.ciTiaoResetCount;
    sum.saoDangCount += card.saoDangCount;
    sum.gameRewardScale += card.gameRewardScale;
    sum.canDownYaoWan ||= card.canDownYaoWan > 0;
  }
  return sum;
}
