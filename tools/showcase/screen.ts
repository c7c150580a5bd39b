/*
 * Builds the showcase's whole screen as one prefab: wallpaper, two scrolling lists, a header with
 * titles and a search box, and a tab bar. Titles and tabs both come from `TABS`, so a new entry
 * there appears in both. Nodes are linked by name through `part`, so renaming a list's content, a
 * label or a mark means changing its link too. Choosing a tab calls `turnTo` on the `Showcase`
 * component at the root.
 */
import {
  BlockInput,
  EditBox,
  handler,
  has,
  Label,
  Layout,
  Mask,
  node,
  part,
  prefab,
  ScrollView,
  Toggle,
  ToggleGroup,
  Widget,
  type ComponentSpec,
  type Language,
  type NodeSpec,
  type Prefab,
} from '@/engine';
import { picture, plaster, shape, text, whole } from '../../bundles/kit/ui';
import { Shelf } from './Shelf';
import { Showcase } from './Showcase';
import { tabNames, TABS, type Tab } from './tabs';
import { Trials } from './Trials';
import { widgetPanels } from './widgets';

const HEAD = 132;
/**
 * The lists end `FOOT - 20` = 130 above the bottom, while the tab bar is `FOOT + 20` = 170 high,
 * so they reach 40 into its area.
 */
const FOOT = 150;

/**
 * The titles of all tabs lie on the same spot, so they are legible only if one shows at a time.
 */
const head = () =>
  node(
    'head',
    { w: 750, h: HEAD },
    has(Widget, { top: 0 }),
    node(
      'titles',
      { x: -180, y: -4 },
      ...tabNames.map((tab) =>
        plaster(tab, TABS[tab].title, { tone: TABS[tab].plaster, fontSize: 46, w: 350 }),
      ),
    ),
    shape(
      'search',
      'currency',
      { x: 190, y: 14, w: 330, h: 60 },
      has(EditBox, { label: part('wanted', Label), prompt: part('hint', Label) }),
      text('wanted', '', 27, { y: 3, w: 280, h: 40, color: '#FFFFFF', bold: true }),
      text('hint', 'Find by name', 25, { y: 3, color: '#8FEBD6', bold: true }),
    ),
    text('said', '', 23, { x: 190, y: -40, w: 330, h: 32, on: 'tray' }),
  );

/** A list that fills the space left by the header and the tabs. */
const list = (name: string, content: NodeSpec, ...more: ComponentSpec[]) =>
  node(
    name,
    { w: 750, h: 1000 },
    has(Widget, { top: HEAD, bottom: FOOT - 20 }),
    has(Mask),
    has(ScrollView, { content: part(content.name) }),
    ...more,
    content,
  );

function tab(name: Tab, index: number): NodeSpec {
  const { title, icon } = TABS[name];
  // Centres the row around the middle index: with five tabs that is 2, so x runs -292, -146, 0,
  // 146, 292. They take 730 of the 750 available; a sixth would need 876 at this step.
  return node(
    name,
    { x: (index - (tabNames.length - 1) / 2) * 146, y: -16, w: 146, h: 130 },
    has(Toggle, { transition: 'scale', mark: part(`${name}_on`) }),
    shape('plain', 'tab', { w: 130, h: 112 }, picture('icon', icon, { w: 80, h: 80 })),
    shape(
      `${name}_on`,
      'tab_on',
      { y: 16, w: 150, h: 145 },
      picture('icon', icon, { y: 36, w: 104, h: 104 }),
      text('name', title, 28, { y: -34, w: 130, h: 38, on: 'tabOn' }),
    ),
  );
}

/**
 * The Excel tables must be loaded before this is called, because the widget panels read rows while
 * they are being built.
 */
export const showcaseScreen = (language: Language): Prefab =>
  prefab(
    'showcase',
    {},
    has(Showcase),
    has(Trials, { language }),
    picture('wall', 'home/res/hall/wallpaper', { w: 750, h: 1334 }, whole()),
    list('shelf', node('cards', { w: 750, h: 0, anchorY: 1 }), has(Shelf)),
    list(
      'panels',
      node(
        'column',
        { w: 750, h: 0 },
        has(Layout, { kind: 'column', grow: true, spacingY: 14, paddingTop: 6, paddingBottom: 50 }),
        ...widgetPanels(language),
      ),
    ),
    head(),
    shape(
      'tabs',
      'tabbar',
      { w: 750, h: FOOT + 20 },
      has(Widget, { left: 0, right: 0, bottom: 0 }),
      has(BlockInput),
      has(ToggleGroup, { choices: [handler('', Showcase, 'turnTo')] }),
      ...tabNames.map(tab),
    ),
  );
