import { Collider, Component } from '@/engine';
import type { Segment } from '../contracts';
import type { BaseBullet } from './BaseBullet';
import { touchedSegments } from './touchedSegments';

/** Milliseconds after a contact until the part can hit the same segment again. */
const CHECK_DELAY = 300;

/**
 * A part of a bullet, such as one of several blades, that tracks its contacts independently of the other
 * parts. With `iscontinu` it only records contacts, and the bullet deals the hits at its own interval.
 */
export class BaseMyCollderHarm extends Component {
  /** The segments that the part touches or has only just left. */
  private readonly activeBullets = touchedSegments(CHECK_DELAY);
  private bullet: BaseBullet | null = null;
  private iscontinu = false;

  /** Call this at the start of each flight. */
  init(bullet: BaseBullet, continuous = false): void {
    this.bullet = bullet;
    this.iscontinu = continuous;
  }

  override onLoad(): void {
    const collider = this.getComponent(Collider)!;
    collider.on('begin', (_, other) => this.onBeginContact(other));
    collider.on('end', (_, other) => this.activeBullets.cleanBegin(other));
  }

  override onPause(paused: boolean): void {
    this.activeBullets.pause(paused);
  }

  override onDisable(): void {
    this.activeBullets.clear();
  }

  each(call: (segment: Segment) => void): void {
    this.activeBullets.each(call);
  }

  private onBeginContact(body: Collider): void {
    const segment = this.activeBullets.isBegin(body);
    if (segment && this.bullet && !this.iscontinu) segment.beHitBy(this.bullet);
  }
}
