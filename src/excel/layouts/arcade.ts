import { unread } from '../layout';

/** The drill, the ice wall, the bridge, the bounce ball and the boss with changing weak points. */
export const arcade = {
  /** The drill. Lists have an entry for each kind of monster. */
  zhibozuandi: {
    id: 'number',
    /** Depth of the first row of blocks, in pixels. */
    ObstacleItemTop: 'number',
    /** Pixels between two rows. */
    ObstacleItemSpaceY: 'number',
    /** Most seconds for which the rope extends. */
    RopeNodeMoveTime: 'number',
    /** Factor on the rope's speed on the way back. */
    RopeNodeBackTimeScale: 'number',
    /** Seconds at the bottom. */
    RopeNodeStayTime: 'number',
    /** Pixels per update by which the rope extends. */
    AddHeight: 'number',
    /** Seconds between two hits on a rock. */
    DrillBitAtkTime: 'number',
    /** Damage of such a hit. */
    DrillBitAtk: 'number',
    /** Seconds between two bursts of the pistol. */
    playercd: 'number',
    /** Damage of a pistol shot. */
    playerAtk: 'number',
    /** Seconds between two bursts of the rifle. */
    WeaponAtkCd: 'number',
    /** Shortest time between two bursts. */
    WeaponMaxAtkCd: 'number',
    /** Damage of a rifle shot. */
    WeaponAtk: 'number',
    playerHp: 'number',
    /** Seconds between two waves. */
    CretaeMosterTime: 'number',
    /** Speed in units of 100 pixels a second. */
    MosterSpeed: 'number[]',
    /** Hit points, before the wave's factor. */
    MosterHP: 'number[]',
    /** Damage of a strike. */
    MosterAtk: 'number[]',
    /** Seconds between two strikes. */
    MosterAtkCd: 'number[]',
  },
  /** Rows of blocks from the top. Cells are rows of "zhibozuandicitiao", or 0. */
  zhibozuandishengcheng: {
    id: 'number',
    /** Left. */
    ObstacleItem1: 'number',
    /** Middle. */
    ObstacleItem2: 'number',
    /** Right. */
    ObstacleItem3: 'number',
  },
  /** Rocks and upgrades in the ground. */
  zhibozuandicitiao: {
    id: 'number',
    /** What it does: see `GunStats.apply`. "地块" is a rock. */
    name: 'string',
    /** Text on it. */
    desc: 'string',
    /** Amount; of a rock, its hit points. */
    attr: 'number',
    ImgName: 'string',
  },
  /** Waves of the drill. */
  zhibozuandiguaiwuboshu: {
    id: 'number',
    /** Monsters of the first kind. */
    Moster1: 'number',
    /** Of the second kind. */
    Moster2: 'number',
    /** Of the third kind. */
    Moster3: 'number',
    /** Of the fourth kind. */
    Moster4: 'number',
    /** Of the fifth kind. */
    Moster5: 'number',
    /** Factor on their hit points. */
    MosterHp: 'number',
  },

  /** The ice wall. */
  kpbldaqiangshuju: {
    id: 'number',
    /** HP of the heroes together. */
    HP: 'number',
    /** Damage of a monster that reaches them, by its kind. */
    Monsterdamage: 'number[]',
    /** Damage of a bullet. */
    Attack: 'number',
    /** Seconds between two volleys. */
    Attackspeed: 'number',
  },
  /** Waves of the ice wall. */
  kpbldaqiangboci: {
    id: 'number',
    /** [kind, count]. */
    Monsterwaves: 'number[]',
    /** Hit points of a monster. */
    Monsterstats: 'number',
    /** Seconds in which they appear. */
    Spawntime: 'number',
    /** Seconds until the next wave. */
    Timeinterval: 'number',
  },
  /** Kinds of monster. Only the bosses use their row. */
  kpbldaqiangguai: {
    id: 'number',
    name: unread('string'),
    Monstertype: unread('number'),
    /** Seconds between two attacks. */
    Atktime: 'number',
  },
  /** Spells in the ice. */
  kpbldaqiangjineng: {
    id: 'number',
    name: 'string',
    /** Damage of a hit. */
    hurt: 'number',
    /** 1 fireballs, 2 lightning, 3 laser, 4 tornado. */
    Skilltype: 'number',
    animation: unread('string'),
    /** Icon. */
    Skillimg: 'string',
    Extraskills: unread('number'),
  },
  /** Blocks of ice. A broken block returns on the next of five levels. */
  kpbldaqiangbingkuai: {
    id: 'number',
    /** Hit points by level. */
    value: 'number[]',
    /** What it may hold on level 1, as [buff, amount]. `src/side/MiNiGame33/buffs.ts` lists the buffs. */
    buff1: 'number[][]',
    /** On level 2. */
    buff2: 'number[][]',
    /** On level 3. */
    buff3: 'number[][]',
    /** On level 4. */
    buff4: 'number[][]',
    /** On level 5. */
    buff5: 'number[][]',
  },

  /** The bridge. */
  zhiboweikongkz: {
    id: 'number',
    /** Shooters at the start. */
    Role: 'number',
    /** Damage of a bullet. */
    Atk: 'number',
    /** Seconds between two volleys at the start. */
    speed: 'number',
    /** Shortest time between two volleys. */
    speedmax: 'number',
    /** Most shooters. */
    Rolemax: 'number',
    /** Damage of the summoned helper. */
    Fahai_atk: 'number',
  },
  /** Props in the ice. */
  zhiboweikongct: {
    id: 'number',
    name: 'string',
    /** Toast when it is taken. */
    effect: 'string',
    /** Icon. */
    Img: 'string',
  },
  /** Everything that comes over the bridge. */
  zhiboweikongbc: {
    id: 'number',
    /** 1 the choice at the start, 2 a block of ice, 3 a wave. */
    path: 'number',
    /** Of a wave: 1 monsters, 2 a gate. */
    Type: 'number',
    /** Pixels a second. */
    speed: 'number',
    /** Choices, the prop in the ice, or what a gate may offer. */
    buff: 'itemData[]',
    /** Hits that raise a gate from its lowest to its highest amount. */
    buffhp: 'number',
    /** The kind of monster in each line. */
    Monsterid: 'number[]',
    /** How many of them. */
    Monsternumber: 'number[]',
    /** Hit points of a monster or of the ice. */
    multiplier_hp: 'number',
    /** Seconds until the next wave. */
    waves_jg: 'number',
  },

  /** The bounce ball. */
  bouncePlayer: {
    id: 'number',
    skillname: unread('string'),
    /** Damage of a shot. */
    atk: 'number',
    /** Seconds between two shots. */
    atk_speed: 'number',
    skillcriticalharm: unread('number'),
    /** Damage added by a critical hit, in percent. */
    skillcriticalchance: 'number',
    max_ball_speed: unread('number'),
  },
  /** Walls that the ball hits. */
  bounceWall: {
    id: 'number',
    /** The buffs that it may give: rows of "bounceBuff". */
    buffID: 'number[]',
    /** Hits that break it. 0: it never breaks. */
    hp: 'number',
    /** 1 to 5: its colour. */
    quality: 'number',
    /** 1: the player picks one of the buffs. */
    selected: 'number',
  },
  /** Waves of the bounce ball. */
  bounceMonster: {
    id: 'number',
    /** Look. */
    type: 'number',
    num: 'number',
    hp: 'number',
    /** Pixels a second. */
    speed: 'number',
    /** Seconds until the next wave. */
    time: 'number',
  },
  bounceBuff: {
    id: 'number',
    name: 'string',
    desc: 'string',
    hit: unread('number[]'),
    /** Amount. */
    attr: 'number',
    /** `ATTR_BUFF`. */
    type: 'number',
    /** Numbers of a skill: seconds, hits and damage factor, as each one needs them. */
    attrs: 'number[]',
  },

  /** The boss with changing weak points. */
  zhibodabosskz: {
    id: 'number',
    HP: 'number',
    /** Damage of a minion that reaches the wall. */
    Monsterdamage: 'number',
    Buffinterval: unread('number'),
    Monsterinterval: unread('number'),
    Dandaoimg: unread('string'),
    /** Damage of a bullet. */
    Attack: 'number',
    /** Seconds between two volleys. */
    Attackspeed: 'number',
    /** Shortest time between two volleys. */
    Speedmax: 'number',
    /** Seconds between two hits that count on a gate. */
    Buffcd: 'number',
    /** Damage of a bullet from the second weapon. */
    Attack2: 'number',
    Attackspeed2: unread('number'),
    /** Damage of a bullet from the third weapon. */
    Attack3: 'number',
    Attackspeed3: unread('number'),
    /** Hit points of each phase. */
    BossHP: 'number[]',
    /** Damage of the boss's attack, and the seconds between two of them. */
    Bossattack_CD: 'number[]',
    Bossamplification: unread('number[]'),
    BossAttack: unread('number'),
    /** Seconds between two shots of the drone. */
    wrjspeed: 'number',
  },
  /** Kinds of minion. */
  zhibodabossgw: {
    id: 'number',
    name: unread('string'),
    /** Hit points, before the wave's factor. */
    guaiwuHP: 'number',
    prefabs: 'string',
    /** Scale where it appears. */
    Initialbones: 'number',
    /** Scale in the middle of the screen. */
    Maxbones: 'number',
  },
  /** Waves of the boss. */
  zhibodabossbc: {
    id: 'number',
    /** 1 minions, 2 a gate. */
    Type: 'number',
    /** Pixels a second. */
    speed: 'number',
    /** The gate's two boards. */
    buff: 'itemData[]',
    buffmax: unread('number[]'),
    /** The kind of minion in each line. */
    arraying: 'number[]',
    /** How many of them. */
    Monsternumber: 'number[]',
    /** Factor on their hit points. */
    multiplier_hp: 'number',
    /** Seconds between two lines. */
    multiplier_jg: 'number',
    /** Seconds until the next wave. */
    waves_jg: 'number',
  },
} as const;
