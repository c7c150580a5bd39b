/* Shortcuts into the middle of a marble battle. */
import { Excel } from '@/excel';
import type { LiveSegment } from '@/side/rerizerurid/chain/LiveSegment';
import type { BulletRow } from '@/side/rerizerurid/Const_FuBenGui_Game';
import type { LiveBattle } from '@/side/rerizerurid/LiveBattle';

/** Rows of the tile table. */
export const TILES = {
  attack10: 1,
  times2: 8,
  shots5: 16,
  critRate20: 20,
  critDamage25: 25,
  slow5: 26,
  pierce1: 27,
};

export const bullet = (id: number): BulletRow => Excel.fuwanfaguidragonbullet(id)!;

export function collect({ buffs, tables }: LiveBattle, ...tileIds: number[]): void {
  for (const id of tileIds) buffs.addBuffValue(tables.tiles.get(id)!);
}

/** The segments that can be hit. */
export const living = ({ chain }: LiveBattle): LiveSegment[] =>
  chain.fenduanObject.filter((segment) => segment.isLoadSuccess());

export function kill(segment: LiveSegment): void {
  segment.hp = 1;
  segment.onBeHit(bullet(1));
}
