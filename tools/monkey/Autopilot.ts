import type { Node } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { Hand } from '../side/Hand';
import { isModeReady, resultOf } from '../side/Round';
import { BOTS, type SideBot } from '../side/SideBot';
import { oneOf } from './chance';
import { modeNameOf } from './places';
import type { Tally } from './Tally';

/** The root node of the side game or hosted dungeon that is running. */
function modeRoot(): Node | undefined {
  const host = UIManager.getViewByName('home', 'UI_FenBenGame');
  const holder = host ? host['holder'] : UIManager.getViewByName('home', 'UI_MoreGame')?.['holder'];
  const root = holder?.['modeNode'];
  return root?.isValid ? root : undefined;
}

/**
 * Random touches seldom get to the end of a side game. So some rounds are played by the game's bot, to reach late
 * waves and wins, and some are left alone until they are lost.
 */
export class Autopilot {
  private readonly hand = new Hand();
  private round: { root: Node; bot: SideBot; act: (() => void) | null; isOver: boolean } | null = null;

  /** `events` counts the results of all rounds. */
  constructor(private readonly events: Tally) {}

  get isPlaying(): boolean {
    return Boolean(this.round?.act);
  }

  /** Call once per update. */
  update(mode: string | null): void {
    const root = modeRoot();
    if (root !== this.round?.root) this.begin(mode, root);
    const { round } = this;
    if (!round || round.isOver) return;
    const result = resultOf(round.bot, round.root);
    if (!result) return round.act?.();
    this.events.add(`${mode} ${result}`);
    round.isOver = true;
    this.stop();
  }

  stop(): void {
    this.hand.up();
    if (this.round) this.round.act = null;
  }

  private begin(mode: string | null, root?: Node): void {
    this.stop();
    this.round = null;
    const bot = root && [...BOTS.values()].find(({ entrance }) => modeNameOf(entrance) === mode);
    if (!bot || !isModeReady(bot, root)) return;
    const style = oneOf(['bot', 'idle', 'random', 'random'] as const);
    const act = style === 'bot' ? bot.play(root, this.hand) : () => {};
    this.round = { root, bot, act: style === 'random' ? null : act, isOver: false };
  }
}
