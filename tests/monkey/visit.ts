/*
 * Plays a single visit on its own set of modules, so that singletons such as `PlayerDataMgr` carry
 * nothing over from the visit before. `tamper` gets the same module instances that the visit uses,
 * so its patches take effect there.
 */
import { vi } from 'vitest';
import type { VisitPlan, VisitReport } from '../../tools/monkey/plan';

async function loadModules() {
  // Must come before the imports, which would otherwise return the cached modules.
  vi.resetModules();
  return {
    ...(await import('../../tools/monkey/Visit')),
    ...(await import('@/engine')),
    ...(await import('@/battle/Logic_Game')),
    ...(await import('@/save/PlayerDataMgr')),
    ...(await import('@/ui/blocks')),
    ...(await import('@/ui/LoadingMgr')),
    ...(await import('@/ui/UIManager')),
  };
}

export type Game = Awaited<ReturnType<typeof loadModules>>;

/** Plays a visit with freshly loaded modules. `tamper` runs just before the page opens. */
export async function visit(plan: VisitPlan, tamper?: (game: Game) => unknown): Promise<VisitReport> {
  const game = await loadModules();
  const playing = new game.Visit(plan);
  tamper?.(game);
  return playing.play();
}
