/*
 * Checks the rules beneath the card games directly, without playing a round: the deck's odds and
 * deals, the volley made from a loadout, the foil's grid and the geometry. Decks are built by
 * `deckAfter` from a fixed seed and a number of past turns, so exact deals can be expected. The
 * volley tests set a few loadout fields, take one volley and then look at what the loadout keeps.
 */
import { beforeAll, describe, expect, test } from 'vitest';
import { findPicture, loadBundle, point, random, Rect } from '@/engine';
import { perkPicture } from '@/side/lunPanGame/cards/cardLooks';
import { Intersection } from '@/side/lunPanGame/cards/Intersection';
import { Loadout } from '@/side/lunPanGame/cards/Loadout';
import { PerkDeck } from '@/side/lunPanGame/cards/PerkDeck';
import { BLANK, isPerk, NEGATIVE, POSITIVE, SKILL_PERK } from '@/side/lunPanGame/cards/perks';
import { pokeRules, scratchRules } from '@/side/lunPanGame/cards/rules';
import { ScratchGrid } from '@/side/lunPanGame/cards/ScratchGrid';
import { loadGame } from '../../tools/battle/stage';

// Stands outside every `describe`, so it runs once before all tests here, with a longer limit than
// a test gets.
beforeAll(loadGame, 120_000);

test("the icon names of a remote server's perk tables have pictures", async () => {
  await loadBundle('lunPanGame');
  const names = ['jineng_1', 'jineng_2', 'jineng_3', 'jineng_4', 'jineng_5', 'jineng_5_2'];
  // Compares the names without a picture, so a failure lists them.
  expect(names.filter((name) => !findPicture(perkPicture(name)))).toEqual([]);
});

describe('the perk deck', () => {
  // Seeds before the deck is built, so the result does not depend on earlier tests.
  function deckAfter(turns: number, rules = scratchRules): PerkDeck {
    random.seed(5);
    const deck = new PerkDeck(rules());
    for (let i = 0; i < turns; i++) deck.AddProbability();
    return deck;
  }

  // Each list adds up to 100. The first positive group of a scratch deck loses 7 points in turn
  // one; thirty such turns would take 210, yet it stops at 52, and at 10 in a poke deck.
  test.each([
    ['scratch', 1, scratchRules, [93, 2, 2, 3], [94, 5, 1]],
    ['scratch', 30, scratchRules, [52, 14, 16, 18], [41, 35, 24]],
    ['poke', 30, pokeRules, [10, 40, 31, 19], [40, 35, 25]],
    ['scratch', 0, scratchRules, [100, 0, 0, 0], [100, 0, 0]],
  ])('%s odds after %i turns', (_, turns, rules, ...odds) => {
    const { positive, negative } = deckAfter(turns, rules);
    expect([positive, negative].map(({ groups }) => groups.map((group) => group.odds))).toEqual(odds);
  });

  test('deals by the count rows, repeats the last one, and starts with common perks only', () => {
    const deck = deckAfter(0);
    const deals = Array.from({ length: 10 }, () => deck.GetCiTiao());
    // Three digits per deal: positive, negative and blank cards. "414" is four, one and four, and
    // each deal has nine cards. The order counts, since one deck makes all ten deals.
    const counts = deals.map((cards) =>
      [POSITIVE, NEGATIVE, BLANK]
        .map((kind) => cards.filter((card) => (isPerk(card) ? card.typeDes : card) === kind).length)
        .join(''),
    );
    expect(counts.join(' ')).toBe('414 513 522 432 423 432 423 432 432 432');
    // Without a past turn the other groups have odds of 0, so two types are all that may appear.
    const types = deals.flat().flatMap((card) => (isPerk(card) ? card.type : []));
    expect(new Set(types)).toEqual(new Set(['词条类型1', '词条类型5']));
  });

  test('only a scratch deck is limited to two knock-back and freeze cards', () => {
    const [scratch, poke] = [scratchRules, pokeRules].map((rules) => {
      // Thirty turns in, the rarer groups have real odds; a fresh deck would deal none of these
      // cards and prove nothing.
      const deck = deckAfter(30, rules);
      const stalling = () => deck.GetCiTiao().filter((card) => isPerk(card) && /击退|冰冻/.test(card.name));
      return Math.max(...Array.from({ length: 500 }, () => stalling().length));
    });
    // The maximum over 500 deals must be exactly 2: the limit is reached but not passed.
    expect([scratch, poke > 8]).toEqual([2, true]);
  });

  test('a skill card names its skill, and a later deal leaves it alone', () => {
    const deck = deckAfter(30, pokeRules);
    // All deals are collected before any card is read. If a later deal rewrote a shared perk,
    // number and name would no longer match.
    const cards = Array.from({ length: 200 }, () => deck.GetCiTiao().filter(isPerk)).flat();
    const skills = cards.filter(({ name }) => name === SKILL_PERK).map(({ attr, desc }) => `${attr}${desc}`);
    expect(new Set(skills)).toEqual(new Set(['8激光', '9蝌蚪', '10一根毛', '11药片', '12蘑菇云']));
  });
});

