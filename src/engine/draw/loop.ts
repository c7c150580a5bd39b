import { changes } from '../changes';
import { clock } from '../clock';
import { frames } from '../frames';
import { hostEvents } from '../host';
import { idle, step, update, UPDATE } from '../step';
import { moment } from './moment';
import { Pace, type Beat } from './pace';
import { textBudget } from './textBudget';

/** How often loads complete while the page is hidden, in milliseconds. */
const HIDDEN_INTERVAL_MS = 500;
/** At this frame rate or above, every display refresh is drawn. */
const FULL = 59;

/**
 * The main loop: runs the updates that are due, then draws. The browser flushes microtasks between
 * animation-frame callbacks, so each update gets its own callback, and drawing gets the last one of the same
 * refresh.
 */
export class Loop {
  private readonly pace = new Pace();
  private beat: Beat = { updates: 0, share: 1 };
  private running = false;
  private requests: number[] = [];
  /** Timestamps of the last refresh and the last drawn frame. */
  private last = 0;
  private lastFrame = 0;
  /** Updates since the last drawn frame. */
  private updates = 0;
  private hiddenTimer = 0;

  /** `draw` receives the seconds since the previous frame. */
  constructor(private readonly draw: (seconds: number) => void) {
    clock.followsDevice = true;
    hostEvents.on('hide', this.suspend, this);
    hostEvents.on('show', this.resume, this);
  }

  start(): void {
    if (this.running) return;
    this.running = true;
    this.last = this.lastFrame = 0;
    this.next();
    // A page may be opened in the background.
    if (document.hidden) this.suspend();
  }

  stop(): void {
    this.running = false;
    for (const request of this.requests) cancelAnimationFrame(request);
  }

  /** Fast-forwards the game without drawing. */
  async skip(seconds: number): Promise<void> {
    const { running } = this;
    this.stop();
    for (let i = 0; i < Math.round(seconds / UPDATE); i++) await step();
    if (running) this.start();
  }

  /** Draws the current state without advancing time. */
  show(): void {
    changes.any = true;
    moment.set(1, 1);
    do this.draw(0);
    while (textBudget.hasBacklog);
  }

  private next(): void {
    this.requests = [
      requestAnimationFrame((now) => this.refresh(now)),
      requestAnimationFrame(() => this.update(2)),
      requestAnimationFrame((now) => {
        this.next();
        this.drawFrame(now);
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
    this.updates++;
    update();
  }

  private drawFrame(now: number): void {
    const passed = now - this.lastFrame;
    // A refresh may come a little early.
    if (frames.rate < FULL && passed < 1000 / frames.rate - 4) return;
    if (this.lastFrame > 0) frames.time = passed / 1000;
    this.lastFrame = now;
    moment.set(this.updates, this.beat.share);
    this.updates = 0;
    this.draw(frames.time);
  }

  /** While the page is hidden there are no updates, but loads and requests continue. */
  private suspend(): void {
    if (!this.running) return;
    this.stop();
    this.hiddenTimer = window.setInterval(idle, HIDDEN_INTERVAL_MS);
  }

  private resume(): void {
    if (this.hiddenTimer === 0) return;
    clearInterval(this.hiddenTimer);
    this.hiddenTimer = 0;
    this.start();
  }
}
