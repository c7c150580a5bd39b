import { Excel, type Row } from '@/excel';
import type { SegmentRow } from '../chain/Segment';
import type { PerkRow } from './perks';

/** The differences between the two card modes, other than how a card is opened. */
export interface CardRules {
  readonly control: Row<'zhiboguaguale'> | Row<'zhibodongdongle'>;
  readonly chainRows: readonly SegmentRow[];
  readonly perks: ReadonlyMap<number, PerkRow>;
  /** For each deal: the numbers of positive, negative and blank cards. */
  readonly counts: ReadonlyMap<number, Row<'zhiboguagualeweight'>>;
  readonly shots: ReadonlyMap<number, Row<'zhiboguagualebullet'>>;
  /** The most knock-back and freeze cards in one deck. */
  readonly maxStallingPerks: number;
  readonly bulletPrefab: string;
  /** Whether the damage factor applies to plain shots as well as to skills. */
  readonly scalesPlainShots: boolean;
  /** Seconds from the end of a volley to the chain's step. */
  readonly stepDelay: number;
}

export const scratchRules = (): CardRules => ({
  control: Excel.zhiboguaguale(1)!,
  chainRows: [...Excel.zhiboguagualelevel_all.values()],
  perks: Excel.zhiboguagualecitiao_all,
  counts: Excel.zhiboguagualeweight_all,
  shots: Excel.zhiboguagualebullet_all,
  maxStallingPerks: 2,
  bulletPrefab: 'bullet_ScratchCardGame',
  scalesPlainShots: false,
  stepDelay: 1,
});

export const pokeRules = (): CardRules => ({
  control: Excel.zhibodongdongle(1)!,
  chainRows: [...Excel.zhibodongdonglelevel_all.values()],
  perks: Excel.zhibodongdonglecitiao_all,
  counts: Excel.zhibodongdongleweight_all,
  shots: Excel.zhibodongdonglebullet_all,
  maxStallingPerks: Infinity,
  bulletPrefab: 'bullet_ScratchCardGame2',
  scalesPlainShots: true,
  stepDelay: 2,
});
