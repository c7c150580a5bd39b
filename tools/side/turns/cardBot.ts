/* Plays the card modes. It reads only what the player sees: the counters, and which cards are covered. */
import type { Node } from '@/engine';
import { CardMode } from '@/side/lunPanGame/cards/CardMode';
import { NEGATIVE, POSITIVE } from '@/side/lunPanGame/cards/perks';
import type { ScratchCardGame2 } from '@/side/lunPanGame/cards/ScratchCardGame2';
import { anyOf } from '@/side/lunPanGame/icons/Dealer';
import type { Hand } from '../Hand';
import type { SideBot } from '../SideBot';
import { wait, type Steps } from './arrange';

const RUB_REACH = 60;

/** Whether to open one more scratch card, given the numbers of good and bad ones that are still covered. */
export type Daring = (good: number, bad: number) => boolean;

export const cardModeOf = (root: Node): CardMode => root.getComponent(CardMode)!;

const coveredCards = ({ board }: CardMode) => board.cards.filter(({ isOpen }) => !isOpen);
const coveredPerks = ({ board }: CardMode) =>
  [board.coveredCount(POSITIVE), board.coveredCount(NEGATIVE)] as const;

function* rub(hand: Hand, card: Node): Steps {
  const { x, y } = card.worldPosition;
  hand.down({ x: x - RUB_REACH, y: y - RUB_REACH / 2 });
  for (const [dx, dy] of [
    [0, 0.7],
    [0, -0.7],
    [1, 0.5],
  ]) {
    do yield;
    while (!hand.moveTowards({ x: x + dx * RUB_REACH, y: y + dy * RUB_REACH }));
  }
  hand.up();
  yield* wait(0.3);
}

function* scratchTurn(mode: CardMode, hand: Hand, dares: Daring): Steps {
  while (!mode.isLocked && (mode.ScratchCard_OpenList.length === 0 || dares(...coveredPerks(mode))))
    yield* rub(hand, anyOf(coveredCards(mode)).node);
  hand.tap(mode.auto_ui.openGameBtn.node);
}

/** Takes a new deck when the bad cards have caught up with the good ones. */
function* poke(mode: ScratchCardGame2, hand: Hand): Steps {
  const { openGameBtn, CardListMask } = mode.auto_ui;
  const [good, bad] = coveredPerks(mode);
  const covered = mode.blisters.filter(({ isPoked }) => !isPoked);
  if (CardListMask.active || covered.length === 0) return;
  hand.tap(openGameBtn.node.active && bad >= good ? openGameBtn.node : anyOf(covered).node);
  yield;
}

/** The progress is the share of the grub's starting HP that is gone, in percent. */
const cardBot = (hub: number, move: (mode: CardMode, hand: Hand) => Steps): SideBot => ({
  entrance: { hub },
  play(root, hand) {
    const mode = cardModeOf(root);
    const steps = (function* (): Steps {
      for (;;) {
        while (mode.isLocked) yield;
        yield* wait(0.5);
        if (!mode.isLocked) yield* move(mode, hand);
        yield* wait(0.1);
      }
    })();
    return () => void steps.next();
  },
  progress(root) {
    const { chain } = cardModeOf(root);
    const [grub] = chain.segments.live;
    if (!grub) return chain.isDestroyed ? 100 : 0;
    return Math.max(0, Math.floor(100 * (1 - grub.hp / grub.row.hp)));
  },
});

export const scratchBot = (hub: number, dares: Daring = (good, bad) => good > 0 && good >= bad): SideBot =>
  cardBot(hub, (mode, hand) => scratchTurn(mode, hand, dares));

export const pokeBot = (hub: number): SideBot =>
  cardBot(hub, (mode, hand) => poke(mode as ScratchCardGame2, hand));
