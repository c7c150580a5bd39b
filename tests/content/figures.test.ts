/*
 * Checks the skeletons of four bundles against what the game expects of them. Two text tables list
 * the required animations, events and bones, and the pairs of animations that must meet; one
 * splitter reads both. One pose comparison serves the loop check and the pair check, which allow
 * different distances. Faults are collected as strings and compared with an empty list, so that
 * one run shows them together with their places.
 */
import { describe, expect, test } from 'vitest';
import type { SkeletonData } from '@/engine';
import common from '../../bundles/common/ani/figures';
import { bursts } from '../../bundles/game/ani/clips';
import game from '../../bundles/game/ani/figures';
import home from '../../bundles/home/ani/figures';
import resources from '../../bundles/resources/ani/figures';
import { drawPart } from '../../tools/art/parts';

/**
 * The keys join bundle and path, such as "game/ani/hero", and the tables below use the same form.
 */
const all = new Map<string, SkeletonData>(
  Object.entries({ common, game, home, resources }).flatMap(([bundle, figures]) =>
    Object.entries(figures).map(([path, figure]) => [`${bundle}/${path}`, figure] as const),
  ),
);

/*
 * What the game's code needs from each skeleton. After an animation name, ">" is a minimum length, "=" a
 * maximum length and "!" an event; "#" marks a socket bone.
 */
const NEEDED: Record<string, string> = {
  'game/ani/': `
    hero daiji gongji!fa=.3 #kou | jiguangpao bian=1.6 daiji2 gongji #kou
    bullet_aixin animation | bullet_binghua animation | bullet_guhui animation | bullet_guhuici animation
    bullet_jiazhi animation | bullet_jiujin animation animation2 | bullet_dilei animation
    bullet_daozhen animation #trailNode | bullet_bangzhi_send gongji2 gongji3>.65 | bullet_bangzhi_qiu animation
    bullet_kedou animation #maodian | bullet_zamao daiji gongji>1 | bullet_dianqiu animation
    bullet_zhongdu idle tan play>.5 | bullet_zhongdu.duNode chuxian daiji xiaoshi | bullet_zhongdu.duNode2 daiji
    bullet_longtou animation | bullet_zhuazhi daiji1 gongji | bullet_shoushudaojianqi dandao baoji
    bullet_lineLei.xian animation | bullet_lineLei.dianqiu animation | bullet_anmobang daiji gongji
    bullet_guci animation daiji animation2 animation3 | bullet_longjuanfeng chuxian animation
    bullet_moguyun chuxian daiji gongji=.5 xioashi | bullet_bandage chuxian animation daiji>.7
    bullet_dianwenpai animation1>.4 animation2>.8 | bullet_minxiaodao attack_1>.1
    bullet_jiguang.jiguang chuxian animation xiaoshi | bullet_jiguang.jiguang1 chuxian animation xiaoshi
    bullet_chongjibo.chongjibo animation | bullet_chongjibo.diandian animation
    bullet_chuchanqi.ani xian>.1 | bullet_chuchanqi.dianqiu animation | bullet_yiliao animation
    bullet_lunpan.ani animation | bullet_maxdao animation #trailNode
    bullet_bangzhi_chui animation #collder | bullet_lianggenmao animation animation2>.1 animation3>.6 #collder
    bullet_chunzhan attack_1!hit #collder #rectNode | bullet_dashoushudao gongji baoji
    bullet_bangzhi_rao animation | bullet_jiujin_rao animation | bullet_rotiondao idle zhuan=1.5 #dao
    item_line animation animation2
    bullet_maxbandage animation stick!tear | bullet_maxbandage.baozha animation>.2
    bullet_maxguci animation!rise!hit
    bullet_maxmoguyun animation!gongji | bullet_maxlonglong.spine appear loop scatter
    bullet_maxlonglong.ani2 animation>2.35 | bullet_maxyaopian animation
    bullet_maxyiliao.ani1 animation | bullet_maxyiliao.ani2 animation | bullet_maxyiliao.ani3 animation>.5
    bullet_maxliangmao animation!gongji | bullet_maxkedou appear
    bullet_maxlongjuanfeng.feng chuxian animation | bullet_maxdianweneff animation1>2.26
    effect_huo animation | effect_bomb animation | effect_fushi animation | effect_dubomb animation>.2
    effect_hit animation | effect_liuhp animation | effect_armor animation | effect_zhongshang animation
    item_bodydie animation | item_jianshu animation | item_point animation
    winSpine off idle1 off_hk idle1_en | failSpine off idle off_ko | reviveAni off idle2 off_ja
    bossComming animation animation_hk | cardSpine animation animation2 | cardRays animation | GuideShou animation`,
  'game/ani/head/': 'bd_01 daiji zou nu | bd_07 daiji zou nu | bd_48 daiji zou nu',
  'game/ani/body/': 'st_01 daiji | st_48 daiji | dark/band/st_48 daiji',
  'game/ani/tail/': 'wb_01 daiji',
  'game/ani/guigui/': 'gui01 daiji | gui02 daiji | gui03 daiji | gui04 daiji',
  'home/ani/': `
    hero daiji gongji | shengbo hou | spine_upLevel animation | spine_openBox animation | saoguang saoguang
    zhanliUpSpine animation daiji | winSpine off idle1 | failSpine off idle | reviveAni off idle2
    titleAnimation animation daiji animation_en daiji_ko`,
  'home/ani/hallBossAni/': 'boss_01 chu daiji!hou | boss_48 chu daiji!hou',
  'home/ani/openBoxAnimation/': 'baoxiang_1 animation animation2 | baoxiang_2 animation animation2',
  'home/ani/nanDuSpine/': '3104 daiji dakai | 3105 daiji dakai | 3106 daiji dakai',
  'home/res/fighting/hallSpineIcon/': 'icon_1 animation | icon_4 animation',
  'common/ani/': 'GuideShou animation',
  'resources/ani/': 'loading animation | clickEffectNode animation',
};

