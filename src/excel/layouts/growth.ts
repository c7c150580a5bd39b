import { unread } from '../layout';

/** Role and weapon upgrades, collectibles, items and the hall's configuration. */
export const growth = {
  /** The role's attributes before any bonus. */
  attributeBase: {
    id: 'number',
    name: unread('string'),
    /** The attribute: a row of "attributeType". */
    type: 'number',
    /** Amount, in the attribute's unit. */
    value: 'number',
  },
  /**
   * The role's attributes, which the code knows by id: 1 attack, 2 speed of cooldowns (1 is normal), 3 critical
   * chance (0 to 1), 4 critical damage (%), 5 rare perks (%), 6 slower worms (%), 7 battle rewards (%), 8 a weapon at
   * the start of a battle, 9 free perk refreshes.
   */
  attributeType: { id: 'number', name: 'string', quality: unread('number'), des: unread('string') },
  /** Ranks of the role. The id is the rank. */
  attributeUplevel: {
    id: 'number',
    /** The rank's title. */
    name: 'string',
    /** Attributes and amounts shown when the rank is reached. They have no effect. */
    value: 'itemData[]',
  },
  /** Upgrades of the role, in order. */
  player_Uplevel: {
    id: 'number',
    /** 1 attack, 2 critical chance, 3 cooldowns. */
    type: 'number',
    /** The rank, from 1, in which it is for sale. */
    dengjie: 'number',
    /** The attribute that it raises: a row of "attributeType". */
    attributeId: 'number',
    /** Amount added, in the attribute's unit. */
    addValue: 'number',
    /** The item that it costs. */
    richType: 'number',
    /** How many of them. */
    richNum: 'number',
  },
  /** Rewards for the player's level, the number of upgrades bought. */
  levelUpReward: {
    id: 'number',
    level: 'number',
    /** -1 the gift for new players, 1 items, 2 a weapon or a bonus. */
    type: 'number',
    propRewards: 'itemData[]',
    /** Weapons that it unlocks. */
    skillIds: 'number[]',
    /** Weapon slots, from 0, that it opens. */
    shangZhenIndex: 'number[]',
    /** Number of its background in the list of rewards. */
    bgIndex: 'number',
    /** The hall tab that it opens. */
    unlockViewName: 'string',
    /** Name of a bonus that is no item. */
    otherRewardName: 'string',
    /** Description of that bonus. */
    infoStr: 'string',
    /** Icon of that bonus. */
    otherRewardIcon: 'string',
    /** The attribute that it raises for good: a row of "attributeType". */
    attributeId: 'number',
    /** Amount added, in the attribute's unit. */
    attributeValue: 'number',
    skinId: unread('number'),
  },
  /** Upgrades of each weapon, in order. */
  weaponlevel: {
    id: 'number',
    weaponId: 'number',
    /** The item that it costs: the weapon's shards. */
    needPropId: 'number',
    /** How many of them. */
    shengjixiaohao: 'number',
    /** Damage added, in percent. */
    addAtk: 'number',
    money: unread('number'),
  },
  collectibles: {
    id: 'number',
    goodsname: 'string',
    /** 1 to 3: its group and the colour of its frame. */
    quality: 'number',
    des: unread('string'),
    attributeId: unread('number'),
    taotype: unread('number'),
    citiaoid: unread('number'),
  },
  /** Upgrades of each collectible, in order. The first one makes it the player's. */
  collectibleslevel: {
    id: 'number',
    collectiblesId: 'number',
    /** The item that it costs: the collectible's shards. */
    needPropId: 'number',
    /** How many of them. */
    shengjixiaohao: 'number',
    /** Attributes that the collectible raises at this level: rows of "attributeType". */
    attributeIds: 'number[]',
    /** The total amount for each of them, earlier levels included. */
    attributeValues: 'number[]',
  },
  /** Features that a cleared chapter opens. */
  module_unlock: {
    /** Saved once the feature has been announced. */
    id: 'number',
    name: 'string',
    /** The name by which the code asks for it: `ModuleUnlockType`, or a screen. */
    viewName: 'string',
    unlockIcon: 'string',
    /** The chapter that must be cleared. */
    unlock: 'number',
    infoStr: 'string',
    /** 1: a popup announces it. */
    isShow: 'number',
    /** 1: the popup counts as the announcement. 0: the finger that points at the feature does. */
    nowSave: 'number',
  },
  /** Items. The ids are those of `PropId`. */
  gameProp: {
    id: 'number',
    name: 'string',
    /** `PropType`. */
    type: 'number',
    /** Colour of its frame: 1 green, 2 blue, 3 purple, 4 orange, 5 red. */
    quality: 'number',
    icon: 'string',
    des: 'string',
  },
  /** Buttons at the sides of the hall's first tab, in order. */
  hallBtnConfig: {
    id: 'number',
    /** 1 left, 2 right, 0 nowhere. */
    leftOrRight: 'number',
    /** Picture. Some names also decide what the button does. */
    iconName: 'string',
    /** Skeleton that replaces the picture. */
    spineName: 'string',
    /** The screen that it opens. */
    viewName: 'string',
    /** Label. */
    showName: 'string',
    /** The red point on it: `RedPointType`, or 0. */
    redpointType: 'number',
    /** The chapter that must be cleared. */
    unlock: 'number',
    /** 1: hidden before `unlock`, and once the first-purchase gift is bought. */
    showrule: 'number',
  },
  /** Side games in the hub. `src/liveops/hub/sideGames.ts` says which id is which. */
  moreGameConfig: {
    id: 'number',
    name: 'string',
    icon: 'string',
    /** The chapter that must be cleared. */
    unlock: 'number',
    /** -1: not listed. */
    isopen: 'number',
  },
  /** Texts. The game looks them up by their simplified Chinese. */
  i18n: {
    id: 'number',
    /** A second key, such as "1_0001". */
    strkey: 'string',
    /** Simplified Chinese. */
    zh: 'string',
    /** Traditional Chinese. */
    hk: 'string',
    /** English. */
    en: 'string',
    /** Japanese. */
    ja: 'string',
    /** Korean. */
    ko: 'string',
  },
  /** Notices of new versions. */
  dragongongao: {
    id: 'number',
    /** Title. */
    desc: 'string',
    content: 'string',
  },
} as const;
