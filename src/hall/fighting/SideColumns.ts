import { instantiate, Sprite, type Button, type Node, type Prefab } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { ports } from '@/core/ports';
import { UIView_common } from '@/ui/UIConfig_Common';
import { UIView_Home, type HomeScreen } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';
import { hostButtonFor } from './hostButtons';
import type { Module_Fighting_UIBindings } from './Module_Fighting_UIBindings';
import { SideButton } from './SideButton';
import {
  isSideButtonUnlocked,
  restoreFirstGiftWeapons,
  Side,
  sideButtonRows,
  type SideButtonRow,
} from './sideButtonRules';

/** A folded column shows so many buttons; only a longer one has an arrow. */
const FOLDED_COUNT = 4;

interface Column {
  readonly side: Side;
  readonly node: Node;
  readonly arrow: Button;
  buttons: Node[];
  isUnfolded: boolean;
}

/** The two columns of buttons beside the fighting tab ("CBL" in names), built from the table "hallBtnConfig". */
export class SideColumns {
  /** The button of the daily tasks, for the tutorial. */
  taskViewIconNode: Node | null = null;

  private readonly columns: readonly Column[];

  constructor(
    ui: Module_Fighting_UIBindings,
    private readonly cblItem: Prefab,
  ) {
    this.columns = [
      { side: Side.left, node: ui.leftCBLNode, arrow: ui.leftArrowBtn, buttons: [], isUnfolded: false },
      { side: Side.right, node: ui.rightCBLNode, arrow: ui.rightArrowBtn, buttons: [], isUnfolded: false },
    ];
  }

  /** Rebuilds both columns, folded. */
  build(): void {
    restoreFirstGiftWeapons();
    this.taskViewIconNode = null;
    for (const column of this.columns) {
      for (const button of column.buttons) button.destroy();
      column.buttons = sideButtonRows(column.side).flatMap((row) => this.addButton(row, column) ?? []);
      column.arrow.node.active = column.buttons.length > FOLDED_COUNT;
      SetCBLBtnShow(column, false);
    }
  }

  toggle(arrow: Button): void {
    const column = this.columns.find((one) => one.arrow === arrow)!;
    SetCBLBtnShow(column, !column.isUnfolded);
  }

  private addButton(row: SideButtonRow, column: Column): Node | null {
    const hostButton = hostButtonFor(row.iconName);
    // The host reacts to taps on its own buttons.
    const action = hostButton ? () => {} : actionOf(row);
    if (!action) return null;
    const node = instantiate(this.cblItem);
    node.getComponent(SideButton)!.StartSet(row, action);
    if (hostButton && isSideButtonUnlocked(row)) node.addComponent(hostButton);
    if (row.iconName === 'task') this.taskViewIconNode = node;
    return column.node.addChild(node, column.arrow.node.siblingIndex);
  }
}

function SetCBLBtnShow(column: Column, isUnfolded: boolean): void {
  column.isUnfolded = isUnfolded;
  column.buttons.forEach((button, i) => (button.active = isUnfolded || i < FOLDED_COUNT));
  // An unfolded column may reach over other controls, so it gets a background.
  column.node.getComponent(Sprite)!.enabled = isUnfolded;
  const [foldedIcon, chevron] = column.arrow.node.children;
  chevron.scaleY = isUnfolded ? -1 : 1;
  // The arrow shows the icon of the first button that it hides. Animated buttons have none.
  const hidden = isUnfolded ? null : column.buttons.at(FOLDED_COUNT)?.getComponent(SideButton)!.sprite;
  foldedIcon.active = hidden?.node.active ?? false;
  if (hidden) foldedIcon.getComponent(Sprite)!.path = hidden.path;
}

const isHomeScreen = (name: string): name is HomeScreen => Object.hasOwn(UIView_Home, name);

/** What a tap opens; null if the row leads nowhere, and so gets no button. */
function actionOf({ iconName, viewName }: SideButtonRow): (() => void) | null {
  if (iconName === 'moreGame') return ports.showSideGames;
  if (viewName === UIView_common.UI_Setting) return () => void UIManager.open(BundleNames.Common, viewName);
  return isHomeScreen(viewName) ? () => void UIManager.open(BundleNames.Home, viewName) : null;
}
