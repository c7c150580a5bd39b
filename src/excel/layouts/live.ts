import { unread } from '../layout';
import { dragoninfo } from './battle';

/* The marble battle with its dungeon, and the turn-based modes: wheels, the shell game and the card games. */

const liveChain = { ...dragoninfo, boxinfo2: unread('number[]'), dragonskin: unread('number') } as const;

/** Row 1 is the normal shot. The others are the weapons that a chest offers. */
const shot = {
  id: 'number',
  /** Description on its card. */
  bulletdesc: 'string',
  /** Title on its card. */
  bulletname: 'string',
  cdtime: unread('number'),
  /** Damage of a hit, before the tiles. */
  attackbili: 'number',
  /** Speed in units of 50 pixels a second. */
  flyspeed: 'number',
  /** Prefab. */
  bulletres: 'string',
  /** If it stays: its life and hit interval in seconds. */
  othervalue: 'number[]',
  skilltime: unread('number'),
  skillquanzhong: unread('number'),
} as const;

/** Bonuses on the board. */
const tile = {
  id: 'number',
  /** `Buff`, in `src/side/rerizerurid/`. */
  bufftype: 'number',
  /** Amount; percent for critical hits and slowing. */
  buffvalue: 'number',
  /** 1 to 5: colour of the tile. */
  bufflevel: 'number',
  /** Draw weight. */
  buffquanzhong: 'number',
  /** How often it can be taken in a game. */
  buffcount: 'number',
  /** For slowing tiles: the chance of a hit to slow the chain, in percent. */
  buffgailv: 'number',
} as const;

/** What the player arranges on a wheel's slots or under the bowls. */
const icon = {
  id: 'number',
  name: unread('string'),
  /** 1 bullet, 7 heal kit, any other number a skill. */
  type: 'number',
  /** Its level when it is dealt. */
  level: 'number',
  /** Draw weight of a skill. */
  weight: 'number',
  /** Damage of a shot; of a heal kit, the HP per level. */
  atk: 'number',
} as const;

/** One row for each turn. The last one repeats. */
const weight = {
  id: 'number',
  /** Draw weight of each bullet, in the order of their table. */
  weight: 'number[]',
} as const;

/** The chain's segments from the head on. */
const group = {
  id: 'number',
  /** 1 for the side game, 2 for the dungeon. */
  type: 'number',
  hp: 'number',
  /** Body pieces. */
  jieshu: 'number',
} as const;

const pace = {
  /** Level at which a bullet merges no further. */
  maxLevel: 'number',
  /** Icons dealt in a turn. */
  bulletCount: 'number',
  /** Seconds between the rounds of a volley. */
  playercd: 'number',
  /** Seconds that the chain walks in a turn. */
  dragononeMoveTime: 'number',
  /** Seconds that it walks before the first turn. */
  startmove: 'number',
  playerHp: 'number',
  /** Factor on the damage of a merged skill. */
  skillscale: 'number',
} as const;

const refresh = {
  /** Refreshes of the dealt icons: for videos in a dungeon, for HP in the later wheels. */
  shuaxincount: 'number',
  /** Highest level of the bullet that a refresh copies. */
  shuaxinmax: 'number',
  /** Lowest level of that bullet. */
  shuaxinmin: 'number',
} as const;

/** Chance that a dealt icon is a skill, in percent. */
const skillChance = {
  /** Growth per turn. */
  citiaoaddgl: 'number',
  /** Highest chance. */
  citiaomax: 'number',
} as const;

/** Chance that a dealt icon is a heal kit, in percent. */
const healChance = {
  /** Growth per turn. */
  zhiliaoaddgl: 'number',
  /** Highest chance. */
  zhiliaomax: 'number',
} as const;

/** Chance that the six-slot wheel stops on a filled slot, in percent. */
const hitChance = {
  /** Loss per turn. */
  xuanzhonggl: 'number',
  /** Highest loss. */
  xuanzhongmax: 'number',
  /** Chance in the first turn. */
  firstgl: 'number',
} as const;

/** Pixels a second; 0 counts as 100. */
const chainSpeed = { dragonspeed: 'number' } as const;

