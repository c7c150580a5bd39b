/*
 * Switches on the developer tools and passes the view no arguments.
 */
import { setPlatform } from '@/engine';
import type { Sample } from '../../shot/screens';

export default (() => {
  setPlatform({ devTools: true });
  return [];
}) satisfies Sample<'UI_GMView'>;
