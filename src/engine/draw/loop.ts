import { changes } from '../changes';
import { clock } from '../clock';
import { frames } from '../frames';
import { hostEvents } from '../host';
import { idle, step, update, UPDATE } from '../step';
import { moment } from './moment';
import { Pace, type Beat } from './pace';

/** Milliseconds between two looks at the clock while nobody sees the page. */
const NAP = 500;
/** Of a longer sleep only this much is made up for, in milliseconds. */
const LONGEST = 600_000;
/** From this rate on every refresh is drawn. */
const FULL = 59;

/**
 * Runs the game: updates in step with the display, then a picture. The callbacks of one refresh run one after
 * the other, and the browser ends all promise jobs between two of them; so each update gets a callback of its
 * own, and the picture still shows what this refresh has brought.
 */
export class Loop {
  private readonly pace = new Pace();
  private beat: Beat = { updates: 0, share: 1 };
  private running = false;
  private requests: number[] = [];
  /** When the last refresh and the last picture came, in the page's time. */
  private last = 0;
  private pictured = 0;
  /** Updates since the last picture. */
  private updates = 0;
  private nap = 0;
  private napped = 0;

  /** `draw` learns how many seconds passed since the picture before. */
  constructor(private readonly draw: (seconds: number) => void) {
    hostEvents.on('hide', this.fallAsleep, this);
    hostEvents.on('show', this.wake, this);
  }

  start(): void {
    if (this.running) return;
    this.running = true;
    this.last = this.pictured = 0;
    this.next();
    // A page may be opened in the background.
    if (document.hidden) this.fallAsleep();
  }

  stop(): void {
    this.running = false;
    for (const request of this.requests) cancelAnimationFrame(request);
  }

  /** Plays so many seconds of the game as fast as it goes, without drawing them. */
  async skip(seconds: number): Promise<void> {
    const { running } = this;
    this.stop();
    for (let i = 0; i < Math.round(seconds / UPDATE); i++) await step();
    if (running) this.start();
  }

  /** Draws what there is, though no time has passed. */
  show(): void {
    changes.any = true;
    moment.set(1, 1);
    this.draw(0);
  }

  private next(): void {
    this.requests = [
      requestAnimationFrame((now) => this.refresh(now)),
      requestAnimationFrame(() => this.update(2)),
      requestAnimationFrame((now) => {
        this.next();
        this.picture(now);
      }),
    ];
  }

  private refresh(now: number): void {
    const seconds = this.last > 0 ? (now - this.last) / 1000 : frames.time;
    this.last = now;
    this.beat = this.pace.refresh(seconds);
    this.update(1);
  }

  /** Runs the first or second update of this refresh, if it has one. */
  private update(which: number): void {
    if (this.beat.updates < which) return;
    followDate();
    this.updates++;
    update();
  }

  private picture(now: number): void {
    const passed = now - this.pictured;
    // A refresh may come a little early.
    if (frames.rate < FULL && passed < 1000 / frames.rate - 4) return;
    if (this.pictured > 0) frames.time = passed / 1000;
    this.pictured = now;
    moment.set(this.updates, this.beat.share);
    this.updates = 0;
    this.draw(frames.time);
  }

  /** The game stands still, but loads, saves and requests go on. */
  private fallAsleep(): void {
    if (!this.running) return;
    this.stop();
    this.napped = performance.now();
    this.nap = window.setInterval(() => this.catchUp(), NAP);
  }

  private wake(): void {
    if (this.nap === 0) return;
    clearInterval(this.nap);
    this.nap = 0;
    this.catchUp();
    this.start();
  }

  private catchUp(): void {
    const now = performance.now();
    idle(Math.min(now - this.napped, LONGEST));
    this.napped = now;
    followDate();
  }
}

/** The clock keeps to the display and not to the date, and a phone may sleep for a night between two looks at it. */
function followDate(): void {
  if (Math.abs(Date.now() - clock.now()) > 1000) clock.setDate(Date.now());
}
