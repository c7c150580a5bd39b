/** Milliseconds for which an effect blocks others of the same or a lower rank. */
const QUIET = 100;

/** In rising order of priority. */
export enum EffectRank {
  /** Shots, hits and any other unlisted effect. */
  Shot,
  /** Big hits that must be heard over the shots. */
  BigHit,
  /** Feedback to the player's taps. */
  Tap,
  Announcement,
  Result,
}

const RANKED = [
  [
    EffectRank.BigHit,
    'death atk_ypEX atk_ccyEX atk_guciEX atk_maoEX2 atk_kedoumama atk_kd atk_ckt atk_cs atk_jl wq_fengdz atk_ldz launch_fz atk_fz atk_fz2',
  ],
  [EffectRank.Tap, 'Click ui_close 3xua1 reward'],
  // A revive's knock-back sound directly follows its tap.
  [EffectRank.Announcement, 'Boss_appear Boss_anger huitui gxhd Unlock'],
  [EffectRank.Result, 'win lose fuhuo'],
] as const;

const ranks = new Map(
  RANKED.flatMap(([rank, names]) => names.split(' ').map((name) => [name, rank] as const)),
);

export const rankOf = (effect: string): EffectRank => ranks.get(effect) ?? EffectRank.Shot;

/**
 * Rate-limits sound effects to one per tenth of a second, because a battle requests far more than anyone can
 * hear. A higher-ranked effect may follow sooner, so that no shot drowns out a victory.
 */
export class EffectGate {
  private efftime = -Infinity;
  private rank = EffectRank.Shot;

  lets(rank: EffectRank, now: number): boolean {
    // Allow for rounding errors: six updates must count as a tenth of a second.
    if (now - this.efftime < QUIET - 0.001 && rank <= this.rank) return false;
    this.efftime = now;
    this.rank = rank;
    return true;
  }
}
