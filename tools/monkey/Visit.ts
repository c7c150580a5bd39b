/*
 * Runs one seeded visit and reports how it went. The constructor builds the helpers around one
 * copy of the plan's coverage, `play` turns a failure into text, and `run` opens the page, repeats
 * mishaps and updates until the touches are used up or the game asks for a reload, and may then
 * walk back to the hall. In each update the helpers act first, the engine steps, and then the
 * checks look at the result. The storage, date and records in the report can serve as the device
 * of a later visit.
 */
import {
  clock,
  EditBox,
  faults,
  KeyboardTwin,
  random,
  scene,
  setPlatform,
  settle,
  step,
  UPDATE,
  useKeyboard,
} from '@/engine';
import { GameStatistics } from '@/core/GameStatistics';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { Excel } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { LocalSave } from '@/save/LocalSave';
import { SaveStorageMgr } from '@/save/SaveStorageMgr';
import { UIManager } from '@/ui/UIManager';
import { Logic_Game } from '@/battle/Logic_Game';
import { headStart } from '@/start/headStart';
import { launch } from '@/start/launch';
import { Watch } from '../battle/Watch';
import { prepareSave } from '../prepareSave';
import { Autopilot } from './Autopilot';
import { oneOf } from './chance';
import { Disk } from './Disk';
import { Hands } from './Hands';
import { Itinerary } from './Itinerary';
import { Ledger } from './Ledger';
import { Mishaps } from './Mishaps';
import { Network } from './Network';
import { currentMode, destinations, hallPages, isInHall, screens } from './places';
import type { Coverage, VisitPlan, VisitReport } from './plan';
import { SAVES } from './players';
import { Referee } from './Referee';
import { SaveAudit } from './SaveAudit';
import { Tally } from './Tally';
import { wrap } from './wrap';

/**
 * The date of a visit whose plan brings no device.
 */
const FIRST_DAY = new Date(2027, 0, 5, 9).getTime();
const LANGUAGES = ['zh-cn', 'zh-tw', 'en-us', 'ja', 'ko'];
/** The slower checks run once in this many updates. */
const AUDIT_INTERVAL = 60;
/** With a good network, the hall can be reached from anywhere within this many seconds. */
const WAY_HOME_SECONDS = 240;
/** Speeds up the chains, so that more battles end in less time. */
const SPEED_UP = 8;
/** A notice that the game logs in normal play. */
const QUEUED_SCREEN = /加入等待队列/;
/** What the game logs about a request that failed. */
const FAILED_REQUEST =
  /Failed to load|Unable to find bundle|bundle is null|No response|Start-up failed|res not found|load excel \S+ error/;

/** Plays from opening the page to closing it. It needs freshly loaded modules, as a page has. */
export class Visit {
  private readonly coverage: Coverage;
  private readonly events: Tally;
  private readonly network: Network;
  private readonly disk: Disk;
  private readonly mishaps: Mishaps;
  private readonly itinerary: Itinerary;
  private readonly hands: Hands;
  private readonly audit: SaveAudit;
  private readonly referee = new Referee();
  private readonly keyboard = new KeyboardTwin();
  private readonly watch = new Watch();
  /**
   * Leaves out the steps made while the page opens, so the reported seconds do too.
   */
  private updates = 0;
  /**
   * Set when the game asks for a restart or a refetch. It ends the visit, because a reload needs
   * fresh modules.
   */
  private isReloading = false;
  private shown: string[] = [];
  /**
   * Redrawn while no battle is open, and then kept until the battle closes.
   */
  private attack = 1;

