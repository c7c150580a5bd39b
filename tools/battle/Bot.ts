import { random, touches, view } from '@/engine';
import type { ScreenOpener } from '@/core/ports';
import type { PopupArgs } from '@/battle/ui/BattlePopups';
import { GameResultType } from '@/battle/Const_Game';
import { Logic_Game } from '@/battle/Logic_Game';
import { drawOffer, take, type Offer } from '@/battle/offers';

export interface BotHabits {
  /** Perks he may take; all, if not given. */
  readonly perks?: readonly number[];
  /** Takes any card, and not the one that promises most. */
  readonly random?: boolean;
}

/** How fast his finger goes, in pixels an update. */
const SPEED = 14;

/** A player for battles without a screen: one finger aims, and every popup is answered at once. */
export class Bot implements ScreenOpener {
  /** How the battle ended, once it has. */
  result: 'win' | 'fail' | null = null;
  private isDown = false;
  private x = view.width / 2;

  constructor(private readonly habits: BotHabits = {}) {}

  // --- his finger

  /** Once an update: under the segment that is next to the player, or towards it. */
  play(): void {
    const player = Logic_Game.gamePlayer?.node.world;
    if (!player) return;
    const [target] = Logic_Game.getFenDuanDis(player, 1);
    if (!target) return;
    const at = target.nowTagNode!.world;
    if (Logic_Game.getLevelData(Logic_Game.levelId)!.dragonmode !== 1) this.touch(at.x, at.y);
    else {
      const step = Math.max(-SPEED, Math.min(SPEED, at.x - player.x));
      this.touch(this.x + step, 100);
    }
  }

  private touch(x: number, y: number): void {
    touches.feed(this.isDown ? 'move' : 'start', 1, x, y);
    this.isDown = true;
    this.x = x;
  }

  // --- what he is asked

  async open(
    _bundle: string,
    key: string,
    _loading?: boolean,
    ...args: unknown[]
  ): Promise<{ _close(): void }> {
    const { data, closeBack } = (args[0] ?? {}) as PopupArgs<{ boxtype?: number; code?: GameResultType }>;
    if (key === 'UI_GameWord') this.choose(drawOffer(data!.boxtype!));
    else if (key === 'UI_GameWeapon') this.choose(drawOffer(2));
    else if (key === 'UI_GameWin') this.result = data!.code === GameResultType.win ? 'win' : 'fail';
    // He takes no second chance: the balance is measured without.
    else if (key === 'UI_GameRevive') this.result = 'fail';
    if (!this.result) closeBack?.();
    return { _close: () => {} };
  }

  closeAll(): void {}

  private choose({ words, weapons }: Offer): void {
    const { perks, random: isRandom } = this.habits;
    const allowed = perks ? words.filter(({ id }) => perks.includes(id)) : words;
    const any = <T>(list: readonly T[]) => list[Math.floor(random.next() * list.length)];
    const best = <T extends { readonly quality: number }>(list: readonly T[]) =>
      list.reduce((a, b) => (b.quality > a.quality ? b : a));
    const pick = <T extends { readonly quality: number }>(list: readonly T[]): T[] => {
      if (list.length === 0) return [];
      return [isRandom ? any(list) : best(list)];
    };
    take({ words: pick(allowed), weapons: pick(weapons) });
  }
}
