/*
 * Creates the manager that the lane clash's components share, and registers the two sides'
 * collider groups as meeting.
 */
import { contactGroups } from '@/engine';
import { MiNiGameMgr } from '@/side/MiNiGameCommon/MiNiGameMgr';
import type { MiNiGame46 } from './MiNiGame46';

declare module '@/engine/contacts/groups' {
  interface ContactGroups {
    lanesOwn: true;
    lanesFoe: true;
  }
}

contactGroups.meet('lanesOwn', 'lanesFoe');

export const MiNiGameMgr46: MiNiGameMgr<MiNiGame46> = new MiNiGameMgr('MiNiGame46');
