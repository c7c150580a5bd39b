import { random, type Point } from '@/engine';
import { PlayerMode } from '@/battle/Const_Game';
import { distance, lengthOf, pointsAlong, steered, steps } from './curve';
import { playerIn, type PathShape, type Field } from './field';

/** The recipe for a level's paths. */
export interface Course {
  /** May use `random`, which is seeded for the level. */
  readonly draw: () => PathShape;
  /** Mirrors the paths horizontally. */
  readonly flipped?: boolean;
  /** The chains end at a patient, not at the player. */
  readonly patient?: boolean;
  /** The distances along a path at which its points are stored. By default they are evenly spaced. */
  readonly pointDistances?: (line: readonly Point[]) => number[];
}

/** The generated paths of a course. */
export interface Track extends Field {
  readonly patient: boolean;
  readonly paths: Point[][];
}

/** The approximate distance between stored points. */
const SPACING = 34;

/** The minimum distance between lanes: bodies are 72 wide, and their HP labels must stay readable. */
const MIN_LANE_DISTANCE = 88;
const ATTEMPTS = 20;

function evenly(line: readonly Point[]): number[] {
  const length = lengthOf(line);
  return [...steps(0, length, Math.round(length / SPACING)), length];
}

/** Generates a course, retrying with other seeds until its lanes are far enough apart. */
export function trackOf(course: Course, level: number): Track {
  for (let attempt = 0; attempt < ATTEMPTS; attempt++) {
    const track = generate(course, level + 1000 * attempt);
    if (closest(track.paths) >= MIN_LANE_DISTANCE) return track;
  }
  throw new Error(`The lanes of level ${level} come too close to one another.`);
}

function generate({ draw, flipped, patient = false, pointDistances = evenly }: Course, seed: number): Track {
  random.seed(seed);
  const { lines, ...field } = draw();
  random.seed(null);
  const paths = lines.map((line) => {
    const whole = patient ? line : headingForPlayer(line, field, lines.length > 1);
    return pointsAlong(whole, pointDistances(whole)).map(({ x, y }) => ({
      x: tenth(flipped ? -x : x),
      y: tenth(y),
    }));
  });
  return { ...field, patient, paths };
}

/** The smallest distance between two lanes, ignoring neighbouring points of the same path. */
function closest(paths: readonly (readonly Point[])[]): number {
  // Skip the last points, because all paths meet at the player.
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

/** Turns the end of a line towards the player, because a chain moves straight there from its last point. */
function headingForPlayer(line: readonly Point[], field: Field, isCrowded: boolean): Point[] {
  const player = playerIn(field);
  const near = field.place === PlayerMode.stands ? 140 : isCrowded ? 270 : 150;
  const bearing = ({ x, y }: Point) => Math.atan2(player.y - y, player.x - x);
  return steered(line, bearing, (point) => distance(point, player) <= near);
}

const tenth = (value: number) => Math.round(value * 10) / 10;
