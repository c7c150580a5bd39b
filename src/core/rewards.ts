import { Excel } from '@/excel';
import { GetItemsData } from '@/save/Const_Hall';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { ArrayUtils } from './ArrayUtils';
import { BundleNames } from './BundleNames';
import { PropId } from './Const_Common';
import { ports } from './ports';

/** Shards of any weapon of a quality, from 1 upwards. */
const ANY_SHARD = [
  PropId.绿色武器碎片,
  PropId.蓝色武器碎片,
  PropId.紫色武器碎片,
  PropId.橙色武器碎片,
  PropId.红色武器碎片,
];

/** What a pack holds, one of it for each pack. */
const PACKED: Readonly<Record<number, PropId>> = {
  [PropId.免广卡礼包]: PropId.免广卡,
  [PropId.钻石礼包]: PropId.钻石,
  [PropId.充值钻石礼包]: PropId.钻石,
};

const add = (totals: Map<number, number>, id: number, count: number) =>
  totals.set(id, (totals.get(id) ?? 0) + count);

/** What the player receives, and the popup that shows it. Reached through `CommonUtils`. */
export const rewards = {
  /**
   * Credits the items, then shows them: they are the player's even if the popup never comes. `clickCallBack` runs
   * when he closes it, or as soon as it is clear that it can't be had.
   */
  ShowGetitemsView(
    ids: readonly number[],
    counts: readonly number[],
    clickCallBack: (() => void) | null = null,
  ): void {
    const { tempIds, tempCounts } = rewards.GetPropRewardByID(ids, counts);
    const data = new GetItemsData();
    data.ids = tempIds;
    data.counts = tempCounts;
    data.clickCallBack = clickCallBack ?? undefined;
    data.isSave = false;
    const opening = ports.screens?.open(BundleNames.Home, UIView_Home.UI_GetItems, false, data);
    void Promise.resolve(opening).then((popup) => popup || clickCallBack?.());
  },

  /** For the pairs of id and count that the tables hold. Without a pair nothing happens. */
  ShowGetitemsView_Other(
    pairs: readonly (readonly number[])[] | null | undefined,
    clickCallBack: (() => void) | null = null,
  ): void {
    if (!pairs?.length) return;
    const column = (at: number) => pairs.map((pair) => pair[at]);
    rewards.ShowGetitemsView(column(0), column(1), clickCallBack);
  },

  /** Opens packs, draws shards, and sums up by ascending id. Doing it again to its answer changes nothing. */
  GetPropRewardByID(
    ids: readonly number[] | null | undefined,
    counts: readonly number[] | null | undefined,
    grant = true,
  ): { tempIds: number[]; tempCounts: number[] } {
    const shards = ANY_SHARD.map(() => 0);
    const totals = new Map<number, number>();
    ids?.forEach((id, i) => {
      const count = counts?.[i] ?? 0;
      if (ANY_SHARD.includes(id)) shards[ANY_SHARD.indexOf(id)] += count;
      else add(totals, PACKED[id] ?? id, count);
    });
    for (const [weapon, count] of rewards.GetSuiPian(shards)) add(totals, weapon, count);
    const tempIds = [...totals.keys()].sort((a, b) => a - b);
    const tempCounts = tempIds.map((id) => totals.get(id)!);
    if (grant) tempIds.forEach((id, i) => PlayerDataMgr.AddPropById(id, tempCounts[i]));
    return { tempIds, tempCounts };
  },

  /** Shards by weapon, drawn among those the player has. A quality of which he has none gives nothing. */
  GetSuiPian(countsByQuality: readonly number[] = [1, 0, 0]): Map<number, number> {
    const drawn = new Map<number, number>();
    countsByQuality.forEach((count, i) => {
      if (count <= 0) return;
      const pool = [...Excel.dragonskill_all.values()].filter(
        ({ id, quality, isshow }) =>
          quality === i + 1 && isshow !== -1 && PlayerDataMgr.GetEquipDataById(id).isUnLock,
      );
      if (pool.length === 0) return;
      for (let n = 0; n < count; n++) add(drawn, ArrayUtils.randomArrayOne(pool)!.id, 1);
    });
    return drawn;
  },
};