/** Where the eight-slot wheel stops. Each list has a chance in percent for every `Category`. */
const chances = {
  id: 'number',
  /** In the first turn. */
  startgailv: 'number[]',
  /** Growth per turn. */
  addgailv: 'number[]',
  /** Highest chance. */
  maxgailv: 'number[]',
  /** Chance after the category was drawn. -1: unchanged. */
  chongzhigailv: 'number[]',
} as const;

const bagua2 = {
  ...chances,
  /** Factors on the level of a surprise. */
  BoxMagnification: 'number[]',
  /** Draw weight of each factor. */
  Boxweight: 'number[]',
  /** Draw weights of a bullet, a skill and a heal kit as the surprise. */
  typeweight: 'number[]',
  ...skillChance,
  ...healChance,
  ...pace,
  ...chainSpeed,
  skillstartlevel: unread('number'),
  /** Level at which a skill merges no further; 0 for none. */
  skillmaxlevel: 'number',
  /** The same for heal kits. */
  zhiliamaxlevel: 'number',
  ...refresh,
  /** Damage of the chain's bite. */
  dragonatk: 'number',
} as const;

const baguaweight2 = {
  ...weight,
  /** Highest level of the bullet that a refresh copies. */
  shuaxinmax: 'number',
  /** Lowest level of that bullet. */
  shuaxinmin: 'number',
  /** Price of a refresh in percent of the full HP. */
  shuaxinHP: 'number',
  /** Factor on the chain's bite once it rages. */
  dragonatkUP: 'number',
  /** Not 0: the chain begins to rage. */
  specialeffectTime: 'number',
  /** The stage to which the chain evolves, 2 or 3. */
  dragonevolve: 'number',
  /** Highest level of a dealt heal kit. */
  xuebaomax: 'number',
  /** Lowest level of a dealt heal kit. */
  xuebaomin: 'number',
  /** Highest level of a dealt skill; 0 for none. */
  skillmax: 'number',
  /** Lowest level of a dealt skill. */
  skillmin: 'number',
} as const;

/** Each pair of bounds cuts what the cards add up to. */
const cardGame = {
  id: 'number',
  /** Seconds between the rounds of a volley. */
  playercd: 'number',
  /** Seconds that the chain walks in a turn. */
  dragononeMoveTime: 'number',
  /** Seconds that it walks before the first turn. */
  startmove: 'number',
  playerHp: 'number',
  /** Highest HP of the chain. */
  dragonMaxHp: 'number',
  ...chainSpeed,
  /** Lowest speed of the chain. */
  dragonMinSpeed: 'number',
  /** Highest speed of the chain. */
  dragonMaxSpeed: 'number',
  /** Fewest projectiles in a round. */
  atkMinCount: 'number',
  /** Most projectiles in a round. */
  atkMaxCount: 'number',
  /** Fewest rounds in a volley. */
  ShootMinCount: 'number',
  /** Most rounds in a volley. */
  ShootMaxCount: 'number',
  /** Lowest damage of a projectile. */
  AttackMinDamage: 'number',
  /** Highest damage of a projectile. */
  AttackMaxDamage: 'number',
} as const;

/** Row 1 is the normal shot, the last five are skills. */
const cardShot = {
  id: 'number',
  /** Text on the card of a skill. */
  name: 'string',
  des: unread('string'),
  type: unread('number'),
  /** Damage of a projectile. */
  atk: 'number',
} as const;

/** Cards. Cells that are empty repeat the row above. */
const card = {
  id: 'number',
  /** What it does: a key of `EFFECTS` in `src/side/lunPanGame/cards/perkEffects.ts`. */
  name: 'string',
  /** Text on the card. */
  desc: 'string',
  /** Amount. */
  attr: 'number',
  IconImg: 'string',
  /** Colour of the group's cards. */
  type: 'string',
  /** Chance of the group in the first turn, in percent. */
  InitialProbability: 'number',
  /** Growth per turn. */
  AddProbability: 'number',
  /** Chance at which it stops growing. */
  MaxProbability: 'number',
  /** Its side: "正面加成" helps the player, "负面加成" the chain. */
  typeDes: 'string',
  /** Its group. */
  typeDes2: 'string',
} as const;

const cardChain = {
  id: 'number',
  hp: 'number',
  /** Body pieces. */
  jieshu: 'number',
} as const;

/** One row for each deck. The last one repeats. */
const deck = {
  id: 'number',
  /** Cards that help the player, cards that help the chain, blanks. */
  weight: 'number[]',
} as const;

