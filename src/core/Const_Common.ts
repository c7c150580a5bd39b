/** Shared ids, guide steps, small records, and the tuning values with their defaults. */

/**
 * Weapons, by their id in "dragonskill". The names are older than the weapons, so some are those of another one.
 * `src/battle/skills/README.md` lists all weapons, also those without a name here.
 */
export enum SkillId {
  /** the pill */
  小爱心 = 1,
  /** the frost flower; the bone spurs are 7 */
  骨质增生 = 2,
  /** the fizzing tablet */
  酒精瓶 = 3,
  /** the medical tower */
  小医疗塔 = 4,
  /** the big scalpel */
  大型手术刀 = 5,
  /** the storm cloud */
  卫星风暴 = 6,
  /** the bone spurs */
  磁暴医疗包 = 7,
  /** the tadpoles */
  蝌蚪 = 8,
  /** the cotton swab */
  医用棉签 = 9,
  /** the spell book */
  本草纲目 = 10,
  /** the laser scalpel */
  激光手术刀 = 11,
  /** a cold remedy, which never became a weapon */
  感冒灵 = 12,
  /** the needle; the hair is 21 */
  一根毛 = 13,
  /** the disinfectant */
  消毒水 = 14,
  /** the dragon with a cold */
  鼻涕龙之力 = 15,
  /** the back scratcher */
  九阴白骨爪 = 16,
  /** the flying leg */
  假肢 = 17,
  /** the defibrillator */
  除颤器 = 18,
  /** the massage roller */
  按摩棒 = 19,
  /** an insurance card, which never became a weapon */
  医保卡 = 20,
  /** One past the last name, not past the last weapon. */
  技能尽头 = 21,
}

/** Items the player can hold or receive: the ids of the table "gameProp". */
export enum PropId {
  // A weapon's shards have the weapon's id.
  小爱心 = SkillId.小爱心,
  骨质增生 = SkillId.骨质增生,
  酒精瓶 = SkillId.酒精瓶,
  小医疗塔 = SkillId.小医疗塔,
  大型手术刀 = SkillId.大型手术刀,
  卫星风暴 = SkillId.卫星风暴,
  磁暴医疗包 = SkillId.磁暴医疗包,
  蝌蚪 = SkillId.蝌蚪,
  医用棉签 = SkillId.医用棉签,
  本草纲目 = SkillId.本草纲目,
  激光手术刀 = SkillId.激光手术刀,
  感冒灵 = SkillId.感冒灵,
  一根毛 = SkillId.一根毛,
  消毒水 = SkillId.消毒水,
  鼻涕龙之力 = SkillId.鼻涕龙之力,
  九阴白骨爪 = SkillId.九阴白骨爪,
  假肢 = SkillId.假肢,
  除颤器 = SkillId.除颤器,
  按摩棒 = SkillId.按摩棒,
  医保卡 = SkillId.医保卡,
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
  /** green weapon shards: received as shards of random unlocked green weapons */
  绿色武器碎片 = 2003,
  /** blue weapon shards */
  蓝色武器碎片 = 2004,
  /** purple weapon shards */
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
  /** orange weapon shards */
  橙色武器碎片 = 2011,
  /** red weapon shards */
  红色武器碎片 = 2012,
  /** shards of the airbag */
  安全气囊 = 3001,
  /** shards of the beeper */
  检测仪 = 3002,
  /** shards of the fizzy cola */
  生可乐 = 3003,
  /** shards of the first-aid kit on a parachute */
  紧急避险 = 3004,
  /** shards of the teapot that stays warm */
  恒温杯 = 3005,
  /** shards of the bubble tea */
  冰美式 = 3006,
  /** shards of the jar of candy */
  速效救心丸 = 3007,
  /** shards of the salted-fish sword */
  咸鱼剑 = 3008,
  /** shards of the family flatbread */
  祖传大饼 = 3009,
  /** shards of the workhorse */
  纯牛马 = 3010,
  /** shards of the super mask */
  n95promax = 3011,
  /** shards of the brave syringe */
  颗兴 = 3012,
  /** shards of the air purifier */
  空气净化器 = 3013,
  /** shards of the bottled breath */
  舒呼 = 3014,
  /** shards of the trainers that never stop */
  跑步机 = 3015,
  /** paid diamond pack: received as diamonds */
  充值钻石礼包 = 4001,
  /** end marker, one past the last item id; never an item */
  道具尽头 = 4002,
}

/** The column `type` of "gameProp". */
export enum PropType {
  /** weapon shards: item icons show the shard mark; receiving one re-evaluates the weapon-upgrade red point */
  武器碎片 = 1,
  /** basic currency */
  基础货币 = 2,
  /** chest or pack */
  宝箱 = 3,
  /** collectible shards: item icons show the shard mark */
  藏品碎片 = 4,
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
  /** five ad vouchers */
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

/**
 * Global tuning values. The table "dragonconfig" is made from these, so change them here. Only a remote table can hold
 * other values, which then replace the fields that bear their keys.
 */
export class GameControlConfig {
  /** Minutes for each regenerated stamina point. */
  addPowerTime = 20;
  /** Seconds between two uploads of one record, and between two purchases of one product. */
  severdatatime = 3;
  /** Nothing reads it. */
  gmFenZuId = 99;
  /** Minutes until the next idle chest, by the number earned today. The last one repeats. */
  addBoxTimes = [3, 3, 3, 5, 5, 5, 10, 10, 10, 15, 15, 15, 30];
  /** Hours of idle time that count. */
  maxBoxTime = 12;
  /** Draw weights of an idle chest's colour: green, blue, purple, orange, red. */
  addBoxWeight = [10, 0, 0, 0, 0];
  /** The furthest chapter from which a win may offer a mini-game host's subscription. */
  sendFeedTanChuangLevel = 3;
  /** Price of a normal chest in the shop, in diamonds. */
  ptBoxPrice = 50;
  /** Price of a premium chest in the shop, in diamonds. */
  gjBoxPrice = 300;
  /** Perk refreshes per battle that videos can buy. */
  wordshuaxincount = 3;
  /** "Take all" offers per battle that videos can buy. */
  wordhuodecount = 2;
  /** Refreshes of a harder difficulty's opening gift that videos can buy, after the free ones. */
  nanDuCiTiaoShuaXinVideo = 1;
  /** Free refreshes of that gift. */
  nanDuCiTiaoShuaXinFree = 2;
  /** The combat-power deficit above which the game warns before a chapter. */
  zhanlivalue = 500;
  /** Nothing reads it. */
  markPeopleCount = 0;
  /** Wins between two offers of a mini-game host's subscription. */
  dingYueGameCD = 3;
  /** The items of a mini-game host's launch gift. */
  feedGameIds = [1001, 1002, 2003];
  /** The fewest of each. */
  feedGameMinCounts = [500, 50, 10];
  /** The most of each. */
  feedGameMaxCounts = [1000, 100, 20];
  /** 1: the redeem screen accepts the developers' code. */
  isCanGMCode = 0;
  /** 1: gold from shops and chests grows with the player's level, by the two numbers below. */
  isOpenGoldChange = 1;
  /** Gold at level 0, before the good's own factor. */
  baseGoldNum = 100;
  /** Every so many levels add as much gold. */
  goldLevelNum = 5;
  /** The highest speed step of a battle without paid bonuses. */
  normalSpeed = 2;
  /** Seconds between two automatic saves. */
  severalldatatime = 180;
  /** Minutes between two messages to a mini-game host's feed. */
  feedSendCdTime = 30;
  /** Picture or template on a mini-game host's share card. */
  shareImgUrl = '';
}
