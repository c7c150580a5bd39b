/* The layouts of the gifts that a mini-game host can offer. */
import { has, node, type ComponentClass, type NodeSpec, type Prefab } from '@/engine';
import { GiftPopup_UIBindings, type GiftPopup } from '@/liveops/gifts/GiftPopup';
import { LaunchSource } from '@/liveops/gifts/launchRewards';
import {
  LaunchList,
  UI_AddTableAndSidebar,
  UI_AddTableAndSidebar_UIBindings,
} from '@/liveops/gifts/UI_AddTableAndSidebar';
import { itemIcon } from '../kit/itemIcon';
import { button, popup, text } from '../kit/ui';
import { dayCard, dayGrid, iconRow, wiggling } from './liveopsKit';

/**
 * `image` is a name inside home/res/liveops, without the folder. The note and the button's label
 * start empty, so the title is the only wording set here.
 */
export const giftPopup = (
  name: string,
  view: ComponentClass<GiftPopup>,
  title: string,
  image: string,
): Prefab =>
  popup(
    name,
    { view, ui: GiftPopup_UIBindings, prefabs: { icon: itemIcon }, title, w: 620, close: 'closeBtn' },
    wiggling('emblem', `home/res/liveops/${image}`, { w: 160, h: 160 }),
    text('note', '', 29, { w: 520 }),
    iconRow('giftIcons', 520),
    button('actionBtn', 'sun', '', { w: 360, label: 'actionLabel' }),
  );

/**
 * `launchList` looks its heading up by source, so a source that is passed to `launchPopup` needs
 * an entry here.
 */
const HEADINGS = {
  [LaunchSource.Sidebar]: '每天从侧边栏进入游戏',
  [LaunchSource.Desktop]: '每天从桌面进入游戏',
};

/**
 * One card spec serves the lists of both sources.
 */
const card = dayCard('card', 190);

/**
 * The node's name comes from the enum's reverse mapping: LaunchSource.Sidebar gives "SidebarList".
 * That mapping exists only for numeric enums, and renaming a member renames the node.
 */
const launchList = (source: LaunchSource): NodeSpec =>
  node(
    `${LaunchSource[source]}List`,
    { w: 600, h: 372 },
    text('heading', HEADINGS[source], 30, { y: 164, w: 590, h: 42 }),
    dayGrid('days', 4, { y: 132, scale: 0.74 }, has(LaunchList, { source, card })),
  );

/**
 * The lists appear in the order of `sources`. Name each source once, since a repeated one would
 * produce two nodes with the same name. The sidebar button is added whatever the sources are.
 */
export const launchPopup = (name: string, title: string, sources: readonly LaunchSource[]): Prefab =>
  popup(
    name,
    { view: UI_AddTableAndSidebar, ui: UI_AddTableAndSidebar_UIBindings, title, w: 690, close: 'closeBtn' },
    ...sources.map(launchList),
    button('sidebarBtn', 'sun', '打开侧边栏', { w: 420 }),
  );
