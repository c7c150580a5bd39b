import { Component, Opacity, point, RADIANS, type Node, type Point } from '@/engine';
import { distance, makeAngle, rotateVector } from '@/side/MiNiGameCommon/vectors';
import { MiNiGameMgr44 as mgr } from './MiNiGameMgr44';

/** The axis of a circling node that points at its target. */
export enum Axis {
  PositiveX,
  PositiveY,
  NegativeX,
  NegativeY,
}

/** For each axis, the node's rotation relative to its polar angle. */
const FACING: Readonly<Record<Axis, number>> = {
  [Axis.PositiveX]: 180,
  [Axis.PositiveY]: 90,
  [Axis.NegativeX]: 0,
  [Axis.NegativeY]: -90,
};

const rounded = (x: number, y: number): Point => point(Math.round(100 * x) / 100, Math.round(100 * y) / 100);

/** Rotates clockwise, and rounds to two decimals. */
export function calculateRotate(vector: Readonly<Point>, degrees: number): Point {
  const { x, y } = rotateVector(vector, -degrees);
  return rounded(x, y);
}

export const calculateCoordinateRelativePoint = (from: Readonly<Point>, offset: Readonly<Point>): Point =>
  rounded(from.x + offset.x, from.y + offset.y);

/** A point on a circle. The degrees run clockwise from the top. */
export const calculateCoordinatePoint = (centre: Readonly<Point>, degrees: number, radius: number): Point =>
  calculateCoordinateRelativePoint(centre, calculateRotate(point(radius, 0), degrees - 90));

export interface Orbit {
  /** Its parent must have the same coordinate space as the circling node's. */
  readonly target: Node;
  /** Sets the starting point; equal steps give equally spaced nodes. */
  readonly angle: number;
  readonly radius: number;
  readonly timePerRound: number;
  /** The node is invisible for this many seconds. */
  readonly delay: number;
}

/** Keeps its node on a circle around a moving target. */
export class knifeRotate extends Component {
  clockwise = true;
  /** Seconds per revolution. */
  timePerRound = 2;
  faceToTarget = false;
  faceAxis = Axis.NegativeY;
  /** Starts with the scene, around the `target` that the prefab sets. */
  autoStart = false;
  target: Node | null = null;
  /** The polar angle around the target, counter-clockwise from the right. */
  angle = 0;

  private radius = 0;
  private isRotating = false;

  override start(): void {
    if (this.autoStart && this.target) this.run(this.target);
  }

  /** Puts the node on its orbit and starts it. */
  setData({ target, angle, radius, timePerRound, delay }: Orbit): void {
    this.timePerRound = timePerRound;
    this.node.position = calculateCoordinatePoint(target, angle - 90, radius);
    this.run(target);
    const opacity = this.getComponent(Opacity)!;
    opacity.opacity = 0;
    this.scheduleOnce(() => (opacity.opacity = 255), delay);
  }

  /** Starts circling a target at the node's present distance from it. */
  run(target: Node): void {
    this.target = target;
    this.radius = distance(target, this.node);
    this.angle = makeAngle(target, this.node);
    this.startRota();
  }

  startRota(): void {
    this.isRotating = true;
  }

  stop(): void {
    this.isRotating = false;
  }

  override update(dt: number): void {
    const { target, angle, radius, node } = this;
    if (!this.isRotating || !target || mgr.isHalted) return;
    node.setPosition(
      target.x + radius * Math.cos(angle * RADIANS),
      target.y + radius * Math.sin(angle * RADIANS),
    );
    if (this.faceToTarget) node.angle = angle + FACING[this.faceAxis];
    const step = (dt * 360) / this.timePerRound;
    this.angle = (angle + (this.clockwise ? -step : step)) % 360;
  }
}
