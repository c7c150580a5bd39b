import { Button, instantiate, Label, Node, Size, Skeleton, tween, type Prefab } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { ADMgr } from '@/platform/ADMgr';
import type { Reward } from '@/save/rewards';
import { AudioMgr } from '@/ui/AudioMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { Item_IconItem } from '@/ui/Item_IconItem';
import { LittleRuleMgr } from '@/ui/LittleRuleMgr';
import { playBanner } from '@/ui/playBanner';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';
import { GameResultType } from '../../Const_Game';
import { doubled, isFeedDue, type BattleResult } from '../../results';
import type { PopupArgs } from '../BattlePopups';
import { UI_BasePop } from '../UI_BasePop';

declare module '@/ui/Views' {
  interface Views {
    UI_GameWin: UI_GameWin;
  }
}

const DOUBLE = '结算双倍领取';
/** Seconds until the first item pops in, and between items. */
const FIRST_ITEM = 0.5;
const NEXT_ITEM = 0.05;
/**
 * Items per row, and list height by row count. A third row is partly visible to show that the list scrolls.
 */
export const COLUMNS = 5;
const HEIGHTS = [140, 140, 268, 320];

export class UI_GameWin_UIBindings extends bindings({
  winSpine: Skeleton,
  failSpine: Skeleton,
  rewards: Size,
  gridLayout: Node,
  nothing: Label,
  backBtn: Button,
  playerAwardBtn: Button,
}) {}

/** The result popup for wins and losses. It shows the rewards and leads to the hall. */
export class UI_GameWin extends UI_BasePop<UI_GameWin_UIBindings, BattleResult> {
  /** Set by the prefab. */
  item!: Prefab;

  private reward: Reward = [];
  private icons: Item_IconItem[] = [];
  private isDoubled = false;

  override _show(args?: PopupArgs<BattleResult>): void {
    super._show(args);
    const ui = this.auto_ui;
    const isWin = args?.data?.code === GameResultType.win;
    this.reward = args?.data?.reward ?? [];
    if (isWin) playBanner(ui.winSpine, 'idle1');
    else playBanner(ui.failSpine, 'idle');
    AudioMgr.playEffect(isWin ? 'win' : 'lose');
    this.initAward();
    this.shield(FIRST_ITEM);
    ADMgr.addVideoNode(ui.playerAwardBtn.node, DOUBLE);
    if (isWin && isFeedDue()) void UIManager.open(BundleNames.Home, UIView_Home.UI_DingYue);
    if (GameGlobalVariable.isLaJiLao) ADMgr.showInterstitialAd('主玩法结算');
  }

  override _clickListener(button: Button): void {
    if (button === this.auto_ui.backBtn) this.backGame();
    else this.playerAward();
  }

  override onClose(): void {
    LittleRuleMgr.HideAll();
  }

  private initAward(): void {
    const ui = this.auto_ui;
    const { length } = this.reward;
    ui.nothing.node.active = length === 0;
    ui.playerAwardBtn.node.active = length > 0;
    ui.rewards.height = HEIGHTS[Math.min(Math.ceil(length / COLUMNS), HEIGHTS.length - 1)];
    this.icons = this.reward.map((_, i) => {
      const icon = ui.gridLayout.addChild(instantiate(this.item));
      icon.scale = 0;
      tween(icon)
        .delay(FIRST_ITEM + NEXT_ITEM * i)
        .to(0.1, { scale: 1 }, { easing: 'backOut' })
        .start();
      return icon.getComponent(Item_IconItem)!;
    });
    this.showCounts();
  }

  /** A watched video is paid even if the player has left meanwhile. */
  private playerAward(): void {
    if (!this.isLocked) void ADMgr.showRewardedVideo(DOUBLE, () => this.double());
  }

  /** Returns false if the reward has been doubled before. */
  private double(): boolean {
    if (this.isDoubled) return false;
    this.isDoubled = true;
    this.reward = doubled(this.reward);
    if (this.isValid) this.showDoubled();
    return true;
  }

  private showDoubled(): void {
    this.auto_ui.playerAwardBtn.node.active = false;
    this.showCounts();
    AudioMgr.playEffect('reward');
    this.icons.forEach(({ node }, i) => {
      tween(node)
        .delay(NEXT_ITEM * i)
        .to(0.1, { scale: 1.2 }, { easing: 'quadOut' })
        .to(0.2, { scale: 1 }, { easing: 'backOut' })
        .start();
    });
  }

  /** Tapping an item explains it in a tooltip, which doesn't cover the result. */
  private showCounts(): void {
    this.reward.forEach(({ id, count }, i) => {
      const icon = this.icons[i];
      const explain = () =>
        void LittleRuleMgr.ShowOne({ viewType: 1, id, count, wpos: icon.node.toWorld({ x: 0, y: 50 }) });
      icon.init(id, count, true, true, explain);
    });
  }
}
