import { contactGroups, type Node } from '@/engine';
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

/* The game itself never listens to these events. They are for whoever follows a round from outside, such as a host. */
declare module '@/core/EVENT_TYPE' {
  interface EventArgs {
    /** A rock has broken. Its node is recycled right afterwards. */
    BreakPlot: [rock: Node];
    /** A monster has died. Its node is recycled right afterwards. */
    KillMoster: [monster: Node];
    /** The gunner has died. */
    mingame21_gameover: [result: 0];
  }
}

contactGroups.meet('drillBullet', 'drillMonster');
contactGroups.meet('drillMonsterShot', 'drillGunner');

export const MiNiGameMgr21: MiNiGameMgr<MiNiGame21> = new MiNiGameMgr('MiNiGame21');

/** This game counts updates instead of using timers, so that a pause holds every duration. */
export const updatesIn = (seconds: number): number => Math.round(60 * seconds);
