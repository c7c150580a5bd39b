import { vi } from 'vitest';
import { Bundle, clock, hostEvents, idle, settle } from '@/engine';
import { ADMgr, type VideoEnd } from '@/platform/ADMgr';
import { below, every, oneIn, oneOf } from './chance';

const ENDS: readonly VideoEnd[] = ['watched', 'watched', 'skipped', 'unavailable'];
/** Matches the log lines expected from an injected load failure, including those of the pool left empty. */
export const FAILED_LOAD_MESSAGES = /\(lost\)|Failed to load res|Unable to find bundle|对象池 \S+ 不存在/;

/** Injects external trouble: slow or failing loads, slow videos and a hidden page. */
export class Mishaps {
  network: 'good' | 'slow' | 'broken' = 'good';
  /** The number of loads that are currently delayed. */
  late = 0;
  /** The number of loads that have failed so far. */
  failed = 0;

  constructor() {
    const { load, preload } = Bundle.prototype;
    const arrives = () => this.arrives();
    vi.spyOn(Bundle.prototype, 'load').mockImplementation(async function (this: Bundle, path, type, failed) {
      return load.call(this, (await arrives()) ? path : `${path} (lost)`, type, failed);
    });
    vi.spyOn(Bundle.prototype, 'preload').mockImplementation(async function (this: Bundle, paths, options) {
      return preload.call(this, (await arrives()) ? paths : `${paths} (lost)`, options);
    });
  }

  /** Picks the conditions for the next battle. */
  change(): void {
    this.network = oneOf(['good', 'good', 'slow', 'broken'] as const);
    const showRewardedVideo = () =>
      new Promise<VideoEnd>((end) => clock.after(below(4000), () => end(oneOf(ENDS))));
    ADMgr.provider = oneIn(4) ? null : { showRewardedVideo };
  }

  /** Call once per update. */
  async play(): Promise<void> {
    if (!every(20)) return;
    hostEvents.emit('hide');
    for (let naps = below(12); naps >= 0; naps--) {
      idle(500);
      await settle();
    }
    hostEvents.emit('show');
  }

  private async arrives(): Promise<boolean> {
    if (this.network === 'good') return true;
    if (oneIn(2)) {
      this.late++;
      await new Promise<void>((later) => clock.after(below(2000), later));
      this.late--;
    }
    if (this.network !== 'broken' || !oneIn(12)) return true;
    this.failed++;
    return false;
  }
}
