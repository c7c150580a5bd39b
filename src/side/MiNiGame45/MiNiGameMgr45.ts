/*
 * Sets up the manager that the garden's classes share, adds a wave flag to it, and lets sticks and
 * discs touch.
 */
import { contactGroups } from '@/engine';
import { MiNiGameMgr } from '@/side/MiNiGameCommon/MiNiGameMgr';
import type { MiNiGame45 } from './MiNiGame45';

declare module '@/engine/contacts/groups' {
  interface ContactGroups {
    gardenStick: true;
    gardenDisc: true;
  }
}

contactGroups.meet('gardenStick', 'gardenDisc');

class GardenMgr extends MiNiGameMgr<MiNiGame45> {
  /** A wave is being fought. */
  GameStart = false;

  override reset(root: MiNiGame45): void {
    super.reset(root);
    // The manager outlives a game, so a wave broken off midway would otherwise still count as
    // running.
    this.GameStart = false;
  }
}

export const MiNiGameMgr45 = new GardenMgr('MiNiGame45');
