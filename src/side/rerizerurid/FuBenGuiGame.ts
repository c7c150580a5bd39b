/*
 * Adds the dungeon's rules to the shared battle loop: segment deaths are spaced out in time, each
 * one updates the progress display, and the head's arrival leads either to a revive offer or to a
 * loss. A revive pushes the chain back and shields the player until shortly after the push ends.
 * The final result pays the reward first and then opens its popup.
 */
import { Label, Prefab, ProgressBar } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { composed } from '@/core/LocalizationManager';
import { ResLoader } from '@/core/ResLoader';
import { Excel } from '@/excel';
import { DungeonKind, getDrragonenewmodule } from '@/save/dungeonTable';
import { ADMgr } from '@/platform/ADMgr';
import { AudioMgr } from '@/ui/AudioMgr';
import { catalogue } from '@/ui/catalogue';
import { UIManager } from '@/ui/UIManager';
import { DEATH_GAP } from '@/battle/chains/SegmentCore';
import { DungeonPayout } from '@/hall/sidemode/DungeonPayout';
import { MiNiGameMgr } from '@/side/MiNiGameCommon/MiNiGameMgr';
import { withParts } from '@/ui/withParts';
import type { LiveSegment } from './chain/LiveSegment';
import { REVIVE_VIDEO } from './FuBenGuiFuHuo';
import { LiveBattle } from './LiveBattle';

/** The distance per update of a revive's push-back. */
const PUSH_STEP = 50;
/** Seconds from the end of the push-back until the fight goes on. */
const REVIVE_GRACE = 1;

/** The marble battle as a dungeon: it shows its progress, offers revives and pays a reward. */
export class FuBenGuiGame extends withParts(LiveBattle, {
  gameProgressLabel: Label,
  progressBar: ProgressBar,
}) {
  readonly mgr = new MiNiGameMgr(BundleNames.rerizerurid);
  readonly tables = {
    chain: Excel.fuwanfaguidragoninfo(1)!,
    bullets: Excel.fuwanfaguidragonbullet_all,
    tiles: Excel.fuwanfaguidragonjichuvalue_all,
  };
  readonly reloadSeconds = 0.8;
  protected override readonly reportsQuit = false;

  private readonly dungeon = getDrragonenewmodule(DungeonKind.LiveStream)!;
  /** The revives that are left. */
  private fuhuook = this.dungeon.fubenfuhuo;
  /** Milliseconds of play since a segment died. */
  private sinceDeath = Infinity;

  override start(): void {
    super.start();
    this.showProgress(0);
  }

  /** Segments that are emptied together die one after another. */
  claimDeath(): boolean {
    // The timer starts at Infinity, so the first death is granted at once. A refusal leaves the
    // timer alone, so asking again doesn't lengthen the wait.
    if (this.sinceDeath < DEATH_GAP) return false;
    this.sinceDeath = 0;
    return true;
  }

  override onUpdate(dt: number): void {
    // Seconds become milliseconds here, to match the gap. The time is added first, so claims made
    // during the base update already count it.
    this.sinceDeath += 1000 * dt;
    super.onUpdate(dt);
  }

  override onSegmentDeath(segment: LiveSegment): void {
    // Comes first, so that the display is up to date when the base method ends the battle or opens
    // the weapon choice.
    this.showProgress(this.chain.progress);
    super.onSegmentDeath(segment);
  }

  protected onArrival(): void {
    const revivesLeft = ADMgr.usesLeft(REVIVE_VIDEO, this.fuhuook);
    if (revivesLeft > 0) void this.offerRevive(revivesLeft);
    else this.finish(false);
  }

  protected override prefetchPopups(): void {
    super.prefetchPopups();
    const paths = Object.values(catalogue[BundleNames.rerizerurid]).map(({ prefab }) => prefab);
    void ResLoader.preload(BundleNames.rerizerurid, paths, { type: Prefab, onlyFiles: true });
  }

  /** The reward is paid before its popup opens. */
  protected override showResult(isWin: boolean): void {
    const payout = DungeonPayout.ofRunningDungeon({ isWin, progress: this.chain.progress });
    payout.pay();
    // Without a popup nothing would send the event on closing, so it is sent here.
    void UIManager.open(BundleNames.rerizerurid, 'FuBenGuiResule', true, payout).then(
      (popup) => popup ?? EventMgr.dispatchEvent(EVENT_TYPE.FuBen_Back),
    );
  }

  private async offerRevive(revivesLeft: number): Promise<void> {
    AudioMgr.playEffect('lose');
    this.clearBullets();
    // The head still counts as arrived, so without the pause the next update would make the offer
    // again.
    this.setPaused(true);
    const giveUp = () => this.finish(false);
    const offer = { revivesLeft, onRevive: () => this.revive(), onGiveUp: giveUp };
    // A popup that can't be opened counts as giving up; otherwise the battle would stay paused.
    if (!(await UIManager.open(BundleNames.rerizerurid, 'FuBenGuiFuHuo', true, offer))) giveUp();
  }

  private revive(): void {
    this.fuhuook--;
    // Holds back volleys and the arrival check while the chain is still being pushed away.
    this.isfuhuo = true;
    this.setPaused(false);
    AudioMgr.playEffect('huitui');
    this.chain.fuhuoDragon(this.dungeon.fubenhoutui, PUSH_STEP, () =>
      this.scheduleOnce(() => (this.isfuhuo = false), REVIVE_GRACE),
    );
  }

  /**
   * A share of 0.5 fills half the bar and shows 50%. Rounding down shows 0.999 as 99%.
   */
  private showProgress(share: number): void {
    this.progressBar.progress = share;
    // The epsilon keeps 0.29 from becoming 28.
    this.gameProgressLabel.say(composed('进度:{1}%', [Math.floor(100 * share + 1e-9)]));
  }
}
