/** Internal strings that the scanner can't recognise as hidden from players. */
export const UNSHOWN: ReadonlySet<string> = new Set([
  '引导完结', // a guide step, for analytics
  ...['词条换一批', '词条全都要', '结算双倍领取', '战斗复活', '主玩法结算'], // ad placements
  ...['直播玩法再玩一次', '任务'], // the replay's ad placement and an analytics tag
  ...['视频扫荡', '视频购买体力'], // ad places of the fighting tab
  ...['商店视频购买', '商城视频刷新每日商店', '商城视频购买普通宝箱', '商城视频购买精致宝箱'], // the shop's ad places
  ...['商城购买普通宝箱', '商城购买精致宝箱', '商城钻石购买普通宝箱', '商城钻石购买精致宝箱'], // analytics tags
  ...['副本玩法再玩一次', '副本玩法奖励翻倍', 'diz复活'], // ad places of the dungeons' results
  '重新开始游戏', // a reason for spending stamina, for analytics
  ...['碎片解锁', '副本视频挑战', '副本扫荡'], // an analytics tag and the dungeons' ad places
  ...['角色升级_', '升级消耗碎片'], // what gold and shards were spent on, for analytics
  ...['网页小游戏', '微信小游戏', '抖音小游戏', '快手小游戏'], // the hosts' channel names
  ...['用户查看视频', '商城购买', '非消耗型'], // analytics tags and a product kind
  ...['绿', '蓝', '紫', '橙'], // weapon qualities, for analytics
  ...['支付失败', '银联'], // an error code's message and a payment method, for analytics
  '副本刷新子弹', // the ad placement of a dungeon's refresh
  ...['正面加成', '负面加成', '击退怪物', '冰冻回合', '本回合移速'], // keys of the card modes' perk tables
  ...['餐厅bgm', '战斗bgm'], // the takeaway arena's music
  '用户名', // stripped from a user id
  '增加加载完成回调', // a release note in the log
  ...['零一二三四五六七八九', '十', '百', '千', '万', '亿'], // Chinese numerals
]);
