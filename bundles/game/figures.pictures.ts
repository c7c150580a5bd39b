/* The images used by this bundle's skeletons. */
import { partPictures, partSheets } from '../../tools/art/figures';
import figures from './ani/figures';

export default partPictures(figures);

/** The first battle waits only for "start"; "early" follows within seconds, the others when needed. */
export const sheets = partSheets(figures, {
  start: /hero|head|aixin|effect_|item_|GuideShou/,
  warning: /bossComming/,
  early: /kedou|zamao|bangzhi|longtou|card|\/gui/,
  ends: /Spine|reviveAni/,
  shots: /jiguangpao|bullet_(jiujin|daozhen|guhui|binghua|zhongdu|zhuazhi|shoushudao|anmobang|dilei|jiazhi)/,
  areas: /bullet_(guci|longjuanfeng|moguyun|bandage|dianwenpai|minxiaodao)/,
  beams: /bullet_(lineLei|dianqiu|jiguang|chongjibo|chuchanqi|yiliao)/,
  swings: /bullet_(?!max)/,
  ultimates: /bullet_max/,
});
