import { Node } from '@/engine';
import { EventMgr } from '@/core/EventMgr';
import { Excel } from '@/excel';
import { TipMgr } from '@/ui/TipMgr';
import { withParts } from '@/ui/withParts';
import { EffectLayer } from '../EffectLayer';
import { MiNiGameRoot } from '../MiNiGameRoot';
import { NewRolePopup } from './NewRolePopup';
import { PotGate } from './PotGate';
import type { PotMgr } from './PotMgr';
import type { Role } from './roles';
import { StockIcon } from './StockIcon';

const MAX_DEATH_EFFECTS = 12;

/** The root of a merge-pot battle: two gates with their armies, a panel of stock icons, and endless waves. */
export abstract class PotGame extends withParts(MiNiGameRoot, {
  /** The player's gate, on the left, and the enemy's. */
  selfShan: PotGate,
  otherShan: PotGate,
  /** Both armies share this layer, so that they overlap in depth order. */
  unitNode: Node,
  deathNode: Node,
  iconContent: Node,
  fightNode: Node,
  newRolePopup: NewRolePopup,
}) {
  abstract override readonly mgr: PotMgr;
  /** Counted from 0. Past the end of the wave table, the last row repeats. */
  curWave = 0;
  deathEffects!: EffectLayer;
  /** The stock icons by role or prop id, in panel order. */
  readonly daoJuMap = new Map<number, StockIcon>();

  protected override readonly poolFolder = 'prefab/player';
  protected abstract readonly settings: { readonly playerHp: number; readonly playerHp2: number };

  /** The fight button's handler. */
  abstract onFight(): void;
  /** A fight has ended. */
  abstract onWaveEnd(): void;
  /** The enemies of the current wave. */
  protected abstract get roster(): readonly Role[];
  protected abstract onIconTap(icon: StockIcon): void;
  /** Places the enemy roster of `curWave`, and whatever else the wave starts with. */
  protected abstract setUpWave(): void;

  override onLoad(): void {
    super.onLoad();
    this.selfShan.init(this, this.otherShan, this.settings.playerHp);
    this.otherShan.init(this, this.selfShan, this.settings.playerHp2);
    EventMgr.addEventListener(this.mgr.EveneKey_WaveEnd, this.endFight, this);
  }

  override onDestroy(): void {
    EventMgr.rmEventListener(this.mgr.EveneKey_WaveEnd, this.endFight, this);
    super.onDestroy();
  }

  /**
   * Reinforces both sides with the wave's roster, one unit after another. The games never do this; a fight button that
   * also calls it, after `onFight`, makes for a longer battle.
   */
  releaseRosters(): void {
    this.selfShan.release(this.roster);
    this.otherShan.release(this.roster);
  }

  iconOf(id: number): StockIcon {
    return this.daoJuMap.get(id)!;
  }

  protected override initData(): void {
    this.deathEffects = new EffectLayer(this.mgr, this.deathNode, MAX_DEATH_EFFECTS);
    // No prefab uses the reveal popup's portraits, so the first reveal would have to wait for their download.
    for (const { Mosterspine } of Excel.zhibohechengguaiwu_all.values())
      void this.mgr.prefetchSpine(Mosterspine);
  }

  override onUpdate(dt: number): void {
    if (!this.mgr.isFighting) return;
    this.selfShan.onUpdate(dt);
    this.otherShan.onUpdate(dt);
  }

  /** Binds the panel's next free icon. `image` is a name under "res/icon/". */
  protected bindIcon(id: number, image: string): StockIcon {
    const icon = this.iconContent.children[this.daoJuMap.size].getComponent(StockIcon)!;
    icon.init(id);
    this.mgr.loadIcon(icon.sprite, image);
    icon.node.on('click', () => this.onIconTap(icon));
    this.daoJuMap.set(id, icon);
    return icon;
  }

  protected addStock(counts: ReadonlyMap<number, number>): void {
    for (const [id, count] of counts) this.iconOf(id).addNum(count);
  }

  private endFight(): void {
    if (this.mgr.isFighting) this.onWaveEnd();
  }

  protected nextWave(): void {
    if (this.mgr.IsGameOver) return;
    this.curWave++;
    this.selfShan.clearUnits();
    this.otherShan.clearUnits();
    this.setUpWave();
    this.fightNode.active = true;
    TipMgr.showToast('进入下一波');
  }
}
