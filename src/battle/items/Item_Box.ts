import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { Logic_BuffControl } from '../Logic_BuffControl';
import { BoxType } from '../offers';
import { PoolType } from '../PoolType';
import { Rider } from './Rider';

/** A chest on a segment. Its node has one child for the look of each type. */
export class Item_Box extends Rider {
  boxtype = BoxType.perk;
  /** True while the chest is in its pool. */
  isback = false;

  /** The tables number the types from 2. If no weapon is left to offer, every chest holds perks. */
  init(code: number): void {
    this.isback = false;
    this.wait();
    if (Logic_BuffControl.hasWeapons()) this.show(code - 1);
    else if (Logic_BuffControl.hasWords()) this.show(BoxType.perk);
    else this.cleanHp(false);
  }

  /** Returns the chest, not hit points, to its pool, and opens its offer unless the battle is being torn down. */
  cleanHp(opens = true): void {
    this.isback = true;
    NodePoolMgr.put(PoolType.item_Box, this.node);
    if (opens) EventMgr.dispatchEvent(EVENT_TYPE.Game_Word, this.boxtype);
  }

  private show(type: BoxType): void {
    this.boxtype = type;
    this.node.children.forEach((look, i) => (look.active = i === type - 1));
  }
}
