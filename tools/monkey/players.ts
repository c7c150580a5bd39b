/* The saves from which the monkey starts. */
import { GuideName, PropId } from '@/core/Const_Common';
import { Excel } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import type { HallSave } from '../prepareSave';
import { below, oneOf } from './chance';
import type { Player } from './plan';

function equipRandomWeapons(): void {
  const weapons = [...Excel.dragonskill_all.values()].flatMap(({ id, skilllogic }) => (skilllogic ? id : []));
  // Weapon 1 is always among them, and the set drops repeats: the draws 3, 5, 3, 1 and 8 leave 1,
  // 3, 5 and 8. So there are one to six weapons.
  const equipped = new Set([1, ...Array.from({ length: 5 }, () => oneOf(weapons))]);
  for (const id of equipped) {
    PlayerDataMgr.AddWeapon(id);
    // Skips a weapon that is already worn, so that none is put on twice.
    if (!PlayerDataMgr.dressUpArray.includes(id)) PlayerDataMgr.AddDressUpEquip(id);
  }
}

/**
 * A function, so that each call draws anew. With 120 rows of levels, below(70) adds 0 to 69, which
 * gives the chapters 51 to 120.
 */
const veteran = (): HallSave => ({
  chapter: 51 + below(Excel.dragonlevel_all.size - 50),
  levels: [below(60), below(60), below(60)],
  items: {
    [PropId.金币]: 200_000,
    [PropId.钻石]: 3000,
    [PropId.体力]: 300,
    [PropId.免广卡]: 10,
    1: 200,
    24: 3,
  },
  prepare() {
    equipRandomWeapons();
    HallMgr.setFubenNandU(1, 3);
  },
});

/** Null starts with an empty disk. */
export const SAVES: Readonly<Record<Player, (() => HallSave) | null>> = {
  newcomer: null,
  beginner: () => ({
    chapter: 2,
    announce: true,
    prepare: () => PlayerDataMgr.SetGuideIndex(GuideName.武器升级, 1),
  }),
  regular: () => ({ chapter: 4 + below(30), announce: true, items: { [PropId.免广卡]: 3 } }),
  veteran,
};
