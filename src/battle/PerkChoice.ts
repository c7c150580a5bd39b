import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { Excel } from '@/excel';
import { ADMgr } from '@/platform/ADMgr';
import { HallMgr } from '@/save/HallMgr';
import { Logic_Game } from './Logic_Game';
import { BoxType, canVary, drawOffer, take, type Offer } from './offers';

/**
 * Whether the next refresh is free, and how many of its kind are left. `of` is the total, where it is counted
 * per battle.
 */
export interface Refresh {
  readonly isFree: boolean;
  readonly left: number;
  readonly of?: number;
}

/** The ad placements of a choice's two paid options. */
export const REFRESH = '词条换一批';
export const TAKE_ALL = '词条全都要';

/**
 * The cards of one opened chest, and the player's options. The caller plays any video that an option costs.
 */
export class PerkChoice {
  offer: Offer;

  constructor(boxtype: BoxType) {
    this.offer = drawOffer(boxtype);
  }

  /** True if there is nothing left to offer. */
  get isEmpty(): boolean {
    return this.offer.words.length + this.offer.weapons.length === 0;
  }

  /** Free refreshes are used first. Null if the player can't refresh, or if it couldn't deal other cards. */
  get nextRefresh(): Refresh | null {
    const due = this.dueRefresh;
    if (!due || due.isFree) return due;
    const left = ADMgr.usesLeft(REFRESH, due.left);
    return left > 0 ? { ...due, left } : null;
  }

  /** Like `nextRefresh`, whether or not the player can pay for it. */
  private get dueRefresh(): Refresh | null {
    if (!canVary(this.offer)) return null;
    const { config, wordshuaxincount } = GameGlobalVariable;
    if (this.isGift) {
      const free = config.nanDuCiTiaoShuaXinFree - Logic_Game.nanDuSongFreeCount;
      const left = free > 0 ? free : free + config.nanDuCiTiaoShuaXinVideo;
      return left > 0 ? { isFree: free > 0, left } : null;
    }
    const granted = (HallMgr.playerBaseAttribute?.huanYiPiCount ?? 0) + HallMgr.vipAttribute.ciTiaoResetCount;
    const free = granted - Logic_Game.freeRefreshCount;
    if (free > 0) return { isFree: true, left: free };
    return wordshuaxincount > 0
      ? { isFree: false, left: wordshuaxincount, of: config.wordshuaxincount }
      : null;
  }

  /** Draws new cards, with better odds for rare ones. The caller has paid already. */
  refresh(): void {
    const next = this.dueRefresh;
    if (!next) return;
    if (this.isGift) Logic_Game.nanDuSongFreeCount++;
    else if (next.isFree) Logic_Game.freeRefreshCount++;
    else GameGlobalVariable.wordshuaxincount--;
    this.offer = drawOffer(this.offer.boxtype, this.offer);
  }

  /** For developers: offers these perks regardless of their prerequisites. */
  pick(wordIds: readonly number[]): void {
    const words = wordIds.flatMap((id) => Excel.dragonword(id) ?? []);
    if (words.length > 0) this.offer = { boxtype: BoxType.perk, words, weapons: [] };
  }

  takeCard(index: number): void {
    const { words, weapons } = this.offer;
    take({ words: words.slice(index, index + 1), weapons: weapons.slice(index, index + 1) });
  }

  /** How often the player can still take all cards in this battle. A choice of weapons doesn't offer it. */
  get takesLeft(): number {
    if (this.offer.boxtype === BoxType.weapon) return 0;
    return ADMgr.usesLeft(TAKE_ALL, GameGlobalVariable.wordhuodecount);
  }

  takeAll(): void {
    if (!this.isGift) GameGlobalVariable.wordhuodecount--;
    take(this.offer);
  }

  /** A hard level's opening gift has its own refreshes, and taking all its cards isn't counted. */
  private get isGift(): boolean {
    return this.offer.boxtype === BoxType.gift;
  }
}
