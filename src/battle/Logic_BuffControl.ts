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

/** The column `weaponId` of a perk for all weapons. */
const ALL_WEAPONS = -1;
/** From this quality on, bonuses raise how often a perk comes up. */
const RARE = 3;
const BEST = 4;
/** A choice shows that many cards. */
const CARDS = 3;
/** More than all other perks together: a scripted one comes first. */
const SCRIPTED = 9_999_999_999;

/** The perks of the running battle: what was taken, what it does, and what is offered next. */
class BuffControl extends SingletonMgr {
  /** The perks taken, in their order; one taken twice stands twice. */
  readonly words: number[] = [];
  /** What the perks for all weapons give. */
  readonly publisBuffs = new Buffs();

  /** A new battle begins. */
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

  /** A weapon that is not carried gets nothing. */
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

  // --- asking

  getBuffValue(rows?: readonly BuffRow[], column?: BuffColumn, index?: number): number {
    return sumOf(rows, column, index);
  }

  getWordHaveCount(wordId: number): number {
    return this.words.filter((id) => id === wordId).length;
  }

  getMyAllWords(weaponId: number): WordRow[] {
    return [...Excel.dragonword_all.values()].filter((word) => word.weaponId === weaponId);
  }

  // --- offering perks

  /** What a perk box may hold. `bonus` is added to the weight of rare perks. */
  getCiTiaoArray(difficulty: number, bonus: number): Weighted<WordRow>[] {
    const boost = this.publisBuffs.sum(BuffType.高品质概率);
    return this.weaponWords().map((word) => weigh(word, difficulty, bonus, boost));
  }

  /** The same for a box whose perks the level names; null for any other box. */
  GetJuBen(): Weighted<WordRow>[] | null {
    const scripted = Logic_Game.gameWordActionData.GetArrayByType(1);
    if (scripted.length === 0) return null;
    return this.weaponWords().map((item) => ({
      item,
      weight: item.weigth + (scripted.includes(item.id) ? SCRIPTED : 0),
    }));
  }

  getRandomWords(difficulty: number, bonus: number): WordRow[] {
    const scripted = this.GetJuBen();
    const words = scripted?.length ? scripted : this.getCiTiaoArray(difficulty, bonus);
    return draw(words, GameGlobalVariable.gmControlData.mustOuJinJIn);
  }

  /** All of the best quality; where they are few, the next best fill up. */
  getRandomGoodWords(difficulty: number): WordRow[] {
    const words = this.getCiTiaoArray(difficulty, 0).sort((a, b) => b.item.quality - a.item.quality);
    return draw(words.filter(({ item }, i) => item.quality === BEST || i < CARDS));
  }

  /** Perks for all weapons. */
  getRandomCommonWords(difficulty: number, bonus: number): WordRow[] {
    const words = this.getMyAllWords(ALL_WEAPONS).filter((word) => this.isOpen(word));
    return draw(words.map((word) => weigh(word, difficulty, bonus)));
  }

  private weaponWords(): WordRow[] {
    return [...Excel.dragonword_all.values()].filter(
      (word) =>
        word.weigth > 0 &&
        this.carried(word.weaponId) !== undefined &&
        this.isOpen(word) &&
        Logic_GameDataSearch.GetCiTiaoIsUnLock(word.weaponId, word.id),
    );
  }

  /** It may be taken once more, and all it builds on was taken. */
  private isOpen({ id, citiaochuxian: times, citiaoshowif: needed }: WordRow): boolean {
    const most = times === -1 ? 1 : times;
    return this.getWordHaveCount(id) < most && needed.every((one) => this.words.includes(one));
  }

  // --- offering weapons

  /** Equipped and not carried yet; those that the level names for this box come first. */
  getWeaponIds(): WeaponRow[] {
    const equipped = PlayerDataMgr.dressUpArray.filter((id) => id > 0 && !this.carried(id));
    const scripted = Logic_Game.gameWordActionData.GetArrayByType(2);
    let ids = equipped;
    if (scripted.length > 0) {
      const first = scripted.filter((id) => equipped.includes(id));
      ids = first.length >= CARDS ? first : [...new Set([...first, ...equipped])].slice(0, CARDS);
    }
    return ArrayUtils.shuffle(ids.flatMap((id) => Excel.dragonskill(id) ?? [])).slice(0, CARDS);
  }

  private carried(weaponId: number): Weapon | undefined {
    const row = Excel.dragonskill(weaponId);
    return row ? Logic_Game.gamePlayer?.instanceMap.get(row.skilllogic) : undefined;
  }
}

const draw = (words: readonly Weighted<WordRow>[], bestFirst = false): WordRow[] =>
  Logic_Math.getRandomWeightedItemsWithoutDuplicates(words, CARDS, bestFirst);

/** `boost` is a percentage on top of the player's own. */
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
