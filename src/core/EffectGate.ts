/** Milliseconds for which an effect keeps others of its rank and below from starting. */
const QUIET = 100;

/** Rising in importance. What is not named here, above all shots and hits, ranks lowest. */
const RANKED = [
  // The blows that must come through a hundred shots.
  'death atk_ypEX atk_ccyEX atk_guciEX atk_maoEX2 atk_kedoumama atk_kd atk_ckt atk_cs atk_jl wq_fengdz atk_ldz launch_fz atk_fz atk_fz2',
  // Answers to the player's finger.
  'Click ui_close 3xua1 reward',
  // News. A revive's knock-back follows its tap at once.
  'Boss_appear Boss_anger huitui gxhd Unlock',
  'win lose fuhuo',
];

const ranks = new Map(RANKED.flatMap((names, i) => names.split(' ').map((name) => [name, i + 1] as const)));

export const rankOf = (effect: string): number => ranks.get(effect) ?? 0;

/**
 * A battle asks for far more effects than an ear can follow. One is let through in a tenth of a second; only a
 * more important one may follow sooner, so that no shot swallows a victory.
 */
export class EffectGate {
  private efftime = -Infinity;
  private rank = 0;

  lets(effect: string, now: number): boolean {
    const rank = rankOf(effect);
    // Six updates are a tenth of a second, whatever their sum loses.
    if (now - this.efftime < QUIET - 0.001 && rank <= this.rank) return false;
    this.efftime = now;
    this.rank = rank;
    return true;
  }
}
