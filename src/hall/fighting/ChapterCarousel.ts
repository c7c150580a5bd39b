import { instantiate, Size, stopTweens, tween, type Prefab } from '@/engine';
import { HallMapItem } from './HallMapItem';
import type { Module_Fighting_UIBindings } from './Module_Fighting_UIBindings';

const SLIDE_SECONDS = 0.45;
const TILES_PER_STRIP = 3;

/** Slides the chapters' lairs past the player on two strips, which leapfrog each other at the ends. */
export class ChapterCarousel {
  isSliding = false;

  private readonly strips: readonly HallMapItem[];
  private readonly stripWidth: number;

  constructor(
    private readonly ui: Module_Fighting_UIBindings,
    strip: Prefab,
  ) {
    this.strips = [0, 1].map(() => ui.mapNode.addChild(instantiate(strip)).getComponent(HallMapItem)!);
    this.stripWidth = this.strips[0].getComponent(Size)!.width;
  }

  /** Centres a chapter at once, and cancels a running slide. */
  ResetChaoXueId(chapter: number): void {
    this.isSliding = false;
    stopTweens(this.ui.playerView1);
    this.ui.playerView1.x = 0;
    this.strips.forEach((strip, i) => {
      strip.node.x = i * this.stripWidth;
      strip.SetMapIndexs([-1, 0, 1].map((tile) => chapter + tile + i * TILES_PER_STRIP));
    });
  }

  ResetChaoXueById(chapter: number): void {
    for (const strip of this.strips) strip.ResetChaoXueById(chapter);
  }

  /** Slides on by one chapter. The boss and the nurse leave with the old lair. */
  ShowBgMove(toNext: boolean, onArrival: () => void): void {
    const stage = this.ui.playerView1;
    const starts = this.strips.map(({ node }) => node.x);
    const followStage = () => this.strips.forEach(({ node }, i) => (node.x = starts[i] + stage.x));
    const step = this.stripWidth / TILES_PER_STRIP;
    this.isSliding = true;
    tween(stage)
      .to(SLIDE_SECONDS, { x: toNext ? -step : step }, { easing: 'cubicInOut', onUpdate: followStage })
      .call(() => {
        const [first, second] = this.strips;
        this.wrap(first, second);
        this.wrap(second, first);
        stage.x = 0;
        this.isSliding = false;
        onArrival();
      })
      .start();
  }

  /** Moves a strip that has left the view to the far side of the other one. */
  private wrap(strip: HallMapItem, other: HallMapItem): void {
    if (Math.abs(strip.node.x) < this.stripWidth) return;
    const side = -Math.sign(strip.node.x);
    strip.node.x = other.node.x + side * this.stripWidth;
    strip.SetMapIndexs(other.mapIndexs.map((chapter) => chapter + side * TILES_PER_STRIP));
  }
}
