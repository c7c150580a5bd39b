import { range, round, type Authored } from '../rows';
import { sheet } from '../sheets';

export const shownWeapons = () => sheet('dragonskill').filter((row) => row.isshow !== '-1');

const GOLD = 1001;

/** All items: a shard for each weapon, with the weapon's id, and those of the CSV file. */
export const gameProp = (): Authored<'gameProp'>[] => [
  ...sheet('dragonskill').map(({ id, skillname, quality }) => ({
    id,
    name: `${skillname}碎片`,
    type: 1,
    quality: quality || 1,
    icon: `wuqi_${id}`,
    des: '集齐碎片，可以升级这件武器。',
  })),
  ...sheet('gameProp'),
];

/** The shard cost of a weapon upgrade. The pill costs most, because its shards are the most common. */
function shardsFor(weapon: number, quality: number, step: number): number {
  if (weapon === 1) return [5, 15, 30, 60][step - 1] ?? 120 * (step - 4);
  if (quality <= 2) return (quality === 1 ? [4, 8, 20] : [5, 10, 20])[step - 1] ?? 40 * (step - 3);
  return [3, 8][step - 1] ?? 15 * (step - 2);
}

export function weaponlevel(): Authored<'weaponlevel'>[] {
  let id = 0;
  return shownWeapons().flatMap((weapon) =>
    range(1, 199).map((step) => ({
      id: ++id,
      weaponId: weapon.id,
      needPropId: weapon.id,
      shengjixiaohao: shardsFor(weapon.id, Number(weapon.quality), step),
      addAtk: 20,
      money: 0,
    })),
  );
}

const STEPS = 500;

/** The first rank is cheap, so that the first battles buy several upgrades each. */
const FIRST_ATTACK_COSTS = [250, 300, 360, 430, 500, 580, 680, 780, 880, 1000];
const FIRST_OTHER_COSTS = [200, 200, 200, 210, 210, 220, 230, 240, 260, 270];

/**
 * After the first rank, costs rise almost linearly through `cost` at step `at`. On a more convex curve the middle
 * ranks are so cheap that the coin dungeon pays for the whole game in five months.
 */
function costCurve(first: readonly number[], at: number, cost: number): (step: number) => number {
  const base = first.at(-1)!;
  return (step) =>
    first[step - 1] ?? round(base + (cost - base) * ((step - first.length) / (at - first.length)) ** 1.1, 3);
}

const risingAttackCost = costCurve(FIRST_ATTACK_COSTS, 491, 366_000);
const attackCost = (step: number) => (step <= 490 ? risingAttackCost(step) : 366_000 + 3000 * (step - 491));
const otherCost = costCurve(FIRST_OTHER_COSTS, 326, 93_600);

/** Attack, crit chance and cooldown, each in fifty ranks of ten upgrades. */
export function player_Uplevel(): Authored<'player_Uplevel'>[] {
  const tracks = [
    { attributeId: 1, amount: (rank: number) => rank, cost: attackCost },
    { attributeId: 3, amount: () => 0.002, cost: otherCost },
    { attributeId: 2, amount: () => 0.005, cost: otherCost },
  ];
  return tracks.flatMap(({ attributeId, amount, cost }, track) =>
    range(1, STEPS).map((step) => {
      const rank = Math.ceil(step / 10);
      return {
        id: track * STEPS + step,
        type: track + 1,
        dengjie: rank,
        attributeId,
        addValue: amount(rank),
        richType: GOLD,
        richNum: cost(step),
      };
    }),
  );
}

/** The weapon that each of these player levels unlocks. */
const WEAPONS: Record<number, number> = { 20: 23, 110: 8, 200: 21, 290: 6, 380: 11 };

type Reward = Omit<Authored<'levelUpReward'>, 'id' | 'level'>;

function levelReward(level: number): Reward {
  if (WEAPONS[level]) return { type: 2, skillIds: [WEAPONS[level]], bgIndex: 4 };
  if (level === 2000 || (level < 1500 && level % 180 === 50))
    return {
      type: 2,
      bgIndex: 5,
      otherRewardName: '对局奖励',
      infoStr: '每场战斗的奖励永久增加10%',
      otherRewardIcon: 'icon_1',
      attributeId: 7,
      attributeValue: 10,
    };
  if (level % 90 === 80)
    return {
      type: 2,
      bgIndex: 3,
      otherRewardName: '稀有词条概率',
      infoStr: '稀有词条出现的概率永久增加5%',
      otherRewardIcon: 'icon_2',
      attributeId: 5,
      attributeValue: 5,
    };
  // This level has only its rank's badge.
  if (level === 180) return { type: 1 };
  const isLate = level >= 300;
  return { type: 1, propRewards: [[isLate ? 2004 : 2003, 10]], bgIndex: isLate ? 2 : 1 };
}

export function levelUpReward(): Authored<'levelUpReward'>[] {
  const start = {
    id: 1,
    level: 0,
    type: -1,
    propRewards: [[1003, 30]],
    skillIds: [1, 4, 7, 19, 9, 13, 14, 15],
    shangZhenIndex: range(0, 7),
  };
  return [start, ...range(1, 200).map((i) => ({ id: i + 1, level: 10 * i, ...levelReward(10 * i) }))];
}

const COLLECT_COST = [5, 10, 25, 50, 100, 200, 400, 600, 800, 1000, 1200];
const COLLECT_ATTACK = [1, 2, 4, 7, 11, 16, 22, 30, 40, 55, 75];

/** A collectible gives a little attack and attack speed. The values are totals, not increments. */
export const collectibleslevel = (): Authored<'collectibleslevel'>[] =>
  sheet('collectibles').flatMap(({ id, quality }) =>
    COLLECT_COST.map((cost, i) => ({
      id: (id - 1) * COLLECT_COST.length + i + 1,
      collectiblesId: id,
      needPropId: 3000 + id,
      shengjixiaohao: cost,
      attributeIds: [1, 2],
      attributeValues: [
        COLLECT_ATTACK[i] * Number(quality),
        Number((0.001 * (i + 1) * Number(quality)).toFixed(3)),
      ],
    })),
  );
