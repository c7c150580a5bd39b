/*
 * Opens the popup on the Coins dungeon, after passing that dungeon's own fubenjiesuo value to
 * addLevel. A veteran also has 4 set for it.
 */
import { DungeonKind, getDrragonenewmodule } from '@/save/dungeonTable';
import { HallMgr } from '@/save/HallMgr';
import type { Sample } from '../../shot/screens';

export default (({ player }) => {
  const dungeon = getDrragonenewmodule(DungeonKind.Coins)!;
  HallMgr.addLevel(dungeon.fubenjiesuo);
  if (player === 'veteran') HallMgr.setFubenNandU(dungeon.id, 4);
  return [dungeon];
}) satisfies Sample<'UI_ModulePop'>;
