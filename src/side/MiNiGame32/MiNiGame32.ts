import { Digits, Label, Node, Skeleton, Sprite, tween, type Button } from '@/engine';
import { composed } from '@/core/LocalizationManager';
import { Excel, type Row } from '@/excel';
import { TipMgr } from '@/ui/TipMgr';
import { playOnce } from '@/side/MiNiGameCommon/nodes';
import { PotGame } from '@/side/MiNiGameCommon/pot/PotGame';
import { drawIds, type Role } from '@/side/MiNiGameCommon/pot/roles';
import type { StockIcon } from '@/side/MiNiGameCommon/pot/StockIcon';
import { rowAt, repeat, rosterIds } from '@/side/MiNiGameCommon/waves';
import { withParts } from '@/ui/withParts';
import { Game32Gang } from './Game32Gang';
import { Game32Shan } from './Game32Shan';
import { deliverPurchase, flyToStock } from './handOuts';
import { roleOf, rolesByStar, type CoinRole } from './mergeRules';
import { MiNiGameMgr32 } from './MiNiGameMgr32';

const STARTING_COINS = 10;
const MAX_COINS = 30;
/** Seconds from a purchase until its roles stand on the field. */
const PURCHASE_SECONDS = 1;
const FIGHT_START_SPEED = 0.5;
const FLAG_ANGLES = [45, 0, -45, 0];
const FLAG_SWING_SECONDS = 0.3;
const SURRENDER_DAMAGE_SHARE = 0.5;
/** The break after a fight grows with the number of survivors, so that all their orbs land first. */
const BREAK_PER_SURVIVOR = 0.2;
const MIN_BREAK = 1;

