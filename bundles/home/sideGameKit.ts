/* The layouts that the popups of side games and dungeons share. */
import {
  has,
  Layout,
  node,
  Skeleton,
  type ComponentClass,
  type NodeSpec,
  type Prefab,
  type SkeletonData,
} from '@/engine';
import type { SideResult_UIBindings, SideResultPopup } from '@/liveops/hub/SideResultPopup';
import { UI_MiNiGamePause_UIBindings, type UI_MiNiGamePause } from '@/liveops/hub/UI_MiNiGamePause';
import { PopAni } from '@/ui/PopAni';
import { button, line, popup, screen, soundSettings } from '../kit/ui';
import { figures } from './ani/figures';

/**
 * The two buttons fill the 582 px row exactly: the first spans -291 to -71 and the second -51 to
 * 291, which leaves a gap of 20. Change a width and its x together.
 */
export const sidePausePopup = (name: string, view: ComponentClass<UI_MiNiGamePause>): Prefab =>
  popup(
    name,
    { view, ui: UI_MiNiGamePause_UIBindings, title: '暂停', close: 'redcloseBtn', gap: 26 },
    soundSettings(),
    line(0, 582),
    node(
      'buttons',
      { w: 582, h: 111 },
      button('exitBtn', 'coral', '退出', { x: -181, w: 220 }),
      button('closeBtn', 'sun', '继续游戏', { x: 120, w: 342 }),
    ),
  );

/**
 * `U` ties the view to its bindings, so a view can't be paired with the bindings of another popup.
 * Both banners and the controls start inactive, and whoever shows the result must activate them.
 */
interface ResultOptions<U extends SideResult_UIBindings> {
  view: ComponentClass<SideResultPopup<U>>;
  ui: ComponentClass<U>;
  /**
   * Prefabs that the view needs at run time; they pass through to `screen` untouched.
   */
  prefabs?: Readonly<Record<string, Prefab>>;
  /** The height of the banner's ribbon above the screen's centre. */
  bannerY: number;
  /**
   * Replaces the standard loss figure, `figures.failSpine`, when given.
   */
  lossBanner?: SkeletonData;
}

/** A win or loss banner above a column of `controls`, which must include "closeBtn". */
export const sideResultScreen = <U extends SideResult_UIBindings>(
  name: string,
  { bannerY, lossBanner = figures.failSpine, ...options }: ResultOptions<U>,
  ...controls: NodeSpec[]
): Prefab =>
  screen(
    name,
    options,
    node('winSp', { y: bannerY, active: false }, has(Skeleton, { data: figures.winSpine })),
    node('failSp', { y: bannerY, active: false }, has(Skeleton, { data: lossBanner })),
    node(
      'controls',
      { y: bannerY - 130, w: 660, h: 0, anchorY: 1, active: false },
      has(Layout, { kind: 'column', grow: true, spacingY: 32 }),
      has(PopAni),
      ...controls,
    ),
  );
