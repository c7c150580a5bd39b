/*
 * Disturbs a visit from outside the game, through the network, the disk, the game clock, the
 * host's events and the page size. `begin` sets the first conditions, `play` then adds or ends
 * trouble at random, and `relent` restores the network. Most kinds of trouble are also counted in
 * `events`.
 */
import { clock, hostEvents, idle, settle, view } from '@/engine';
import { ADMgr, type VideoEnd } from '@/platform/ADMgr';
import { below, every, oneIn, oneOf } from './chance';
import type { Disk } from './Disk';
import type { Network } from './Network';
import type { Tally } from './Tally';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
const NAP_MS = 60_000;
/**
 * 'watched' is listed twice to make it more likely than either other end.
 */
const VIDEO_ENDS: readonly VideoEnd[] = ['watched', 'watched', 'skipped', 'unavailable'];
const WINDOWS = [
  [375, 667],
  [390, 844],
  [750, 1000],
] as const;

/** Injects external trouble: a bad network, a full disk, date changes, slow videos and a hidden or resized page. */
export class Mishaps {
  constructor(
    private readonly network: Network,
    private readonly disk: Disk,
    private readonly events: Tally,
  ) {}

  /** Picks the conditions in which the page is opened. */
  begin(): void {
    resizeWindow();
    if (oneIn(2)) this.changeDate();
    if (oneIn(4)) this.network.quality = oneOf(['slow', 'flaky'] as const);
    if (oneIn(12)) this.fillDisk();
    if (oneIn(2)) ADMgr.provider = { showRewardedVideo };
  }

  /** Call once per update. */
  async play(): Promise<void> {
    const { network, disk } = this;
    // A change for the worse and a recovery can't both happen in one update, because they are
    // branches of one choice.
    if (network.quality === 'good') {
      if (every(40)) network.quality = oneOf(['slow', 'slow', 'flaky', 'offline'] as const);
    } else if (every(15)) network.quality = 'good';
    if (network.quality === 'offline' && every(15)) network.loseAtlasPage();
    // A disk that is already full may be filled again, with another limit.
    if (disk.isFull && every(20)) disk.free();
    else if (every(90)) this.fillDisk();
    if (every(60)) this.changeDate();
    if (every(120)) resizeWindow();
    if (every(40)) await this.hidePage();
  }

  /** Ends the trouble that keeps a player from going on. */
  relent(): void {
    this.network.quality = 'good';
  }

  private fillDisk(): void {
    this.disk.fill(oneOf([-Infinity, 0, below(300)]));
    this.events.add('full disk');
  }

  private changeDate(): void {
    const now = clock.now();
    // The date changes about five seconds after this time, while the game is running.
    const justBeforeMidnight = new Date(now).setHours(23, 59, 55);
    const dates = [justBeforeMidnight, justBeforeMidnight, now + DAY, now + 8 * DAY, now + 40 * DAY];
    clock.setDate(oneIn(8) ? now - oneOf([HOUR, DAY, 30 * DAY]) : oneOf(dates));
    this.events.add('date change');
  }

  private async hidePage(): Promise<void> {
    hostEvents.emit('hide');
    // Zero still passes, so there is at least one nap. A draw of 3 gives four naps, which move the
    // clock on by four minutes.
    for (let naps = below(12); naps >= 0; naps--) {
      // Pending modules must finish first, because they load in real time and the clock is about
      // to jump.
      await this.network.idle();
      idle();
      clock.setDate(clock.now() + NAP_MS);
      await settle();
    }
    hostEvents.emit('show');
    this.events.add('hidden page');
  }
}

/** The end of one video in four is reported late. */
async function showRewardedVideo(_place: string, _retries: number, onStart: () => void): Promise<VideoEnd> {
  onStart();
  await clock.delay(below(oneIn(4) ? 20_000 : 4000));
  return oneOf(VIDEO_ENDS);
}

function resizeWindow(): void {
  const [width, height] = oneOf(WINDOWS);
  view.setPage(width, height);
}
