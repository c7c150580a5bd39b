/** Shared ids, guide steps, small records, and the tuning values with their defaults. */

/** Items the player can hold or receive: the ids of the table "gameProp". 1 to 20 are the shards of the weapons with the same id. */
export enum PropId {
  /** fragment of weapon 1 (little heart) */
  小爱心 = 1,
  /** fragment of weapon 2 (bone spur) */
  骨质增生 = 2,
  /** fragment of weapon 3 (alcohol bottle) */
  酒精瓶 = 3,
  /** fragment of weapon 4 (small medical tower) */
  小医疗塔 = 4,
  /** fragment of weapon 5 (large scalpel) */
  大型手术刀 = 5,
  /** fragment of weapon 6 (satellite storm) */
  卫星风暴 = 6,
  /** fragment of weapon 7 (magnetic-storm medical kit) */
  磁暴医疗包 = 7,
  /** fragment of weapon 8 (tadpole) */
  蝌蚪 = 8,
  /** fragment of weapon 9 (medical swab) */
  医用棉签 = 9,
  /** fragment of weapon 10 (herbal compendium) */
  本草纲目 = 10,
  /** fragment of weapon 11 (laser scalpel) */
  激光手术刀 = 11,
  /** fragment of weapon 12 (cold remedy) */
  感冒灵 = 12,
  /** fragment of weapon 13 (a single hair) */
  一根毛 = 13,
  /** fragment of weapon 14 (disinfectant) */
  消毒水 = 14,
  /** fragment of weapon 15 (snot-dragon power) */
  鼻涕龙之力 = 15,
  /** fragment of weapon 16 (bone claw) */
  九阴白骨爪 = 16,
  /** fragment of weapon 17 (prosthesis) */
  假肢 = 17,
  /** fragment of weapon 18 (defibrillator) */
  除颤器 = 18,
  /** fragment of weapon 19 (massage stick) */
  按摩棒 = 19,
  /** fragment of weapon 20 (health-insurance card) */
  医保卡 = 20,
  /** gold */
  金币 = 1001,
  /** diamonds */
  钻石 = 1002,
  /** stamina */
  体力 = 1003,
  /** ad voucher (skips one rewarded video) */
  免广卡 = 1004,
  /** silver coin (nothing uses it) */
  银币 = 1005,
  /** screw (nothing uses it) */
  螺丝 = 1006,
  /** diamond pack: a reward of n packs is received as n diamonds */
  钻石礼包 = 2001,
  /** ad-voucher pack: received as that many ad vouchers */
  免广卡礼包 = 2002,
  /** green weapon fragment: received as fragments of unlocked green weapons */
  绿色武器碎片 = 2003,
  /** blue weapon fragment */
  蓝色武器碎片 = 2004,
  /** purple weapon fragment */
  紫色武器碎片 = 2005,
  /** green chest */
  绿色宝箱 = 2006,
  /** blue chest */
  蓝色宝箱 = 2007,
  /** purple chest */
  紫色宝箱 = 2008,
  /** orange chest */
  橙色宝箱 = 2009,
  /** red chest */
  红色宝箱 = 2010,
  /** orange weapon fragment */
  橙色武器碎片 = 2011,
  /** red weapon fragment */
  红色武器碎片 = 2012,
  /** collectible material 1 (airbag) */
  安全气囊 = 3001,
  /** collectible material 2 (detector) */
  检测仪 = 3002,
  /** collectible material 3 (cola) */
  生可乐 = 3003,
  /** collectible material 4 (emergency escape) */
  紧急避险 = 3004,
  /** collectible material 5 (thermos cup) */
  恒温杯 = 3005,
  /** collectible material 6 (iced coffee) */
  冰美式 = 3006,
  /** collectible material 7 (heart pill) */
  速效救心丸 = 3007,
  /** collectible material 8 (salted-fish sword) */
  咸鱼剑 = 3008,
  /** collectible material 9 (heirloom flatbread) */
  祖传大饼 = 3009,
  /** collectible material 10 (workhorse) */
  纯牛马 = 3010,
  /** collectible material 11 (face mask) */
  n95promax = 3011,
  /** collectible material 12 (injection) */
  颗兴 = 3012,
  /** collectible material 13 (air purifier) */
  空气净化器 = 3013,
  /** collectible material 14 (inhaler) */
  舒呼 = 3014,
  /** collectible material 15 (treadmill) */
  跑步机 = 3015,
  /** paid diamond pack: received as diamonds */
  充值钻石礼包 = 4001,
  /** end marker, one past the last item id; never an item */
  道具尽头 = 4002,
}

/** The column `type` of "gameProp". */
export enum PropType {
  /** weapon fragment: item icons show the shard mark; receiving one re-evaluates the weapon-upgrade red point */
  武器碎片 = 1,
  /** basic currency */
  基础货币 = 2,
  /** chest or pack */
  宝箱 = 3,
  /** collectible fragment: item icons show the shard mark */
  藏品碎片 = 4,
}

/** Weapons, by their id in "dragonskill". */
export enum SkillId {
  小爱心 = 1,
  骨质增生 = 2,
  酒精瓶 = 3,
  小医疗塔 = 4,
  大型手术刀 = 5,
  卫星风暴 = 6,
  磁暴医疗包 = 7,
  蝌蚪 = 8,
  医用棉签 = 9,
  本草纲目 = 10,
  激光手术刀 = 11,
  感冒灵 = 12,
  一根毛 = 13,
  消毒水 = 14,
  鼻涕龙之力 = 15,
  九阴白骨爪 = 16,
  假肢 = 17,
  除颤器 = 18,
  按摩棒 = 19,
  医保卡 = 20,
  /** One past the last weapon. */
  技能尽头 = 21,
}

