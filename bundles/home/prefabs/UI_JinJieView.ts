/*
 * Builds the rank-up celebration: a dark backdrop, then one animated column with the trophy, rank
 * name, old and new level, attribute rows and a confirm button. The attribute rows come from a
 * prefab that the view receives, and their column is empty here. The backdrop stays outside the
 * animated root, so it doesn't move with the window.
 */
import { Animation, has, node, prefab, Sprite } from '@/engine';
import { RankAttribute_UIBindings, UI_JinJieView, UI_JinJieView_UIBindings } from '@/hall/role/UI_JinJieView';
import { clips } from '../../kit/clips';
import { button, HIGHLIGHT, picture, plaster, screen, shape, text, whole } from '../../kit/ui';
import { attributeLine, column, GAIN, leadsTo } from '../growthKit';
import { turningRays } from '../hallKit';

/**
 * The bindings sit on the row itself, so each copy carries references to its own labels. The old
 * value, arrow, new value and gain stand side by side: the new value spans 104 to 188 and the gain
 * 194 to 278, inside the row's right edge at 295.
 */
const itemNode = prefab(
  'itemNode',
  { w: 590, h: 60 },
  has(RankAttribute_UIBindings),
  ...attributeLine(),
  text('lastValueLabel', '', 27, { x: 24, w: 84, h: 40, on: 'soft' }),
  leadsTo({ x: 84 }),
  text('currValueLabel', '', 27, { x: 146, w: 84, h: 40 }),
  text('addLabel', '', 27, { x: 236, w: 84, h: 40, color: GAIN }),
);

/**
 * The trophy, rays and glow share y -60 to stay concentric, while the title keeps the upper part
 * of the 500 high block. The two levels are aligned towards the arrow between them, so short and
 * long texts keep the same distance from it.
 */
export default screen(
  'UI_JinJieView',
  { view: UI_JinJieView, ui: UI_JinJieView_UIBindings, prefabs: { itemNode } },
  node('backdrop', { w: 750, h: 1334, opacity: 228 }, whole(), has(Sprite, { color: '#140E38' })),
  node(
    'root',
    {},
    has(Animation, { clips: [clips.window_in], autoplay: true }),
    column(
      'content',
      700,
      26,
      node(
        'award',
        { w: 700, h: 500 },
        turningRays('guang', 640, { y: -60 }),
        shape('light', 'glow', { y: -60, w: 420, h: 420 }),
        picture('iconSprite', 'home/res/upLevel/trophy', { y: -60 }),
        plaster('title', '恭喜升阶', { y: 200, tone: 'gold', fontSize: 60, title: true }),
      ),
      text('rankNameLabel', '', 46, { w: 660, h: 64, on: 'gold' }),
      node(
        'ranks',
        { w: 700, h: 56 },
        text('lastLevelLabel', '', 32, { x: -170, w: 260, h: 48, align: 'right', on: 'dim' }),
        leadsTo({ w: 36, h: 48 }),
        text('currLevelLabel', '', 36, { x: 170, w: 260, h: 52, align: 'left', color: HIGHLIGHT }),
      ),
      column('itemFather', 590, 12),
      text('hint', '三项属性都可以继续升级了', 27, { w: 640, h: 60, on: 'dim' }),
      button('closeBtn', 'sun', '确定', { w: 300 }),
    ),
  ),
);
