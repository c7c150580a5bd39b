import { point, touches, UPDATE, type Point } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import type { ScreenOpener } from '@/core/ports/screens';
import type { Reward } from '@/save/rewards';
import { ADMgr } from '@/platform/ADMgr';
import { UIManager } from '@/ui/UIManager';
import { GameResultType, PlayerMode } from '@/battle/Const_Game';
import { Logic_Game } from '@/battle/Logic_Game';
import type { BoxType } from '@/battle/offers';
import { PerkChoice, TAKE_ALL } from '@/battle/PerkChoice';
import { REVIVE, spendRevive, type BattleResult } from '@/battle/results';
import type { PopupArgs } from '@/battle/ui/BattlePopups';
import { WeaponChoice } from '@/battle/WeaponChoice';

export interface BotHabits {
  /** Which cards the bot takes: the best quality, a random one, or weapons only. */
  readonly picks?: 'best' | 'random' | 'weapons';
  /** Finger speed; 1 is a practised player's. */
  readonly hand?: number;
  /** Seconds before the bot starts to play, like a hesitant newcomer. */
  readonly late?: number;
  /** Takes what is free once per battle: all cards of the first perk chest, and a revive. */
  readonly takesOffers?: boolean;
}

type Cards = readonly { readonly quality: number }[];

/** Finger speed in design pixels per second. */
const HAND = 500;
/** The finger's distance from the player while aiming. */
const AIMING = 200;
/** A segment with a chest counts as this much nearer. */
const BOX = 250;
/** The bot refreshes the cards if all are below this quality. */
const RARE = 3;

/** A bot that steers with one finger and handles every popup at once. */
export class Bot implements ScreenOpener {
  /** The outcome; null while the battle runs. */
  result: 'win' | 'fail' | null = null;
  /** What the battle has paid. Missing if the bot has declined a revive, which leaves the battle undecided. */
  reward?: Reward;
  /** The number of chests and gifts opened. */
  choices = 0;
  private finger: Point | null = null;

  constructor(private readonly habits: BotHabits = {}) {}

  // --- steering

  /** Call once per update. Moves under the target segment, or aims at it. */
  play(seconds: number): void {
    if (seconds < (this.habits.late ?? 0)) return;
    const player = Logic_Game.gamePlayer!.node.world;
    const moves = Logic_Game.getLevelData(Logic_Game.levelId)!.dragonmode === PlayerMode.moves;
    if (!this.finger) {
      this.finger = point(player.x, player.y + AIMING);
      touches.feed('start', 1, this.finger.x, this.finger.y);
      return;
    }
    const target = targetFrom(player);
    if (!target) return;
    const { finger } = this;
    const most = HAND * (this.habits.hand ?? 1) * UPDATE;
    if (moves) finger.x += within(target.x - player.x, most);
    else {
      const now = bearing(player, finger);
      const off = bearing(player, target) - now;
      const angle = now + within(Math.atan2(Math.sin(off), Math.cos(off)), most / AIMING);
      finger.x = player.x + AIMING * Math.cos(angle);
      finger.y = player.y + AIMING * Math.sin(angle);
    }
    touches.feed('move', 1, finger.x, finger.y);
  }

  lift(): void {
    if (this.finger) touches.feed('end', 1, this.finger.x, this.finger.y);
    this.finger = null;
  }

  // --- popups

  async open(_bundle: string, key: string, _loading?: boolean, ...args: unknown[]) {
    const { data, closeBack } = (args[0] ?? {}) as PopupArgs<{ boxtype?: BoxType } & Partial<BattleResult>>;
    if (key === 'UI_GameWord') this.openBox(new PerkChoice(data!.boxtype!));
    else if (key === 'UI_GameWeapon') this.arm(new WeaponChoice());
    else if (key === 'UI_GameWin') {
      this.result = data!.code === GameResultType.win ? 'win' : 'fail';
      this.reward = data!.reward;
    } else if (key === 'UI_GameRevive' && !this.habits.takesOffers) this.result = 'fail';
    if (!this.result) closeBack?.();
    if (key === 'UI_GameRevive' && !this.result) this.revive();
    return { _close: () => {} };
  }

  closeAll(): void {
    UIManager.closeAll();
  }

  private openBox(choice: PerkChoice): void {
    const { picks = 'best' } = this.habits;
    const isPoor = () =>
      choice.offer.words.length > 0 && choice.offer.words.every((one) => one.quality < RARE);
    this.choices++;
    if (picks === 'best' && isPoor() && choice.nextRefresh?.isFree) choice.refresh();
    if (this.habits.takesOffers && choice.takesLeft > 0) {
      ADMgr.countOffer(TAKE_ALL);
      return choice.takeAll();
    }
    const { words, weapons } = choice.offer;
    if (weapons.length > 0) choice.takeCard(this.pick(weapons));
    else if (words.length > 0 && picks !== 'weapons') choice.takeCard(this.pick(words));
  }

  private revive(): void {
    ADMgr.countOffer(REVIVE);
    spendRevive();
    EventMgr.dispatchEvent(EVENT_TYPE.Game_Result, GameResultType.revive);
  }

  private arm(choice: WeaponChoice): void {
    while (choice.weapons.length > 0) choice.takeCard(this.pick(choice.weapons));
  }

  private pick(cards: Cards): number {
    if (this.habits.picks === 'random') return CommonUtils.limitInteger(0, cards.length - 1);
    const qualities = cards.map(({ quality }) => quality);
    return qualities.indexOf(Math.max(...qualities));
  }
}

const within = (value: number, most: number) => Math.max(-most, Math.min(most, value));
const bearing = (from: Point, to: Point) => Math.atan2(to.y - from.y, to.x - from.x);

/** Picks the nearest segment, unless one with a chest is almost as near. */
function targetFrom(player: Point): Point | null {
  let best: Point | null = null;
  let least = Infinity;
  for (const { nowTagNode, nowBoxNode } of Logic_Game.getAllFenDuan()) {
    const at = nowTagNode!.world;
    const far = Math.hypot(at.x - player.x, at.y - player.y) - (nowBoxNode ? BOX : 0);
    if (far < least) [best, least] = [at, far];
  }
  return best;
}
