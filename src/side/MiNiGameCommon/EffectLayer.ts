import { clock, Digits, Skeleton, tween, type Node, type Point } from '@/engine';
import type { MiNiGameMgr } from './MiNiGameMgr';

/** Spreads the effects over time. Otherwise they would all start together whenever the layer has room. */
const MAX_PER_UPDATE = 2;

export interface NumberMotion {
  readonly seconds: number;
  readonly fromScale: number;
  readonly toScale: number;
  readonly rise: number;
  readonly drift?: number;
}

/**
 * Shows pooled effects and hit numbers on a layer of their own, and drops those beyond a limit: a side game can score
 * hundreds of hits a second. Positions are in world space. Nothing that affects the game may depend on an effect.
 */
export class EffectLayer {
  private lastUpdate = -1;
  private startedThisUpdate = 0;

  constructor(
    private readonly mgr: MiNiGameMgr,
    private readonly layer: Node,
    private readonly limit = 24,
  ) {}

  /** Plays a pooled skeleton's "animation" once. */
  play(prefabName: string, at: Readonly<Point>, speed = 1): void {
    const node = this.spawn(prefabName, at);
    if (!node) return;
    node.getComponent(Skeleton)!.timeScale = speed;
    this.mgr.playAndRecycle(node);
  }

  /** Floats a number made from the prefab "hitLab". */
  showNumber(text: string, at: Readonly<Point>, motion: NumberMotion): void {
    const node = this.spawn('hitLab', at);
    if (!node) return;
    const { seconds, fromScale, toScale, rise, drift = 0 } = motion;
    node.getComponentInChildren(Digits)!.string = text;
    node.scale = fromScale;
    tween(node)
      .to(seconds, { scale: toScale, x: node.x + drift, y: node.y + rise }, { easing: 'quadOut' })
      .call(() => this.mgr.recycle(node))
      .start();
  }

  private spawn(prefabName: string, at: Readonly<Point>): Node | null {
    if (this.lastUpdate !== clock.monotonic()) {
      this.lastUpdate = clock.monotonic();
      this.startedThisUpdate = 0;
    }
    if (this.startedThisUpdate >= MAX_PER_UPDATE || this.layer.children.length >= this.limit) return null;
    this.startedThisUpdate++;
    return this.mgr.spawnAt(prefabName, this.layer, at);
  }
}
