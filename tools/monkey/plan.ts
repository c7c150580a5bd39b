/* What a round and its visits exchange. All of it survives JSON. */
import type { Records } from '../savedRecords';
import type { Counts } from './Tally';

export type Player = 'newcomer' | 'beginner' | 'regular' | 'veteran';

/** What a closed page leaves behind. */
export interface Device {
  readonly storage: Readonly<Record<string, string>>;
  readonly date: number;
  /** The records that the next start must load, if known. */
  readonly records: Records | null;
}

/** What the round has done so far. The monkey steers towards what has the lowest count. */
export interface Coverage {
  /** Catalogue keys and the hall's pages. */
  readonly screens: Counts;
  /** The battle, dungeons and hub games. A known mode that was never entered has the count 0. */
  readonly modes: Counts;
  readonly controls: Counts;
  /** Mishaps, outcomes and rewarded videos. */
  readonly events: Counts;
}

export const NO_COVERAGE: Coverage = { screens: {}, modes: {}, controls: {}, events: {} };

/** One visit lasts from opening the page to closing or reloading it. */
export interface VisitPlan {
  readonly seed: number;
  readonly touches: number;
  readonly devTools: boolean;
  /** Otherwise the page is closed wherever the monkey happens to be. */
  readonly endsInHall: boolean;
  /** The device of the previous visit, or the player whose save a new device starts with. */
  readonly from: Device | Player;
  readonly coverage: Coverage;
  /** The names of the modes to concentrate on. By default the monkey tours the hall and all modes. */
  readonly only?: readonly string[];
}

export interface VisitReport {
  readonly touches: number;
  /** Game time. */
  readonly seconds: number;
  readonly device: Device;
  readonly coverage: Coverage;
  /** A visit ends at its first problem. */
  readonly problem: string | null;
}
