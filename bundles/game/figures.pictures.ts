/* What the figures of this bundle are made of. */
import { partPictures, partSheets } from '../../tools/art/figures';
import figures from './ani/figures';

export const sheets = partSheets(figures, [
  // Every battle, and the first weapons.
  /hero|head|effect_(hit|bomb)|item_(bodydie|point)|bullet_(aixin|kedou|binghua)$/,
  /guigui/,
  /effect_|item_/,
  /card|GuideShou/,
  /winSpine|failSpine|reviveAni/,
  /bossComming/,
  /jiguangpao|bullet_(jiujin|daozhen|guhui|longtou|bangzhi_qiu|zhongdu|zhuazhi|shoushudao|anmobang|dilei|jiazhi)/,
  /bullet_(guci|longjuanfeng|moguyun|bandage|dianwenpai|minxiaodao)/,
  /bullet_(lineLei|dianqiu|jiguang|chongjibo|chuchanqi|yiliao)/,
  /bullet_(?!max)/,
  /bullet_max(bandage|guci|moguyun|liangmao|dianwen)/,
]);

export default partPictures(figures);
