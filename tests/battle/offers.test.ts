/*
 * Checks which perks and weapons are offered, with which weights, and what taking a perk does.
 * Everything involved is global, so the setup before each test restores the seed, the equipment,
 * the held weapon and an empty level script. The tests then change one of these or take perks, and
 * read the offers again.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { random } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { Excel } from '@/excel';
import { PlayerBaseAttribute } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { GameWordAction } from '@/battle/Const_Game';
import type { PlayerView, Weapon } from '@/battle/contracts';
import { Logic_BuffControl as Perks } from '@/battle/Logic_BuffControl';
import { Logic_Game } from '@/battle/Logic_Game';
import { useTables } from '../useTables';

useTables('dragonskill', 'dragonbuff', 'dragonword', 'weaponlevel');

const addSkillBuff = vi.fn<Weapon['addSkillBuff']>();
const word = (id: number) => Excel.dragonword(id)!;
const ids = (rows: { id: number }[]) => rows.map(({ id }) => id);
/**
 * Maps the id of each perk on offer to its weight; a missing id means that the perk can't be
 * drawn.
 */
const offered = (difficulty = 0, bonus = 0) =>
  new Map(Perks.getCiTiaoArray(difficulty, bonus).map(({ item, weight }) => [item.id, weight]));
/**
 * Replaces the level's script. Both box counts are set to 1, the number with which the tests' rows
 * begin.
 */
const script = (perks: number[][], weapons: number[][] = []) => {
  Logic_Game.gameWordActionData = new GameWordAction(perks, weapons);
  Logic_Game.gameWordActionData.getBoxType1Count = 1;
  Logic_Game.gameWordActionData.getBoxType2Count = 1;
};

beforeEach(() => {
  random.seed(3);
  addSkillBuff.mockClear();
  HallMgr.playerBaseAttribute = new PlayerBaseAttribute();
  PlayerDataMgr.GetEquipDataById(1).level = 0;
  // Overwrites the first eight slots in place, so the array itself stays the same object.
  PlayerDataMgr.dressUpArray.splice(0, 8, 1, 13, 9, 4, 15, 0, -1, -1);
  // One weapon is held, and its stub records the buffs it receives.
  const instanceMap = new Map([['SkillAiXin', { addSkillBuff } as unknown as Weapon]]);
  Logic_Game.gamePlayer = { instanceMap } as unknown as PlayerView;
  script([]);
  // Comes last, when weapon, slots and script are in place.
  Perks.initTest();
});

test('perks of held weapons are offered up to their limit, once their prerequisites are taken', () => {
  const first = offered();
  expect([first.has(1), first.has(18), first.has(118)]).toEqual([true, false, false]);
  // Perk 12 is used up after being taken once, perk 1 only after the second time.
  Perks.addWords([word(12), word(1)]);
  expect([offered().has(12), offered().has(1)]).toEqual([false, true]);
  Perks.addWords(word(1));
  expect(offered().has(1)).toBe(false);
  // Perk 18 appears once the equipment has level 9 and perk 9 has been taken.
  PlayerDataMgr.GetEquipDataById(1).level = 9;
  Perks.addWords(word(9));
  expect(offered().has(18)).toBe(true);
});

test('bonuses raise the weights of rare perks, in whole numbers', () => {
  PlayerDataMgr.GetEquipDataById(1).level = 9;
  expect([offered().get(6), offered().get(9), offered().get(19)]).toEqual([5000, 500, 150]);
  // The bonus lifts perk 9 from 500 to 1000 and leaves perk 6 alone.
  expect([offered(0, 500).get(6), offered(0, 500).get(9)]).toEqual([5000, 1000]);
  // The weight is cut to a whole number after each step: 150 times 1.01 is 151.5, cut to 151, and
  // that times 1.15 is 173.65, cut to 173. Cutting only at the end would give 174.
  Perks.newBuffs(-1, 207);
  HallMgr.playerBaseAttribute!.hightQuality = 1;
  // 150 plus one percent is 151; then 15 more.
  expect([offered().get(6), offered().get(19)]).toEqual([5000, 173]);
});

