import { unread } from '../layout';

/* Levels, chains, weapons, bullets, buffs, perks, dungeons and tuning values. */

/** Where the player stands and where the chains go. */
const goal = {
  /** `PlayerMode`: 1 moves along the bottom, 2 stands in the middle. */
  dragonmode: 'number',
  /** 0: the chains crawl to the player. Otherwise to a patient, whose skeleton is "gui0" followed by this number. */
  dragontagres: 'number',
} as const;

/** "By chain" lists have an entry for each of the level's paths. A point is an index into the path file. */
const speed = {
  /** Extra speed of a rush: 3 makes a chain four times as fast. */
  speedchance: 'number',
  /** Length of a rush in seconds. */
  speedtime: 'number',
  /** Seconds between two chances of a rush. */
  speedcd: 'number',
  /** By chain: [point, share], where the chain slows down and by how much. */
  twaddspeed: 'number[][]',
  /** By chain: the last point at which a chain joins a rush. */
  stopaddspeed: 'number[]',
  /** Probability of a rush at each chance, 0 to 1. */
  speedgailv: 'number',
  /** By chain: the point up to which it rushes in at the start. */
  startstopspeed: 'number[]',
} as const;

/** What a win pays, as [item, count]. A lost battle pays the share that was destroyed. */
const rewards = {
  /** On normal. */
  levelaward: 'number[][]',
  /** On hard. */
  levelaward2: 'number[][]',
  /** On hell. */
  levelaward3: 'number[][]',
} as const;

/** The three chests that a chapter has on each difficulty. Contents are [item, count]. */
const chests = {
  /** By difficulty: the progress in percent that opens each chest. */
  awardboshuid: 'number[][]',
  /** Normal, first chest. */
  awardbox1: 'number[][]',
  /** Normal, second chest. */
  awardbox2: 'number[][]',
  /** Normal, third chest. */
  awardbox3: 'number[][]',
  /** Hard, first chest. */
  awardbox4: 'number[][]',
  /** Hard, second chest. */
  awardbox5: 'number[][]',
  /** Hard, third chest. */
  awardbox6: 'number[][]',
  /** Hell, first chest. */
  awardbox7: 'number[][]',
  /** Hell, second chest. */
  awardbox8: 'number[][]',
  /** Hell, third chest. */
  awardbox9: 'number[][]',
} as const;

const scenery = {
  /** By difficulty: the number of the floor ("bg_") and the walls ("wall"). */
  Levelbg: 'number[]',
  /** Camera zoom. Below 1 shows more of the field. */
  LevelScale: 'number',
} as const;

/** Draw weight added to rare perks, by difficulty. */
const luck = {
  /** After a refresh. */
  giftweight: 'number[]',
  /** Before one. */
  autogiftweight: 'number[]',
} as const;

/** The first chests of a level can have a script: [number of the chest from 1, id, id, ...]. */
const script = {
  /** The perks that a perk chest offers first. */
  entryChoose: 'number[][]',
  /** The weapons that a weapon chest offers first. */
  weaponChoose: 'number[][]',
} as const;

const keyValue = {
  id: 'number',
  configkey: 'string',
  /** What the value means, in Chinese. */
  name: unread('string'),
  /** The value, if it is a number. */
  value: 'number',
  /** The value, if it is a list of lists. */
  content: 'number[][]',
  /** The value, if it is a text. */
  stringvalue: 'string',
  /** The value, if it is a list of numbers. */
  arrayvalue: 'number[]',
} as const;

export const dragoninfo = {
  id: 'number',
  /** Hit points of each segment from the head on, before the level's factor. */
  hp: 'number[]',
  /** Body pieces of the whole chain. */
  allbody: 'number',
  /** Body pieces of a segment. */
  cutbody: 'number',
  /** Chest on each segment: 1 none, 2 perks, 3 weapons, 4 the best perks. */
  boxinfo: 'number[]',
  /** The same on hell. */
  boxinfo2: 'number[]',
  /** Pixels per update, of which there are 60 a second. */
  bodyspeed: 'number',
  /** Number of the skeletons "bd_" (head) and "st_" (body). */
  dragonskin: 'number',
} as const;

