/** Milliseconds for which an effect blocks others of the same or a lower rank. */
const QUIET = 100;
/** Milliseconds between two starts of the same rapid effect. */
const RAPID_QUIET = 300;
/** Allows for rounding errors: six updates must count as a tenth of a second. */
const TOLERANCE = 0.001;

/** In rising order of priority. */
export enum EffectRank {
  /** Shots and hits that repeat many times a second. Each is heard at most every 300 ms, to leave room for others. */
  Rapid,
  /** The pill volleys, which never stop and so must not drown out the other weapons. */
  Pill,
  /** Other shots and hits, and any unlisted effect. */
  Shot,
  /** Big hits that must be heard over the shots. */
  BigHit,
  /** Feedback to the player's taps. */
  Tap,
  /** Always heard, whatever else plays. */
  Announcement,
}

const RANKED = [
  [EffectRank.Pill, 'atk_A'],
  [
    EffectRank.BigHit,
    'death atk_ypEX atk_ccyEX atk_guciEX atk_maoEX2 atk_kedoumama atk_kd atk_ckt atk_cs atk_jl wq_fengdz atk_ldz launch_fz atk_fz atk_fz2',
  ],
  [EffectRank.Tap, 'Click ui_close 3xua1 reward'],
  [EffectRank.Announcement, 'Boss_appear Boss_anger huitui gxhd Unlock fuhuo win lose'],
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
  private rank = EffectRank.Rapid;
  /** When each effect last started. */
  private readonly starts = new Map<string, number>();

  lets(effect: string, rank: EffectRank, now: number): boolean {
    const sinceAny = now - this.efftime + TOLERANCE;
    const sinceSame = now - (this.starts.get(effect) ?? -Infinity) + TOLERANCE;
    if (sinceSame < (rank === EffectRank.Rapid ? RAPID_QUIET : QUIET)) return false;
    if (sinceAny < QUIET && rank <= this.rank && rank < EffectRank.Announcement) return false;
    this.efftime = now;
    this.rank = rank;
    this.starts.set(effect, now);
    return true;
  }
}
