/*
 * Selects the `Wheel` dungeon through a global, then returns the view's arguments by position; the
 * first is true for a veteran.
 */
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { DungeonKind, getDrragonenewmodule } from '@/save/dungeonTable';
import type { Sample } from '../../shot/screens';

export default (({ player }) => {
  GameGlobalVariable.fuBenId = getDrragonenewmodule(DungeonKind.Wheel)!.id;
  return [player === 'veteran', () => {}, () => {}, 4, 0.5];
}) satisfies Sample<'UI_FuBenGameWin'>;
