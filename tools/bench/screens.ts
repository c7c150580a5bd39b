import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { loadBundle, step, world, type Node } from '@/engine';
import { LogMgr } from '@/core/LogMgr';
import { TipMgr } from '@/ui/TipMgr';
import { UIManager } from '@/ui/UIManager';
import '@/bundles';
import { openStage } from '../stage';

/** Called with each screen before it closes. */
type BeforeClose = (screen: Node) => void;

const countNodes = (node: Node): number =>
  node.children.reduce((count, child) => count + countNodes(child), 1);

/** In bytes, after a forced collection. */
function heapInUse(): number {
  setFlagsFromString('--expose-gc');
  const collect = runInNewContext('gc') as () => void;
  collect();
  return process.memoryUsage().heapUsed;
}

async function openAndClose(beforeClose?: BeforeClose): Promise<void> {
  TipMgr.showDialog({
    title: '提示',
    content: '加载中。。',
    ItemList_ids: [1001, 3],
    ItemList_counts: [5, 1],
  });
  while (!UIManager.getViewByName('resouce', 'UI_Dialog')) await step();
  // Wait for the opening animation and the item icons.
  for (let i = 0; i < 20; i++) await step();
  beforeClose?.(UIManager.getViewByName('resouce', 'UI_Dialog')!.node);
  UIManager.closeAll();
}

/**
 * Opens and closes `count` screens per round; returns the leaked nodes and the relative heap growth. The
 * JavaScript engine allocates and frees memory of its own, so only growth that occurs in every round counts.
 */
export async function screens(
  count: number,
  rounds = 4,
  beforeClose?: BeforeClose,
): Promise<{ nodes: number; heap: number }> {
  LogMgr.quiet = true;
  await Promise.all(['resources', 'home', 'common'].map((name) => loadBundle(name)));
  openStage();
  await openAndClose();
  const nodes = countNodes(world);
  const growth: number[] = [];
  let before = Infinity;
  for (let round = 0; round < rounds; round++) {
    for (let i = 0; i < count; i++) await openAndClose(beforeClose);
    const now = heapInUse();
    if (round > 0) growth.push(now / before - 1);
    before = now;
  }
  return { nodes: countNodes(world) - nodes, heap: Math.min(...growth) };
}