/** Animations that follow each other without blending, so the first must end where the second starts. */
const FOLLOWING = `
  game/ani/hero gongji daiji | home/ani/hero gongji daiji | game/ani/jiguangpao bian daiji2
  home/ani/hallBossAni/boss_05 chu daiji | game/ani/bullet_guci animation daiji
  game/ani/bullet_longjuanfeng chuxian animation | game/ani/bullet_moguyun chuxian daiji
  game/ani/bullet_moguyun gongji daiji | game/ani/bullet_bandage chuxian animation
  game/ani/bullet_jiguang.jiguang chuxian animation | game/ani/bullet_jiguang.jiguang animation xiaoshi
  game/ani/bullet_anmobang daiji gongji | game/ani/bullet_lianggenmao animation animation2
  game/ani/bullet_lianggenmao animation animation3 | game/ani/bullet_maxlonglong.spine appear loop
  game/ani/bullet_zhuazhi daiji1 gongji | game/ani/bullet_rotiondao zhuan idle | game/ani/bullet_zhongdu idle play
  game/ani/winSpine off idle1 | game/ani/failSpine off idle | game/ani/reviveAni off idle2
  home/ani/zhanliUpSpine animation daiji | home/ani/openBoxAnimation/baoxiang_1 animation animation2`;

/**
 * A bar and a line break both end a row, and the first word of a row is its name. Blank rows split
 * into one empty word and are dropped by the filter.
 */
const rows = (text: string) =>
  text
    .split(/[|\n]/)
    .map((row) => row.trim().split(/\s+/))
    .filter(([name]) => name);

/** Describes how a skeleton fails a requirement. */
function lacks({ rig }: SkeletonData, want: string): string {
  // A socket needs only a bone of that name; lengths and events do not apply to it.
  if (want.startsWith('#')) return rig.hasBone(want.slice(1)) ? '' : want;
  // The order is fixed as name, events, then bound. For "gongji!fa=.3" the parts are "gongji",
  // "!fa", "=" and ".3"; for a bare name the events are an empty string and the sign is undefined.
  const [, name, events, sign, bound] = /^([^!>=]+)((?:![^!>=]+)*)([>=])?(.*)$/.exec(want)!;
  if (!rig.animationNames.includes(name)) return want;
  const { length, events: raised } = rig.animation(name);
  // The minimum is strict, while the maximum may be reached exactly: "gongji>1" rejects a length
  // of 1, and "gongji=.5" accepts 0.5.
  const fits = !sign || (sign === '>' ? length > +bound : length <= +bound);
  // The text before the first "!" is empty and is cut off, so "!rise!hit" gives "rise" and "hit".
  const heard = events.split('!').slice(1);
  // An animation may raise further events; only the wanted ones must be among them, at whatever
  // time.
  return fits && heard.every((event) => raised.some(([, one]) => one === event)) ? '' : want;
}

/** These parts deliberately spin, flash or take the place of the next one at the loop point. */
const RESTLESS = /part\/(rays|ring|zone|glow|zap|swirl|aim|seal|heartbeat)/;