export const battle = {
  /** Chapters. "By difficulty" lists have three entries: normal, hard, hell. */
  dragonlevel: {
    id: 'number',
    levelname: 'string',
    /** Number of the path file. 0: the chapter's own number. */
    dragonJsonId: 'number',
    /** The chain on each path: a row of "dragoninfo". */
    dragonId: 'number[]',
    ...goal,
    /** Stamina for a battle, a restart or a sweep. */
    needtili: 'number',
    /** By chain: how far a revive knocks it back, in pixels. */
    dragonbackdis: 'number[]',
    /** Factor on the hit points of all segments on hell. */
    dragonhpdiyu: 'number',
    /** The same on hard. */
    dragonhpkunnan: 'number',
    /** The same on normal. */
    dragonhp: 'number',
    ...speed,
    ...rewards,
    ...chests,
    ...scenery,
    /** Skeleton of the chapter's worm in the hall. */
    bossSpineName: 'string',
    /** Picture of the worm in the list of chapters. */
    bossIcon: 'string',
    /** By difficulty: a tenth of the recommended combat power. */
    needpower: 'number[]',
    ...luck,
    ...script,
  },
  /** Levels of the coin dungeon, one for each of its difficulties. */
  dragonjinzhulevel: {
    id: 'number',
    /** Number of the path file. */
    levelmap: 'number',
    levelname: unread('string'),
    /** The chain on each path: a row of "dragoninfo". */
    dragonId: 'number[]',
    /** Coins dropped by each segment. */
    dragoncoin: 'number[]',
    ...goal,
    /** By chain: how far a revive knocks it back, in pixels. */
    dragonbackdis: 'number[]',
    /** Without effect: the dungeon has no such difficulty. */
    dragonhpdiyu: 'number',
    /** Without effect. */
    dragonhpkunnan: 'number',
    /** A segment without hit points gets a hundred times this number. The dungeon's own factor is `fubennandu`. */
    dragonhp: 'number',
    ...speed,
    ...rewards,
    ...unread(chests),
    ...scenery,
    bossSpineName: unread('string'),
    /** A tenth of the combat power with which `npm run battle` plays it. */
    needpower: 'number[]',
    ...luck,
    ...unread(script),
  },
  /** Enemy chains. */
  dragoninfo,
  /** Weapons. See the list in `src/battle/skills/README.md`. */
  dragonskill: {
    /** Also the id of its shards in "gameProp". */
    id: 'number',
    skillname: 'string',
    /** Description in the hall. */
    skilldesc: 'string',
    /** Description on its card in a battle. */
    skilldescitiao: 'string',
    /** Its class in `src/battle/skills/`. */
    skilllogic: 'string',
    /** -1 hides the weapon everywhere. */
    isshow: 'number',
    /** The chapter whose clearing unlocks it. 0: a player level unlocks it ("levelUpReward"). -1: a gift does. */
    unlockchatper: 'number',
    /** The shards that unlock it, and how many. */
    unlockcount: 'itemData',
    /** How to get it, if the other columns don't say so. */
    unlockstr: 'string',
    /** 1 green, 2 blue, 3 purple, 4 orange. */
    quality: 'number',
    skilltype: unread('number'),
    typemiaoshu: unread('string'),
    /** Damage in percent of the player's attack. */
    skillAttack: 'number',
    /** Seconds between two shots, before attack speed. */
    skillcd: 'number',
    /** Added to the factor of a critical hit: 0.5 is half as much again. */
    skillcriticalharm: 'number',
    /** Added to the player's probability of a critical hit, 0 to 1. */
    skillcriticalchance: 'number',
    /** The bullets that it fires, each with its own cooldown: rows of "dragonbullet". */
    attackstate: 'number[]',
    isattacktarget: unread('number'),
    /** Numbers that only the weapon's class understands. */
    ohtervalue: 'number[]',
  },
  dragonbullet: {
    id: 'number',
    /** What it is, in Chinese. */
    attackdesc: unread('string'),
    /** Its prefab in `bundles/game/prefabs/bullet/`. */
    attackres: 'string',
    /** Seconds added to the weapon's cooldown. */
    attackdealy: 'number',
    /** Range: the vertical distance in pixels at which the weapon begins to fire it. */
    attackscope: 'number',
    /** Factor on the weapon's damage. */
    attackmagnifictaion: 'number',
    /** Scale of the picture. */
    attackscale: 'number',
    /** Speed in units of 50 pixels a second. The daggers' ring turns by as many degrees per update. */
    attackspeed: 'number',
    attackwear: unread('number'),
    isattacktarget: unread('number'),
    attacktime: unread('number'),
    /** Numbers that only the bullet's class understands; for a `LastingBullet` its life and hit interval in seconds. */
    ohtervalue: 'number[]',
    /** 1: the cooldown runs while the bullet is alive. 2: it waits. */
    iswaitCd: 'number',
    /** Buffs that every such bullet has: rows of "dragonbuff". */
    cumbuff: 'number[]',
    /** 2: drawn in the layer for skeletons. */
    isAni: 'number',
    /** Trail: width in pixels, seconds until it fades, colour. */
    tuoweiinfo: 'string[]',
  },
  /** Effects that perks and bullets give. */
  dragonbuff: {
    id: 'number',
    /** What it does, in Chinese. */
    buffdesc: unread('string'),
    /** `BuffType`, which says how each kind uses the other columns. */
    valuetype: 'number',
    /** Duration and interval in seconds. */
    valuetime: 'number[]',
    /** Chance in percent. */
    probability: 'number[]',
    /** Amounts, usually in percent. The first one adds up over all buffs of a kind. */
    value: 'number[]',
  },
  /** Perks, which the columns call words ("citiao"). One can appear if it meets all conditions below. */
  dragonword: {
    id: 'number',
    /** Condition: this weapon is in use. -1: it improves all weapons, and only the gift of a harder difficulty has it. */
    weaponId: 'number',
    icon: 'string',
    /** Description. */
    citiaomiaoshu: 'string',
    /** Description while the weapon's level is too low. */
    citiaomiaoshu2: 'string',
    /** Title. */
    citiaobiaoti: 'string',
    /** Condition: these perks have been taken before. */
    citiaoshowif: 'number[]',
    /** What it does: rows of "dragonbuff". */
    citiaoshuzhitype: 'number[]',
    /** Draw weight on normal. Condition: it isn't 0, whatever the difficulty. */
    weigth: 'number',
    /** Draw weight on hard. */
    weigthkunnan: 'number',
    /** Draw weight on hell. */
    weigthdiyu: 'number',
    /** Condition: it has been taken less often in this battle. -1: once. */
    citiaochuxian: 'number',
    /** 1 green, 2 blue, 3 purple, 4 orange. Bonuses make 3 and 4 more likely. */
    quality: 'number',
    /** Condition: the weapon has this level. */
    jiesuo: 'number',
    name: unread('string'),
    iswujin: unread('number'),
  },
  /** Visual effects on hit segments. The code knows them by id. */
  dragoneffect: {
    id: 'number',
    /** Prefab in `bundles/game/prefabs/effects.ts`. */
    effectres: 'string',
    /** Animation that its skeleton plays. */
    effectaniname: 'string',
  },
  /** Dungeons. */
  dragonenewmodule: {
    id: 'number',
    /** `DungeonKind`, and the number of its pictures. */
    fubenres: 'number',
    fubenname: 'string',
    /** Reward on the first difficulty, as [item, count]. */
    fubenaward1: 'number[][]',
    /** On the second difficulty. */
    fubenaward2: 'number[][]',
    /** On the third difficulty. */
    fubenaward3: 'number[][]',
    /** On the fourth difficulty. */
    fubenaward4: 'number[][]',
    /** On the fifth difficulty. */
    fubenaward5: 'number[][]',
    /** Runs a day for stamina. Further ones cost a video. */
    fubenfreecount: 'number',
    /** 1: listed. */
    fubeisopen: 'number',
    /** Factor on the chains' hit points for each difficulty. */
    fubennandu: 'number[]',
    /** The chapter that must be unlocked. */
    fubenjiesuo: 'number',
    /** Revives in a run. */
    fubenfuhuo: 'number',
    /** How far a revive knocks the chain back, in pixels. */
    fubenhoutui: 'number',
    /** Stamina for a run or a sweep. */
    tili: 'number',
    /** Free sweeps a day. */
    saodangcount: 'number',
    /** Sweeps a day for a video. */
    adsaodangcount: 'number',
  },
  /** Tuning values. Each key is a field of `GameControlConfig`, which explains it. */
  dragonconfig: keyValue,
  /** Switches and texts. */
  dragonconfig2: keyValue,
} as const;
