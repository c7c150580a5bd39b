import { Excel } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { GetPropRewardByID, rewardOf } from '@/save/rewards';
import { ShowGetitemsView } from '@/ui/showReward';
import { TipMgr } from '@/ui/TipMgr';

/** Rows of the table "dragonconfig2". */
const TEXT_ROWS = { title: 2, confirm: 4, content: 5 };

const text = (part: keyof typeof TEXT_ROWS) => Excel.dragonconfig2(TEXT_ROWS[part])?.stringvalue;
const isTaken = () => HallMgr.hallData.IsGetCloudArchiveConfig !== 0;

/**
 * Offers the one-time compensation for lost progress. The operator marks a player with the online parameter
 * "IAAVersionUser": "1_25" is a player who had reached level 25.
 */
export function offerCompensation(parameter: string): void {
  const [flag, levelId] = parameter.split('_').map((part) => parseInt(part, 10));
  if (flag !== 1 || isTaken()) return;
  const rows = [...Excel.CloudArchiveConfig_all.values()];
  const row = rows.findLast(({ LevelId }) => LevelId < levelId) ?? rows[0];
  const reward = GetPropRewardByID(rewardOf(row.rewards), { grant: false });
  TipMgr.showDialog({
    title: text('title'),
    content: text('content'),
    confirmLabel: text('confirm'),
    horizontalAlign: 'left',
    onlyConfirm: true,
    ItemList_ids: reward.map(({ id }) => id),
    ItemList_counts: reward.map(({ count }) => count),
    confirm() {
      // The dialog may have been queued twice.
      if (isTaken()) return;
      HallMgr.hallData.IsGetCloudArchiveConfig = 1;
      HallMgr.SaveHallData();
      ShowGetitemsView(reward);
    },
  });
}