test('a taken perk applies to its weapon or to all, and is announced once', () => {
  const told = vi.fn<() => void>();
  EventMgr.addEventListener(EVENT_TYPE.Game_Word_Chang, told);
  // A weaponId of -1 marks a perk for all weapons; its buffs go to the public list and not to the
  // stub.
  const common = [...Excel.dragonword_all.values()].find((one) => one.weaponId === -1)!;
  Perks.addWords([word(18), word(118), common]);
  EventMgr.rmEventListener(EVENT_TYPE.Game_Word_Chang, told);
  expect(addSkillBuff.mock.calls.map(([row]) => row!.id)).toEqual([2, 12]);
  expect([...Perks.publisBuffs.values()].flat().map(({ id }) => id)).toEqual(common.citiaoshuzhitype);
  // Three perks taken in one call are announced by a single event.
  expect([Perks.words, told.mock.calls.length]).toEqual([[18, 118, common.id], 1]);
});

test("three different perks are drawn, with the level's scripted ones first", () => {
  for (let i = 0; i < 20; i++) expect(new Set(ids(Perks.getRandomWords(0, 0))).size).toBe(3);
  // Perk 118 belongs to a weapon that is not equipped.
  script([[1, 9, 3, 118]]);
  // Perk 118 is dropped from the script, 3 and 9 are in every draw, and the third place is free.
  for (let i = 0; i < 20; i++)
    expect(ids(Perks.getRandomWords(0, 0))).toEqual(expect.arrayContaining([3, 9]));
  expect(ids(Perks.getRandomCommonWords(0, 0)).map((id) => word(id).weaponId)).toEqual([-1, -1, -1]);
});

test('the rare chest holds the best available perks, and fills up with the next best', () => {
  PlayerDataMgr.GetEquipDataById(1).level = 9;
  const [last, ...others] = Perks.weaponWords().filter(({ quality }) => quality === 4);
  const qualities = () => Perks.getRandomGoodWords(0).map(({ quality }) => quality);
  // Taking all but one of the perks of quality 4 leaves one to offer, so quality 3 fills the other
  // places.
  Perks.addWords(others);
  expect(qualities()).toEqual([4, 3, 3]);
  Perks.addWords(last);
  expect(qualities()).toEqual([3, 3, 3]);
});

test('a tester can ask for the best perk first', () => {
  PlayerDataMgr.GetEquipDataById(1).level = 9;
  GameGlobalVariable.gmControlData.mustOuJinJIn = true;
  const [{ quality }] = Perks.getRandomWords(0, 0);
  // The switch is global and is turned off before the check, so a failure can't leave it on for
  // later tests.
  GameGlobalVariable.gmControlData.mustOuJinJIn = false;
  expect(quality).toBe(4);
});

// Weapon 1 is carried and never offered. In the second case 15 is named and equipped, 2 is not
// equipped, and 13 and 9 fill up the three places.
test.each([
  ['any three that are equipped and not carried', [], [[4, 9, 13, 15], 3]],
  ['those that the level names, whatever is missing from the slots', [15, 2], [[15, 13, 9], 3]],
  ['only those, if they are enough', [4, 15, 9], [[4, 9, 15], 3]],
])('weapons are offered: %s', (_, named, [from, count]) => {
  script([], named.length > 0 ? [[1, ...named]] : []);
  for (let i = 0; i < 10; i++) {
    const found = ids(Perks.getWeaponIds());
    // The weapons found must all come from the list; where it has just three, they must be exactly
    // those.
    expect(from).toEqual(expect.arrayContaining(found));
    expect(new Set(found).size).toBe(count);
  }
});

test('asking whether anything is left to offer draws nothing', () => {
  const asked = () => [Perks.hasWeapons(), Perks.hasWords()];
  // The same seed gives the same next number, unless one of the questions has drawn in between.
  const next = random.next();
  random.seed(3);
  expect([...asked(), random.next()]).toEqual([true, true, next]);
  // Empties slots 1 to 5 and leaves only the carried weapon, so no other weapon can be offered.
  PlayerDataMgr.dressUpArray.fill(0, 1, 6);
  expect(asked()).toEqual([false, true]);
  // With nothing carried, the weapon in slot 0 can be offered again, but there is nothing left for
  // a perk to improve.
  Logic_Game.gamePlayer = { instanceMap: new Map() } as unknown as PlayerView;
  expect(asked()).toEqual([true, false]);
});
