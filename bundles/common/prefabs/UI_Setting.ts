/*
 * Lays out the settings popup: sound controls, one toggle per language, a grid of links and a
 * footer whose two texts start empty. The toggles are children of one `ToggleGroup` node.
 */
import { has, Layout, node, part, Toggle, ToggleGroup, type Language, type NodeSpec } from '@/engine';
import { UI_Setting, UI_Setting_UIBindings } from '@/platform/UI_Setting';
import { FMButton } from '@/ui/FMButton';
import { button, line, picture, popup, shape, soundSettings, text } from '../../kit/ui';

/**
 * The rows are computed to fill this width. Three toggles of 186 at -200, 0 and 200 span 586, and
 * two of 286 at -150 and 150 span the same; both leave gaps of 14.
 */
const WIDTH = 586;

/**
 * Everything is named after the code: `ko` gives the node `ko`, its picture
 * `common/res/language/ko` and the mark `ko_on`.
 */
function language(code: Language, x: number, y: number, w: number): NodeSpec {
  const size = { w, h: 76 };
  const name = (suffix = '') => picture('name', `common/res/language/${code}${suffix}`, { y: 5 });
  // The mark is a complete second face of the same size, so it covers the lilac one when shown.
  // `part` finds it by name, so both uses of `_on` must agree.
  return shape(
    code,
    'button_s_lilac',
    { x, y, ...size },
    has(Toggle, { mark: part(`${code}_on`), transition: 'scale' }),
    has(FMButton),
    name(),
    shape(`${code}_on`, 'button_s_mint', size, name('_on')),
  );
}

/**
 * Two links of 284 and the grid's spacing of 18 fill the 586 of a row.
 */
const link = (name: string, caption: string) => button(name, 'sky', caption, { size: 's', w: 284 });

export default popup(
  'UI_Setting',
  { view: UI_Setting, ui: UI_Setting_UIBindings, title: '设置', gap: 14, close: 'closeBtn' },
  soundSettings(),
  line(0, WIDTH),
  text('heading', '语言切换', 30, { w: WIDTH, h: 42, on: 'soft' }),
  node(
    'ToggleGroup',
    { w: WIDTH, h: 162 },
    has(ToggleGroup),
    language('zh', -200, 43, 186),
    language('hk', 0, 43, 186),
    language('en', 200, 43, 186),
    language('ko', -150, -43, 286),
    language('ja', 150, -43, 286),
  ),
  node(
    'links',
    { w: WIDTH, h: 0 },
    has(Layout, { kind: 'column', grow: true, spacingY: 22 }),
    line(0, WIDTH),
    node(
      'grid',
      { w: WIDTH, h: 0 },
      has(Layout, { kind: 'grid', columns: 2, align: 'center', grow: true, spacingX: 18, spacingY: 20 }),
      link('termsBtn', '用户协议'),
      link('privacyBtn', '隐私政策'),
      link('feedbackBtn', '反馈'),
      link('GDPR', '隐私选项'),
      link('HuiFuGouMai', '恢复购买'),
      link('duiHuanBtn', '兑换码'),
    ),
  ),
  node(
    'footer',
    { w: WIDTH, h: 20 },
    text('idLb', '', 22, { x: -70, w: 434, h: 30, align: 'left', on: 'soft' }),
    text('versionLb', '', 22, { x: 287, align: 'right', on: 'soft' }),
  ),
);
