import { Logic_BuffControl } from '@/battle/Logic_BuffControl';
import { Logic_Game } from '@/battle/Logic_Game';
import type { Fight } from './Fight';
import { pathProgress } from './pathProgress';

/** A battle's statistics. Times are in game seconds, excluding choices; shares are in percent. */
export interface BattleStats {
  readonly result: 'win' | 'fail';
  readonly seconds: number;
  /** The share of segments destroyed. */
  readonly progress: number;
  /** The farthest position of any head along its path, and the leading head's position every ten seconds. */
  readonly closest: number;
  readonly heads: readonly number[];
  /** When the first perk and the first new weapon were taken; null if never. */
  readonly firstPerk: number | null;
  readonly firstWeapon: number | null;
  readonly choices: number;
  /** The weapons held at the end. */
  readonly weapons: readonly number[];
  /** The keys of the destroyed segments, in order. */
  readonly killed: readonly string[];
}

const SAMPLE = 10;

const tenth = (value: number) => Math.round(value * 10) / 10;

/** Records a battle. Call `note` after every update. */
export class BattleRecord {
  private closest = 0;
  private readonly heads: number[] = [];
  private firstPerk: number | null = null;
  private firstWeapon: number | null = null;
  private readonly killed = new Set<string>();
  private readonly segments = Logic_Game.dragonView.flatMap(({ fenduanObject }) => fenduanObject);

  constructor(private readonly fight: Fight) {}

  note(): void {
    const { seconds, screen } = this.fight;
    let farthest = 0;
    for (const chain of Logic_Game.dragonView) {
      if (!chain.isOver) farthest = Math.max(farthest, Math.round(100 * pathProgress(chain)));
    }
    this.closest = Math.max(this.closest, farthest);
    if (seconds >= SAMPLE * (this.heads.length + 1)) this.heads.push(farthest);
    if (Logic_BuffControl.words.length > 0) this.firstPerk ??= tenth(seconds);
    if (screen.gamePlayer.instanceMap.size > 1) this.firstWeapon ??= tenth(seconds);
    if (Logic_Game.GetLevelCurrPro() === this.killed.size) return;
    for (const { isDie, key } of this.segments) if (isDie) this.killed.add(key);
  }

  get story(): BattleStats {
    const { bot, seconds, screen } = this.fight;
    return {
      result: bot.result ?? 'fail',
      seconds: tenth(seconds),
      progress: Math.floor((100 * this.killed.size) / this.segments.length),
      closest: this.closest,
      heads: this.heads,
      firstPerk: this.firstPerk,
      firstWeapon: this.firstWeapon,
      choices: bot.choices,
      weapons: [...screen.gamePlayer.instanceMap.values()].map(({ skillId }) => skillId),
      killed: [...this.killed],
    };
  }
}
