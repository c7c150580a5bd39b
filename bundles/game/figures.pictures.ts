/* The images used by this bundle's skeletons. */
import { partPictures, partSheets } from '../../tools/art/figures';
import figures from './ani/figures';

export default partPictures(figures);

/**
 * The first battle waits only for "start", and shows its first cards within seconds. Each weapon's bullets and ultimate
 * have a page of their own, because a battle has at most five of them.
 */
export const sheets = partSheets(figures, {
  start: /hero|head|aixin|effect_|item_|GuideShou/,
  warning: /bossComming/,
  cards: /card|\/gui/,
  acupuncture: /_kedou|zamao/,
  tadpoles: /maxdao|daozhen|maxkedou/,
  swab: /bangzhi/,
  dragon: /longtou|longlong/,
  ice: /binghua|guhui\b/,
  tablets: /jiujin|yaopian/,
  tower: /yiliao/,
  blades: /shoushudao|rotiondao/,
  satellite: /moguyun/,
  spikes: /guci|guhuici/,
  currents: /jiguang|lineLei|dianqiu|chuchanqi/,
  laserBlade: /minxiaodao|chunzhan/,
  disinfectant: /zhongdu/,
  scratcher: /zhuazhi/,
  limb: /jiazhi/,
  roller: /anmobang/,
  hair: /liangmao|lianggenmao/,
  plaster: /bandage/,
  storm: /longjuanfeng/,
  swatter: /dianwen/,
  nitrogen: /chongjibo/,
  ends: /Spine|reviveAni/,
});
