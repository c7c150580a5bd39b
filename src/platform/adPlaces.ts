/**
 * What limits an offer of a rewarded video while its reward is free:
 * - `battle`: it is free once per battle.
 * - `day`: all offers of this kind share `FREE_PER_DAY`.
 * - `own`: only what its screen counts itself, as for the goods of the shop.
 */
export type FreeLimit = 'battle' | 'day' | 'own';

/** Without an ad provider, so many rewards a day are given without a video, apart from those with another limit. */
export const FREE_PER_DAY = 10;

/** Every button that offers a rewarded video, by the name that hosts and analytics know it by. */
export const AD_PLACES = {
  // Battle: revive, take all cards, refresh the cards, double the reward.
  战斗复活: 'battle',
  词条全都要: 'battle',
  词条换一批: 'day',
  结算双倍领取: 'day',
  // Chapter sweep and stamina.
  视频扫荡: 'day',
  视频购买体力: 'own',
  // Dungeons: entry, sweep, double reward, the two revives, refresh of the icons.
  副本视频挑战: 'day',
  副本扫荡: 'day',
  副本玩法奖励翻倍: 'day',
  副本玩法再玩一次: 'day',
  diz复活: 'day',
  副本刷新子弹: 'day',
  // Side games: play again. The list of side games starts them for nothing, so this isn't counted.
  直播玩法再玩一次: 'own',
  // Shop: new daily deals, goods, the normal and the fine chest.
  商城视频刷新每日商店: 'day',
  商店视频购买: 'own',
  商城视频购买普通宝箱: 'own',
  商城视频购买精致宝箱: 'own',
  // Refund of all weapon levels, for developers.
  视频洗点: 'day',
} as const satisfies Record<string, FreeLimit>;

export type AdPlace = keyof typeof AD_PLACES;
