/* How level rewards and ranks are shown, on the level bar and in the preview alike. */
import { Size, type Node, type Words } from '@/engine';
import { composed, getI18NText2 } from '@/core/LocalizationManager';
import { Excel } from '@/excel';
import { LittleRuleMgr } from '@/ui/LittleRuleMgr';
import type { LevelReward } from './levelRewards';

export interface RewardFace {
  /** As "bundle/path". */
  readonly icon: string;
  readonly caption: string;
}

export const itemFaces = ({ propRewards }: LevelReward): RewardFace[] =>
  propRewards.map(({ key, value }) => ({
    icon: `common/res/prop/${Excel.gameProp(key)?.icon ?? `prop_${key}`}`,
    caption: `x${value}`,
  }));

/** The weapons, then the perk. */
export const unlockFaces = ({ skillIds, otherRewardName, otherRewardIcon }: LevelReward): RewardFace[] => [
  ...skillIds.map((id) => ({
    icon: `common/res/prop/wuqi_${id}`,
    caption: Excel.dragonskill(id)?.skillname ?? '',
  })),
  ...(otherRewardName
    ? [{ icon: `home/res/upLevel/icon/${otherRewardIcon}`, caption: otherRewardName }]
    : []),
];

export const rankNumber = (rank: number): Words => composed('{1}阶', [rank]);

/** Ranks beyond the named ones go by their number. */
export const rankName = (rank: number): Words => Excel.attributeUplevel(rank)?.name ?? rankNumber(rank);

const above = (node: Node) => {
  const { x, y } = node.worldPosition;
  return { x, y: y + node.getComponent(Size)!.height / 1.5 };
};

export function showRankTip(badge: Node, name: string): void {
  const infoStr = getI18NText2('进阶到{1}大幅提升属性', [name]);
  void LittleRuleMgr.ShowOne({ wpos: above(badge), viewType: 0, titleStr: name, infoStr });
}

/** Describes the reward's first item, else its first weapon, else its perk. */
export function showRewardTip(button: Node, reward: LevelReward): void {
  const wpos = above(button);
  const [item] = reward.propRewards;
  const [weaponId] = reward.skillIds;
  if (item) void LittleRuleMgr.ShowOne({ wpos, viewType: 1, type: 0, id: item.key, count: item.value });
  else if (weaponId) void LittleRuleMgr.ShowOne({ wpos, viewType: 1, type: 1, id: weaponId });
  else if (reward.otherRewardName)
    void LittleRuleMgr.ShowOne({
      wpos,
      viewType: 0,
      titleStr: reward.otherRewardName,
      infoStr: reward.infoStr,
    });
}
