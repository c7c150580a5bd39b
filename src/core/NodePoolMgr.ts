import { stopAll, type Node, type Prefab } from '@/engine';
import { LogMgr } from './LogMgr';
import { ResUtil } from './ResUtil';
import { SingletonMgr } from './SingletonMgr';

interface Pool {
  readonly prefab: Prefab;
  readonly idle: Node[];
}

/**
 * Named pools of prefab instances, for objects that are created many times a second. An idle node is detached
 * and stopped, so no timer, tween or animation carries over to its next use.
 */
class NodePools extends SingletonMgr {
  private readonly _pool = new Map<string, Pool>();
  private readonly resting = new WeakSet<Node>();

  register(name: string, prefab: Prefab, preloadCount = 10): void {
    if (this._pool.has(name)) {
      LogMgr.warn(`[NodePoolManager] register error, ${name} already exists`);
      return;
    }
    const pool: Pool = { prefab, idle: [] };
    this._pool.set(name, pool);
    this.fill(name, preloadCount);
    LogMgr.debug('[NodePoolManager] 注册对象池', name);
  }

  /** Pre-creates instances until `count` are idle, so that none has to be created mid-fight. */
  fill(name: string, count: number): void {
    const pool = this._pool.get(name);
    if (!pool) return;
    while (pool.idle.length < count) this.rest(pool, ResUtil.instantiate(pool.prefab));
  }

  has(name: string): boolean {
    return this._pool.has(name);
  }

  /** Logs an error and returns null if the pool doesn't exist or a new node can't be created. */
  get(name: string): Node | null {
    const pool = this._pool.get(name);
    if (!pool) {
      LogMgr.error(`[NodePoolManager] 对象池 ${name} 不存在`);
      return null;
    }
    let node = pool.idle.pop();
    // The last user may have destroyed the node after returning it.
    while (node && !node.isValid) node = pool.idle.pop();
    try {
      node ??= ResUtil.instantiate(pool.prefab);
    } catch (error) {
      LogMgr.error('[NodePoolManager] 获取节点异常:', error);
      return null;
    }
    this.resting.delete(node);
    return node;
  }

  /** Ignores a node that is already idle, so that it is never handed out twice. */
  put(name: string, nodes: Node | readonly Node[]): void {
    const isList = Array.isArray(nodes);
    if (isList && nodes.length === 0) {
      LogMgr.warn('[NodePoolManager] put 传入的节点为空');
      return;
    }
    const pool = this._pool.get(name);
    if (!pool) {
      LogMgr.error(`[NodePoolManager] 对象池 ${name} 不存在`);
      return;
    }
    if (isList) for (const node of nodes) this.takeBack(name, pool, node);
    else this.takeBack(name, pool, nodes as Node);
  }

  clear(name: string): void {
    for (const node of this._pool.get(name)?.idle ?? []) node.destroy();
    this._pool.delete(name);
    LogMgr.info(`[NodePoolManager] clear ${name} pool`);
  }

  clearAll(): void {
    for (const { idle } of this._pool.values()) for (const node of idle) node.destroy();
    this._pool.clear();
    LogMgr.info('[NodePoolManager] clear all pool');
  }

  private takeBack(name: string, pool: Pool, node: Node | null): void {
    if (!node?.isValid) LogMgr.warn('[NodePoolManager] 回收的节点无效', name);
    else if (!this.resting.has(node)) this.rest(pool, node);
  }

  private rest(pool: Pool, node: Node): void {
    this.resting.add(node);
    node.removeFromParent();
    stopAll(node);
    pool.idle.push(node);
  }
}

export const NodePoolMgr = NodePools.getInstance();
