import { point, stopTweens, tween, type Node, type Point, type Sprite } from '@/engine';
import { PotGate } from '@/side/MiNiGameCommon/pot/PotGate';
import type { PropRole } from './brewRules';

const ROW_SIZE = 5;
const BLOCK_SIZE = 15;
const UNIT_GAP = 30;
const ROW_GAP = 10;
const BLOCK_GAP = 150;
const FLASH_FROM = 30 / 255;
const FLASH_SECONDS = 0.2;

/** A gate of the prop pot. Its army stands in blocks of three rows of five, and enemy units strike it. */
export class Game31Shan extends PotGate {
  /** The feet of the army's first unit. */
  declare readonly playerPoint: Node;
  declare readonly building: Sprite;

  protected readonly rowHeight = ROW_GAP;

  /** Units placed in this wave. Later ones stand behind them. */
  private placedCount = 0;

  protected override nextPlace(_role: PropRole, width: number): Point {
    const i = this.placedCount++;
    const back = UNIT_GAP * (i % ROW_SIZE) + BLOCK_GAP * Math.floor(i / BLOCK_SIZE);
    const y = ROW_GAP * Math.floor((i % BLOCK_SIZE) / ROW_SIZE);
    return this.placeBehindFront(width, back, y);
  }

  protected override placeBehindFront(_width: number, back: number, up: number): Point {
    return this.game.unitNode.convertFrom(this.playerPoint, point(-this.forward * back, up));
  }

  protected override releaseInterval({ CretaeMosterTime }: PropRole): number {
    return CretaeMosterTime || 1;
  }

  protected override resetFormation(): void {
    this.placedCount = 0;
  }

  protected override showHit(): void {
    stopTweens(this.building);
    this.building.flash = FLASH_FROM;
    tween(this.building).to(FLASH_SECONDS, { flash: 1 }).set({ flash: 0 }).start();
  }
}
