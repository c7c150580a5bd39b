/*
 * A tree of red dots by id, for screens whose dots nest: a dot shows if any descendant does, or if its own check
 * passes. The hall's dots don't nest, and `hall/RedPointCtrl` decides them.
 */
import type { Node } from '@/engine';
import { LogMgr } from '@/core/LogMgr';
import { SingletonMgr } from '@/core/SingletonMgr';

export enum RedDotType {
  dailyBonus = 1,
  hero,
  artifact,
}

/** The kinds of change that make a dot re-evaluate. */
export enum RedDotEvent {
  item_change,
  daily_task,
}

interface Dot {
  readonly parent: readonly number[];
  root: Node | null;
  readonly changeId: readonly RedDotEvent[] | null;
  readonly check: () => boolean;
  show: boolean;
}

class RedDots extends SingletonMgr {
  private readonly _redMap = new Map<number, Dot>();

  /** Replaces any dot with that id. Refuses a dot that would create a cycle. */
  register(
    id: number,
    parent: number | readonly number[],
    root: Node | null = null,
    changeId: readonly RedDotEvent[] | null = null,
    checkFunc: (() => boolean) | null = null,
    target?: object,
  ): void {
    const parents = [parent].flat();
    if (parents.some((above) => this.leadsUpTo(above, id))) {
      LogMgr.error(`The red dot ${id} can't lie below itself`);
      return;
    }
    const left = this._redMap.get(id)?.parent.filter((above) => !parents.includes(above)) ?? [];
    const check = () => Boolean(checkFunc?.call(target));
    this._redMap.set(id, { parent: parents, root, changeId, check, show: false });
    for (const changed of [id, ...left]) this.refreshRed(changed);
  }

  bindRoot(id: number, root: Node | null): void {
    const dot = this._redMap.get(id);
    if (dot) dot.root = root;
    this.refreshRed(id);
  }

  /** Changes only propagate upwards; descendants aren't re-evaluated. */
  refreshRed(id: number): void {
    const dot = this._redMap.get(id);
    if (!dot) return;
    // Checking the children is enough, because deeper dots have already propagated to them.
    dot.show =
      [...this._redMap.values()].some(({ parent, show }) => show && parent.includes(id)) || dot.check();
    if (dot.root?.isValid) dot.root.active = dot.show;
    for (const above of dot.parent) this.refreshRed(above);
  }

  refreshByEvent(change: RedDotEvent): void {
    for (const [id, { changeId }] of this._redMap) if (changeId?.includes(change)) this.refreshRed(id);
  }

  private leadsUpTo(from: number, id: number): boolean {
    return (
      from === id || (this._redMap.get(from)?.parent.some((above) => this.leadsUpTo(above, id)) ?? false)
    );
  }
}

export const RedDotMgr = RedDots.getInstance();
