/*
 * Builds the collection once, on load, and replays its entrance whenever it is enabled. Each
 * quality group becomes a block that fills in its own tiles; later level changes are redrawn by
 * the blocks, without this module.
 */
import { Node, ScrollView, type Prefab } from '@/engine';
import { bindings } from '@/ui/BaseUIBindings';
import { BaseModule } from '../BaseModule';
import { fillRows, popInRows } from '../rows';
import { qualityGroups } from './collectibleLevels';
import { Item_ColectoblesItem } from './Item_ColectoblesItem';
import { Item_ColectoblesType } from './Item_ColectoblesType';

export class Module_Collectibles_UIBindings extends bindings({
  shouCang: ScrollView,
  shouCangFather: Node,
}) {}

/** The collection room: every collectible, in one block per quality. Only the developer's panel opens it. */
export class Module_Collectibles extends BaseModule<Module_Collectibles_UIBindings> {
  declare readonly block: Prefab;
  declare readonly tile: Prefab;

  override onLoad(): void {
    fillRows(this.auto_ui.shouCangFather, this.block, qualityGroups(), (block, rows) =>
      block.getComponent(Item_ColectoblesType)!.StartSet(rows, this.tile),
    );
  }

  override onEnable(): void {
    const { shouCang, shouCangFather } = this.auto_ui;
    shouCang.scrollToTop(0.2);
    // The tiles sit inside the blocks, so they are gathered across all of them and animated as one
    // list.
    popInRows(shouCangFather.getComponentsInChildren(Item_ColectoblesItem).map(({ node }) => node));
  }
}
