/* The images used by this bundle's skeletons. */
import { partPictures, partSheets } from '../../tools/art/figures';
import figures from './ani/figures';

export default partPictures(figures);

/** Atlas pages in order of need: the first battle's weapons and common effects come first. */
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
