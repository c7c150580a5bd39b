import type { Node } from '@/engine';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { PoolType } from '../PoolType';
import { BaseFactory } from './BaseFactory';

/** The bodies of all chains. */
class Bodies extends BaseFactory {
  protected override readonly folder = 'prefabs/dragon/bodys/';

  /** Await this before calling `getBody`, which is synchronous. */
  async initBody(): Promise<void> {
    if (!NodePoolMgr.has(PoolType.Item_Body)) await this.registerMosterPool(PoolType.Item_Body);
  }

  getBody(): Node | null {
    return NodePoolMgr.get(PoolType.Item_Body);
  }
}

export const BodyFactory = Bodies.getInstance();
