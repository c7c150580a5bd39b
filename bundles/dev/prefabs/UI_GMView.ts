/*
 * Lays out a developer popup from top to bottom: a level field with its confirm button, then rows
 * of buttons grouped by colour and parted by lines. The popup receives UI_GMView and its bindings;
 * only the layout, node names and captions are set here.
 */
import { EditBox, has, Label, Layout, node, part } from '@/engine';
import { UI_GMView, UI_GMView_UIBindings } from '@/start/dev/UI_GMView';
import { UIViewShowType } from '@/ui/UIView';
import { button, capsule, line, popup, text, type ButtonTone } from '../../kit/ui';

const COLUMN = 284;

type Caption = [name: string, caption: string];

/**
 * Two buttons of 284 and the gap of 16 fill the row's 584, which is also the width of the dividing
 * lines. A row with one button, such as the `sky` one, relies on the centred layout to keep it in
 * the middle.
 */
const row = (tone: ButtonTone, ...buttons: Caption[]) =>
  node(
    'row',
    { w: 2 * COLUMN + 16, h: 85 },
    has(Layout, { align: 'center', spacingX: 16 }),
    ...buttons.map(([name, caption]) => button(name, tone, caption, { size: 'm', w: COLUMN, fontSize: 28 })),
  );

/** Buttons that grant are green; buttons that remove are red. */
export default popup(
  'UI_GMView',
  {
    view: UI_GMView,
    ui: UI_GMView_UIBindings,
    title: '管理员',
    close: 'closeBtn',
    gap: 18,
    showType: UIViewShowType.Animation,
  },
  node(
    'skipNode',
    { w: 2 * COLUMN + 16, h: 85 },
    capsule(
      'levelEditBox',
      '#F0E0CA',
      { x: -98, y: 2, w: 384, h: 72 },
      has(EditBox, { label: part('level', Label), prompt: part('prompt', Label), maxLength: 6 }),
      text('level', '', 31, { w: 330, h: 50 }),
      text('prompt', '通关指定关卡', 27, { w: 330, h: 50, on: 'soft' }),
    ),
    button('btn3', 'sky', '确认', { size: 'm', x: 202, w: 180 }),
  ),
  line(0, 584),
  row('leaf', ['btn1', '一键所有资源10万'], ['btn4', '开启所有武器']),
  row('leaf', ['btn5', '搞点宝箱'], ['btn9', '10万战令值']),
  row('leaf', ['btn6', '必得橙色词条'], ['collectibleShardsBtn', '藏品碎片']),
  row('sky', ['collectionBtn', '收藏室']),
  line(0, 584),
  row('coral', ['btn7', '清除剩下的资源'], ['btn10', '清除大厅每日值']),
  row('coral', ['btn8', '清除iap数据'], ['btn2', '重置游戏']),
);
