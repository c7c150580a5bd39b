import { unread } from '../layout';

/* Store products, paid offers, the shop, chests, sign-in and tasks. */

/** A step of a reward track, which pays once for free and once more to those who bought the track. */
const tracks = {
  /** For free. */
  rewards: 'itemData[]',
  /** Weapons for free. */
  weapon: 'number[]',
  /** For buyers. */
  viprewards: 'itemData[]',
  /** Weapons for buyers. */
  vipweapon: 'number[]',
} as const;

export const shop = {
  /** Products of the app stores. The ids are those of `IapShopId`, as in all offers. */
  purchaseConfig: {
    id: 'number',
    propId: unread('number'),
    Name: unread('string'),
    /** Product id in the Android store. */
    GpPurchaseID: 'string',
    /** Product id in the iOS store. */
    IosPurchaseID: 'string',
    /** "消耗型" can be bought again, "非消耗型" is restored on a new device. */
    Pricing: 'string',
    /** Price in US dollars, shown until the store names its own. */
    Content: 'string',
    Diamond: unread('number'),
    AdvertisingCoupon: unread('number'),
    PurpleWeapon: unread('number'),
    Power: unread('number'),
    BlueChest: unread('number'),
    purpleChest: unread('number'),
    OrangeChest: unread('number'),
    RedChest: unread('number'),
    OrangeFragments: unread('number'),
  },
  /** What a paid offer gives. */
  ipaShopConfig: {
    id: 'number',
    name: unread('string'),
    /** Price in US dollars; in a host's own currency, ten times as much. */
    price: 'number',
    /** Items, if the offer has no table of its own. */
    getdata: 'itemData[]',
    /** Weapons, likewise. */
    weaponid: 'number[]',
    /** Seconds for which a card or pass is valid. */
    addtime: 'number',
    /** The shop that sells it on the order server. */
    shopId: 'string',
    /** Its name on the order server. */
    merchandiseId: 'string',
  },
  /** Goods of the shop tab. */
  todayShop: {
    id: 'number',
    /** The item for sale. */
    propId: 'number',
    /** `ShopType`: 1 daily deal, 2 diamonds, 3 gold. */
    type: 'number',
    /** Items per purchase. */
    count: 'number',
    /** Name of the deal. */
    showName: 'string',
    /** The paid offer that sells it, or 0. */
    iapShopId: 'number',
    /** Price before the discount. Empty: free. */
    cost: 'itemData',
    /** Factors on the price, of which each day draws one: 0.7 is 30 % off. */
    discount: 'number[]',
    /** Draw weight among the daily deals. */
    weight: 'number',
    /** On sale every day. */
    fixed: 'boolean',
    /** Purchases a day before the videos of `adCount`: at the price, or free if there is none. */
    buyCount: 'number',
    /** Further purchases a day for a video. */
    adCount: 'number',
    refresh: unread('number'),
    /** Factor on gold that grows with the player's level. */
    goldxiyoudu: 'number',
  },
  /** What the shop's chests hold, which grows with their level. Their price is in `GameControlConfig`. */
  shopBoxLevel: {
    /** The chest level, from 1. */
    id: 'number',
    level: unread('number'),
    /** Diamonds to spend until the next level. 0: the last one. */
    exp: 'number',
    /** Gold in a normal chest. */
    moneyCount: 'number',
    /** Shards in a normal chest by the weapon's quality, from 1. */
    rewards: 'number[]',
    /** Gold in a premium chest. */
    bigMoneyCount: 'number',
    /** Shards in a premium chest. */
    bigRewards: 'number[]',
  },
  /** Idle chests, one row for each colour. */
  guajibox: {
    id: 'number',
    name: 'string',
    boxlevel: unread('number'),
    /** Points for which the points track gives a chest of this colour. */
    voxjifen: 'number',
    /** Points for opening one. */
    addpoint: 'number',
    /** Contents, as [item, count]. */
    boxjiangli: 'number[][]',
    /** Text below the chest. */
    boxtip: 'string',
    /** Factor on gold that grows with the player's level. */
    goldxiyoudu: 'number',
  },
  /** Growth fund. */
  jiJin: {
    id: 'number',
    /** The player's level that pays this step. */
    level: 'number',
    ...tracks,
  },
  /** Battle pass. The id is the pass level. */
  zhanLing: {
    id: 'number',
    /** Points from the level before to this one. */
    needpoint: 'number',
    /** Price of the whole level, for those who don't want to earn it. */
    price: 'itemData',
    ...tracks,
  },
  /** Month cards and the lifetime card. Their bonuses last as long as the card. */
  yuekaconfig: {
    id: 'number',
    name: 'string',
    /** -1: not for sale. */
    isShow: 'number',
    /** The paid offer that sells it. */
    shopId: 'number',
    /** Items at purchase. */
    rewards: 'itemData[]',
    /** Items a day. */
    dayrewards: 'itemData[]',
    /** Further steps of the battle's speed button. */
    dragonMoveSpeed: 'number',
    /** Further free perk refreshes per battle. */
    ciTiaoResetCount: 'number',
    /** Further free sweeps a day. */
    saoDangCount: 'number',
    /** Higher battle rewards, in percent. */
    gameRewardScale: 'number',
    /** 1: the player may take off the first weapon, the pill. */
    canDownYaoWan: 'number',
    infostrs: unread('string[]'),
  },
  /** First-purchase gift. */
  shouchonggift: {
    id: 'number',
    shopId: unread('number'),
    /** How often it can be bought. */
    count: 'number',
    rewards: 'itemData[]',
    weapon: 'number[]',
  },
  /** Sign-in. The id is the day. */
  sevenday: {
    id: 'number',
    /** Label of the day. */
    day: 'string',
    awards: 'itemData[]',
    weaponid: 'number[]',
    double: unread('number'),
  },
  /** Daily tasks. */
  taskReward: {
    id: 'number',
    /** What to do: a row of "taskTypeEnum". */
    taskType: 'number',
    /** How often. */
    needValue: 'number',
    needFinishId: unread('number'),
    /** Points for the day, the week and the battle pass. */
    point: 'number',
  },
  /** Chests for task points. */
  taskPointBox: {
    id: 'number',
    /** 0: points of the day. 1: points of the week. */
    dayType: 'number',
    needPoint: 'number',
    rewardType: 'itemData',
  },
  /** Kinds of task. The ids are those of `TaskType`. */
  taskTypeEnum: {
    id: 'number',
    type: unread('string'),
    /** The task's text, with an X for the count. */
    info: 'string',
  },
  /** Rewards for launching the game from the host app's sidebar or from the home screen. */
  cblDayReward: {
    id: 'number',
    /** 0 sidebar, 1 home screen. */
    type: 'number',
    /** Earlier days with such a launch. */
    day: 'number',
    title: 'string',
    awards: 'itemData[]',
  },
  /** Feed subscriptions of a mini-game host. */
  subscribe: {
    id: 'number',
    /** The game's id on the host. */
    appId: 'string',
    gameName: unread('string'),
    tmplId: unread('string'),
    /** The host's content ids, separated by commas. */
    contentIDs: 'string',
    /** `FeedSceneId`. */
    sceneIDs: 'number',
    /** Minutes until the feed message is due. */
    interTime: 'number',
    desc: unread('string'),
    /** `FeedGameExtra`, or empty. */
    extra: 'string',
  },
  /** Redeem codes. */
  duihuanma: {
    id: 'number',
    /** The code. */
    duihuanmahao: 'string',
    /** [id, count]: an item, a weapon (id + 100000) or a paid offer (id + 200000). */
    duihuanaward: 'number[][]',
    /** Local time at which it expires, such as "2026-1-31 23:59:59". */
    duihuantime: 'string',
    /** The players who may use it. Empty: everybody. */
    forID: 'string[]',
  },
  /** Compensation for players whose progress came from an older version. */
  CloudArchiveConfig: {
    id: 'number',
    /** For players beyond this level; the last row that fits counts. */
    LevelId: 'number',
    rewards: 'itemData[]',
  },
} as const;
