import { world, type Touch } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { pauseTaps } from './pauseTaps';

/** For so many milliseconds after its start, a video may not have appeared yet, and taps still reach the game. */
const APPEARANCE = 3000;

/**
 * A request for a rewarded video. It is over as soon as the player is back in the game. `ADMgr` ends it when the outcome
 * is known, but a host may report that late or never. So the next touch ends it as well: a video covers the game, and
 * would have taken the touch.
 */
export class VideoRequest {
  isOver = false;
  /** Resolves when the request is over. */
  readonly over = new Promise<void>((resolve) => (this.tellOver = resolve));

  declare private tellOver: () => void;
  /** Null until a video covers the game. */
  private isAppearing: (() => boolean) | null = null;

  /** Call this when the video starts. */
  coverGame(): void {
    AudioMgr.pauseMusic();
    this.isAppearing = pauseTaps(APPEARANCE);
    world.on('finger', this.onFinger, this);
  }

  end(): void {
    if (this.isOver) return;
    this.isOver = true;
    if (this.isAppearing) {
      world.off('finger', this.onFinger, this);
      AudioMgr.resumeMusic();
    }
    this.tellOver();
  }

  private onFinger({ kind }: Touch): void {
    if (kind === 'start' && !this.isAppearing?.()) this.end();
  }
}
