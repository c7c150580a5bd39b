import type { Sample } from '../../shot/screens';

/** A start that has come two thirds of its way, and stays there. */
export default (() => [
  { chains: [[{ weight: 1, run: (progress) => new Promise(() => progress.update(2, 3)) }]], last: [] },
]) satisfies Sample<'UI_Entry'>;
