/*
 * Watches a button node and tells a tracker when its place, visibility or opacity has changed. The
 * engine drives the hooks: waking reads the registry's switch and takes the first snapshot, an
 * update serves a pending judgement, and every 30th update compares a new snapshot with the stored
 * one. The tracker calls back through the closures from the constructor, to ask whether the button
 * is on screen or to book a judgement.
 */
import { point, type Point } from '@/engine';
import { log, warn } from '../core/Console';
import type { AdsVideoManager } from '../modules/AdsVideoManager';
import { VideoButtonTracker } from '../statistics/VideoButtonTracker';
import { findTirn, type TirnNode, type TirnScript, type TirnStage } from './runtime';

/** The second engine has no event for movement or fading, so the button is polled. */
const POLL_FRAMES = 30;
/** At or below this opacity a button counts as faded out. */
const MIN_ALPHA = 0.7;
/**
 * A fixed value, so that repeated failures to find the position do not look like movement.
 */
const UNKNOWN_POSITION = point(-1, -1);

/**
 * The keys are weak, so this map does not keep a node alive, although the helper refers back to
 * it.
 */
const helpers = new WeakMap<TirnNode, VideoBtnHelperTirn>();

const lineage = (node: TirnNode | null): TirnNode[] => (node ? [node, ...lineage(node.parent)] : []);
const descendants = (node: Pick<TirnNode, 'children'>): TirnNode[] =>
  (node.children ?? []).flatMap((child) => [child, ...descendants(child)]);

/** Reports whether a video button of the second engine is on screen. */
export class VideoBtnHelperTirn implements TirnScript {
  private readonly tracker: VideoButtonTracker;
  /**
   * Read when the helper is created, so the engine's global must exist by then.
   */
  private readonly stage: TirnStage = findTirn()!.stage;
  private isEnabled = true;
  private frames = 0;
  private judgeNextFrame = false;
  private visible = true;
  private alphaEnable = true;
  private worldPos = point(0, 0);

  private constructor(
    private readonly owner: TirnNode,
    private readonly registry: AdsVideoManager,
    private camera?: TirnNode,
  ) {
    this.tracker = new VideoButtonTracker(registry, {
      helper: this,
      isValid: () => this.isEnabled && !owner.destroyed,
      isOnScreen: () => this._getVideoBtnActive(),
      // Only sets a flag that the next `onUpdate` serves, so several requests before it lead to
      // one judgement.
      judgeSoon: () => void (this.judgeNextFrame = true),
    });
  }

  /** Returns the node's helper, attaching one if it has none. */
  static of(owner: TirnNode, registry: AdsVideoManager, camera?: TirnNode): VideoBtnHelperTirn {
    let helper = helpers.get(owner);
    if (!helper) {
      helpers.set(owner, (helper = new VideoBtnHelperTirn(owner, registry, camera)));
      owner.addScript(helper);
    }
    // Overwritten on each call: leaving the camera out drops the earlier one, and the next 3D
    // lookup searches again.
    helper.camera = camera;
    return helper;
  }

  get videoFlag(): string {
    return this.tracker.name;
  }

  set videoFlag(name: string) {
    if (!name) warn('videoFlag is empty');
    this.tracker.rename(name);
  }

  onAwake(): void {
    this.isEnabled = this.registry.statValid;
    // A disabled helper attaches no listeners, skips its updates and reports itself as not valid
    // to the tracker.
    if (!this.isEnabled) return log('禁用了VideoBtnHelperTirn');
    this.owner.on('undisplay', () => this.onDisable());
    this.owner.on('display', () => this.onEnable());
    this.poll();
  }

  onUpdate(): void {
    if (!this.isEnabled) return;
    if (this.judgeNextFrame) this.tracker.judge();
    this.judgeNextFrame = false;
    if (++this.frames % POLL_FRAMES === 0) this.poll();
  }

  onEnable(): void {
    this.tracker.requestReport(false);
  }

  onDisable(): void {
    this.tracker.requestReport(true);
  }

  onDestroy(): void {
    this.tracker.dispose();
  }

  private poll(): void {
    const nodes = lineage(this.owner);
    const visible = nodes.every((node) => node.visible ?? true);
    // Each node is tested on its own and opacities are not multiplied: 0.8 inside 0.8 passes,
    // although together they give 0.64.
    const alphaEnable = nodes.every((node) => (node.alpha ?? 1) > MIN_ALPHA);
    const { x, y } = this.localToGlobal();
    // Rounding hides tiny shifts: from 10.2 to 10.4 is no move, from 10.4 to 10.6 is one.
    const worldPos = point(Math.round(x), Math.round(y));
    const hasMoved = worldPos.x !== this.worldPos.x || worldPos.y !== this.worldPos.y;
    if (hasMoved || visible !== this.visible || alphaEnable !== this.alphaEnable)
      this.tracker.requestReport(false);
    Object.assign(this, { visible, alphaEnable, worldPos });
  }

  private _getVideoBtnActive(): boolean {
    const { owner, stage } = this;
    // Visibility and opacity come from the last poll, while the position below is computed afresh.
    if (!stage.contains(owner) || !this.visible || !this.alphaEnable) return false;
    const { x, y } = this.localToGlobal();
    const width = (owner.width ?? 0) * (owner.scaleX ?? 1);
    const height = (owner.height ?? 0) * (owner.scaleY ?? 1);
    // Touching an edge is enough. On a stage 750 wide, a button of width 200 and scale 0.5 passes
    // from x = -100 to x = 750.
    return x >= -width && x <= stage.width && y >= -height && y <= stage.height;
  }

  /** The button's top-left corner on the stage. */
  private localToGlobal(): Point {
    const { owner, stage } = this;
    const position = owner.scene3D
      ? (this.camera ??= this.findRenderCamera())?.project?.(owner)
      : owner.localToGlobal?.(point(0, 0));
    if (!position) {
      warn(this.videoFlag, owner.scene3D ? '3D no found camera' : 'node error');
      return UNKNOWN_POSITION;
    }
    // Projected points are divided by the client scale to get stage units: 300 at a scale of 2
    // becomes 150.
    return owner.scene3D ? point(position.x / stage.clientScaleX, position.y / stage.clientScaleY) : position;
  }

  private findRenderCamera(): TirnNode | undefined {
    // Layer 3 gives bit 8, so a camera with mask 12 matches and one with mask 4 does not. Nodes
    // without a mask count as 0 and never match, which lets the search below run over ordinary
    // nodes.
    const layerBit = 1 << (this.owner.layer ?? 0);
    const renders = ({ cullingMask = 0 }: TirnNode) => (cullingMask & layerBit) !== 0;
    return this.owner.scene3D?.cameras.find(renders) ?? descendants(this.stage).find(renders);
  }
}
