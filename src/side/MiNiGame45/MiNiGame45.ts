import { Button, Digits, Label, Node, ProgressBar, setFrameRate, tween } from '@/engine';
import { composed } from '@/core/LocalizationManager';
import { Excel, type Row } from '@/excel';
import { greyOut } from '@/ui/greyOut';
import { TipMgr } from '@/ui/TipMgr';
import { DragTracker } from '@/side/MiNiGameCommon/DragTracker';
import { EffectLayer } from '@/side/MiNiGameCommon/EffectLayer';
import { MiNiGameRoot } from '@/side/MiNiGameCommon/MiNiGameRoot';
import { withParts } from '@/ui/withParts';
import { beginDrag } from './drags';
import { Game45Base } from './Game45Base';
import { Game45Battle } from './Game45Battle';
import { Game45Garden } from './Game45Garden';
import { Game45Hint } from './Game45Hint';
import { Game45Rage } from './Game45Rage';
import { Game45Sprinkler } from './Game45Sprinkler';
import { MiNIGame45StoreItem } from './MiNIGame45StoreItem';
import { MiNiGameMgr45 } from './MiNiGameMgr45';
import { curWeight, dearestSeed, KEEP_SEED_MONEY, roleOf, type Progress } from './rules';

/** The board's height in the two phases. */
export const BOARD_Y = { building: 675, fighting: 185 } as const;
const SLIDE_SECONDS = 0.5;
const FRAME_RATE = 59;

/**
 * The garden: between waves the player plants and merges seeds around a sprinkler, and during a wave every plant that
 * is watered sprouts defenders.
 */
