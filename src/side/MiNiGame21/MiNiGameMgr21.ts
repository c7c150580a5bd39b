import { contactGroups } from '@/engine';
import { MiNiGameMgr } from '@/side/MiNiGameCommon/MiNiGameMgr';
import type { MiNiGame21 } from './MiNiGame21';

declare module '@/engine/contacts/groups' {
  interface ContactGroups {
    drillBullet: true;
    drillMonster: true;
    drillMonsterShot: true;
    drillGunner: true;
  }
}

contactGroups.meet('drillBullet', 'drillMonster');
contactGroups.meet('drillMonsterShot', 'drillGunner');

export const MiNiGameMgr21: MiNiGameMgr<MiNiGame21> = new MiNiGameMgr('MiNiGame21');

/** This game counts updates instead of using timers, so that a pause holds every duration. */
export const updatesIn = (seconds: number): number => Math.round(60 * seconds);
