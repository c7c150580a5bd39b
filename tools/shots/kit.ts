/*
 * Builds one prefab from the kit's helpers and opens it as a scene of its own, without the game's
 * stage or a save. The prefab is put together once, when the module loads; the shot then loads the
 * bundle, sets the language, creates an instance and adjusts it. The labels are sample text and
 * follow no state: the progress bar is filled to 0.6 although its label reads 78/60. Node names
 * matter only where the shot looks them up, as it does for the slider.
 */
import { Slider, instantiate, node, openScene, prefab, Sprite, has, Text, loadBundle } from '@/engine';
import {
  badge,
  button,
  capsule,
  closeButton,
  currency,
  item,
  line,
  plaster,
  progress,
  shape,
  slider,
  text,
  toggle,
  whole,
} from '../../bundles/kit/ui';
import type { Shot } from '../shot/shot';

/** Everything that the kit draws, beside one another. */
const kit = prefab(
  'kit',
  {},
  node('ground', {}, has(Sprite, { color: '#56D3C6' }), whole()),
  node(
    'bars',
    { y: 610 },
    currency('gold', { x: -264, icon: 'common/res/prop/prop_1001', plus: 'a' }),
    currency('gem', { x: -72, icon: 'common/res/prop/prop_1002', plus: 'b' }),
    currency('card', { x: 100, icon: 'common/res/prop/prop_1004' }),
    currency('power', { x: 270, icon: 'common/res/prop/prop_1003', plus: 'c' }),
  ),
  shape(
    'panel',
    'panel',
    { y: 80, w: 670, h: 926 },
    node('title', { y: 463 }, plaster('p', 'Settings', { title: true, fontSize: 60 })),
    closeButton('x', { x: 313, y: 447 }),
    text('sound', '音效', 33, { x: -213, y: 360, align: 'left' }),
    slider('s1', { x: -22, y: 318, w: 380 }),
    toggle('t1', { x: 240, y: 334 }),
    toggle('t2', { x: 240, y: 214 }),
    progress('pr', { x: -22, y: 220, w: 380, progress: 0.6, label: 'l', string: '78/60' }),
    line(140, 582),
    button('b1', 'sky', '免费刷新', { x: -165, y: 60, w: 300 }),
    button('b2', 'sun', '获得全部', {
      x: 165,
      y: 60,
      w: 300,
      video: true,
      inside: [badge('bd', { x: 130, y: 40 }, '2')],
    }),
    button('b3', 'leaf', '免费', { x: -220, y: -50, size: 's', w: 180 }),
    button('b4', 'sun', '270', { x: 0, y: -50, size: 's', w: 180, icon: 'common/res/prop/prop_1002' }),
    button('b5', 'leaf', '免费', { x: 220, y: -50, size: 's', w: 180, video: true }),
    button('b6', 'off', '未解锁', { x: -180, y: -130, size: 'm' }),
    button('b7', 'coral', '删除', { x: 20, y: -130, size: 'm' }),
    badge('bd', { x: 200, y: -130 }),
    item('i1', { x: -240, y: -260, quality: 1, icon: 'common/res/prop/wuqi_1', count: 'x10', shard: true }),
    item('i2', { x: -110, y: -260, quality: 3, icon: 'common/res/prop/prop_1002', count: 'x100' }),
    item('i3', { x: 20, y: -260, quality: 4, icon: 'common/res/prop/prop_2009', count: 'x5' }),
    item('i4', { x: 150, y: -260, quality: 5, icon: 'common/res/prop/wuqi_9', count: '' }),
    text('soft', 'NewID:10482233', 22, { x: -287, y: -400, align: 'left', on: 'soft' }),
  ),
  plaster('rib', '每日特惠', { x: -190, y: -460, tone: 'pink' }),
  capsule(
    'pow',
    '#04323F',
    { x: 200, y: -460, w: 180, h: 44 },
    text('v', '战力 3560', 23, { color: '#CFFBEF' }),
  ),
);

export default (async ({ lang, skip }) => {
  // The icons in the prefab have paths under `common/res/`, so this bundle is loaded before the
  // prefab is instantiated.
  await loadBundle('common');
  // The function returns each string unchanged, so the labels stay as written above even when
  // another language is chosen. Chinese skips the call.
  if (lang !== 'zh') Text.speak(lang, (one) => one);
  const scene = openScene(instantiate(kit));
  // `s1` must match the slider's name in the prefab. Its progress is set on the instance, since
  // the prefab gives it none.
  scene.find('s1')!.getComponent(Slider)!.progress = 0.8;
  await skip(0.1);
}) satisfies Shot;
