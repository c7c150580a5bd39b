import { step, touches, UPDATE, world, type Node } from '@/engine';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { ports } from '@/core/ports';
import { HallMgr } from '@/save/HallMgr';
import { UIManager } from '@/ui/UIManager';
import { GameStatus } from '@/battle/Const_Game';
import { Logic_Game } from '@/battle/Logic_Game';
import { Fight, type BattleOptions } from '../../battle/Fight';

/** What he taps where a popup offers it. */
const ANSWERS = ['slot1', 'continueBtn', 'giveUpBtn', 'backBtn'];
const FINGER = 2;
/** Updates from tap to tap, and until he wants a pause. */
const TAPS = 20;
const PAUSE = 300;
const LONGEST = 600 / UPDATE;

/** A battle with its real popups, from its beginning to the hall. The bot steers, and a second finger answers. */
export class Visit {
  /** The names of what he has tapped. */
  readonly tapped = new Set<string>();
  private updates = 0;

  private constructor(readonly fight: Fight) {}

  static async begin(options: BattleOptions): Promise<Visit> {
    UIManager.closeAll();
    const fight = await Fight.begin(options);
    ports.screens = UIManager;
    const { unlockIds } = HallMgr.hallData;
    const { gameWordGuideIndex: guide } = GameGlobalVariable;
    if (!unlockIds.includes(guide)) unlockIds.push(guide);
    return new Visit(fight);
  }

  get isOver(): boolean {
    return UIManager.getViewByName('home', 'UI_Hall') !== null;
  }

  /** Before each update. */
  act(): void {
    if (++this.updates > LONGEST) throw new Error(`The battle does not end: ${[...this.tapped].join(', ')}`);
    const { bot } = this.fight;
    const isPlaying = Logic_Game.status === GameStatus.playing;
    if (isPlaying) bot.play(this.fight.seconds);
    else bot.lift();
    if (this.updates % TAPS !== 0) return;
    if (!isPlaying) this.tap(ANSWERS);
    else if (this.updates >= PAUSE && !this.tapped.has('continueBtn')) this.tap(['pauseBtn']);
  }

  async step(): Promise<void> {
    this.act();
    await step();
  }

  private tap(names: readonly string[]): void {
    const node = inSight(world, names);
    if (!node) return;
    const { x, y } = node.world;
    touches.feed('start', FINGER, x, y);
    touches.feed('end', FINGER, x, y);
    this.tapped.add(node.name);
  }
}

/** The uppermost node with one of these names. */
function inSight(node: Node, names: readonly string[]): Node | null {
  if (!node.active) return null;
  if (names.includes(node.name)) return node;
  for (const child of node.children.toReversed()) {
    const found = inSight(child, names);
    if (found) return found;
  }
  return null;
}
