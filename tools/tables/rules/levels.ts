import type { Point } from '@/engine';
import { range, round, type Authored } from '../rows';
import { sheet } from '../sheets';
import { lengthOf } from '../paths/curve';
import { courses } from '../paths/courses';
import { trackOf, type Track } from '../paths/course';
import { pointAt } from '../paths/sample';
import { coinHitPoints, firstHitPoints, hitPoints, hpFactors, neededPower } from './difficulty';

/** The time that an unhindered head takes to reach the player. */
const ARRIVAL_SECONDS = 60;

/**
 * The share of its path by which a revive pushes a chain back. This saves every second lost battle. From 0.4 on, a
 * player who takes every free offer clears chapter 30 before day 5.
 */
const REVIVE_SHARE = 0.3;

/** The segments of level 1 that carry chests, counted from the head. */
const perkBoxes = [3, 7, 15, 22, 26, 33, 37, 44, 48, 51, 54, 57, 60, 63];
const weaponBoxes = [11, 19, 29, 40];

const enum Box {
  none = 1,
  perk = 2,
  weapon = 3,
  goodPerk = 4,
}

/**
 * Bodies per chain and per segment. A chain gets the longest option that enters within about four minutes.
 */
const BODIES = [
  [420, 6],
  [350, 5],
  [325, 5],
  [265, 5],
  [250, 5],
  [235, 5],
  [175, 5],
] as const;

interface Chain {
  id: number;
  speed: number;
  bodies: number;
  cut: number;
  hp: number[];
  boxes: number[];
  hellBoxes: number[];
  skin: number;
}

export interface Level {
  id: number;
  /** The number of its path file. */
  pathFile: number;
  track: Track;
  paths: Point[][];
  chains: Chain[];
  floor: number;
}

/** For each floor, the chain colours that contrast with it. */
const SKINS = [
  [8, 2, 4, 5],
  [1, 4, 7],
  [8, 3, 6],
  [5, 1, 2, 7],
  [2, 4, 7, 5],
  [3, 8, 1, 6],
];

/** Skins combine eight colours with six sets of accessories; see `bundles/kit/skins.ts`. */
const skinOf = (colour: number, wear: number) => (wear % 6) * 8 + colour;

/** Places chests at the same relative positions as in level 1, distributed over the chains in turn. */
function boxesOf(segments: readonly number[]): { boxes: number[][]; hellBoxes: number[][] } {
  const boxes = segments.map((count) => Array<number>(count).fill(Box.none));
  const placed: [number, number][] = [];
  const all = [...perkBoxes, ...weaponBoxes].sort((a, b) => a - b);
  all.forEach((place, i) => {
    const chain = i % segments.length;
    let at = Math.floor(((place - 0.5) / 70) * segments[chain]);
    while (boxes[chain][at] !== Box.none) at++;
    boxes[chain][at] = weaponBoxes.includes(place) ? Box.weapon : Box.perk;
    placed.push([chain, at]);
  });
  const hellBoxes = boxes.map((list) => [...list]);
  for (const [chain, at] of placed.slice(-2)) hellBoxes[chain][at] = Box.goodPerk;
  return { boxes, hellBoxes };
}

function plan(): Level[] {
  const tracks = courses.map((course, i) => trackOf(course, i + 1));
  let chainId = 0;
  return sheet('dragonlevel').map(({ id, Levelbg }) => {
    // Levels beyond the last path file reuse the paths of earlier levels.
    const pathFile = id <= courses.length ? id : id - 50;
    const track = tracks[pathFile - 1];
    const { paths } = track;
    const floor = Number(Levelbg);
    const shapes = paths.map((path) => {
      const length = lengthOf(path);
      const speed =
        id === 1 ? 1.6 : Math.max(0.5, Math.min(1.6, round((length / ARRIVAL_SECONDS / 60) * 20) / 20));
      const [bodies, cut] = id === 1 ? BODIES[1] : BODIES.find(([count]) => count / speed <= 350)!;
      // A short path leaves less time to shoot.
      return { speed, bodies, cut, timeFactor: Math.min(1, length / speed / 60 / ARRIVAL_SECONDS) };
    });
    const { boxes, hellBoxes } = boxesOf(shapes.map(({ bodies, cut }) => bodies / cut));
    const colours = SKINS[floor - 1];
    const chains = shapes.map(({ speed, bodies, cut, timeFactor }, i) => ({
      id: ++chainId,
      speed,
      bodies,
      cut,
      hp:
        id === 1
          ? firstHitPoints
          : hitPoints(id, bodies / cut, paths.length, timeFactor * courses[pathFile - 1].hpScale),
      boxes: boxes[i],
      hellBoxes: hellBoxes[i],
      skin: id === 1 ? 40 : skinOf(colours[(id + i) % colours.length], Math.floor(id / 8) + i),
    }));
    return { id, pathFile, track, paths, chains, floor };
  });
}

let levels: Level[] | null = null;
export const allLevels = (): Level[] => (levels ??= plan());

const ITEM = { gold: 1001, diamonds: 1002, stamina: 1003, green: 2003, blue: 2004, purple: 2005 };

/** Reward multipliers by difficulty. */
const FACTORS = [1, 1.5, 2.5];

