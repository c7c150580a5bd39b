import { Collider, Component, Opacity, Skeleton, tween } from '@/engine';
import { floatReward } from '@/side/MiNiGameCommon/motions';
import { clamp, distance } from '@/side/MiNiGameCommon/vectors';
import { MiNiGameMgr44 as mgr } from './MiNiGameMgr44';
import { POP_SECONDS, pulse } from './motions';

const HIT_SWELL = 0.2;
const HIT_EFFECT_Y = 15;
const COIN_SECONDS = 0.3;
/** Tables fade between these distances from the courier, so that those within her reach stand out. */
const FADE = { from: 200, to: 400, opacity: 110 };

/** A packing table. Spatulas break it, which pays out an order; it comes back after a while. */
export class MiniGame44Table extends Component {
  private damage = 0;
  private isHitEffectPlaying = false;

  get hp(): number {
    return mgr.Instance.gameData.TableHP - this.damage;
  }

  /** The skeleton has one animation for each kind of goods. */
  get figure(): Skeleton {
    return this.node.getComponentInChildren(Skeleton)!;
  }

  override onLoad(): void {
    this.collider.on('begin', () => this.shouji());
  }

  override update(): void {
    const away = distance(this.node.world, mgr.Instance.playerNode.node.world);
    const share = clamp((away - FADE.from) / (FADE.to - FADE.from), 0, 1);
    this.figure.getComponent(Opacity)!.opacity = Math.round(255 - share * (255 - FADE.opacity));
  }

  /** Takes a hit. The damage counts when the pulse ends, so a second hit within it replaces the first. */
  shouji(): void {
    mgr.playSound('桌子受击');
    if (!this.isHitEffectPlaying) {
      this.isHitEffectPlaying = true;
      this.playEffect('zhuozi_shouji', HIT_EFFECT_Y, () => (this.isHitEffectPlaying = false));
    }
    const { node } = this.figure;
    pulse(node, node.scale + HIT_SWELL, () => {
      this.damage += mgr.Instance.gameData.Tabledamage;
      if (this.hp <= 0 && !mgr.IsGameOver) this.smash();
    });
  }

  private get collider(): Collider {
    return this.getComponent(Collider)!;
  }

  private smash(): void {
    mgr.playSound('桌子破坏');
    this.flyCoin(mgr.Instance.shop.curPackData.Outputquantity);
    this.playEffect('zhuozisui', 0);
    this.hide();
  }

  /** Uses a tween, because timers are suspended while their node is inactive. */
  private hide(): void {
    this.collider.enabled = false;
    this.node.active = false;
    tween(this.node)
      .delay(mgr.Instance.gameData.TableCD)
      .set({ active: true, scale: 0 })
      .to(POP_SECONDS, { scale: 1 })
      .call(() => {
        this.damage = 0;
        this.collider.enabled = true;
      })
      .start();
  }

  /** The order is added to the food when its coin has risen. */
  private flyCoin(amount: number): void {
    const coin = mgr.spawnAt('coin', mgr.Instance.coinNode, this.node.world);
    floatReward(coin, amount, COIN_SECONDS, () => {
      mgr.recycle(coin);
      mgr.playSound('获得订单');
      mgr.Instance.shop.myFood += amount;
    });
  }

  private playEffect(prefabName: string, height: number, then?: () => void): void {
    const effect = mgr.spawnAt(prefabName, mgr.Instance.effectNode, this.node.world);
    effect.y += height;
    mgr.playAndRecycle(effect, then);
  }
}
