/*
 * Sets signinCount to 4 for a veteran and leaves a new player's save alone.
 */
import { HallMgr } from '@/save/HallMgr';
import type { Sample } from '../../shot/screens';

export default (({ player }) => {
  if (player === 'veteran') HallMgr.hallData.signinCount = 4;
  return [];
}) satisfies Sample<'UI_Signin'>;
