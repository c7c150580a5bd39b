import { DESIGN, instantiate, Prefab, Size, stopAll, type Node } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { ResLoader } from '@/core/ResLoader';
import { ResUtil } from '@/core/ResUtil';
import { SingletonMgr } from '@/core/SingletonMgr';
import { UIManager } from '../UIManager';
import { GuideMask, WIDE_OPEN, type GuideStep } from './GuideMask';
import { GuideShou } from './GuideShou';

/** Where a finger of its own is to point. */
export interface GuideShouInfo {
  parent: Node;
  x: number;
  y: number;
  /** The next touch on the parent, or on anything in it, takes the finger away. */
  isWillClickClose?: boolean;
  getFingerCallBack?: (finger: Node) => void;
}

const OVERLAY = 'prefabs/GuideMask';

/** Owns the one overlay of the tutorial, and hands out fingers. */
class Guide extends SingletonMgr {
  guideMask: GuideMask | null = null;
  private guideShowPfb: Prefab | null = null;
  /** Idle fingers; the one that has rested longest is next. */
  private readonly shouArray: Node[] = [];
  /** The step that waits for the overlay to arrive. A later step, or hiding the guide, takes its place. */
  private awaited: object | null = null;

  /** For whoever knows that a step will come: its hand and its frame are then there from the start. */
  prepare(): void {
    void ResLoader.preload(BundleNames.Common, OVERLAY, { type: Prefab });
  }

  /** Takes the place of the step that is shown. */
  async ShowGuide(step: GuideStep, beforeStart: (() => void) | null = null): Promise<void> {
    const request = (this.awaited = {});
    if (!this.guideMask?.isValid) {
      const prefab = await ResLoader.loadRes(BundleNames.Common, OVERLAY, Prefab);
      if (!prefab || this.awaited !== request) return;
      this.guideMask = UIManager.getUIGuide().addChild(ResUtil.instantiate(prefab)).getComponent(GuideMask)!;
    }
    const mask = this.guideMask;
    mask.node.active = true;
    beforeStart?.();
    mask.StartSet(step);
  }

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

  /** Only words over a screen, until the guide is hidden: near the node's top, or at the height `sayY`. */
  ShowGuideMaskKuang(text: string, node: Node, sayY = 0): void {
    const { height } = node.getComponent(Size)!;
    void this.ShowGuide({
      wPos: node.worldPosition,
      size: WIDE_OPEN,
      sayStr: text,
      sayNodePos: { x: 0, y: sayY || 500 + (height - DESIGN.height) / 2 },
      alwaysShow: true,
      isHideBtn: true,
      noMaskTween: true,
    });
  }

  async ShowOneShou({ parent, x, y, isWillClickClose, getFingerCallBack }: GuideShouInfo): Promise<void> {
    const node = this.shouArray.shift() ?? (await this.newFinger());
    if (!node) return;
    // Its screen has closed meanwhile.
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
