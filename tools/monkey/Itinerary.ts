import { UPDATE, type Node } from '@/engine';
import type { Autopilot } from './Autopilot';
import { below, every, oneIn, oneOf } from './chance';
import type { Hands } from './Hands';
import { currentMode, destinations, hallPages, screens, type Destination } from './places';
import type { Tally } from './Tally';
import { isReachable, touchables } from './targets';

/** Controls that end a game. They are avoided until the monkey has played long enough. */
const WAYS_OUT = ['quitBtn', 'restartBtn', 'exitBtn'];
const PAUSE = 'pauseBtn';
/** A battle has so few controls that this list would be open most of the time. */
const PERK_LIST = 'yuLanBtnNode';
/** Controls that leave the hall, avoided while the monkey explores it. */
const ENTRANCES = /\/(startBtn|UI_MoreGame_btn)$|UI_ModulePop\/.*\/openBtn$/;
/** Developer buttons that wipe the save or the items, or decide a battle. */
const DRASTIC = /UI_GMView\/.*\/btn[27]$|\/(GameOverDebug|dieDebug)$/;
/** The monkey gives up on a destination after this many seconds, because it may lack the stamina. */
const TRAVEL_SECONDS = 25;
/** The monkey stays this many times longer in a round of the `Autopilot`. */
const AUTOPILOT_TIME_FACTOR = 8;

/**
 * Steers the random touches through the game: they explore the hall for a while, head for the mode that has been
 * played least, stay there for a while, and return.
 */
export class Itinerary {
  /** Set to leave the current game at once and to enter no other. */
  isGoingHome = false;

  private mode: string | null = null;
  private destination: Destination | null = null;
  /** False while a popup covers the route. Random touches must close it. */
  private isOnRoute = false;
  private secondsLeft: number;

  /** `modes` counts how often each destination has been entered. */
  constructor(
    private readonly modes: Tally,
    private readonly autopilot: Autopilot,
    private readonly only?: readonly string[],
  ) {
    this.secondsLeft = this.timeInHall();
  }

  /** The share of the time in which random touches are made. They would spoil every route and every bot's round. */
  get randomShare(): number {
    return this.autopilot.isPlaying || (this.destination && this.isOnRoute) ? 0.03 : 1;
  }

  readonly appeal = ({ name, path }: Node): number => {
    if (name === PAUSE) return this.isLeaving || oneIn(10) ? 1 : 0;
    if (name === PERK_LIST) return oneIn(20) ? 1 : 0;
    if (WAYS_OUT.includes(name)) return this.isLeaving ? 1 : 0;
    if (ENTRANCES.test(path)) return this.isGoingHome ? 0 : 0.02;
    return !DRASTIC.test(path) || oneIn(100) ? 1 : 0;
  };

  /** Call once per update. */
  update(hands: Hands): void {
    this.secondsLeft -= this.autopilot.isPlaying ? UPDATE / AUTOPILOT_TIME_FACTOR : UPDATE;
    const mode = currentMode();
    if (mode !== this.mode) this.arrive(mode);
    if (!mode && this.secondsLeft < 0 && hallPages().length > 0) this.planNext();
    if (this.isGoingHome) this.destination = null;
    this.autopilot.update(mode);
    if (this.isLeaving) this.autopilot.stop();
    if (!every(0.5)) return;
    const next = this.isLeaving ? this.wayOut() : this.destination?.route().find(Boolean);
    this.isOnRoute = next !== undefined && hands.reach(next);
  }

  private get isLeaving(): boolean {
    return this.mode !== null && (this.isGoingHome || this.secondsLeft < 0);
  }

  private wayOut(): Node | undefined {
    const exits = touchables().filter(({ name }) => name === PAUSE || WAYS_OUT.includes(name));
    return oneOf(exits.filter(isReachable));
  }

  private arrive(mode: string | null): void {
    this.mode = mode;
    this.destination = null;
    if (mode) this.modes.add(mode);
    // A sped-up battle ends by itself.
    const longStay = screens().includes('UI_Game') ? Infinity : 120;
    this.secondsLeft = mode ? oneOf([below(5), 30, longStay, longStay]) : this.timeInHall();
  }

  private timeInHall(): number {
    return this.only ? 0 : below(60);
  }

  /** The monkey explores the hall for a while after it has failed to reach a destination. */
  private planNext(): void {
    this.destination = this.destination && !this.only ? null : (this.pickDestination() ?? null);
    this.secondsLeft = TRAVEL_SECONDS;
  }

  private pickDestination(): Destination | undefined {
    const { only, modes } = this;
    const unlocked = destinations().filter(({ isUnlocked }) => isUnlocked);
    if (only) return oneOf(unlocked.filter(({ name }) => only.includes(name)));
    const [battle, ...others] = unlocked;
    if (others.length === 0 || oneIn(4)) return battle;
    const fewest = Math.min(...others.map(({ name }) => modes.of(name)));
    return oneOf(others.filter(({ name }) => modes.of(name) === fewest));
  }
}
