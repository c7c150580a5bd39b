import { ArrayUtils } from '@/core/ArrayUtils';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { SingletonMgr } from '@/core/SingletonMgr';
import { Excel, type Row } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { Logic_GameDataSearch } from '@/save/Logic_GameDataSearch';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { Buffs, sumOf, type BuffColumn } from './Buffs';
import { BuffType } from './Const_Game';
import type { BuffRow, Weapon, WeaponRow } from './contracts';
import { Logic_Game } from './Logic_Game';
import { Logic_Math, type Weighted } from './Logic_Math';

type WordRow = Row<'dragonword'>;

/** The value of the column `weaponId` for a perk that applies to all weapons. */
export const ALL_WEAPONS = -1;
/** Bonuses raise the draw weight of perks of this quality or better. */
const RARE = 3;
/** The number of cards in an offer. */
export const CARDS = 3;
/** Outweighs all other perks together, so that a perk with it is drawn first. */
const FIRST = 9_999_999_999;

/**
 * The current battle's perks (called "words" in the tables): those taken, their effects, and the next offers.
 */
class BuffControl extends SingletonMgr {
  /** The ids of the perks taken, in order and with repeats. */
  readonly words: number[] = [];
  /** The buffs that apply to all weapons. */
  readonly publisBuffs = new Buffs();

  /** Removes the last battle's perks. Despite its name, every battle begins with it. */
  initTest(): void {
    this.words.length = 0;
    this.publisBuffs.clear();
  }

  // --- taking

  addWords(taken: WordRow | readonly WordRow[]): void {
    for (const { id, weaponId, citiaoshuzhitype } of [taken].flat()) {
      this.words.push(id);
      this.newBuffs(weaponId, ...citiaoshuzhitype);
    }
    EventMgr.dispatchEvent(EVENT_TYPE.Game_Word_Chang);
  }

  /** Does nothing for a weapon that the player isn't carrying. */
  newBuffs(weaponId: number, ...buffIds: number[]): void {
    const rows = buffIds.flatMap((id) => Excel.dragonbuff(id) ?? []);
    if (weaponId === ALL_WEAPONS) this.addPublicBuff(rows);
    else for (const row of rows) this.carried(weaponId)?.addSkillBuff(row);
  }

  addPublicBuff(rows: BuffRow | readonly BuffRow[]): void {
    for (const row of [rows].flat()) this.publisBuffs.add(row);
  }

  addSkillIds(weapons: WeaponRow | readonly WeaponRow[]): void {
    for (const { id } of [weapons].flat()) Logic_Game.gamePlayer!.addSkill(id);
  }

  // --- queries

  getBuffValue(rows?: readonly BuffRow[], column?: BuffColumn, index?: number): number {
    return sumOf(rows, column, index);
  }

  getWordHaveCount(wordId: number): number {
    return this.words.filter((id) => id === wordId).length;
  }

  getMyAllWords(weaponId: number): WordRow[] {
    return [...Excel.dragonword_all.values()].filter((word) => word.weaponId === weaponId);
  }

  // --- offering perks. `without` is a perk that this draw leaves out.

  /** Whether a perk chest would hold any card. Nothing is drawn. */
  hasWords(): boolean {
    return this.weaponWords().length > 0;
  }

  /** The candidates for a perk chest. `bonus` is added to the weight of rare perks. */
  getCiTiaoArray(difficulty: number, bonus: number): Weighted<WordRow>[] {
    const boost = this.publisBuffs.sum(BuffType.高品质概率);
    return this.weaponWords().map((word) => weigh(word, difficulty, bonus, boost));
  }

  /** The candidates for a chest whose perks the level scripts, or null for any other chest. */
  GetJuBen(): Weighted<WordRow>[] | null {
    const scripted = Logic_Game.gameWordActionData.GetArrayByType(1);
    if (scripted.length === 0) return null;
    return this.weaponWords().map((item) => ({
      item,
      weight: item.weigth + (scripted.includes(item.id) ? FIRST : 0),
    }));
  }

  getRandomWords(difficulty: number, bonus: number, without?: number): WordRow[] {
    const scripted = this.GetJuBen();
    const words = scripted?.length ? scripted : this.getCiTiaoArray(difficulty, bonus);
    return draw(words, without, GameGlobalVariable.gmControlData.mustOuJinJIn);
  }

  /** Draws among the perks of the best quality, filling up with the next best if there are too few. */
  getRandomGoodWords(difficulty: number, without?: number): WordRow[] {
    return draw(this.goodWords(difficulty), without);
  }

