import { ports } from '@/core/ports';

/**
 * How many history entries a running game keeps, which "back" removes one by one. A player whose first "back" seems to do
 * nothing, because a popup is loading or covers the pause button, repeats it.
 */
const ENTRIES = 2;

/** Each of these entries has its number as its state. */
const countEntries = (): number => (typeof history.state === 'number' ? history.state : 0);

/** Lets "back" pause a running game instead of leaving the page. */
export function catchBack(): void {
  let pause: (() => void) | null = null;
  /** The game is over, and the browser is going back past its entries. */
  let isRemoving = false;
  /** Changes if a page that embeds the game adds entries of its own, which must not be removed. */
  let { length } = history;

  const update = () => {
    const count = countEntries();
    if (isRemoving || count === (pause ? ENTRIES : 0)) return;
    if (pause) {
      // One for each tap: Firefox skips an entry if the player hasn't tapped since it was added.
      history.pushState(count + 1, '');
      length = history.length;
    } else if (history.length === length) {
      isRemoving = true;
      history.go(-count);
    }
  };
  /** Browsers skip entries that were added without a tap. A game that starts long after the last one waits for the next. */
  const updateAfterTap = () => {
    if (!pause || navigator.userActivation?.isActive) update();
  };
  addEventListener('pointerup', update);
  addEventListener('popstate', () => {
    const isByPlayer = !isRemoving;
    isRemoving = false;
    length = history.length;
    if (isByPlayer && pause) pause();
    else updateAfterTap();
  });
  ports.pauseOnBack = (next) => {
    pause = next;
    updateAfterTap();
  };
}
