import { Node, tween, type Point } from '@/engine';
import { EventMgr } from '@/core/EventMgr';
import { Excel, type Row } from '@/excel';
import { TipMgr } from '@/ui/TipMgr';
import { positionOver } from '@/side/MiNiGameCommon/pot/motions';
import { PotGame } from '@/side/MiNiGameCommon/pot/PotGame';
import { drawIds } from '@/side/MiNiGameCommon/pot/roles';
import type { StockIcon } from '@/side/MiNiGameCommon/pot/StockIcon';
import { rowAt, repeat, rosterIds } from '@/side/MiNiGameCommon/waves';
import { withParts } from '@/ui/withParts';
import { roleOf, rollDrop, type PropRole } from './brewRules';
import { Game31Gang } from './Game31Gang';
import { MiNiGameMgr31 } from './MiNiGameMgr31';

/** The prop merge-pot: six props brew three units, which march against the wave and on to the enemy gate. */
export class MiNiGame31 extends withParts(PotGame, {
  game31GangNode: Game31Gang,
  /** A cover that bars the stock panel. */
  lockNode: Node,
  /** The layer of dropped props. */
  dropAniNode: Node,
}) {
  readonly mgr = MiNiGameMgr31;
  /** True from the sixth prop until the reveal popup closes. */
  isBrewing = false;

  protected readonly settings = Excel.zhibohecheng(1)!;

  private readonly waves = [...Excel.zhibohechengquanzhong_all.values()];

  get pot(): Game31Gang {
    return this.game31GangNode;
  }

  override onLoad(): void {
    super.onLoad();
    for (const { id, Img } of Excel.zhibohechengdaoju_all.values()) this.bindIcon(id, Img);
  }

  getCurWaveData(): Row<'zhibohechengquanzhong'> {
    return rowAt(this.waves, this.curWave);
  }

  override onFight(): void {
    this.mgr.isFighting = true;
    this.fightNode.active = false;
    this.updateLock();
  }

  showNewRole(role: PropRole): void {
    const closeCall = () => {
      this.isBrewing = false;
      this.updateLock();
      this.selfShan.addUnits(repeat(role, this.settings.summon));
    };
    this.newRolePopup.showNewRole(this.mgr, { role, showsStars: false, closeCall });
  }

  /** A dying enemy may drop a prop, which hops up at that world position and then flies to its icon. */
  dropItem(at: Point): void {
    const propId = rollDrop(this.getCurWaveData());
    if (propId === null) return;
    const icon = this.iconOf(propId);
    const image = icon.copyImage(this.dropAniNode);
    image.worldPosition = at;
    image.scale = 0;
    tween(image)
      .to(0.2, { scale: 1.2, y: image.y + 50 }, { easing: 'quadOut' })
      .to(0.2, { scale: 1, y: image.y - 20 }, { easing: 'quadIn' })
      .delay(0.3)
      .to(0.5, positionOver(image, icon.sprite.node), { easing: 'quadOut' })
      .call(() => {
        icon.addNum(1);
        image.destroy();
      })
      .start();
  }

  protected override startGame(): void {
    this.setUpWave();
  }

  protected override get roster(): PropRole[] {
    return rosterIds(this.getCurWaveData().Moster).map(roleOf);
  }

  protected override setUpWave(): void {
    const { weight, Props } = this.getCurWaveData();
    this.otherShan.addUnits(this.roster);
    this.addStock(drawIds(weight, Props));
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    const isOver = this.selfShan.isWipedOut && this.otherShan.isWipedOut;
    if (this.mgr.isFighting && isOver) EventMgr.dispatchEvent(this.mgr.EveneKey_WaveEnd);
  }

  protected override onIconTap(icon: StockIcon): void {
    if (!this.pot.checkCanPush()) return TipMgr.showToast('已满');
    if (!icon.take()) return;
    this.pot.addItem(icon);
    this.isBrewing = !this.pot.checkCanPush();
    this.updateLock();
  }

  override onWaveEnd(): void {
    this.mgr.isFighting = false;
    this.updateLock();
    this.nextWave();
  }

  /** A fight may start during a brew, and either may end first. */
  private updateLock(): void {
    this.lockNode.active = this.isBrewing || this.mgr.isFighting;
  }
}