/** The largest distance that a visible image's corner moves between two poses, and that image's name. */
function gap(
  { rig }: SkeletonData,
  [name, time]: [string, number],
  [next, then]: [string, number],
  again = false,
): [pixels: number, bone: string] {
  // The first pose follows its own animation's loop setting, while the caller decides that of the
  // second. Each gets a new pose object, because both are needed side by side.
  const a = rig.pose(rig.animation(name), time, rig.animation(name).loop, rig.newPose());
  const b = rig.pose(rig.animation(next), then, again, rig.newPose());
  let worst: [number, string] = [0, ''];
  for (const i of rig.slots) {
    // The part comes from the first pose. A slot that shows nothing there has no part and is
    // skipped.
    const part = rig.parts[a.part[i]];
    // An image that is nearly transparent in either pose may jump, since nobody would see it.
    if (!part || RESTLESS.test(part.picture) || Math.min(a.opacity[i], b.opacity[i]) < 0.1) continue;
    // Each slot owns six numbers in the flat array: two axis vectors, then the position. Slot 2,
    // for example, covers indexes 12 to 17.
    const [p, q] = [a.places, b.places].map((places) => places.subarray(i * 6, i * 6 + 6));
    // An image whose first axis has shrunk below 0.04 in either pose is too thin to be noticed.
    if (Math.min(Math.hypot(p[0], p[1]), Math.hypot(q[0], q[1])) < 0.04) continue;
    // This is the larger change of the two axis vectors, so turning, scaling and skewing all
    // count.
    const turned = Math.max(Math.hypot(p[0] - q[0], p[1] - q[1]), Math.hypot(p[2] - q[2], p[3] - q[3]));
    // The change of the axes is multiplied by half the width to estimate how far the edge travels.
    // If the position moves by 1, the width is 40 and an axis changes by 0.1, the result is 1 + 20
    // * 0.1 = 3, times the node scale.
    const moved = (Math.hypot(p[4] - q[4], p[5] - q[5]) + (part.width / 2) * turned) * rig.nodeScale;
    if (moved > worst[0]) worst = [moved, part.picture];
  }
  return worst;
}

describe('the skeletons', () => {
  test('have the animations, events and sockets that the code relies on', () => {
    const missing = Object.entries(NEEDED).flatMap(([folder, text]) =>
      rows(text).flatMap(([name, ...wants]) => {
        // Names may contain further folders, as "dark/band/st_48" does, because the key is simply
        // joined.
        const figure = all.get(folder + name);
        // An absent skeleton is reported once as lacking "all", instead of once for each
        // requirement.
        const lacking = figure ? wants.map((want) => lacks(figure, want)).filter(Boolean) : ['all'];
        return lacking.map((want) => `${folder}${name} lacks ${want}`);
      }),
    );
    expect(missing).toEqual([]);
  });

  test('load, draw their parts, stay within their durations and loop seamlessly', () => {
    const faults: string[] = [];
    for (const [path, data] of all) {
      const { rig } = data;
      // The drawing itself is not used. A part that cannot be drawn throws here and ends the test
      // at once, without joining the list of faults.
      for (const { picture } of rig.parts) drawPart(picture.slice(picture.indexOf('part/') + 5));
      for (const name of rig.animationNames) {
        const { length, loop, tracks } = rig.animation(name);
        // The margin of 0.001 absorbs rounding in the track times.
        if (tracks.some((track) => track.end > length + 0.001))
          faults.push(`${path} ${name} runs past its end`);
        if (!loop) continue;
        // The last pose is taken just short of the end, where a looping time cannot have wrapped
        // to the start yet. Otherwise the first pose might be compared with itself.
        const [pixels, picture] = gap(data, [name, length - 1e-6], [name, 0], true);
        if (pixels > 1) faults.push(`${path} ${name} does not close: ${picture} ${pixels.toFixed(1)} px`);
      }
    }
    expect(faults).toEqual([]);
  });

  test('provide the images that particle bursts use', () => {
    // A burst may use a part from a skeleton of whichever bundle, so the parts are pooled first.
    const parts = new Set([...all.values()].flatMap(({ rig }) => rig.parts.map(({ picture }) => picture)));
    const wanted = Object.values(bursts).flatMap(({ pictures }) => pictures);
    expect(wanted.filter((picture) => !parts.has(picture))).toEqual([]);
  });

  test('go from one animation to the next without a jump', () => {
    const jumps = rows(FOLLOWING).map(([path, first, second]) => {
      // A misspelt path in the table makes the next line throw, so a row cannot be passed over
      // silently.
      const data = all.get(path)!;
      const [pixels, picture] = gap(data, [first, data.rig.animation(first).length], [second, 0]);
      // A change of animation may move an image by up to 6 pixels, whereas a loop, which repeats,
      // may move it by only 1.
      return pixels > 6 ? `${path} ${first} ${second}: ${picture} ${pixels.toFixed(1)} px` : '';
    });
    expect(jumps.filter(Boolean)).toEqual([]);
  });
});
