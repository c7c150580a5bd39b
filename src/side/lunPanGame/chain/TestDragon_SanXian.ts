import { distance } from '@/side/MiNiGameCommon/vectors';
import type { ChainPiece } from './ChainPiece';
import type { Segment } from './Segment';
import { TestDragon } from './TestDragon';
import type { Mover } from './Track';

const SAMPLE_STEP = 10;
/** The size and speed at the start of the path, as a share of the full ones. */
const FAR_SHARE = 0.1;
/** No piece is drawn smaller than this, and behind the front segment only those that are larger show their HP. */
const SMALLEST_DRAWN = 0.6;
/**
 * The front segment's HP stand on the head's brow, because the head would cover them on the body. They can be read from
 * the first turn on.
 */
const BROW = { height: 54, smallestText: 0.85 };

/** The shell game's chain. It comes from afar: along the path's first leg it grows to full size and speed. */
export class TestDragon_SanXian extends TestDragon {
  protected override walkAnimation = 'nu';

  /** The sample at which the first leg ends. */
  private endRoadPoint = 1;

  override onLoad(): void {
    this.endRoadPoint = Math.ceil(distance(this.corners[0], this.corners[1]) / SAMPLE_STEP);
  }

  protected override sampleStep(): number {
    return SAMPLE_STEP;
  }

  protected override speedOf({ toIndex }: Mover): number {
    return this.dragonSpeed * this.nearness(toIndex);
  }

  protected override closingSpeed(mover: Mover): number {
    return 5 * (this.isBackTime ? this.dragonSpeed : this.speedOf(mover));
  }

  protected override orient(piece: ChainPiece, mover: Mover): void {
    super.orient(piece, mover);
    const share = this.nearness(mover.toIndex - 1);
    piece.node.scale = share;
    piece.enlarge(Math.max(1, SMALLEST_DRAWN / share));
  }

  protected override placeLabel(segment: Segment): void {
    super.placeLabel(segment);
    const { label, middle } = segment;
    const isFront = segment === this.segments.live[0];
    label.node.active = isFront || middle.node.scale > SMALLEST_DRAWN;
    if (!isFront) return;
    const { x, y, scale: nearness } = this.head.node;
    const { scale } = this.dragonFather;
    label.node.scale = Math.max(nearness, BROW.smallestText);
    label.node.setPosition(x * scale, y * scale + BROW.height * Math.max(nearness, SMALLEST_DRAWN));
  }

  private nearness(sample: number): number {
    return FAR_SHARE + (1 - FAR_SHARE) * Math.min(1, sample / this.endRoadPoint);
  }
}
