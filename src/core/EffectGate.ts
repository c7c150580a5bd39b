/** Milliseconds for which an effect blocks others of the same or a lower rank. */
const QUIET = 100;

/** In rising order of priority. Unlisted effects, mostly shots and hits, rank lowest. */
const RANKED = [
  // Big hits that must be heard over the shots.
  'death atk_ypEX atk_ccyEX atk_guciEX atk_maoEX2 atk_kedoumama atk_kd atk_ckt atk_cs atk_jl wq_fengdz atk_ldz launch_fz atk_fz atk_fz2',
  // Feedback to the player's taps.
  'Click ui_close 3xua1 reward',
  // Announcements. A revive's knock-back sound directly follows its tap.
  'Boss_appear Boss_anger huitui gxhd Unlock',
  'win lose fuhuo',
];

const ranks = new Map(RANKED.flatMap((names, i) => names.split(' ').map((name) => [name, i + 1] as const)));

export const rankOf = (effect: string): number => ranks.get(effect) ?? 0;

/**
 * Rate-limits sound effects to one per tenth of a second, because a battle requests far more than anyone can
 * hear. A higher-ranked effect may follow sooner, so that no shot drowns out a victory.
 */
export class EffectGate {
  private efftime = -Infinity;
  private rank = 0;

  lets(effect: string, now: number): boolean {
    const rank = rankOf(effect);
    // Allow for rounding errors: six updates must count as a tenth of a second.
    if (now - this.efftime < QUIET - 0.001 && rank <= this.rank) return false;
    this.efftime = now;
    this.rank = rank;
    return true;
  }
}