function rewards(level: number) {
  const gold = [100, 200][level - 1] ?? 180 + 10 * level;
  const [green, blue] = [5 + level / 10, 2 + level / 10];
  const win = FACTORS.map((factor, difficulty) => [
    [ITEM.gold, Math.floor(gold * factor)],
    [ITEM.green, Math.floor(Math.floor(green) * factor)],
    [ITEM.blue, Math.floor(Math.floor(blue) * factor)],
    ...(difficulty > 0 ? [[ITEM.purple, 1]] : []),
  ]);
  const boxes = FACTORS.flatMap((factor, difficulty) => {
    const times = (amount: number) => Math.floor(amount * factor);
    // Any more stamina would refund the battle's cost and allow endless play.
    const stamina = level <= 3 && difficulty === 0 ? [[ITEM.stamina, 10]] : [];
    return [
      [[ITEM.gold, times(2 * gold)]],
      [[ITEM.gold, times(4 * gold)], ...stamina],
      [
        [ITEM.diamonds, times(100)],
        [ITEM.green, times(12 + level / 5)],
        [ITEM.blue, times(8 + level / 10)],
      ],
    ];
  });
  return {
    levelaward: win[0],
    levelaward2: win[1],
    levelaward3: win[2],
    ...Object.fromEntries(boxes.map((box, i) => [`awardbox${i + 1}`, box])),
    awardboshuid: FACTORS.map(() => [25, 50, 100]),
  };
}

/** Some levels, including the first three, have no rush waves. */
const isCalm = (level: number) => level <= 3 || level % 13 === 0;

/** The columns that main levels and the coin dungeon share: path points and appearance. */
function common({ id, track, paths, chains, floor }: Level) {
  const along = (share: number) => paths.map((path) => pointAt(path, share));
  const first = id === 1;
  const boss = `boss_${String(chains[0].skin).padStart(2, '0')}`;
  return {
    dragonId: chains.map((chain) => chain.id),
    dragonmode: track.place,
    dragontagres: track.patient ? 1 + (id % 3) : 0,
    dragonbackdis: first ? 3800 : paths.map((path) => round(lengthOf(path) * REVIVE_SHARE)),
    speedchance: first ? 3 : id === 14 ? 2.5 : 1.5,
    speedtime: 2,
    speedcd: first ? 10 : 8 + ((id * 5) % 13),
    speedgailv: isCalm(id) ? 0 : 1,
    startstopspeed: first ? 26 : along(0.3),
    Levelbg: [floor, floor + 6, floor + 12],
    LevelScale: track.scale,
    bossSpineName: boss,
    bossIcon: boss,
  };
}

export function dragonlevel(): Authored<'dragonlevel'>[] {
  const authored = new Map(sheet('dragonlevel').map((row) => [row.id, row]));
  return allLevels().map((level) => {
    const { id, paths } = level;
    const row = authored.get(id)!;
    const [dragonhp, dragonhpkunnan, dragonhpdiyu] = hpFactors(id);
    const slow = id === 1 || id % 2 === 0 ? 0.5 : 0.6;
    return {
      ...row,
      dragonJsonId: level.pathFile,
      needtili: 5,
      dragonhp,
      dragonhpkunnan,
      dragonhpdiyu,
      twaddspeed: id === 1 ? [[139, slow]] : paths.map((path) => [pointAt(path, 0.92), slow]),
      stopaddspeed: id === 1 ? 114 : paths.map((path) => pointAt(path, 0.76)),
      needpower: neededPower(id),
      giftweight: row.giftweight || '1000,0,0',
      autogiftweight: row.autogiftweight || '0,0,0',
      ...rewards(id),
      ...common(level),
    };
  });
}

/** The main levels whose paths the coin dungeon reuses. */
const COIN_LEVELS = [3, 5, 9, 36, 64];

/**
 * The chapter that each coin dungeon difficulty is balanced for. The dungeon unlocks at chapter 10. It pays most of
 * the player's gold, so an earlier chapter here speeds up the whole game.
 */
const COIN_CHAPTERS = [10, 26, 44, 68, 95];

const coinChain = (difficulty: number) => 1000 - difficulty;

export function dragonjinzhulevel(): Authored<'dragonjinzhulevel'>[] {
  return COIN_LEVELS.map((levelmap, i) => {
    const level = allLevels()[levelmap - 1];
    const main = dragonlevel()[levelmap - 1];
    const { bossIcon: _, ...shared } = common(level);
    return {
      id: i + 1,
      levelmap,
      levelname: main.levelname,
      dragoncoin: Array<number>(70).fill(20 + 10 * i),
      dragonhp: main.dragonhp,
      dragonhpkunnan: main.dragonhpkunnan,
      dragonhpdiyu: main.dragonhpdiyu,
      twaddspeed: main.twaddspeed,
      stopaddspeed: main.stopaddspeed,
      needpower: neededPower(COIN_CHAPTERS[i]),
      ...rewards(levelmap),
      giftweight: '1000,0,0',
      autogiftweight: '0,0,0',
      ...shared,
      dragonId: [coinChain(i + 1)],
      startstopspeed: [pointAt(level.paths[0], 0.09)],
    };
  });
}

export function dragoninfo(): Authored<'dragoninfo'>[] {
  const chains = allLevels()
    .flatMap((level) => level.chains)
    .map(({ id, hp, bodies, cut, boxes, hellBoxes, speed, skin }) => ({
      id,
      hp,
      allbody: bodies,
      cutbody: cut,
      boxinfo: boxes,
      boxinfo2: hellBoxes,
      bodyspeed: speed,
      dragonskin: skin,
    }));
  // Golden worms have no weapon chests, because the player picks three weapons before the fight.
  const boxes = range(1, 70).map((place) => (perkBoxes.includes(place) ? Box.perk : Box.none));
  const coins = COIN_CHAPTERS.map((chapter, i) => ({
    id: coinChain(i + 1),
    hp: coinHitPoints(chapter, i + 1),
    allbody: 350,
    cutbody: 5,
    boxinfo: boxes,
    boxinfo2: boxes,
    bodyspeed: 1.4,
    dragonskin: skinOf(7, i),
  }));
  return [...chains, ...coins.reverse()];
}
