/* What the figures of this bundle are made of. */
import { partPictures, partSheets } from '../../tools/art/figures';
import figures from './ani/figures';

export default partPictures(figures);

/** The first battle's weapons and what all weapons cause; then what a battle meets later, or at its end. */
export const sheets = partSheets(figures, {
  first: /hero|head|aixin|kedou|zamao|bangzhi|longtou|effect_|item_|card|\/gui|GuideShou/,
  ends: /Spine|reviveAni/,
  warning: /bossComming/,
  shots: /jiguangpao|bullet_(jiujin|daozhen|guhui|binghua|zhongdu|zhuazhi|shoushudao|anmobang|dilei|jiazhi)/,
  areas: /bullet_(guci|longjuanfeng|moguyun|bandage|dianwenpai|minxiaodao)/,
  beams: /bullet_(lineLei|dianqiu|jiguang|chongjibo|chuchanqi|yiliao)/,
  swings: /bullet_(?!max)/,
  ultimates: /bullet_max/,
});
