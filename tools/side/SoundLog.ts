import { AudioMgr } from '@/ui/AudioMgr';
import { EffectGate, EffectRank } from '@/ui/EffectGate';

interface Use {
  readonly rank: EffectRank;
  asked: number;
  heard: number;
  /** When the effect was last heard. */
  at: number;
}

/** Requests for the same effect within this many milliseconds count as one. */
const AT_ONCE = 99;

/** Takes the place of the game's gate and counts how often each effect is requested and heard. */
export class SoundLog extends EffectGate {
  private readonly uses = new Map<string, Use>();

  /** Headless rounds are silent until the sound settings are loaded. */
  static async start(): Promise<SoundLog> {
    await AudioMgr.init();
    const log = new SoundLog();
    Object.assign(AudioMgr, { gate: log });
    return log;
  }

  override lets(effect: string, rank: EffectRank, now: number): boolean {
    const isHeard = super.lets(effect, rank, now);
    const use = this.uses.get(effect) ?? { rank, asked: 0, heard: 0, at: -Infinity };
    this.uses.set(effect, use);
    if (isHeard) Object.assign(use, { heard: use.heard + 1, at: now });
    if (isHeard || now - use.at > AT_ONCE) use.asked++;
    return isHeard;
  }

  /** One line per effect, the highest ranks first. */
  lines(seconds: number): string[] {
    return [...this.uses]
      .sort(([, a], [, b]) => b.rank - a.rank || b.heard - a.heard)
      .map(([effect, { rank, asked, heard }]) =>
        [
          `  ${EffectRank[rank].padEnd(12)}`,
          `heard ${String(heard).padStart(5)} of ${String(asked).padEnd(6)}`,
          `${(heard / seconds).toFixed(1)} a second`,
          effect,
        ].join('  '),
      );
  }
}
