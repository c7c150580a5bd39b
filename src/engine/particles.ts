import { Player, type Playable } from './player';

/** A range: either over a particle's lifetime, or the range from which each particle's value is picked. */
export type Span = readonly [from: number, to: number];

/** Describes a particle burst, in degrees, local pixels and seconds. */
export interface Burst {
  /** Images as "bundle/path". The particles cycle through them. */
  pictures: readonly string[];
  /** Colours as 0xRRGGBB. The particles cycle through them. */
  colors?: readonly number[];
  count: number;
  /** A particle's lifetime. */
  life: Span;
  /** The time over which the particles are emitted. By default they all start at once. */
  spread?: number;
  /** Keeps emitting. */
  loop?: boolean;
  /** The central direction, and the width of the cone around it. */
  angle?: number;
  arc?: number;
  speed: Span;
  /** Downward acceleration in pixels per second squared. */
  gravity?: number;
  /** Particles start within this distance of the node. */
  radius?: number;
  /** The width at the start and end of a particle's life. */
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
  /** Selects the particle's image and colour. */
  index: number;
}

interface PlayedBurst extends Playable {
  readonly burst: Burst;
}

/** A particle fades out over this final fraction of its life. */
const FADE = 0.3;

/**
 * A stable hash per particle. Visual effects must not consume the game's random numbers, or they would change
 * a battle.
 */
function hash(index: number, use: number): number {
  const x = Math.sin(index * 127.1 + use * 311.7) * 43758.5453;
  return x - Math.floor(x);
}

const within = ([from, to]: Span, share: number) => from + (to - from) * share;

/** A particle burst. Positions are a function of time alone, so an unseen burst costs nothing. */
export class Particles extends Player<PlayedBurst> {
  static override readonly authored: readonly string[] = ['burst', 'autoplay'];

  burst: Burst | null = null;
  /** Plays whenever the node enters the scene, including reuse from a pool. */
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

  /** Calls `draw` for every live particle. The object passed to it is reused. */
  each(draw: (particle: Particle) => void): void {
    const { playing } = this;
    if (!playing) return;
    const { burst, length, loop } = playing;
    const { count, life, spread = 0, angle = 90, arc = 360, speed, gravity = 0, radius = 0, width } = burst;
    const { spin = NONE } = burst;
    const now = this.time;
    for (let i = 0; i < count; i++) {
      const own = within(life, hash(i, 0));
      let age = now - (i / count) * spread;
      // Particles from the previous loop may still be alive.
      if (age < 0 && loop && this.elapsed >= length) age += length;
      if (age < 0 || age >= own) continue;
      const share = age / own;
      const direction = ((angle + arc * (hash(i, 1) - 0.5)) * Math.PI) / 180;
      const far = radius * Math.sqrt(hash(i, 2)) + within(speed, hash(i, 3)) * age;
      particle.x = Math.cos(direction) * far;
      particle.y = Math.sin(direction) * far - (gravity * age * age) / 2;
      particle.angle = 360 * hash(i, 4) + within(spin, hash(i, 5)) * age;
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

  protected override get hasListeners(): boolean {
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
