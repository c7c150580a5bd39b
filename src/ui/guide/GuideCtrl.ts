import { DESIGN, instantiate, Prefab, Size, stopAll, type Node } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { ResLoader } from '@/core/ResLoader';
import { ResUtil } from '@/core/ResUtil';
import { SingletonMgr } from '@/core/SingletonMgr';
import { newBlock } from '../blocks';
import { UIManager } from '../UIManager';
import { GuideMask, WIDE_OPEN, type GuideStep } from './GuideMask';
import { GuideShou } from './GuideShou';

/** Options for a standalone pointing finger. */
export interface GuideShouInfo {
  parent: Node;
  x: number;
  y: number;
  /** The next touch on the parent, or on anything in it, takes the finger away. */
  isWillClickClose?: boolean;
  getFingerCallBack?: (finger: Node) => void;
}

const OVERLAY = 'prefabs/GuideMask';

/** Owns the tutorial overlay and the pool of pointing fingers. */
class Guide extends SingletonMgr {
  guideMask: GuideMask | null = null;
  private guideShowPfb: Prefab | null = null;
  /** The idle fingers, reused oldest first. */
  private readonly shouArray: Node[] = [];
  /** The step that is waiting for the overlay to load. A later step, or hiding the guide, cancels it. */
  private awaited: object | null = null;

  /** Preloads the overlay, so that an upcoming step appears complete. */
  prepare(): void {
    void ResLoader.preload(BundleNames.Common, OVERLAY, { type: Prefab });
  }

  /** Replaces the current step. Pass a function for a step at a control: it runs again when the control moves. */
  async ShowGuide(
    step: GuideStep | (() => GuideStep),
    beforeStart: (() => void) | null = null,
  ): Promise<void> {
    const request = (this.awaited = {});
    if (!this.guideMask?.isValid) {
      // A quick tap must not open anything that the step would then cover.
      const block = UIManager.getUIGuide().addChild(newBlock('guide_block'));
      const prefab = await ResLoader.loadRes(BundleNames.Common, OVERLAY, Prefab);
      block.destroy();
      if (!prefab || this.awaited !== request) return;
      this.guideMask = UIManager.getUIGuide().addChild(ResUtil.instantiate(prefab)).getComponent(GuideMask)!;
    }
    const mask = this.guideMask;
    mask.node.active = true;
    beforeStart?.();
    mask.show(typeof step === 'function' ? step : () => step);
  }

  /** For a step without a `control`, which the game itself has none of. */
  HideGuide(): void {
    this.awaited = null;
    if (this.guideMask?.isValid) this.guideMask.node.active = false;
  }

  cleanGuide(): void {
    this.awaited = null;
    this.guideMask?.node.destroy();
    this.guideMask = null;
  }

  SetGuideMaskStr(text: string): void {
    if (this.guideMask?.isValid) this.guideMask.SetStr(text);
  }

  /**
   * Shows only a text over a screen until the guide is hidden: near the node's top, or at the height `sayY`.
   */
  ShowGuideMaskKuang(text: string, node: Node, sayY = 0): void {
    void this.ShowGuide(() => ({
      wPos: node.worldPosition,
      size: WIDE_OPEN,
      sayStr: text,
      sayNodePos: { x: 0, y: sayY || 500 + (node.getComponent(Size)!.height - DESIGN.height) / 2 },
      alwaysShow: true,
      isHideBtn: true,
      noMaskTween: true,
    }));
  }

  async ShowOneShou({ parent, x, y, isWillClickClose, getFingerCallBack }: GuideShouInfo): Promise<void> {
    const node = this.shouArray.shift() ?? (await this.newFinger());
    if (!node) return;
    // The screen closed while the finger was loading.
    if (!parent.isValid) return this.RecycleOneShou(node);
    const finger = node.getComponent(GuideShou)!;
    parent.addChild(node).setPosition(x, y);
    node.active = true;
    if (isWillClickClose) finger.closeOnTouchOf(parent);
    getFingerCallBack?.(node);
    finger.StartSet();
  }

  RecycleOneShou(node: Node): void {
    if (!node.isValid || this.shouArray.includes(node)) return;
    node.getComponent(GuideShou)!.closeOnTouchOf(null);
    node.active = false;
    node.removeFromParent();
    stopAll(node);
    this.shouArray.push(node);
  }

  private async newFinger(): Promise<Node | null> {
    this.guideShowPfb ??= await ResLoader.loadRes(BundleNames.Common, 'prefabs/GuideShou', Prefab);
    return this.guideShowPfb && instantiate(this.guideShowPfb);
  }
}

export const GuideCtrl = Guide.getInstance();
