/*
 * Sets up which collider groups of the ice-wall game touch when the module loads, and creates the
 * one manager through which its heroes, monsters and skills reach the running root.
 */
import { contactGroups } from '@/engine';
import { MiNiGameMgr } from '@/side/MiNiGameCommon/MiNiGameMgr';
import type { MiNiGame33 } from './MiNiGame33';

declare module '@/engine/contacts/groups' {
  interface ContactGroups {
    iceWallBullet: true;
    iceWallSkill: true;
    iceWallMonster: true;
    iceWallBlock: true;
    iceWallBossShot: true;
    iceWallHeroes: true;
  }
}

contactGroups.meet('iceWallBullet', 'iceWallMonster', 'iceWallBlock');
contactGroups.meet('iceWallSkill', 'iceWallMonster');
contactGroups.meet('iceWallBossShot', 'iceWallHeroes');

class IceWallMgr extends MiNiGameMgr<MiNiGame33> {
  /** The heroes are stunned: they neither fire nor follow the finger. */
  faintState = false;

  /**
   * The manager is created once per module, so a stun left from an earlier round would otherwise
   * keep dragging locked.
   */
  override reset(root: MiNiGame33): void {
    super.reset(root);
    this.faintState = false;
  }
}

export const MiNiGameMgr33 = new IceWallMgr('MiNiGame33');
