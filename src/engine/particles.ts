import { Player, type Playable } from './player';

/** From one value to another: over a particle's life, or as the range in which particles differ. */
export type Span = readonly [from: number, to: number];

/** Bits that fly out of a point. Angles are degrees, distances the node's pixels, times seconds. */
export interface Burst {
  /** "bundle/path" each; the particles take them in turn. */
  pictures: readonly string[];
  /** 0xRRGGBB, in turn as well. */
  colors?: readonly number[];
  count: number;
  /** How long a particle lives. */
  life: Span;
  /** Over how many seconds they set out; at once, if not given. */
  spread?: number;
  /** They go on setting out. */
  loop?: boolean;
  /** The middle of their directions, and how far they spread around it. */
  angle?: number;
  arc?: number;
  speed: Span;
  /** Downwards, in pixels a second and second. */
  gravity?: number;
  /** They start within this distance of the node. */
  radius?: number;
  /** Drawn width at the beginning and at the end of a life. */
  width: Span;
  /** Degrees a second. */
  spin?: Span;
}

/** A particle as it is drawn. */
export interface Particle {
  x: number;
  y: number;
  angle: number;
  width: number;
  /** 0 to 1 */
  opacity: number;
  /** Its number, for its picture and colour. */
  index: number;
}

interface PlayedBurst extends Playable {
  readonly burst: Burst;
}

/** The share of a second to spare in which a particle fades. */
const FADE = 0.3;

/** The same chance for the same particle, apart from the game's: what is only seen must not change a battle. */
function chance(index: number, use: number): number {
  const x = Math.sin(index * 127.1 + use * 311.7) * 43758.5453;
  return x - Math.floor(x);
}

const within = ([from, to]: Span, share: number) => from + (to - from) * share;

/**
 * A burst of particles. Where each one is follows from the time alone, so one that nobody sees costs nothing.
 */
export class Particles extends Player<PlayedBurst> {
  static override readonly authored: readonly string[] = ['burst', 'autoplay'];

  burst: Burst | null = null;
  /** Plays by itself whenever the node begins a life, in the scene or out of a pool. */
  autoplay = true;

  restart(): void {
    const { burst } = this;
    if (!burst) return;
    const length = burst.loop
      ? Math.max(burst.spread ?? 0, burst.life[1])
      : (burst.spread ?? 0) + burst.life[1];
    this.run({ burst, length, loop: burst.loop ?? false, events: [] });
    this.touched();
  }

  stop(): void {
    this.run(null);
    this.touched();
  }

  /** Calls `draw` for every particle that is in the air. The record is reused. */
  each(draw: (particle: Particle) => void): void {
    const { playing } = this;
    if (!playing) return;
    const { burst, length, loop } = playing;
    const { count, life, spread = 0, angle = 90, arc = 360, speed, gravity = 0, radius = 0, width } = burst;
    const { spin = NONE } = burst;
    const now = this.time;
    for (let i = 0; i < count; i++) {
      const own = within(life, chance(i, 0));
      let age = now - (i / count) * spread;
      // Of a loop's last pass some are still in the air.
      if (age < 0 && loop && this.elapsed >= length) age += length;
      if (age < 0 || age >= own) continue;
      const share = age / own;
      const direction = ((angle + arc * (chance(i, 1) - 0.5)) * Math.PI) / 180;
      const far = radius * Math.sqrt(chance(i, 2)) + within(speed, chance(i, 3)) * age;
      particle.x = Math.cos(direction) * far;
      particle.y = Math.sin(direction) * far - (gravity * age * age) / 2;
      particle.angle = 360 * chance(i, 4) + within(spin, chance(i, 5)) * age;
      particle.width = within(width, share);
      particle.opacity = Math.min(1, (1 - share) / FADE);
      particle.index = i;
      draw(particle);
    }
  }

  /** Whether there is anything to draw. */
  get flying(): boolean {
    return this.playing !== null && (this.loops || this.time < this.playing.length);
  }

  protected override begin(): void {
    if (this.autoplay) this.restart();
  }

  protected override get heard(): boolean {
    return false;
  }

  protected override get moves(): boolean {
    return false;
  }

  protected override show(): void {}
  protected override raise(): void {}
  protected override completed(): void {}
}

const NONE: Span = [0, 0];
const particle: Particle = { x: 0, y: 0, angle: 0, width: 0, opacity: 0, index: 0 };