/** The coin merge-pot: buy roles, merge three into a better one, and win fights so that survivors hit the gate. */
export class MiNiGame32 extends withParts(PotGame, {
  selfShan: Game32Shan,
  otherShan: Game32Shan,
  game32GangNode: Game32Gang,
  bullectNode: Node,
  /** The layer of orbs and parcels. */
  effectNode: Node,
  /** The buy and merge buttons. */
  btnLayoutNode: Node,
  fightStartNode: Skeleton,
  /** The white flag of a surrender. */
  capitulateNode: Node,
  /** Carries a merged role to the stock. */
  imgNode: Sprite,
  coinLab: Digits,
  saleCoinLab: Digits,
  waveLab: Label,
}) {
  readonly mgr = MiNiGameMgr32;
  coin = 0;
  /** True from the fight button until the next wave has been set up. */
  fightState = false;

  protected readonly settings = Excel.zhibohecheng2(1)!;

  private readonly waves = [...Excel.zhibohechengquanzhong2_all.values()];
  /** The ids of the roles that the popup has revealed in this run. */
  private readonly newRole = new Set<number>();
  private pendingPurchases = 0;

  get pot(): Game32Gang {
    return this.game32GangNode;
  }

  /** False while a purchase or a merge is under way: either would rebuild the army in mid-fight. */
  get canFight(): boolean {
    return this.isReady && this.pendingPurchases === 0 && !this.pot.isMerging && !this.mgr.isCompound;
  }

  override onLoad(): void {
    super.onLoad();
    this.saleCoinLab.string = String(this.settings.Coin);
    this.setWaveLab();
    for (const { id, Mosterimg, Starlevel } of rolesByStar())
      this.bindIcon(id, Mosterimg).node.find('starL')!.getComponent(Digits)!.string = String(Starlevel);
  }

  getCurWaveData(): Row<'zhibohechengquanzhong2'> {
    return rowAt(this.waves, this.curWave);
  }

  /** Adds to the coins, up to their cap. */
  setCoin(delta: number): void {
    this.coin = Math.min(MAX_COINS, this.coin + delta);
    this.coinLab.string = String(this.coin);
  }

  /** Rebuilds the player's army. Roles in the pot count too, or a fight would lose them. */
  createPlayer(): void {
    const stock = [...this.daoJuMap.values()].flatMap(({ id, haveNum }) => repeat(id, haveNum));
    this.selfShan.deploy([...stock, ...this.pot.roleIds]);
  }

  /** Sends all of the player's roles to the field. */
  onFightStart(): void {
    this.createPlayer();
    // Left in the pot, its roles would be doubled by surviving.
    this.pot.empty();
    for (const icon of this.daoJuMap.values()) icon.addNum(-icon.haveNum);
  }

  /** The buy button's handler. */
  onSaleBtnClick(button: Button): void {
    if (this.fightState) return TipMgr.showToast('战斗中,无法购买');
    if (this.coin < this.settings.Coin) return TipMgr.showToast('金币不足');
    this.mgr.playCue('发放物品');
    this.setCoin(-this.settings.Coin);
    const wave = this.getCurWaveData();
    this.pendingPurchases++;
    deliverPurchase(drawIds(wave.RefreshMonster, wave.DecimationMoster), button.node);
    this.scheduleOnce(() => {
      this.pendingPurchases--;
      this.createPlayer();
    }, PURCHASE_SECONDS);
  }

  override onFight(): void {
    if (this.fightState) return TipMgr.showToast('战斗中');
    if (!this.canFight) return TipMgr.showToast('请等待怪物刷新');
    this.fightState = true;
    this.onFightStart();
    if (this.selfShan.unitCount === 0) return this.surrender();
    this.highlightAreas(false);
    this.mgr.playCue('战斗开始');
    this.fightStartNode.timeScale = FIGHT_START_SPEED;
    playOnce(this.fightStartNode, () => {
      this.mgr.isFighting = true;
      this.btnLayoutNode.active = this.fightNode.active = false;
    });
  }

  /** Grants a merge's role. Only its first merge in a run opens the popup. */
  showNewRole(role: CoinRole): void {
    const icon = this.iconOf(role.id);
    const grant = () => {
      this.newRole.add(role.id);
      icon.addNum(1);
      this.createPlayer();
      this.mgr.isCompound = false;
    };
    this.mgr.isCompound = true;
    if (this.newRole.has(role.id)) flyToStock(this.imgNode, icon, grant);
    else this.newRolePopup.showNewRole(this.mgr, { role, showsStars: true, closeCall: grant });
  }

  /** One side is wiped out, or the player has surrendered. */
  override onWaveEnd(surrendered = false): void {
    const { selfShan, otherShan } = this;
    const damageOf = ({ Starlevel }: Role) => this.settings.Gididamage[Starlevel - 1];
    this.mgr.recycleChildren(this.bullectNode);
    this.mgr.isFighting = false;
    this.setCoin(this.getCurWaveData().Earncoins);
    selfShan.sendSurvivors((role) => {
      this.iconOf(role.id).addNum(1);
      otherShan.onHit(damageOf(role));
    });
    otherShan.sendSurvivors((role) =>
      selfShan.onHit(damageOf(role) * (surrendered ? SURRENDER_DAMAGE_SHARE : 1)),
    );
    const seconds = BREAK_PER_SURVIVOR * (selfShan.unitCount - 1 + otherShan.unitCount - 1);
    this.scheduleOnce(this.nextWave, Math.max(MIN_BREAK, seconds));
  }

  protected override startGame(): void {
    this.addStock(drawIds(this.settings.InitialMonster, this.settings.DefaultMonster));
    this.setCoin(STARTING_COINS);
    this.setUpWave();
  }

  protected override get roster(): CoinRole[] {
    return rosterIds(this.getCurWaveData().Moster).map(roleOf);
  }

  protected override setUpWave(): void {
    this.otherShan.deploy(rosterIds(this.getCurWaveData().Moster));
    this.createPlayer();
    this.highlightAreas(true);
    this.btnLayoutNode.active = true;
    this.setWaveLab();
    this.fightState = false;
  }

  protected override onIconTap(icon: StockIcon): void {
    if (!this.pot.checkCanPush()) TipMgr.showToast('已满');
    else if (this.mgr.isCompound) TipMgr.showToast('合成中');
    else if (icon.take()) this.pot.addItem(icon);
  }

  private surrender(): void {
    this.capitulateNode.active = true;
    const waving = tween(this.capitulateNode.getChildByName('di')!);
    for (const angle of FLAG_ANGLES) waving.to(FLAG_SWING_SECONDS, { angle });
    waving
      .call(() => {
        this.capitulateNode.active = false;
        this.onWaveEnd(true);
      })
      .start();
  }

  private highlightAreas(isOn: boolean): void {
    for (const gate of [this.selfShan, this.otherShan])
      gate.playerPoint2.getComponent(Sprite)!.enabled = isOn;
  }

  private setWaveLab(): void {
    this.waveLab.say(composed('第{1}波', [this.curWave + 1]));
  }
}
