/*
 * Wraps the pool's get and put in spies that still call the originals, so the returned live set
 * holds the nodes handed out and not yet put back.
 */
import { vi } from 'vitest';
import type { Node } from '@/engine';
import { NodePoolMgr } from '@/core/NodePoolMgr';

/** Tracks the pooled nodes in use, until the mocks are restored. */
export function watchPools(): ReadonlySet<Node> {
  const out = new Set<Node>();
  const { get, put } = NodePoolMgr;
  vi.spyOn(NodePoolMgr, 'get').mockImplementation((name) => {
    const node = get.call(NodePoolMgr, name);
    if (node) out.add(node);
    return node;
  });
  vi.spyOn(NodePoolMgr, 'put').mockImplementation((name, nodes) => {
    for (const node of [nodes].flat()) out.delete(node);
    put.call(NodePoolMgr, name, nodes);
  });
  return out;
}
