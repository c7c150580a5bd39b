import type { Node } from '@/engine';
import { IconMode } from '@/lunPanGame/icons/IconMode';
import type { Hand } from '../Hand';
import type { Entrance, SideBot } from '../SideBot';
import { arrange, wait, type Steps } from '../turns/arrange';

/** The turn in which the bot takes a dungeon's free refresh. It never watches a video. */
const REFRESH_TURN = 2;

const modeOf = (root: Node): IconMode => root.getComponent(IconMode)!;

function* playTurns(mode: IconMode, hand: Hand, merges: boolean): Steps {
  const { openGameBtn, resetBtn } = mode.auto_ui;
  for (;;) {
    while (!mode.tray.isOpen) yield;
    yield* wait(0.4);
    yield* arrange(mode, hand, merges);
    if (resetBtn.node.active && resetBtn.resetCount < 0 && mode.boshuId >= REFRESH_TURN)
      hand.tap(resetBtn.node);
    else hand.tap(openGameBtn.node);
    yield* wait(0.1);
  }
}

/** A dungeon's progress is its percentage; a hub game's is the number of segments destroyed. */
export const wheelBot = (entrance: Entrance, merges = true): SideBot => ({
  entrance,
  isReady: (root) => modeOf(root).isReady,
  play(root, hand) {
    const steps = playTurns(modeOf(root), hand, merges);
    return () => void steps.next();
  },
  progress(root) {
    const { segments } = modeOf(root).chain;
    return 'dungeon' in entrance ? Math.floor(100 * segments.progress) : segments.destroyed;
  },
});

export default {
  'six-slots': wheelBot({ hub: 2 }),
  'six-slots-2': wheelBot({ hub: 3 }),
  'six-slots-dungeon': wheelBot({ dungeon: 2 }),
};