describe('a volley', () => {
  // Rules, fields before, the expected volley, fields after. Plain damage is the bonus plus 1:
  // 1730 gives 1731, and (1 + 9) × 3 = 30 with the poke factor. Lanes stop at five and rounds at
  // 100. An even number of lanes leans to the positive side: two are 40 and 0, four are 80 to -40.
  test.each<[string, typeof scratchRules, Partial<Loadout>, object, Partial<Loadout>]>([
    [
      'penalties leave no debt',
      scratchRules,
      { bulletAtk: -45, bulletAtkCount: -2, bulletShootCount: -4 },
      { damage: 1, offsets: [0], rounds: 1 },
      { bulletAtk: 0, bulletAtkCount: 1, bulletShootCount: 1 },
    ],
    [
      'a capped skill lowers the bonus',
      scratchRules,
      { bulletAtk: 1800, skillId: 8, bulletAtkCount: 7, bulletShootCount: 104 },
      { skill: { id: 8, damage: 2000 }, damage: 1731, offsets: [80, 40, 0, -40, -80], rounds: 100 },
      { bulletAtk: 1730, skillId: null },
    ],
    [
      'the factor of a scratch card strengthens only the skill',
      scratchRules,
      { bulletAtkScale: 3, skillId: 9, bulletAtkCount: 2 },
      { skill: { damage: 204 }, damage: 1, offsets: [40, 0] },
      { bulletAtkScale: 3 },
    ],
    [
      'the factor of a poked card strengthens plain shots too',
      pokeRules,
      { bulletAtkScale: 3, bulletAtk: 9, bulletAtkCount: 4 },
      { skill: null, damage: 30, offsets: [80, 40, 0, -40] },
      { bulletAtk: 9 },
    ],
  ])('%s', (_, rules, before, volley, after) => {
    const loadout = Object.assign(new Loadout(rules()), before);
    expect(loadout.takeVolley()).toMatchObject(volley);
    // Must follow `takeVolley`, which also changes the loadout: it uses up the skill and lifts
    // negative values.
    expect(loadout).toMatchObject(after);
  });
});

test.each<[string, (grid: ScratchGrid) => void, number]>([
  ['a point inside a cell', (grid) => grid.hitPoint(point(5, 5)), 1],
  ['a point on a border', (grid) => grid.hitPoint(point(12, 5)), 0],
  ['a line inside one cell', (grid) => grid.hitLine(point(0, 5), point(10, 20)), 0],
  ['a line across the foil', (grid) => grid.hitLine(point(-100, 5), point(105, 5)), 6],
])('the scratch grid counts %s', (_, rub, cells) => {
  const grid = new ScratchGrid(216, 168);
  rub(grid);
  // Rubbing the same place again must not count its cells twice.
  rub(grid);
  expect(grid.share).toBe(cells / 30);
});

test('intersections at their borders', () => {
  // Taken off the class and called as plain functions, so these must not use `this`.
  const { lineLine, rectRect, rectPolygon, polygonPolygon, circleCircle, polygonCircle, pointLineDistance } =
    Intersection;
  const [o, right, up] = [point(0, 0), point(10, 0), point(0, 10)];
  const large = [o, right, up];
  const small = [point(1, 1), point(3, 1), point(1, 3)];
  const circle = (x: number, radius: number) => ({ position: point(x, 0), radius });
  // Each pair is a hit, then a miss. Rectangles that share an edge hit, but circles that just
  // touch do not: radii 2 and 3 miss at distance 5. Lines that meet at an end hit, while a line
  // laid on itself does not.
  expect([
    [lineLine(o, right, right, up), lineLine(o, right, o, right)],
    [
      rectRect(new Rect(0, 0, 5, 5), new Rect(5, 0, 5, 5)),
      rectRect(new Rect(0, 0, 5, 5), new Rect(6, 0, 5, 5)),
    ],
    [rectPolygon(new Rect(1, 1, 1, 1), large), rectPolygon(new Rect(0, 0, 9, 9), small)],
    [
      polygonPolygon(large, small) && polygonPolygon(small, large),
      polygonPolygon(small, [right, up, point(9, 9)]),
    ],
    [circleCircle(circle(0, 2), circle(4, 3)), circleCircle(circle(0, 2), circle(5, 3))],
    [polygonCircle(large, circle(12, 3)), polygonCircle(large, circle(13, 3))],
  ]).toEqual(Array.from({ length: 6 }, () => [true, false]));
  // The segment ends at (10, 0), which is √(3² + 4²) = 5 away; the endless line passes 4 below the
  // point.
  expect([true, false].map((isSegment) => pointLineDistance(point(13, 4), o, right, isSegment))).toEqual([
    5, 4,
  ]);
});