export class MiNiGame45 extends withParts(MiNiGameRoot, {
  /** The board, which slides between the two phases. */
  bgNode: Node,
  garden: Game45Garden,
  sprinkler: Game45Sprinkler,
  base: Game45Base,
  plantNode: Node,
  /** The monster layer. Its size sets where monsters appear, and where they leave the path. */
  enemyNode: Node,
  /** The defender layer. */
  myHeroNode: Node,
  bullectNode: Node,
  effectNode: Node,
  hitNode: Node,
  coinNode: Node,
  /** Holds the plant that is being dragged. */
  dragNode: Node,
  hint: Game45Hint,
  storeNode: Node,
  saleNode: Node,
  rageNode: Game45Rage,
  waveNode: ProgressBar,
  waveLabel: Label,
  refreshBtn: Button,
  refreshLab: Label,
  fightBtn: Button,
  coinLab: Digits,
}) {
  readonly mgr = MiNiGameMgr45;
  gameData!: Row<'zhibozhongjiangshikz'>;
  battle!: Game45Battle;
  effects!: EffectLayer;
  hitNumbers!: EffectLayer;
  /** From left to right. */
  slots: MiNIGame45StoreItem[] = [];

  private waves: Row<'zhibozhongjiangshibc'>[] = [];
  private waveIndex = 0;
  private coins = 0;
  private readonly drags = new DragTracker();

  /** The store is open. False during a fight, and while the board slides. */
  get isBuilding(): boolean {
    return this.storeNode.active && !this.mgr.isHalted;
  }

  /** Counted from 0. Passing the last wave wins the game. */
  get curWave(): number {
    return this.waveIndex;
  }

  set curWave(index: number) {
    this.waveIndex = index;
    const count = this.waves.length;
    const shown = Math.min(index + 1, count);
    this.waveNode.progress = shown / count;
    this.waveLabel.say(composed('第{1}/{2}波', [shown, count]));
    if (index >= count) this.finish(true);
  }

  get coin(): number {
    return this.coins;
  }

  set coin(value: number) {
    this.coins = Math.max(0, value);
    this.coinLab.string = String(this.coins);
    for (const slot of this.slots) slot.showPrice(this.coins);
  }

  override onLoad(): void {
    super.onLoad();
    setFrameRate(FRAME_RATE);
  }

  getCurWaveData(): Row<'zhibozhongjiangshibc'> | null {
    return this.waves[this.waveIndex] ?? null;
  }

  /** The store's offer depends on this. */
  get progress(): Progress {
    const { stickCount: sticks, speedPurchases } = this.sprinkler;
    return { wave: this.waveIndex + 1, sticks, speedPurchases };
  }

  /** Only a seed gets an empty garden going again, so the price of one can't be spent on anything else. */
  get savings(): number {
    return this.garden.isPlant ? 0 : dearestSeed(this.progress);
  }

  /** The price of a refresh. An empty garden gets one for nothing if the store has run out of seeds. */
  private get refreshPrice(): number {
    const canPlant = this.garden.isPlant || this.slots.some(({ data }) => data && roleOf(data));
    return canPlant ? this.gameData.shuaxingold : 0;
  }

  /** Tells the player if the coins don't suffice, or if they must be kept. */
  canPay(price: number, savings = this.savings): boolean {
    if (price > this.coins) TipMgr.showToast('金币不足');
    else if (price + savings > this.coins) TipMgr.showToast(KEEP_SEED_MONEY);
    return price + savings <= this.coins;
  }

  /** Anything but a seed leaves the `savings` untouched. */
  pay(price: number, savings?: number): boolean {
    if (!this.canPay(price, savings)) return false;
    this.coin -= price;
    return true;
  }

  /** The refresh button's handler. */
  refresh(): void {
    if (!this.isBuilding || !this.pay(this.refreshPrice)) return;
    this.drags.release();
    this.refreshStoreData();
  }

  /** The fight button's handler. */
  fight(): void {
    if (!this.isBuilding) return;
    if (!this.garden.isPlant) return TipMgr.showToast('场上无保卫者');
    this.drags.release();
    this.storeNode.active = this.saleNode.active = false;
    this.slideBoard(BOARD_Y.fighting, () => this.startFight());
  }

  /** The wave's last monster is gone. */
  nextWave(): void {
    if (this.mgr.IsGameOver) return;
    this.mgr.GameStart = this.rageNode.node.active = false;
    this.battle.clear();
    this.sprinkler.recoverCircle();
    for (const disc of this.garden.discs) disc.resetCount();
    this.curWave++;
    if (this.mgr.IsGameOver) return;
    this.mgr.playCue('cleared');
    this.saleNode.active = true;
    this.slideBoard(BOARD_Y.building, () => this.openStore());
  }

  openDiscs(): void {
    this.garden.unLockByStickCount(Math.max(...this.sprinkler.lengths));
  }

  protected override initData(): void {
    this.gameData = Excel.zhibozhongjiangshikz(1)!;
    this.waves = [...Excel.zhibozhongjiangshibc_all.values()];
    this.slots = this.storeNode.getComponentsInChildren(MiNIGame45StoreItem);
    this.battle = new Game45Battle(this);
    this.effects = new EffectLayer(this.mgr, this.effectNode);
    this.hitNumbers = new EffectLayer(this.mgr, this.hitNode, 10);
    this.base.initData(this.gameData.HP);
    this.sprinkler.initData(this.gameData.Attackspeed);
    this.coin = this.gameData.Initialgold;
    this.curWave = 0;
  }

  protected override startGame(): void {
    this.drags.listen(this.node, ({ position }) => (this.isBuilding ? beginDrag(position) : null));
    this.openDiscs();
    this.openStore();
  }

  override onUpdate(dt: number): void {
    const { sprinkler, rageNode } = this;
    if (this.mgr.GameStart) {
      sprinkler.turn((rageNode.isRaging ? this.gameData.kuangbao : sprinkler.moveSpeed) * dt);
      this.battle.advance(dt);
    }
    rageNode.advance(dt);
    if (this.isBuilding && !this.drags.isDragging) this.hint.advance(dt);
    else this.hint.hide();
    if (!this.isBuilding) return;
    this.refreshLab.string = String(this.refreshPrice);
    greyOut(this.refreshBtn, this.refreshPrice + this.savings > this.coins);
    greyOut(this.fightBtn, !this.garden.isPlant);
  }

  protected override onPauseChanged(): void {
    this.drags.release();
    this.hint.hide();
  }

  private startFight(): void {
    this.rageNode.node.active = this.rageNode.rageState;
    this.mgr.GameStart = true;
    this.battle.begin(this.getCurWaveData()!);
    this.sprinkler.showSmoke(true);
  }

  private slideBoard(y: number, then: () => void): void {
    tween(this.bgNode).to(SLIDE_SECONDS, { y }, { easing: 'quadInOut' }).call(then).start();
  }

  private openStore(): void {
    this.storeNode.active = true;
    this.refreshStoreData();
  }

  private refreshStoreData(): void {
    for (const slot of this.slots) {
      slot.initData(curWeight(this.progress));
      slot.showPrice(this.coins);
    }
  }
}
