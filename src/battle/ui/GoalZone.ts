import { Component, Graphics, Node, Opacity, type Paint, type Point, type Shape } from '@/engine';
import { withParts } from '@/ui/withParts';

export const DANGER_COLOR = '#F7475F';

const BORDER_WIDTH = 11;
const STRIPE_LENGTH = 30;
const RIPPLE_SECONDS = 0.7;
const RIPPLE_GROWTH = 0.45;
/** The sign's opacity while no head is close, and its change per second. */
const CALM = 0.42;
const BLEND = 4;

/** The striped sign on the floor that no head may reach. It lights up and sends out ripples while one is close. */
export class GoalZone extends withParts(Component, {
  /** Holds the other two, and is squashed to lie flat like the nurse's pad. */
  sign: Node,
  zone: Graphics,
  ripple: Graphics,
}) {
  isAlarmed = false;

  private strength = CALM;
  /** Progress of the current ripple, from 0 to 1; 1 while there is none. */
  private phase = 1;

  /** The sign lies `drop` below the end of the path, under the feet of whoever stands there. */
  mark(end: Point, radius: number, drop: number): void {
    this.node.position = end;
    this.zone.shapes = [
      circle(radius, { fill: '#FFF3D6' }),
      circle(radius, { line: '#FFC31F', width: BORDER_WIDTH }),
      ...stripes(radius),
      heart(radius * 0.9),
    ];
    this.ripple.shapes = [circle(radius, { line: DANGER_COLOR, width: 22 })];
    this.sign.y = -drop;
    this.light(CALM);
  }

  override update(dt: number): void {
    if (this.isAlarmed && this.strength < 1) this.light(Math.min(1, this.strength + BLEND * dt));
    if (!this.isAlarmed && this.strength > CALM) this.light(Math.max(CALM, this.strength - BLEND * dt));
    if (this.phase === 1 && !this.isAlarmed) return;
    this.phase = Math.min(1, (this.phase % 1) + dt / RIPPLE_SECONDS);
    const { node } = this.ripple;
    node.scale = 1 + RIPPLE_GROWTH * this.phase;
    node.getComponent(Opacity)!.opacity = 255 * (1 - this.phase * this.phase);
  }

  private light(strength: number): void {
    this.strength = strength;
    this.zone.getComponent(Opacity)!.opacity = 255 * strength;
  }
}

const circle = (radius: number, paint: Paint): Shape => ({
  kind: 'ellipse',
  x: 0,
  y: 0,
  radiusX: radius,
  radiusY: radius,
  paint,
});

/** Slanted hazard stripes on the border. */
function stripes(radius: number): Shape[] {
  const count = Math.round((Math.PI * radius) / STRIPE_LENGTH);
  const corner = (stripe: number, outwards: number): Point => {
    const angle = (2 * Math.PI * (stripe + 0.08 * outwards)) / count;
    const distance = radius + (outwards * BORDER_WIDTH) / 2;
    return { x: distance * Math.cos(angle), y: distance * Math.sin(angle) };
  };
  return Array.from({ length: count }, (_, i) => ({
    kind: 'path',
    points: [corner(i, -1), corner(i, 1), corner(i + 0.5, 1), corner(i + 0.5, -1)],
    closed: true,
    paint: { fill: '#2B1A52' },
  }));
}

/** The classic heart curve, which is 32 units wide. */
function heart(width: number): Shape {
  const points = Array.from({ length: 48 }, (_, i) => {
    const t = (2 * Math.PI * i) / 48;
    const y = 13 * Math.cos(t) - 5 * Math.cos(2 * t) - 2 * Math.cos(3 * t) - Math.cos(4 * t);
    return { x: (width / 2) * Math.sin(t) ** 3, y: (width / 32) * (y + 2) };
  });
  return { kind: 'path', points, closed: true, paint: { fill: '#FF9A94', line: '#FF9A94', width: 8 } };
}
