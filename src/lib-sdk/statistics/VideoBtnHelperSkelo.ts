import { Component, point, view, type Node } from '@/engine';
import { log } from '../core/Console';
import { UIHelper } from '../core/UIHelper';
import type { AdsVideoManager } from '../modules/AdsVideoManager';
import { VideoButtonTracker } from './VideoButtonTracker';

/** Reports whether the video button on its node is on screen. */
export class VideoBtnHelperSkelo extends Component {
  private tracker: VideoButtonTracker | null = null;
  /** Layouts place the button during its first frame; before that its position means nothing. */
  private hasUpdated = false;
  private lastPosition = point(NaN, NaN);

  /** Returns the node's helper, attaching one if it has none. */
  static of(node: Node, registry: AdsVideoManager): VideoBtnHelperSkelo {
    const helper = node.getComponent(VideoBtnHelperSkelo) ?? node.addComponent(VideoBtnHelperSkelo);
    if (!helper.tracker) helper.track(registry);
    return helper;
  }

  get videoFlag(): string {
    return this.tracker?.name ?? '';
  }

  set videoFlag(name: string) {
    this.tracker?.rename(name);
  }

  override update(): void {
    this.hasUpdated = true;
  }

  override onEnable(): void {
    this.tracker?.requestReport(false);
  }

  override onDisable(): void {
    this.tracker?.requestReport(true);
  }

  override onDestroy(): void {
    this.tracker?.dispose();
    this.node.off('moved', this.onMoved, this);
  }

  private track(registry: AdsVideoManager): void {
    const isCounted = registry.statValid;
    const tracker: VideoButtonTracker = new VideoButtonTracker(registry, {
      helper: this,
      isValid: () => isCounted && this.isValid && this.node.isValid,
      isOnScreen: () => this._getVideoBtnActive(),
      judgeSoon: () => (this.hasUpdated ? tracker.judge() : tracker.requestReport(false)),
    });
    this.tracker = tracker;
    this.enabled = isCounted;
    if (isCounted) this.node.on('moved', this.onMoved, this);
    else log('禁用了VideoBtnHelperNew');
  }

  /** The event also fires for scaling, which must not postpone the report of a pulsing button. */
  private onMoved(): void {
    const position = this.node.worldPosition;
    if (position.x === this.lastPosition.x && position.y === this.lastPosition.y) return;
    this.lastPosition = position;
    this.tracker?.requestReport(false);
  }

  private _getVideoBtnActive(): boolean {
    const { node } = this;
    const { left, right, bottom, top } = UIHelper.getBox(node, point(node.scaleX, node.scaleY));
    return node.activeInTree && right >= 0 && left <= view.width && top >= 0 && bottom <= view.height;
  }
}
