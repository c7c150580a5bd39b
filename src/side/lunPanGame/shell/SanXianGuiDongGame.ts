/*
 * Takes a turn from open bowls to a shot. The launch covers the bowls and schedules the shuffle,
 * whose last step unlocks the pick. Picking a bowl fires its icon's record, while a reshuffle
 * lifts the bowls and brings the launch button back. Each icon travels inside its bowl, so the
 * shuffle only tracks where the bowls stand.
 */
import { Button, Label, Node, tween } from '@/engine';
import { composed } from '@/core/LocalizationManager';
import { Excel } from '@/excel';
import { bindings } from '@/ui/BaseUIBindings';
import { EffectRank } from '@/ui/EffectGate';
import { TipMgr } from '@/ui/TipMgr';
import { anyOf, Dealer } from '../icons/Dealer';
import { ICON_PARTS, IconMode, VOLLEY_TAIL } from '../icons/IconMode';
import type { LunPanBulletData } from '../icons/LunPanBulletData';
import { Slot } from '../icons/Slot';
import { controlRow, levelRows } from '../icons/tables';
import type { Volley } from '../icons/volley';
import { Bowl } from './Bowl';

export class SanXianGuiDongGame_UIBindings extends bindings({
  ...ICON_PARTS,
  tableNode: Node,
  /** The holding spot, where one icon can wait without firing. */
  zanCunChuNode: Slot,
  pickPrompt: Node,
  changeAgainBtn: Button,
  againLabel: Label,
}) {}

/**
 * An allowance for the whole battle: a new turn doesn't refill it.
 */
const RESHUFFLES = 3;
/** Seconds from the launch to the shuffle. */
const SHUFFLE_DELAY = 1;

/** The shell game: three bowls cover the icons and swap places, faster in every turn. The bowl picked fires. */
export class SanXianGuiDongGame extends IconMode<SanXianGuiDongGame_UIBindings> {
  readonly controlData = controlRow(Excel.zhibosanxian_all);

  protected readonly chainRows = levelRows(Excel.zhibosanxianlevel_all);
  protected readonly dealer = new Dealer(Excel.zhibosanxianbullet_all, Excel.zhibosanxianbulletweight_all);
  protected readonly sounds = { shot: 'sx_atk', miss: 'sx_kong' };
  protected override readonly music = 'sx_bgm';
  protected override readonly canReplace = true;

  private bowls: Bowl[] = [];
  /** The reshuffles left in this battle. */
  private lastChangeCount = RESHUFFLES;

  get slots(): readonly Bowl[] {
    return this.bowls;
  }

  protected override initData(): void {
    super.initData();
    // The swap needs exactly three, since it leaves one out and exchanges the other two.
    this.bowls = this.auto_ui.tableNode.getComponentsInChildren(Bowl);
    for (const bowl of this.bowls) bowl.pickBtn.on('click', () => this.PickPanZi(bowl));
    this.auto_ui.changeAgainBtn.node.on('click', this.onClickAgain, this);
  }

  protected override beginTurn(): void {
    super.beginTurn();
    for (const bowl of this.bowls) bowl.open();
  }

  protected override closeBoard(): void {
    super.closeBoard();
    this.allowPick(false);
  }

  /**
   * Picking an icon up clears its old slot by searching this list, so every place that can hold
   * one must be in it. The holding spot stays out of `bowls`, and so is neither shuffled nor
   * fired.
   */
  protected override dropTargets(): readonly Slot[] {
    return [this.auto_ui.zanCunChuNode, ...this.bowls];
  }

  protected drawRecord(): LunPanBulletData {
    return this.dealer.basicOrSkill(this.controlData, this.boshuId);
  }

  protected bulletPrefab(): string {
    return 'bullet_2';
  }

  protected override aimAt(): Node {
    return this.chain.GetHitBody();
  }

  /**
   * Only the gaps between rounds count: 4 rounds take 3 times `playercd`, plus the tail.
   */
  protected override volleySeconds({ rounds }: Volley): number {
    return VOLLEY_TAIL + (rounds - 1) * this.controlData.playercd;
  }

  protected launch(): void {
    this.mgr.playCue('sx_gaiwan');
    for (const bowl of this.bowls) bowl.cover();
    // The delay must outlast the 0.5 seconds in which the bowls come down and hide their icons, or
    // they would start swapping while still open.
    this.scheduleOnce(this.PanZiZhuan, SHUFFLE_DELAY);
  }

  /** A shuffle always takes the same time, so more swaps are faster ones. */
  private PanZiZhuan(): void {
    const { zhuancd, zhuanzhanbi, zhuancount, zhuanaddcount, maxzhuancount, ishavecanying } =
      this.controlData;
    const swaps = Math.min(zhuancount + this.boshuId * zhuanaddcount, maxzhuancount);
    // If `zhuancd` were 4 seconds, 8 swaps would get 0.5 seconds each. The swing fills the share
    // `zhuanzhanbi` of that, and the rest is a pause.
    const period = zhuancd / swaps;
    const shuffle = tween(this.auto_ui.tableNode);
    const places = new Map(this.bowls.map((bowl) => [bowl, bowl.node.position]));
    const swap = () => {
      // Drawing the bowl that rests guarantees two different bowls for the swap.
      const resting = anyOf(this.bowls);
      const [first, second] = this.bowls.filter((bowl) => bowl !== resting);
      // Both places are read from the nodes before either bowl moves, so they are right only if
      // the previous swap has settled.
      places.set(first, second.node.position).set(second, first.node.position);
      for (const bowl of [first, second])
        bowl.swingTo(places.get(bowl)!, period * zhuanzhanbi, ishavecanying !== -1);
      this.mgr.playSound('sx_daluan', EffectRank.Shot);
    };
    const settle = () => places.forEach((place, bowl) => bowl.settle(place));
    for (let i = 0; i < swaps; i++) shuffle.call(swap).delay(period).call(settle);
    shuffle.call(() => this.askForPick()).start();
  }

  private askForPick(): void {
    this.isLocked = false;
    this.allowPick(true);
    this.auto_ui.againLabel.say(composed('剩余{1}次', [this.lastChangeCount]));
    TipMgr.showToast('请选择一个碗');
  }

  private allowPick(canPick: boolean): void {
    const { pickPrompt, changeAgainBtn, againLabel } = this.auto_ui;
    for (const bowl of this.bowls) bowl.allowPick(canPick);
    pickPrompt.active = canPick;
    // Hiding the button at zero keeps the count from going negative.
    changeAgainBtn.node.active = againLabel.node.active = canPick && this.lastChangeCount > 0;
  }

  private PickPanZi(picked: Bowl): void {
    // Closing first takes the pick buttons away, so no second bowl can be picked during the
    // reveal.
    this.closeBoard();
    this.mgr.playCue('sx_dakai');
    picked.reveal(() => {
      for (const bowl of this.bowls) bowl.uncover();
      if (picked.icon) {
        this.tray.flashAt(picked.node);
        this.mgr.playCue('zp_xuanzhong');
      }
      // An empty bowl still reaches this call, with null in place of a record.
      this.fireVolley([picked.icon?.bulletData ?? null]);
    });
  }

  /** Opens the bowls for another shuffle. The icons stay where they are. */
  private onClickAgain(): void {
    this.lastChangeCount--;
    this.allowPick(false);
    for (const bowl of this.bowls) bowl.open();
    this.auto_ui.openGameBtn.node.active = true;
  }
}
