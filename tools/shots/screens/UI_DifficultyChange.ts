/*
 * Passes level 1 to the view and leaves the save alone.
 */
import type { Sample } from '../../shot/screens';

export default (() => [{ level: 1 }]) satisfies Sample<'UI_DifficultyChange'>;
