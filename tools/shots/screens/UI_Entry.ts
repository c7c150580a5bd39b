import type { Sample } from '../../shot/screens';

/** Loading, held at two thirds. */
export default (() => [
  { chains: [[{ weight: 1, run: (progress) => new Promise(() => progress.update(2, 3)) }]], last: [] },
]) satisfies Sample<'UI_Entry'>;