  constructor(private readonly plan: VisitPlan) {
    const device = typeof plan.from === 'string' ? null : plan.from;
    // The seed and the clock come first, because helpers built below already draw random numbers:
    // `Itinerary` picks its time in the hall.
    random.seed(plan.seed);
    clock.reset(device?.date ?? FIRST_DAY);
    // The tallies write straight into this copy, so the plan stays unchanged and the report needs
    // no collecting.
    this.coverage = structuredClone(plan.coverage);
    this.events = new Tally(this.coverage.events);
    this.network = new Network(this.events);
    this.disk = new Disk(device?.storage ?? {});
    this.mishaps = new Mishaps(this.network, this.disk, this.events);
    this.itinerary = new Itinerary(new Tally(this.coverage.modes), new Autopilot(this.events), plan.only);
    this.hands = new Hands(new Tally(this.coverage.controls), this.itinerary.appeal);
    // Without records from a device, the audit skips the comparison after loading.
    this.audit = new SaveAudit(device?.records ?? null);
  }

  async play(): Promise<VisitReport> {
    const rejected = (error: unknown) => console.error('A promise was rejected:', error);
    // With a listener, Node doesn't end the process on such a rejection. The same function must be
    // passed to `off` below.
    process.on('unhandledRejection', rejected);
    const problem = await this.run().then(
      () => null,
      (error: Error) =>
        `${error.message}\nOpen: ${screens()}; mode: ${currentMode()}; network: ${this.network.quality}.`,
    );
    process.off('unhandledRejection', rejected);
    this.watch.stop();
    // After a problem, the records are reported as unknown, so a visit that starts from them
    // compares nothing.
    const records = problem ? null : this.audit.legacy;
    return {
      touches: this.hands.touches,
      seconds: this.updates * UPDATE,
      device: { storage: this.disk.entries, date: clock.now(), records },
      coverage: this.coverage,
      problem,
    };
  }

  private async run(): Promise<void> {
    await this.openPage();
    while (this.hands.touches < this.plan.touches && !this.isReloading) {
      await this.mishaps.play();
      await this.update();
    }
    if (this.plan.endsInHall) await this.goHome();
    // `update` audits just once in 60 updates, so the last ones are checked here.
    this.audit.check();
  }

  /** Does what `main.ts` and `page.ts` do in a browser. */
  private async openPage(): Promise<void> {
    const { network } = this;
    LogMgr.quiet = true;
    faults.sink = (message, error) => console.error(message, error);
    setPlatform({ devTools: this.plan.devTools, language: oneOf(LANGUAGES) });
    useKeyboard(this.keyboard);
    // The id is stored, so its length decides when the disk is full.
    Object.assign(LocalSave, { windowId: this.plan.seed });
    // The hooks from here on must be in place before the game starts below.
    ports.restart = () => (this.isReloading = true);
    ports.needsRefetch = async ({ isScriptLost = false } = {}) => isScriptLost && network.canRefetchScripts();
    // A refetch while offline changes nothing, and a reload that was already requested stays
    // requested.
    ports.refetch = async () => void (this.isReloading ||= network.quality !== 'offline');
    // Nothing refers to the ledger again. It lives on in the functions that it has replaced.
    void new Ledger(this.events);
    // Whoever awaits `init` goes on after the records have been compared and any prepared save is
    // in place.
    wrap(HallMgr, 'init', (init) => init().then(() => this.onRecordsLoaded()));

    const resources = await this.during(headStart());
    // Not awaited yet, because the loop below must run while the launch is under way.
    const launching = launch(resources);
    // The profile's code is imported in real time. Game time stands still until it has installed the store.
    while (this.plan.devTools && GameStatistics.purchase_Config === 0) {
      await settle();
      // Without this, an import that fails with a logged error could leave the loop waiting for
      // good.
      this.checkLog();
    }
    await settle();
    await this.during(launching);
    // Comes after the launch, so the start itself meets a good network.
    this.mishaps.begin();
  }

  /**
   * Steps the game until the task settles. A plain `await` would hang, because downloads finish
   * only as updates and game time go by. A failed task also ends the loop, and its error reaches
   * the caller through the returned promise.
   */
  private async during<T>(task: Promise<T>): Promise<T> {
    const state = { isDone: false };
    void task.finally(() => (state.isDone = true));
    while (!state.isDone) {
      await this.network.idle();
      await step();
    }
    return task;
  }

