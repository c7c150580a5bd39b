import { Component, type Rect } from '@/engine';
import { Excel } from '@/excel';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import type { ItemKind } from './GunStats';
import { MiNiGameMgr21 as mgr } from './MiNiGameMgr21';
import { ObstacleItem_21 } from './ObstacleItem_21';

export const COLUMNS = [-240, 0, 240] as const;
/** An item has a node while its centre is between these heights of the root: from the gallery to above any window. */
const VIEW_BOTTOM = -180;
const VIEW_TOP = 950;

export interface FieldItem {
  readonly kind: ItemKind;
  readonly x: number;
  readonly y: number;
  /** A rock's remaining hit points. */
  hp: number;
  view: ObstacleItem_21 | null;
}

/** The rocks and pickups below the drill. */
export class ObstacleField extends Component {
  /** From top to bottom, and in each row from left to right. */
  items: FieldItem[] = [];

  CreatorObstacleItem(): void {
    const { ObstacleItemTop, ObstacleItemSpaceY } = mgr.Instance.controlData;
    mgr.recycleChildren(this.node);
    this.items = [...Excel.zhibozuandishengcheng_all.values()].flatMap((row, depth) =>
      [row.ObstacleItem1, row.ObstacleItem2, row.ObstacleItem3].flatMap((id, column) => {
        const kind = Excel.zhibozuandicitiao(id);
        const y = -(ObstacleItemTop + depth * ObstacleItemSpaceY);
        return kind ? [{ kind, x: COLUMNS[column], y, hp: kind.attr, view: null }] : [];
      }),
    );
    this.refreshView();
  }

  /** Call this after the field has scrolled. */
  refreshView(): void {
    const origin = mgr.Instance.node.convertFrom(this.node).y;
    for (const item of this.items) {
      const y = origin + item.y;
      if (y < VIEW_BOTTOM || y > VIEW_TOP) this.hide(item);
      else if (!item.view) {
        item.view = ObstacleItem_21.spawn(item.kind, this.node, item.x, item.y);
        item.view.showHp(item.hp);
      }
    }
  }

  /** The items that overlap a box in world space. */
  touching(box: Readonly<Rect>): FieldItem[] {
    return this.items.filter(({ view }) => view && box.intersects(sizeOf(view.node).worldBounds));
  }

  remove(item: FieldItem): void {
    this.hide(item);
    this.items.splice(this.items.indexOf(item), 1);
  }

  private hide(item: FieldItem): void {
    if (item.view) mgr.recycle(item.view.node);
    item.view = null;
  }
}
