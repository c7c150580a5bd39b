import type { Component } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { showReward } from '@/ui/showReward';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';
import { showUnlocks } from '../UI_UnLockView';
import { rankUp } from './attributeLevels';
import { claimLevelRewards, takeAnnouncements } from './levelRewards';

/**
 * Grants and shows what the player level has earned: items, then unlocks, then the rank-up. Every step checks the
 * save, so a chain that a reload interrupted continues on the next run.
 */
export class RewardChain {
  private isRunning = false;
  private isRequested = false;

  constructor(
    private readonly owner: Component,
    private readonly onRankUp: () => void,
  ) {}

  /** A call during a run makes it repeat afterwards: the player can keep tapping while a popup loads. */
  async run(): Promise<void> {
    this.isRequested = true;
    if (this.isRunning) return;
    this.isRunning = true;
    while (this.isRequested && this.owner.isValid) {
      this.isRequested = false;
      await this.GetLevelReward();
      if (this.owner.isValid) await this.GetUnlockIds();
      if (this.owner.isValid) this.GetJieDuanUp();
    }
    this.isRunning = false;
  }

  /** Pays the rewards of the levels reached. */
  private GetLevelReward(): Promise<void> {
    return new Promise((closed) => showReward(claimLevelRewards(), closed));
  }

  /** Announces what has been unlocked. */
  private GetUnlockIds(): Promise<void> {
    return new Promise((closed) => showUnlocks(takeAnnouncements(), closed));
  }

  /** Raises the rank if its last upgrade has been bought. */
  private GetJieDuanUp(): void {
    if (!rankUp()) return;
    this.onRankUp();
    void UIManager.open(BundleNames.Home, UIView_Home.UI_JinJieView);
  }
}
