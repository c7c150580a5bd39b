import { contactGroups } from '@/engine';
import { MiNiGameMgr } from '@/side/MiNiGameCommon/MiNiGameMgr';
import type { MiNiGame48 } from './MiNiGame48';

declare module '@/engine/contacts/groups' {
  interface ContactGroups {
    /** Bullets and the dragon's pellets. */
    bridgeShot: true;
    /** Ice blocks and gates. */
    bridgeTarget: true;
    bridgeMonster: true;
    bridgeRailing: true;
  }
}

contactGroups.meet('bridgeShot', 'bridgeTarget', 'bridgeMonster');
contactGroups.meet('bridgeMonster', 'bridgeRailing');

class BridgeMgr extends MiNiGameMgr<MiNiGame48> {
  /** The bell has frozen the teams and the wave loop. */
  stopSkill = false;

  override reset(root: MiNiGame48): void {
    super.reset(root);
    this.stopSkill = false;
  }
}

export const MiNiGameMgr48 = new BridgeMgr('MiNiGame48');
