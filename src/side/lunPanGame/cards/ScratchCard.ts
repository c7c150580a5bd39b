import { Component, type Label, type Point, type ScratchMask, type Touch } from '@/engine';
import { composed } from '@/core/LocalizationManager';
import { Excel } from '@/excel';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import { distance } from '@/side/MiNiGameCommon/vectors';
import { LunPanMgr } from '../LunPanMgr';
import { ScratchGrid } from './ScratchGrid';

const BRUSH_WIDTH = 40;
/** These two bound the strokes that the mask keeps. */
const MIN_SAMPLE_DISTANCE = 10;
const MAX_MOVE_SAMPLES = 3000;

/** The foil of a scratch card. It comes off when a stroke ends with enough of it rubbed away. */
export class ScratchCard extends Component {
  /** Set by the prefab. */
  mask!: ScratchMask;
  progress!: Label;

  /** Set by the card. */
  onOpen!: () => void;

  private grid!: ScratchGrid;
  /** The current stroke, in the foil's space. */
  private tempDrawPoints: Point[] = [];
  /** The last accepted touch position, in world space. */
  private tempPos!: Point;

  override onLoad(): void {
    const { width, height } = sizeOf(this.node);
    this.grid = new ScratchGrid(width, height);
    this.showProgress();
    this.node.on('touchstart', this.touchStartEvent, this);
    this.node.on('touchmove', this.touchMoveEvent, this);
    this.node.on('touchend', this.touchEndEvent, this);
    this.node.on('touchcancel', this.touchEndEvent, this);
  }

  /** Takes the foil off without opening the card. A stroke that is under way counts for nothing. */
  remove(): void {
    this.node.active = false;
  }

  private touchStartEvent({ position }: Touch): void {
    LunPanMgr.playCue('cp_guakai');
    this.tempDrawPoints = [];
    this.clearMask(position);
  }

  private touchMoveEvent({ position }: Touch): void {
    if (distance(position, this.tempPos) < MIN_SAMPLE_DISTANCE) return;
    if (this.tempDrawPoints.length <= MAX_MOVE_SAMPLES) this.clearMask(position);
  }

  private touchEndEvent(): void {
    if (!this.node.activeInTree) return;
    this.showProgress();
    if (this.grid.share < Excel.zhiboguaguale(1)!.openPercent) return;
    this.remove();
    this.onOpen();
  }

  /** A stroke starts with two dots. After that, its line trails one sample behind the finger. */
  private clearMask(position: Point): void {
    const points = this.tempDrawPoints;
    const local = this.node.toLocal(position);
    if (points.length < 2) {
      this.mask.dot(local, BRUSH_WIDTH);
      this.grid.hitPoint(local);
    } else {
      const [from, to] = points.slice(-2);
      this.mask.stroke(from, to, BRUSH_WIDTH);
      this.grid.hitLine(from, to);
    }
    points.push(local);
    this.tempPos = position;
  }

  private showProgress(): void {
    this.progress.say(composed('已经刮开了{1}%', [Math.ceil(100 * this.grid.share)]));
  }
}
