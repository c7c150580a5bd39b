import { Excel, type Row } from '@/excel';
import type { DragonNewFenDun } from '@/battle/chains/DragonNewFenDun';
import { BuffType } from '@/battle/Const_Game';
import { ALL_WEAPONS, Logic_BuffControl } from '@/battle/Logic_BuffControl';
import { Logic_Game } from '@/battle/Logic_Game';
import { isUsefulIn } from '../battle/equipFor';
import { Fight, type BattleOptions } from '../battle/Fight';
import { playBattle } from '../battle/play';
import { clearStage } from '../battle/stage';
import { measuredGrowthAt } from '../career/measuredGrowth';

export type Word = Row<'dragonword'>;

/** What a perk adds, in percent, and the standard error of that. */
export interface Worth {
  readonly word: number;
  readonly chapter: number;
  readonly gain: number;
  readonly noise: number;
  /** False if it adds nothing, or if a purple or orange card adds less than the weapon's green damage card. */
  readonly isEnough: boolean;
}

const PILL = 1;
const HARD = 1;
const GREEN = 1;
const PURPLE = 3;
/** The career doesn't measure weapons that are gifts. They are taken to be as good as this one. */
const TYPICAL_WEAPON = 13;

/**
 * The number of battles at first and at most. It is doubled until the gain differs from the least that it must be by
 * three times its noise.
 */
const FEW = 4;
const MANY = 128;
const CLEAR = 3;

/** Battles that end later are cut off. An unhindered head arrives after about a minute. */
const LONGEST = 120;
/** Damage counts by its mean from this second on, so that a shot that only just comes too late doesn't matter. */
const SETTLED = 30;

/** The first chapter in which a player owns the weapon at the level that the perk needs. */
function firstChapterOf({ weaponId, jiesuo }: Word): number {
  const chapters = [...Excel.dragonlevel_all.values()].filter((level) => isUsefulIn(level, weaponId));
  if (weaponId === ALL_WEAPONS) return chapters[0].id;
  const isMeasured = measuredGrowthAt(chapters.at(-1)!.id).weapons[weaponId] !== undefined;
  const owned = isMeasured ? weaponId : TYPICAL_WEAPON;
  const found = chapters.find(({ id }) => measuredGrowthAt(id).weapons[owned] + 1 >= Math.max(1, jiesuo));
  return found!.id;
}

/** Sums up the damage of a battle against a chain that can't be killed, until its head reaches the player. */
async function damageIn(battle: BattleOptions): Promise<number> {
  await clearStage();
  const fight = await Fight.begin(battle);
  const segments = Logic_Game.dragonView.flatMap(({ fenduanObject }) => fenduanObject as DragonNewFenDun[]);
  // For perks that take a share of the hit points, all are average segments that are half worn down.
  const hp = segments.reduce((sum, { fenduanHp }) => sum + fenduanHp, 0) / segments.length / 2;
  for (const segment of segments) segment.hp = hp;
  let damage = 0;
  let sum = 0;
  let count = 0;
  while (!fight.bot.result && fight.seconds < LONGEST) {
    await fight.step();
    for (const segment of segments) {
      damage += hp - segment.hp;
      segment.hp = hp;
    }
    if (fight.seconds < SETTLED) continue;
    sum += damage;
    count++;
  }
  fight.bot.lift();
  Logic_Game.backHome();
  return sum / count;
}

/** The number of choices in a battle that is sure to be won. */
const choicesIn = async (battle: BattleOptions): Promise<number> =>
  (await playBattle({ ...battle, weapons: undefined, power: 20 })).choices;

/** The share of rare perks in the draws of a battle. */
async function rareShareIn(battle: BattleOptions): Promise<number> {
  await clearStage();
  const fight = await Fight.begin(battle);
  await fight.step();
  const share = Logic_BuffControl.rareShare(Logic_Game.levelNanDu, 0);
  Logic_Game.backHome();
  return share;
}

type Measure = (battle: BattleOptions) => Promise<number>;

/** How to measure perks by their first buff. All others are worth the damage that they add. */
const MEASURES: Partial<Record<BuffType, Measure>> = {
  [BuffType.击杀额外词条获得]: choicesIn,
  [BuffType.高品质概率]: rareShareIn,
};

/**
 * Plays the same battles with and without the perk, with its weapon alone. The default chapter is the first that can
 * offer the perk.
 */
export async function worthOf(word: Word, chapter = firstChapterOf(word)): Promise<Worth> {
  const { id, weaponId, citiaoshowif: needed, citiaoshuzhitype: buffs } = word;
  const isGeneral = weaponId === ALL_WEAPONS;
  const weapon = isGeneral ? PILL : weaponId;
  const measure = MEASURES[Excel.dragonbuff(buffs[0])!.valuetype as BuffType] ?? damageIn;
  const battle = { level: chapter, difficulty: isGeneral ? HARD : 0, grown: true, weapons: [weapon] };
  const least = Math.log1p(leastOf(word) / 100);
  const gains: number[] = [];
  for (let runs = FEW; ; runs *= 2) {
    while (gains.length < runs) {
      const seed = gains.length + 1;
      const perked = await measure({ ...battle, seed, perks: [...needed, id] });
      gains.push(Math.log(perked / (await plain({ ...battle, seed, perks: needed }, measure))));
    }
    const { mean, error } = statisticsOf(gains);
    if (Math.abs(mean - least) < CLEAR * error && runs < MANY) continue;
    return {
      word: id,
      chapter,
      gain: 100 * Math.expm1(mean),
      noise: 100 * error,
      isEnough: mean > 0 && mean >= least,
    };
  }
}

/** The gain that a perk must have, in percent: for a purple or orange card, that of the weapon's green damage card. */
function leastOf({ weaponId, quality }: Word): number {
  if (weaponId === ALL_WEAPONS || quality < PURPLE) return 0;
  const buffs = Logic_BuffControl.getMyAllWords(weaponId)
    .filter((word) => word.quality === GREEN)
    .map(({ citiaoshuzhitype: [buff] }) => Excel.dragonbuff(buff)!);
  return buffs.find(({ valuetype }) => valuetype === BuffType.伤害加成)?.value[0] ?? 0;
}

/** A weapon's perks are compared with the same battles. */
const known = new Map<string, Promise<number>>();

function plain(battle: BattleOptions, measure: Measure): Promise<number> {
  const key = `${measure.name} ${JSON.stringify(battle)}`;
  const result = known.get(key) ?? measure(battle);
  known.set(key, result);
  return result;
}

function statisticsOf(values: readonly number[]): { mean: number; error: number } {
  const mean = values.reduce((sum, value) => sum + value, 0) / values.length;
  const squares = values.reduce((sum, value) => sum + (value - mean) ** 2, 0);
  return { mean, error: Math.sqrt(squares / (values.length - 1) / values.length) };
}
