/* The wheel and bowl tables have rows for the hub and, in most cases, for a dungeon. */
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { Excel, type Row } from '@/excel';
import { UI_FenBenGame } from '@/hall/sidemode/UI_FenBenGame';
import { isDungeon } from '@/side/MiNiGameCommon/MiNiGameRoot';
import type { SegmentRow } from '../chain/Segment';

/** A control row's id, and a level row's `type`. */
const HUB = 1;
const DUNGEON = 2;

/** A table without a dungeon row falls back to the hub's. */
export const controlRow = <T>(table: ReadonlyMap<number, T>): T =>
  (isDungeon() ? table.get(DUNGEON) : undefined) ?? table.get(HUB)!;

/** The chain's segments. In a dungeon their HP is multiplied by the difficulty's factor. */
export function levelRows(table: ReadonlyMap<number, Row<'zhibodaqianglevel'>>): SegmentRow[] {
  const rows = [...table.values()];
  const type = isDungeon() && rows.some((row) => row.type === DUNGEON) ? DUNGEON : HUB;
  const factor =
    Excel.dragonenewmodule(GameGlobalVariable.fuBenId)?.fubennandu[UI_FenBenGame.nownandu - 1] || 1;
  return rows.filter((row) => row.type === type).map(({ hp, jieshu }) => ({ hp: hp * factor, jieshu }));
}
