/*
 * Pairs up the contact groups for this minigame and creates the single manager through which its
 * classes reach the running game.
 */
import { contactGroups } from '@/engine';
import { MiNiGameMgr } from '@/side/MiNiGameCommon/MiNiGameMgr';
import type { MiNiGame47 } from './MiNiGame47';

declare module '@/engine/contacts/groups' {
  interface ContactGroups {
    bossPhaseBullet: true;
    bossPhaseTarget: true;
    bossPhaseBlast: true;
    bossPhaseHero: true;
  }
}

// The boss, boards and minions take whatever touches them for a `StraightBullet`, so pairing
// targets with another group would break their handlers.
contactGroups.meet('bossPhaseBullet', 'bossPhaseTarget');
contactGroups.meet('bossPhaseBlast', 'bossPhaseHero');

export const MiNiGameMgr47: MiNiGameMgr<MiNiGame47> = new MiNiGameMgr('MiNiGame47');