  /** Perks for all weapons. */
  getRandomCommonWords(difficulty: number, bonus: number, without?: number): WordRow[] {
    return draw(
      this.commonWords().map((word) => weigh(word, difficulty, bonus)),
      without,
    );
  }

  /** The candidates for a chest of the best perks, best first: all that are as good as the third best. */
  goodWords(difficulty: number): Weighted<WordRow>[] {
    const words = this.getCiTiaoArray(difficulty, 0).sort((a, b) => b.item.quality - a.item.quality);
    const least = words[CARDS - 1]?.item.quality ?? 0;
    return words
      .filter(({ item }) => item.quality >= least)
      .map(({ item, weight }) => ({ item, weight: item.quality > least ? weight + FIRST : weight }));
  }

  commonWords(): WordRow[] {
    return this.getMyAllWords(ALL_WEAPONS).filter((word) => this.isOpen(word));
  }

  /** The share of rare perks in the total draw weight of a perk chest. */
  rareShare(difficulty: number, bonus: number): number {
    const words = this.getCiTiaoArray(difficulty, bonus);
    const total = (all: typeof words) => all.reduce((sum, { weight }) => sum + weight, 0);
    return total(words.filter(({ item }) => item.quality >= RARE)) / total(words);
  }

  /** The candidates for a perk chest. */
  weaponWords(): WordRow[] {
    return [...Excel.dragonword_all.values()].filter(
      (word) =>
        word.weigth > 0 &&
        this.carried(word.weaponId) !== undefined &&
        this.isOpen(word) &&
        Logic_GameDataSearch.GetCiTiaoIsUnLock(word.weaponId, word.id),
    );
  }

  /** Whether the perk is below its limit and all its prerequisites have been taken. */
  private isOpen({ id, citiaochuxian: times, citiaoshowif: needed }: WordRow): boolean {
    const most = times === -1 ? 1 : times;
    return this.getWordHaveCount(id) < most && needed.every((one) => this.words.includes(one));
  }

  // --- offering weapons

  /** Whether a weapon chest would hold any card. Nothing is drawn. */
  hasWeapons(): boolean {
    return this.weaponsLeft().length > 0;
  }

  /** Draws among the equipped weapons that aren't carried yet. Those that the level scripts for this chest come first. */
  getWeaponIds(without?: number): WeaponRow[] {
    const left = this.weaponsLeft().filter(({ id }) => id !== without);
    const scripted = Logic_Game.gameWordActionData.GetArrayByType(2);
    let offered = left;
    if (scripted.length > 0) {
      const first = scripted.flatMap((id) => left.find((weapon) => weapon.id === id) ?? []);
      offered = first.length >= CARDS ? first : [...new Set([...first, ...left])].slice(0, CARDS);
    }
    return ArrayUtils.shuffle(offered).slice(0, CARDS);
  }

  /** The equipped weapons that aren't carried yet. A weapon without a class can't be carried. */
  weaponsLeft(): WeaponRow[] {
    const equipped = PlayerDataMgr.dressUpArray.flatMap((id) => Excel.dragonskill(id) ?? []);
    return equipped.filter(({ id, skilllogic }) => skilllogic && !this.carried(id));
  }

  private carried(weaponId: number): Weapon | undefined {
    const row = Excel.dragonskill(weaponId);
    return row ? Logic_Game.gamePlayer?.instanceMap.get(row.skilllogic) : undefined;
  }
}

const draw = (words: readonly Weighted<WordRow>[], without?: number, bestFirst = false): WordRow[] =>
  Logic_Math.getRandomWeightedItemsWithoutDuplicates(
    words.filter(({ item }) => item.id !== without),
    CARDS,
    bestFirst,
  );

/** `boost` is a percentage on top of the player's own bonus. */
function weigh(item: WordRow, difficulty: number, bonus: number, boost = 0): Weighted<WordRow> {
  let weight = [item.weigth, item.weigthkunnan, item.weigthdiyu][difficulty] ?? item.weigth;
  if (item.quality >= RARE) {
    weight += Math.max(0, bonus);
    for (const percent of [HallMgr.playerBaseAttribute?.hightQuality ?? 0, boost]) {
      if (percent > 0) weight = Math.floor((weight * (100 + percent)) / 100);
    }
  }
  return { item, weight };
}

export const Logic_BuffControl = BuffControl.getInstance();
