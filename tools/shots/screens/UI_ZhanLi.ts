/*
 * Passes the screen a back callback that does nothing.
 */
import type { Sample } from '../../shot/screens';

export default (() => [{ back: () => {} }]) satisfies Sample<'UI_ZhanLi'>;
