/*
 * Opens the screen with a single flag, true only for a veteran.
 */
import type { Sample } from '../../shot/screens';

export default (({ player }) => [player === 'veteran']) satisfies Sample<'UI_MiNiGameWin'>;
