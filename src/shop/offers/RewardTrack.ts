/* A ladder of milestones, each with a free and a paid reward. The growth fund and the battle pass are both one. */
import type { IapShopId } from '@/core/Const_Common';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import type { RedPointType } from '@/core/RedPointType';
import type { Row } from '@/excel';
import { deliveryOf, grantDelivery, type DeliveryList } from '../delivery';

export const COLUMNS = ['free', 'paid'] as const;
export type Column = (typeof COLUMNS)[number];
export type ColumnState = 'locked' | 'claimable' | 'claimed';

export interface Milestone extends Readonly<Record<Column, DeliveryList>> {
  readonly id: number;
  /** The number that its row shows. */
  readonly level: number;
  /** The goal of the previous milestone. */
  readonly start: number;
  /** The progress that reaches it. */
  readonly goal: number;
}

export interface RewardTrack {
  /** The product that opens the paid column. */
  readonly offerId: IapShopId;
  readonly redPoint: RedPointType;
  milestones(): Milestone[];
  progress(): number;
  isPaid(): boolean;
  isClaimed(id: number, column: Column): boolean;
  markClaimed(id: number, column: Column): void;
}

export const columnsOf = (row: Row<'jiJin'> | Row<'zhanLing'>): Record<Column, DeliveryList> => ({
  free: deliveryOf(row.rewards, row.weapon),
  paid: deliveryOf(row.viprewards, row.vipweapon),
});

export const isReached = (track: RewardTrack, { goal }: Milestone): boolean => track.progress() >= goal;

/** How much of the way from the previous milestone is done, from 0 to 1. */
export const shareOf = (track: RewardTrack, { start, goal }: Milestone): number =>
  goal > start ? Math.min(1, Math.max(0, (track.progress() - start) / (goal - start))) : 1;

export function columnState(track: RewardTrack, milestone: Milestone, column: Column): ColumnState {
  if (track.isClaimed(milestone.id, column)) return 'claimed';
  return isReached(track, milestone) && (column === 'free' || track.isPaid()) ? 'claimable' : 'locked';
}

export const canClaim = (track: RewardTrack, milestone: Milestone): boolean =>
  COLUMNS.some((column) => columnState(track, milestone, column) === 'claimable');

export const hasClaimable = (track: RewardTrack): boolean =>
  track.milestones().some((milestone) => canClaim(track, milestone));

/** Records the claim and grants its goods in one step. Returns them, or null unless the column is claimable. */
export function claimColumn(track: RewardTrack, milestone: Milestone, column: Column): DeliveryList | null {
  if (columnState(track, milestone, column) !== 'claimable') return null;
  track.markClaimed(milestone.id, column);
  const granted = grantDelivery(milestone[column]);
  EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange, track.redPoint);
  return granted;
}
