import { unread } from '../layout';

/** Both pots. */
const potGates = {
  /** HP of the player's gate. */
  playerHp: 'number',
  /** HP of the enemy's gate. */
  playerHp2: 'number',
} as const;

/** A role's first columns. */
const potFighter = {
  id: 'number',
  Mostername: 'string',
  /** Its call. */
  Audio: 'string',
  /** Prop pot: pixels per update. Coin pot: units of 100 pixels a second. */
  MosterSpeed: 'number',
  MosterHP: 'number',
  /** Damage of a hit. */
  MosterAtk: 'number',
  /** Seconds between two hits. */
  MosterAtkCd: 'number',
  /** Pixels. Only the coin pot uses it. */
  Attackrange: 'number',
  /** Skeleton. */
  Mosterspine: 'string',
} as const;

/** A role's next columns. */
const potRank = {
  Prefab: 'string',
  /** 3: it shoots. Roles of a type stand together. Only the coin pot uses it. */
  Mostertype: 'number',
  /** In the coin pot, two equal roles merge into the one with the next star. */
  Starlevel: 'number',
} as const;

/** The pots, the takeaway arena, the garden and the lane clash. */
export const squads = {
  /** The prop pot. */
  zhibohecheng: {
    id: 'number',
    ...potGates,
    /** Units that a brewed role brings. */
    summon: 'number',
    /** Chance that a beaten enemy drops a prop, in percent. */
    Dropprobability: 'number',
    /** Chance that five different props brew a rare role, in percent. */
    Rareprobability: 'number',
  },
  /** Waves of the prop pot. Lists have an entry for each prop or role. The last row repeats. */
  zhibohechengquanzhong: {
    id: 'number',
    /** Draw weight of each prop handed out. */
    weight: 'number[]',
    /** Enemies of each role. */
    Moster: 'number[]',
    /** Draw weight of each prop dropped. */
    weight2: 'number[]',
    /** Props handed out. */
    Props: 'number',
  },
  /** Props. */
  zhibohechengdaoju: {
    id: 'number',
    name: unread('string'),
    /** The role that it brews. */
    MosterId: 'number',
    Img: 'string',
  },
  /** Roles of the prop pot. */
  zhibohechengguaiwu: {
    ...potFighter,
    /** Seconds between two units in a timed release. */
    CretaeMosterTime: 'number',
    ...potRank,
  },
  /** The coin pot. Lists have an entry for each role. */
  zhibohecheng2: {
    id: 'number',
    ...potGates,
    /** Damage to the gate by a unit that survives a wave, by its stars. */
    Gididamage: 'number[]',
    /** Price of new roles, in coins. */
    Coin: 'number',
    /** Draw weight of each role at the start. */
    InitialMonster: 'number[]',
    /** Roles at the start. */
    DefaultMonster: 'number',
  },
  /** Waves of the coin pot. Lists have an entry for each role. The last row repeats. */
  zhibohechengquanzhong2: {
    id: 'number',
    /** Draw weight of each role for sale. */
    RefreshMonster: 'number[]',
    /** Enemies of each role. */
    Moster: 'number[]',
    /** Coins at the end of the wave. */
    Earncoins: 'number',
    /** Roles in a purchase. */
    DecimationMoster: 'number',
  },
  /** Roles of the coin pot. */
  zhibohechengguaiwu2: {
    ...potFighter,
    ...potRank,
    /** Icon. */
    Mosterimg: 'string',
    /** Picture of its bullet. */
    ballisticsimg: 'string',
  },

  /** The takeaway arena. */
  waimaizhiwangkz: {
    id: 'number',
    /** HP of the courier. */
    HP: 'number',
    /** Damage of the courier's shovels to a table. */
    Tabledamage: 'number',
    /** Damage of an enemy to the courier. */
    Gamerdamage: 'number',
    /** Seconds in which the shovels turn once. */
    Attackspeed: 'number',
    /** Hit points of a table. */
    TableHP: 'number',
    /** Seconds until a broken table returns. */
    TableCD: 'number',
    Packlevelmax: unread('number'),
    reward: unread('number'),
    /** Seconds until each wave. */
    Timeinterval: 'number',
  },
  /** Levels of the courier's bag. */
  waimaizhiwangchanchu: {
    id: 'number',
    /** Meals on a table. */
    Outputquantity: 'number',
    /** Price in meals. */
    Consumption: 'number',
    /** Look of the tables. */
    Img: 'string',
    /** Picture of the shovels. */
    weaponImg: 'string',
    /** Number of shovels. */
    weaponnumber: 'number',
  },
  /** Levels of the defenders. */
  waimaizhiwanglevelup: {
    id: 'number',
    /** Price in meals. */
    Consumption: 'number',
  },
  /** The defender that each of those levels sells. */
  waimaizhiwangjueselevel: {
    id: 'number',
    Characterlevel: unread('number'),
    /** 1 fights hand to hand, 2 shoots. */
    Charactertype: 'number',
    /** Factor on its hit points and damage. */
    Increase: 'number',
    /** The row of "waimaizhiwangjuese". */
    CorrespondingRole: 'number',
    /** Price in meals. */
    Consumption: 'number',
  },
  /** Defenders and enemies. */
  waimaizhiwangjuese: {
    id: 'number',
    name: unread('string'),
    /** Hit points, before the factor of its level or wave. */
    qishouHP: 'number',
    /** Damage of a hit, before that factor. */
    Atk: 'number',
    /** Seconds between two hits. */
    Atkspeed: 'number',
    /** 1 defender, 2 defender who shoots, 3 enemy, 4 enemy who shoots, 5 boss. */
    qishoutype: 'number',
    Movementspeed: unread('number'),
    /** Pixels. */
    Attackrange: 'number',
    /** Prefab. */
    Animation: 'string',
    /** Picture of its bullet. */
    bulletimg: 'string',
  },
  /** Waves of the arena. */
  waimaizhiwangboci: {
    id: 'number',
    /** Enemies: rows of "waimaizhiwangjuese". */
    Monsterwaves: 'number[]',
    /** How many of each. */
    Monsternumber: 'number[]',
    /** Factor on their hit points and damage. */
    MonsterIncrease: 'number',
    /** Meals for beating the boss, one of these amounts. */
    Bossreward: 'number[]',
    /** Damage of the boss's fireballs. */
    Bossskill: 'number',
  },

  /** The garden. */
  zhibozhongjiangshikz: {
    id: 'number',
    HP: 'number',
    /** Degrees a second by which the sprinkler turns. */
    Attackspeed: 'number',
    /** Coins at the start. */
    Initialgold: 'number',
    /** Price of new goods, in coins. */
    shuaxingold: 'number',
    /** Degrees a second during a rage. */
    kuangbao: 'number',
    /** Seconds of a rage. */
    kuangbaotime: 'number',
    /** Seconds until the next rage. Below 0: there is only one. */
    kuangbaocd: 'number',
  },
  /** Waves of the garden. */
  zhibozhongjiangshibc: {
    id: 'number',
    /** Enemies: rows of "zhibozhongjiangshijs". */
    Monsterwaves: 'number[]',
    /** How many of each. */
    Monsternumber: 'number[]',
    /** Factor on their damage. */
    multiplier_att: 'number',
    /** Factor on their hit points. */
    multiplier_hp: 'number',
    /** Seconds between two of them. */
    multiplier_jg: 'number',
  },
  /** Goods of the garden's shop. */
  zhibozhongjiangshibuff: {
    id: 'number',
    /** Name. "棍子" and "转速" improve the sprinkler, all others are seedlings. */
    Entryname: 'string',
    /** Draw weight. */
    Weight: 'number',
    /** The first wave in which it is for sale. */
    Wavesappear: 'number',
    /** How often it can be bought. */
    shuaxinMax: 'number',
    /** What grows from it: a row of "zhibozhongjiangshijs". */
    roleId: 'number',
    /** Icon in the shop. */
    storeImg: 'string',
    /** Coins. */
    price: 'number',
    /** Picture in the ground. */
    seedImg: 'string',
  },
  /** Troops and enemies. Lists have an entry for each star. */
  zhibozhongjiangshijs: {
    id: 'number',
    name: unread('string'),
    guaiwuHP: 'number[]',
    /** Damage of a hit. */
    Atk: 'number[]',
    /** Seconds between two hits. */
    Atkspeed: 'number',
    /** 1 fights hand to hand, 2 shoots. */
    guaiwutype: 'number',
    /** Pixels. */
    Attackrange: 'number',
    /** Hits by the sprinkler until it sends out a fighter. */
    guaiwuCD: 'number',
    /** Coins for beating it. */
    DeathReward: 'number',
    Nextlevel: unread('number'),
    /** 1 to 3: colour of its frame in the shop. */
    Starlevel: 'number',
    prefabs: 'string',
    /** Picture of its bullet. */
    zidan: 'string',
  },

  /** The lane clash. */
  zhiboduichongkz: {
    id: 'number',
    /** HP of both walls. */
    HP: 'number',
    /** Seconds between two enemies. */
    chuguaiCD: 'number',
    /** Seconds between two bonuses. */
    entryCD: 'number',
  },
  /** Units, the same on both sides. */
  zhiboduichongguaiwu: {
    id: 'number',
    name: unread('string'),
    /** Force with which it pushes. */
    impulsion: 'number',
    /** Pixels a second. */
    movespeed: 'number',
    /** 1: it doubles its force at its first clash. */
    skill: 'number',
    /** Seconds for which that lasts. */
    skillcd: 'number',
    /** The enemy's draw weight. */
    pro: 'number',
    /** Seconds until its card is ready again. */
    refreshCd: 'number',
    /** Picture on its card. */
    img: 'string',
    /** Prefab of the player's unit. */
    prefab1: 'string',
    /** Prefab of the enemy's unit. */
    prefab2: 'string',
    /** Seconds before the enemy can use it. */
    lockTime: 'number',
    /** Then `pro` grows: [seconds, amount]. */
    persecond: 'number[]',
    /** Highest value of `pro`. */
    promax: 'number',
  },
  /** Bonuses that lie on the lanes. */
  zhiboduichongcitiao: {
    id: 'number',
    /** 1 more units, 2 more force. */
    type: 'number',
    Entryname: 'string',
    /** Draw weight. */
    Weight: 'number',
    /** Factor. */
    rate: 'number',
  },
} as const;
