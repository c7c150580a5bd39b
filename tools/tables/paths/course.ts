import { random, type Point } from '@/engine';
import { PlayerMode } from '@/battle/Const_Game';
import { distance, lengthOf, pointsAlong, steered, steps } from './curve';
import { playerIn, type Figure, type Room } from './room';

/** What makes the paths of a level. */
export interface Course {
  /** It may ask for chance, which is seeded. */
  readonly draw: () => Figure;
  /** Left and right change places. */
  readonly flipped?: boolean;
  /** The chains end at a patient, not at the player. */
  readonly patient?: boolean;
  /** How far along a path its points lie, if not evenly. */
  readonly stations?: (line: readonly Point[]) => number[];
}

/** A course as it is stored. */
export interface Track extends Room {
  readonly patient: boolean;
  readonly paths: Point[][];
}

/** From one stored point to the next, about. */
const SPACING = 34;

/** Bodies are 72 wide, and the numbers on them want to be read. */
const CLOSEST = 88;
const ATTEMPTS = 20;

function evenly(line: readonly Point[]): number[] {
  const length = lengthOf(line);
  return [...steps(0, length, Math.round(length / SPACING)), length];
}

/** Draws a course until its lanes keep their distance. */
export function trackOf(course: Course, level: number): Track {
  for (let attempt = 0; attempt < ATTEMPTS; attempt++) {
    const track = drawn(course, level + 1000 * attempt);
    if (closest(track.paths) >= CLOSEST) return track;
  }
  throw new Error(`The lanes of level ${level} come too close to one another.`);
}

function drawn({ draw, flipped, patient = false, stations = evenly }: Course, seed: number): Track {
  random.seed(seed);
  const { lines, ...room } = draw();
  random.seed(null);
  const paths = lines.map((line) => {
    const whole = patient ? line : headingForPlayer(line, room, lines.length > 1);
    return pointsAlong(whole, stations(whole)).map(({ x, y }) => ({
      x: tenth(flipped ? -x : x),
      y: tenth(y),
    }));
  });
  return { ...room, patient, paths };
}

/** How close a path comes to itself or to another one, near neighbours aside. */
function closest(paths: readonly (readonly Point[])[]): number {
  // The last steps lead to the player, where all paths meet.
  const lanes = paths.map((path) => path.slice(0, -3));
  let least = Infinity;
  lanes.forEach((lane, i) =>
    lane.forEach((point, at) => {
      const others = [lane.slice(at + 8), ...lanes.slice(i + 1)].flat();
      for (const other of others) least = Math.min(least, distance(point, other));
    }),
  );
  return least;
}

/** The battle leads a chain from its last point straight to the player: no corner may lie there. */
function headingForPlayer(line: readonly Point[], room: Room, isCrowded: boolean): Point[] {
  const player = playerIn(room);
  const near = room.place === PlayerMode.stands ? 140 : isCrowded ? 270 : 150;
  const bearing = ({ x, y }: Point) => Math.atan2(player.y - y, player.x - x);
  return steered(line, bearing, (point) => distance(point, player) <= near);
}

const tenth = (value: number) => Math.round(value * 10) / 10;
