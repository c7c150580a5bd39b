/* Collectible levels: level 0 is "not owned", and row i prices and describes level i + 1. */
import { Excel, type Row } from '@/excel';
import { Logic_GameDataSearch } from '@/save/Logic_GameDataSearch';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import type { Shards } from '../shardBar';

export type Collectible = Row<'collectibles'>;
type LevelRow = Row<'collectibleslevel'>;

export interface CollectibleProgress {
  readonly level: number;
  /** Null at the maximum level. */
  readonly shards: Shards | null;
}

export interface AttributeChange {
  readonly attributeId: number;
  readonly current: number;
  /** Null at the maximum level. */
  readonly next: number | null;
}

const rowsOf = (id: number): readonly LevelRow[] => Logic_GameDataSearch.collectiblesLevelMap.get(id) ?? [];
const nextRow = (id: number): LevelRow | undefined => rowsOf(id)[PlayerDataMgr.GetCollectiblesLevel(id)];

/** One group per quality that has collectibles, lowest quality first. */
export function qualityGroups(): Collectible[][] {
  const all = [...Excel.collectibles_all.values()];
  const qualities = [...new Set(all.map(({ quality }) => quality))].sort((a, b) => a - b);
  return qualities.map((quality) => all.filter((row) => row.quality === quality));
}

export function progressOf(id: number): CollectibleProgress {
  const next = nextRow(id);
  return {
    level: PlayerDataMgr.GetCollectiblesLevel(id),
    shards: next ? { held: PlayerDataMgr.GetPropById(next.needPropId), needed: next.shengjixiaohao } : null,
  };
}

/** Spends shards on one level; the first level unlocks the collectible. Returns false if nothing was bought. */
export function levelUpCollectible(id: number): boolean {
  const next = nextRow(id);
  if (!next) return false;
  if (!PlayerDataMgr.UsePropById(next.needPropId, next.shengjixiaohao, '升级消耗碎片')) return false;
  PlayerDataMgr.AddCollectiblesLevel(id, 1);
  return true;
}

/** The totals that the collectible gives now and at its next level. */
export function attributeChanges(id: number): AttributeChange[] {
  const current = rowsOf(id).slice(0, PlayerDataMgr.GetCollectiblesLevel(id)).at(-1);
  const next = nextRow(id);
  const valueIn = (row: LevelRow | undefined, attributeId: number) =>
    row?.attributeValues[row.attributeIds.indexOf(attributeId)] ?? 0;
  return ((next ?? current)?.attributeIds ?? []).map((attributeId) => ({
    attributeId,
    current: valueIn(current, attributeId),
    next: next ? valueIn(next, attributeId) : null,
  }));
}

/** A collectible is shown by the picture of its shard item. */
export const iconOf = (id: number): string => `common/res/prop/prop_${rowsOf(id)[0].needPropId}`;