/** Paid offers; apart from `免广卡` the row ids of "purchaseConfig". */
export enum IapShopId {
  /** small month card */
  小月卡 = 1,
  /** large month card */
  大月卡 = 2,
  /** lifetime card */
  终生卡 = 3,
  /** first-charge gift */
  首充大礼包 = 1001,
  /** battle pass */
  战令 = 2001,
  /** growth fund */
  基金 = 3001,
  /** diamond pack 1 */
  钻石礼包1 = 4001,
  /** diamond pack 2 */
  钻石礼包2 = 4002,
  /** diamond pack 3 */
  钻石礼包3 = 4003,
  /** diamond pack 4 */
  钻石礼包4 = 4004,
  /** diamond pack 5 */
  钻石礼包5 = 4005,
  /** diamond pack 6 */
  钻石礼包6 = 4006,
  /** ad-free card */
  免广卡 = 5001,
}

/** Scenes of feed messages exchanged with a host. */
export enum FeedSceneId {
  /** offline earnings: on launch from such a feed the hall opens the month-card view or the idle-chest view */
  离线收益场景 = 1,
  /** stamina restored: on launch the hall shows its feed hint */
  体力恢复场景 = 2,
  /** important-event drop: on launch the hall opens the feed gift once a day; also the default scene of any feed launch */
  重要事件掉落 = 3,
}

/** The tutorial guides whose steps the player data keeps. */
export enum GuideName {
  初始引导 = 'gamePlay',
  武器升级 = 'upEquipLevel',
  人物升级 = 'upPlayerLevel',
}

export enum GamePlayGuideIndex {
  /** Not done yet, so the game starts straight into the first battle. */
  引导初始 = 0,
  引导完结 = 1,
}

export enum UpSkillLevelGuideIndex {
  第一次通关 = 1,
  引导点击武器 = 2,
  引导完结 = 3,
}

export enum UpPlayerLevelGuideIndex {
  通关第二章 = 1,
  引导点击升级界面 = 2,
  引导完结 = 3,
}

/** Hall features that a player level unlocks: the column `viewName` of "module_unlock". */
export enum ModuleUnlockType {
  Module_UpLevel = 'Module_UpLevel',
  KunNanGame = 'KunNanGame',
  DiYuGame = 'DiYuGame',
  UI_TaskView = 'UI_TaskView',
  UI_ZhanLingView = 'UI_ZhanLingView',
  UI_ShouChongGift = 'UI_ShouChongGift',
  UI_JiJinView = 'UI_JiJinView',
}

/** Clips of the bundle "animation". */
export enum ConstName {
  common_in = 'common_in',
  common_out = 'common_out',
  window_in = 'window_in',
  window_out = 'window_out',
}

/** The extra tag of an offline-earnings feed. */
export enum FeedGameExtra {
  月卡 = 'yueka',
  挂机宝箱 = 'guajibaoxiang',
}

/** Kinds of subscription message. */
export enum DingYueTypeId {
  体力 = 1,
  挂机宝箱 = 2,
  月卡 = 3,
  关卡宝箱 = 4,
}

/** By rank - 1; higher ranks show the last one. */
export const dengJieLevelStrs = ['I', 'II', 'III', 'IV', 'V', 'VI', 'VII', 'VIII', 'IX', 'X'];
/** By quality - 1. */
export const qualityNames = ['普通', '精良', '稀有', '史诗', '传说'];

/** The saved state of one weapon. */
export class EquipSaveData {
  level = 0;
  isUnLock = false;
}

export class GMControlData {
  /** The first perk of a choice is one of quality 4 whenever there is one. */
  mustOuJinJIn = false;
}

export class EventViewOpenData {
  tipStr = '';
  titleStr = '';
  btnStrs: string[] = [];
  clickFuncs: (() => void)[] = [];
}

/** Global tuning values. Rows of the table "dragonconfig" overwrite the field that bears their key. */
export class GameControlConfig {
  /** Minutes for each regenerated stamina point. */
  addPowerTime = 3;
  /** Seconds between two uploads of one record, and between two purchases of one product. */
  severdatatime = 3;
  gmFenZuId = -1;
  /** Minutes until the next idle chest, by the number earned today. */
  addBoxTimes = [3, 3, 3, 5, 5, 5, 10, 10, 10, 15, 15, 15, 30];
  /** Hours of idle time that count. */
  maxBoxTime = 12;
  /** Colours of idle chests: green, blue, purple, orange, red. */
  addBoxWeight = [10, 0, 0, 0, 0];
  sendFeedTanChuangLevel = 2;
  /** Diamonds for a common and a premium chest. */
  ptBoxPrice = 30;
  gjBoxPrice = 200;
  /** Per battle: the perk refreshes, and the "take all" offers, that videos can buy. */
  wordshuaxincount = 3;
  wordhuodecount = 1;
  /** The same for the opening gift of a harder difficulty, after its free refreshes. */
  nanDuCiTiaoShuaXinVideo = 1;
  nanDuCiTiaoShuaXinFree = 2;
  /** The combat-power deficit above which the game warns before a chapter. */
  zhanlivalue = 500;
  markPeopleCount = 0;
  dingYueGameCD = 3;
  feedGameIds = [1001, 1002, 2004];
  feedGameMinCounts = [1, 1, 1];
  feedGameMaxCounts = [1000, 100, 10];
  isCanGMCode = 0;
  /** 1: gold from shops and chests grows with the player's level, by the two numbers below. */
  isOpenGoldChange = 0;
  baseGoldNum = 100;
  goldLevelNum = 5;
  /** The highest speed step of a battle without paid bonuses. */
  normalSpeed = 2;
  /** Seconds between two automatic saves. */
  severalldatatime = 60;
  feedSendCdTime = 30;
  shareImgUrl = '';
}
