/* Plays the wheels and the shell game. It never watches a video. */
import { random, type Node } from '@/engine';
import { HpPurchase } from '@/side/lunPanGame/HpPurchase';
import { anyOf } from '@/side/lunPanGame/icons/Dealer';
import { IconMode } from '@/side/lunPanGame/icons/IconMode';
import { SanXianGuiDongGame } from '@/side/lunPanGame/shell/SanXianGuiDongGame';
import type { Hand } from '../Hand';
import type { Entrance, SideBot } from '../SideBot';
import { arrange, wait, worthOf, type Steps } from './arrange';

/** The turn in which the bot takes a dungeon's free refresh. */
const REFRESH_TURN = 2;
/** The bot buys a refresh with HP only above this share of them. */
const SPARE_HP = 0.5;
/** The share of shuffles in which the bot keeps track of its best icon. */
const FOLLOWED_SHUFFLES = 0.85;

export const modeOf = (root: Node): IconMode => root.getComponent(IconMode)!;

function refreshToTake(mode: IconMode): Node | undefined {
  const { resetBtn, playerHealth } = mode.auto_ui;
  if (resetBtn.node.active && resetBtn.resetCount < 0 && mode.boshuId >= REFRESH_TURN) return resetBtn.node;
  const forHp = mode.node.getComponentInChildren(HpPurchase)?.node;
  return forHp?.active && playerHealth.hp > SPARE_HP * playerHealth.maxHp ? forHp : undefined;
}

function* pickBowl({ slots: bowls }: SanXianGuiDongGame, hand: Hand): Steps {
  while (!bowls[0].pickBtn.active) yield;
  yield* wait(0.5);
  const [best] = bowls.toSorted((a, b) => worthOf(b.icon) - worthOf(a.icon));
  hand.tap((random.next() < FOLLOWED_SHUFFLES ? best : anyOf(bowls)).node);
}

function* playTurns(mode: IconMode, hand: Hand, merges: boolean): Steps {
  const reelButton = mode.node.find('runNode');
  for (;;) {
    while (!mode.tray.isOpen) {
      if (reelButton?.activeInTree) hand.tap(reelButton);
      yield;
    }
    yield* wait(0.4);
    yield* arrange(mode, hand, merges);
    hand.tap(refreshToTake(mode) ?? mode.auto_ui.openGameBtn.node);
    yield* wait(0.1);
    if (mode instanceof SanXianGuiDongGame && !mode.tray.isOpen) yield* pickBowl(mode, hand);
  }
}

/** The progress is a dungeon's percentage, a hub game's destroyed segments, and a later wheel's turns. */
export const wheelBot = (entrance: Entrance, merges = true): SideBot => ({
  entrance,
  isReady: (root) => modeOf(root).isReady,
  play(root, hand) {
    const steps = playTurns(modeOf(root), hand, merges);
    return () => void steps.next();
  },
  progress(root) {
    const { chain, boshuId } = modeOf(root);
    if ('dungeon' in entrance) return Math.floor(100 * chain.segments.progress);
    return typeof entrance.hub === 'number' ? chain.segments.destroyed : boshuId;
  },
});
