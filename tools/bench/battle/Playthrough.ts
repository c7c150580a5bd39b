/*
 * Drives a battle through its real user interface by feeding touches, until the hall view exists.
 * `begin` prepares the fight and the screens; after that the caller repeats `step` until `isOver`.
 * One update counter times the taps and the time limit, and the set of tapped names decides
 * whether a pause is still to be tried.
 */
import { step, touches, UPDATE, world, type Node } from '@/engine';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { ports } from '@/core/ports';
import { HallMgr } from '@/save/HallMgr';
import { UIManager } from '@/ui/UIManager';
import { GameStatus } from '@/battle/Const_Game';
import { Logic_Game } from '@/battle/Logic_Game';
import { Fight, type BattleOptions } from '../../battle/Fight';

/** The buttons that close popups. */
const POPUP_BUTTONS = ['slot1', 'continueBtn', 'giveUpBtn', 'backBtn'];
const FINGER_ID = 2;
const UPDATES_PER_TAP = 20;
const UPDATES_BEFORE_PAUSE = 300;
/**
 * `UPDATE` is in seconds, so this allows 600 seconds of game time.
 */
const MAX_UPDATES = 600 / UPDATE;

/** A battle with its real popups, played until the hall opens. The bot steers; a second finger taps the popups. */
export class Playthrough {
  /** The names of the tapped nodes. */
  readonly tapped = new Set<string>();
  private updates = 0;

  private constructor(readonly fight: Fight) {}

  static async begin(options: BattleOptions): Promise<Playthrough> {
    UIManager.closeAll();
    const fight = await Fight.begin(options);
    // Assigned after `Fight.begin`, so that this value holds whatever the call may have set.
    ports.screens = UIManager;
    const { unlockIds } = HallMgr.hallData;
    const { gameWordGuideIndex: guide } = GameGlobalVariable;
    // The check keeps the id from being added twice when the save already has it.
    if (!unlockIds.includes(guide)) unlockIds.push(guide);
    return new Playthrough(fight);
  }

  get isOver(): boolean {
    return UIManager.getViewByName('home', 'UI_Hall') !== null;
  }

  /** Call before each update. */
  act(): void {
    if (++this.updates > MAX_UPDATES)
      throw new Error(`The battle does not end: ${[...this.tapped].join(', ')}`);
    const { bot } = this.fight;
    const isPlaying = Logic_Game.status === GameStatus.playing;
    if (isPlaying) bot.play(this.fight.seconds);
    else bot.lift();
    // Taps fall on updates 20, 40, 60 and so on; the first pause can come at 300.
    if (this.updates % UPDATES_PER_TAP !== 0) return;
    // Pausing is retried until a continue button has been tapped, then never again.
    if (!isPlaying) this.tap(POPUP_BUTTONS);
    else if (this.updates >= UPDATES_BEFORE_PAUSE && !this.tapped.has('continueBtn')) this.tap(['pauseBtn']);
  }

  async step(): Promise<void> {
    this.act();
    await step();
  }

  /**
   * The order of the names gives no priority; the position in the node tree decides. If none is
   * found, nothing is recorded and a later tap tries again.
   */
  private tap(names: readonly string[]): void {
    const node = findVisible(world, names);
    if (!node) return;
    const { x, y } = node.world;
    touches.feed('start', FINGER_ID, x, y);
    touches.feed('end', FINGER_ID, x, y);
    this.tapped.add(node.name);
  }
}

/** The topmost visible node with one of these names. */
function findVisible(node: Node, names: readonly string[]): Node | null {
  // An inactive node rules out its whole subtree.
  if (!node.active) return null;
  if (names.includes(node.name)) return node;
  // Later siblings are drawn on top, so they are searched first, on a copy that leaves the tree's
  // order alone.
  for (const child of node.children.toReversed()) {
    const found = findVisible(child, names);
    if (found) return found;
  }
  return null;
}
