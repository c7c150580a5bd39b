/*
 * Draws the particles of a burst as textured quads, one strip per particle index. `read` reacts to
 * a new burst by allocating its strips and culling bounds. `prepare` then refills those strips
 * from the live particles in each frame that shows the display, so it relies on `read` having run
 * for the current burst.
 */
import { changes } from '../changes';
import { findPicture } from '../library';
import { RADIANS } from '../math';
import { Particles, type Burst } from '../particles';
import { draws } from './drawers';
import { QuadDisplay, Strip } from './quads';
import { textureOf } from './textures';

const WHITE = 0xffffff;

/** One quad for each particle of the burst. */
class ParticleQuads extends QuadDisplay {
  private burst: Burst | null = null;

  constructor(private readonly particles: Particles) {
    super();
  }

  read(): void {
    const { burst } = this.particles;
    if (burst === this.burst) return;
    this.burst = burst;
    this.quads.strips.splice(0, this.quads.strips.length);
    if (!burst) return;
    const { count, life, speed, gravity = 0, radius = 0, width } = burst;
    for (let i = 0; i < count; i++) this.quads.strips.push(new Strip());
    // Adds up the start radius, the flight, the fall and the widest particle. With radius 10,
    // speed[1] 100, life[1] 2, gravity 50 and width 20, that is 10 + 200 + 100 + 20 = 330.
    const reach = radius + speed[1] * life[1] + (gravity * life[1] ** 2) / 2 + Math.max(...width);
    this.quads.setBounds(-reach, -reach, reach, reach);
  }

  override prepare(): void {
    const { burst, particles } = this;
    const { strips } = this.quads;
    if (particles.flying) changes.any = true;
    // Empties the strips first, because an index that isn't visited below would otherwise keep its
    // quad from the previous frame.
    for (const strip of strips) strip.clear();
    if (!burst) return;
    const { pictures, colors } = burst;
    particles.each(({ x, y, angle, width, opacity, index }) => {
      const picture = findPicture(pictures[index % pictures.length]);
      if (!picture) return;
      const half = width / 2;
      // Half the height, in the picture's proportions: a 40 by 60 picture at width 20 gives half =
      // 10 and tall = 15.
      const tall = (half * picture.height) / picture.width;
      const cos = Math.cos(angle * RADIANS);
      const sin = Math.sin(angle * RADIANS);
      const strip = strips[index].clear(textureOf(picture));
      const corner = (right: number, up: number, u: number, v: number) =>
        strip.corner(x + cos * right - sin * up, -(y + sin * right + cos * up), u, v);
      corner(-half, tall, 0, 0);
      corner(half, tall, 1, 0);
      corner(half, -tall, 1, 1);
      corner(-half, -tall, 0, 1);
      strip.shade(colors?.[index % colors.length] ?? WHITE, opacity);
    });
  }
}

draws(Particles, {
  create: (particles) => new ParticleQuads(particles),
  update: (_, display: ParticleQuads) => display.read(),
});