export const live = {
  /** Weapons of the marble dungeon. */
  fuwanfaguidragonbullet: shot,
  /** Weapons of the marble battle. */
  zhibodragonbullet: shot,
  /** Tiles of the marble dungeon. */
  fuwanfaguidragonjichuvalue: tile,
  /** Tiles of the marble battle. */
  zhibodragonjichuvalue: tile,
  /** Chain of the marble dungeon. */
  fuwanfaguidragoninfo: liveChain,
  /** Chain of the marble battle. */
  zhibodragoninfo: liveChain,

  /** The six-slot wheel: row 1 as a side game, row 2 as a dungeon. */
  zhibodaqiang: {
    id: 'number',
    ...skillChance,
    firstctgl: unread('number'),
    ...hitChance,
    ...pace,
    ...chainSpeed,
    ...refresh,
  },
  /** The second six-slot wheel. */
  zhibodaqiang2: {
    id: 'number',
    ...skillChance,
    ...healChance,
    firstctgl: unread('number'),
    ...hitChance,
    ...pace,
    ...chainSpeed,
    ...refresh,
    /** Damage of the chain's bite. */
    dragonatk: 'number',
  },
  /** The eight-slot wheel: row 1 as a side game, row 2 as a dungeon. */
  zhibobagua: {
    ...chances,
    ...pace,
    ...chainSpeed,
    /** Turns in which the wheel's skill rises by a level. */
    skillstartlevel: 'number',
    /** Highest level of that skill. */
    skillmaxlevel: 'number',
    ...refresh,
  },
  /** The second eight-slot wheel. */
  zhibobagua2: bagua2,
  /** The third eight-slot wheel. */
  zhibobagua3: bagua2,
  /** The shell game: row 1 as a side game, row 2 as a dungeon. */
  zhibosanxian: {
    id: 'number',
    ...skillChance,
    ...pace,
    /** Seconds of a whole shuffle. */
    zhuancd: 'number',
    /** Share of a swap's time in which the bowls move. */
    zhuanzhanbi: 'number',
    /** Swaps in the first turn. */
    zhuancount: 'number',
    /** Further swaps per turn. */
    zhuanaddcount: 'number',
    /** Most swaps. */
    maxzhuancount: 'number',
    ...chainSpeed,
    /** -1: the bowls leave no trail. */
    ishavecanying: 'number',
    ...refresh,
  },
  zhibobaguabullet: icon,
  zhibobaguabullet2: icon,
  zhibobaguabullet3: icon,
  zhibodaqiangbullet: icon,
  zhibodaqiangbullet2: icon,
  zhibosanxianbullet: icon,
  zhibobaguabulletweight: weight,
  zhibodaqiangbulletweight: weight,
  zhibosanxianbulletweight: weight,
  zhibobaguabulletweight2: baguaweight2,
  zhibobaguabulletweight3: baguaweight2,
  zhibodaqiangbulletweight2: {
    ...weight,
    /** Price of a refresh in HP. */
    shuaxinHP: 'number',
    /** Price in HP of a slot that fires twice as strong. */
    caoweiHP: 'number',
    /** Highest level of the bullet that a refresh copies. */
    shuaxinmax: 'number',
    /** Lowest level of that bullet. */
    shuaxinmin: 'number',
  },
  zhibobagualevel: group,
  zhibobagualevel2: group,
  zhibobagualevel3: group,
  zhibodaqianglevel: group,
  zhibodaqianglevel2: group,
  zhibosanxianlevel: group,

  /** The scratch cards. */
  zhiboguaguale: {
    ...cardGame,
    /** Share of a card to scratch, 0 to 1. */
    openPercent: 'number',
  },
  /** The hole poking. */
  zhibodongdongle: {
    ...cardGame,
    openPercent: unread('number'),
    /** Holes in a turn. */
    OpenCount: 'number',
  },
  zhiboguagualebullet: cardShot,
  zhibodongdonglebullet: cardShot,
  zhiboguagualecitiao: card,
  zhibodongdonglecitiao: card,
  zhiboguagualelevel: cardChain,
  zhibodongdonglelevel: cardChain,
  zhiboguagualeweight: deck,
  zhibodongdongleweight: deck,
} as const;
