/*
 * Lets spatulas make contact with tables and blasts with defenders, and creates the one manager
 * through which this game's classes reach the running root.
 */
import { contactGroups } from '@/engine';
import { MiNiGameMgr } from '@/side/MiNiGameCommon/MiNiGameMgr';
import type { MiNiGame44 } from './MiNiGame44';

declare module '@/engine/contacts/groups' {
  interface ContactGroups {
    arenaSpatula: true;
    arenaTable: true;
    arenaBlast: true;
    arenaDefender: true;
  }
}

contactGroups.meet('arenaSpatula', 'arenaTable');
contactGroups.meet('arenaBlast', 'arenaDefender');

export const MiNiGameMgr44: MiNiGameMgr<MiNiGame44> = new MiNiGameMgr('MiNiGame44');