  private onRecordsLoaded(): void {
    try {
      this.audit.checkReload();
    } catch (error) {
      // Logged rather than thrown, so that `init` still succeeds and the start goes on.
      console.error((error as Error).message);
    }
    // The shipped table hides the button for redeem codes.
    for (const row of Excel.dragonconfig2_all.values())
      if (row.configkey === 'duiHuanBtn' && this.plan.devTools) Object.assign(row, { value: 1 });
    // A string names a prepared save. A device brings its own storage, so nothing is replaced.
    const save = typeof this.plan.from === 'string' && SAVES[this.plan.from];
    if (!save) return;
    prepareSave(save());
    SaveStorageMgr.HideGame_SaveAllData();
  }

  private async goHome(): Promise<void> {
    // The time limit below assumes a good network. It stays good, because this loop doesn't call
    // `play` of the mishaps.
    this.mishaps.relent();
    this.itinerary.isGoingHome = true;
    for (let seconds = 0; !isInHall() && !this.isReloading; seconds += UPDATE) {
      if (seconds > WAY_HOME_SECONDS) throw new Error('No touch leads back to the hall.');
      await this.update();
    }
  }

  private async update(): Promise<void> {
    const { hands, itinerary, network } = this;
    itinerary.update(hands);
    // A share of 1 allows a random touch in each update, and 0.03 in about three of a hundred.
    if (random.next() < itinerary.randomShare) hands.fidget();
    hands.update();
    this.rigBattle();
    // Modules must have arrived before the step, or the result would depend on real time.
    await network.idle();
    await step();
    this.noteScreens();
    // Comes before the referee, so that a logged error is reported rather than its visible
    // consequence.
    this.checkLog();
    this.referee.look(network.isAwaited);
    if (++this.updates % AUDIT_INTERVAL !== 0) return;
    this.type();
    this.referee.inspect();
    this.audit.check();
  }

  /** Makes battles short, and both wins and defeats likely. The weapons read the attack as the battle opens. */
  private rigBattle(): void {
    if (!UIManager.getViewByName('game', 'UI_Game')) this.attack = oneOf([0.1, 1e7, 1e15, 1e15]);
    if (HallMgr.playerBaseAttribute) HallMgr.playerBaseAttribute.attack = this.attack;
    // Repeated in each update to reach chains that have been added since.
    for (const chain of Logic_Game.dragonView) chain.kuaiSpeed = SPEED_UP;
  }

  private type(): void {
    const box = scene()!
      .getComponentsInChildren(EditBox)
      .find(({ edited }) => edited);
    // Types only while the player is editing a box.
    if (!box) return;
    const codes = [...Excel.duihuanma_all.values()].map(({ duihuanmahao }) => duihuanmahao);
    box.string = '';
    // Mixes valid codes with input that the game should turn down or handle: nothing, plain
    // numbers, a negative one and markup.
    this.keyboard.type(oneOf([...codes, '', '7', '60', '9999', '-1', '护士 <b>']));
    this.keyboard.close();
  }

  private noteScreens(): void {
    const shown = [...screens(), ...hallPages().map(({ name }) => name)];
    // A screen counts when it appears, so one that stays open for 100 updates adds 1.
    const opened = shown.filter((name) => !this.shown.includes(name));
    for (const name of opened) new Tally(this.coverage.screens).add(name);
    // Lists destinations that haven't been entered with a zero, and keeps the counts of the
    // others.
    if (opened.includes('UI_Hall')) for (const { name } of destinations()) this.coverage.modes[name] ??= 0;
    this.shown = shown;
  }

  private checkLog(): void {
    // Messages about failed requests are excused only once a request has really failed in this
    // visit.
    const isExpected = (line: string) =>
      QUEUED_SCREEN.test(line) || (this.network.failed > 0 && FAILED_REQUEST.test(line));
    const unexpected = [...this.watch.problems].find((line) => !isExpected(line));
    if (unexpected) throw new Error(unexpected);
  }
}
