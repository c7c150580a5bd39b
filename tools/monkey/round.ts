import { seeded } from '../art/side/shapes';
import {
  NO_COVERAGE,
  type Coverage,
  type Device,
  type Player,
  type VisitPlan,
  type VisitReport,
} from './plan';

export interface RoundOptions {
  readonly seed: number;
  readonly touches: number;
  /** Plays one visit with freshly loaded modules. */
  visit(plan: VisitPlan): Promise<VisitReport>;
  readonly only?: readonly string[];
  /** The touches of an average visit. */
  readonly touchesPerVisit?: number;
}

export interface RoundReport {
  touches: number;
  seconds: number;
  visits: number;
  coverage: Coverage;
  readonly problems: string[];
}

/** The players take turns, each on a new device. Most modes need a late chapter, and some the developer profile. */
const TURNS: readonly (readonly [Player, devTools: boolean])[] = [
  ['veteran', true],
  ['newcomer', false],
  ['veteran', true],
  ['regular', false],
  ['veteran', false],
  ['beginner', true],
  ['veteran', true],
  ['regular', true],
];
const VISITS_PER_TURN = 3;
const MAX_PROBLEMS = 20;

/** Plays visit after visit until the touches are used up. */
export async function playRound(options: RoundOptions): Promise<RoundReport> {
  const { touchesPerVisit = 800 } = options;
  const next = seeded(options.seed + 1);
  const round: RoundReport = { touches: 0, seconds: 0, visits: 0, coverage: NO_COVERAGE, problems: [] };
  let device: Device | null = null;
  for (; round.touches < options.touches; round.visits++) {
    const turn = options.only ? 0 : Math.floor(round.visits / VISITS_PER_TURN) % TURNS.length;
    const [player, devTools] = TURNS[turn];
    const report = await options.visit({
      seed: Math.floor(next() * 2 ** 31),
      touches: Math.min(Math.ceil(next() * 2 * touchesPerVisit), options.touches - round.touches),
      devTools,
      endsInHall: next() < 0.5,
      from: device && round.visits % VISITS_PER_TURN > 0 ? device : player,
      coverage: round.coverage,
      only: options.only,
    });
    device = report.device;
    round.touches += report.touches;
    round.seconds += report.seconds;
    round.coverage = report.coverage;
    if (report.problem) round.problems.push(report.problem);
    // A game that fails before the first touch would never use them up.
    if (round.problems.length >= MAX_PROBLEMS) break;
  }
  return round;
}
