import type { Label, ProgressBar } from '@/engine';

/** The shards held and needed for the next level of a weapon or a collectible. */
export interface Shards {
  readonly held: number;
  readonly needed: number;
}

export const isEnough = (shards: Shards | null): boolean => shards !== null && shards.held >= shards.needed;

/** Fills a shard bar, which turns golden when full. Pass null at the maximum level. */
export function showShards(bar: ProgressBar, count: Label, shards: Shards | null, separator = '/'): void {
  const share = shards ? Math.min(1, shards.held / shards.needed) : 1;
  bar.bar!.path = share < 1 ? 'common/ui/fill_leaf' : 'common/ui/fill_sun';
  bar.progress = share;
  count.string = shards ? `${shards.held}${separator}${shards.needed}` : 'MAX';
}
