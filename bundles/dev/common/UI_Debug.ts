/*
 * Builds the debug log panel: a backdrop with a masked, scrolling list whose rows come from the
 * `item_log` prefab. The content node starts with no height, as it holds no rows yet.
 */
import { has, Mask, node, part, prefab, Widget } from '@/engine';
import { Item_Log, UIDebug } from '@/start/dev/UIDebug';
import { ScrollList } from '@/ui/ScrollList';
import { capsule, text } from '../../kit/ui';

const LINE = { w: 660, h: 34 };
/**
 * Seven lines fit: 7 * 34 = 238 high, so the panel around them comes to 710 by 268.
 */
const WINDOW = { w: LINE.w, h: 7 * LINE.h };
const PANEL = { w: WINDOW.w + 50, h: WINDOW.h + 30 };

const item_log = prefab(
  'item_log',
  LINE,
  has(Item_Log),
  text('label', '', 23, { ...LINE, align: 'left', wrap: true, on: 'dim' }),
);

/** Placed below the top bars of the battle and the hall. */
export default prefab(
  'UI_Debug',
  PANEL,
  has(Widget, { top: 160 }),
  has(UIDebug),
  capsule('ground', '#0B4C60', { ...PANEL, opacity: 225 }),
  node(
    'list_logs',
    WINDOW,
    has(Mask),
    has(ScrollList, { content: part('content'), itemPrefab: item_log }),
    node('content', { w: WINDOW.w, h: 0 }),
  ),
);
