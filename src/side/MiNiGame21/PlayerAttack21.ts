/*
 * Runs the gunner by counting updates: one counter starts bursts, another spaces the shots within
 * them, and each shot looks for its target afresh. `arm` must come before the other calls that
 * read `stats`, because it creates them. Pickups change those stats, so a burst already under way
 * fires its remaining shots with the new values. Damage lowers the life until it reaches zero,
 * which ends the game.
 */
import { Component, Digits, Node, Skeleton } from '@/engine';
import { EventMgr } from '@/core/EventMgr';
import { AudioMgr } from '@/ui/AudioMgr';
import { HpBar } from '@/side/MiNiGameCommon/HpBar';
import { flashWhite, playOnce, playThenLoop } from '@/side/MiNiGameCommon/nodes';
import { distance } from '@/side/MiNiGameCommon/vectors';
import { withParts } from '@/ui/withParts';
import { Bullet21, Bullet2_21 } from './bullets';
import { GunStats, isRifle, SHOT_INTERVAL, type ItemKind } from './GunStats';
import { MiNiGameMgr21 as mgr, updatesIn } from './MiNiGameMgr21';

const REACH = 700;
/** The vertical distance between the bullets of a shot. */
const SPREAD = 40;

/** The gunner, who holds the player's life and fires bursts at the nearest monster. */
export class PlayerAttack21 extends withParts(Component, {
  PlayerSp: Skeleton,
  /** The gun. */
  QiangSp: Skeleton,
  /** The muzzle flashes of the pistol and the rifle. Bullets start at their positions. */
  qiangkou1: Skeleton,
  qiangkou2: Skeleton,
  /** The effect for the change to the rifle. */
  shengjieSp: Skeleton,
  HpProgressBar: HpBar,
  HpLabel: Digits,
}) {
  stats!: GunStats;
  playerHp = 0;

  private sinceTick = 0;
  private sinceShot = 0;
  private shotsLeft = 0;

  arm(): void {
    this.stats = new GunStats(mgr.Instance.controlData);
    this.setHp(this.stats.controlData.playerHp);
  }

  /** Called by the root in every update of play. */
  tick(): void {
    // This runs before a burst is loaded, so a new burst's first shot also waits a full shot
    // interval. A shot is used up even if no monster is within reach.
    if (this.shotsLeft > 0 && ++this.sinceShot >= updatesIn(SHOT_INTERVAL)) {
      this.sinceShot = 0;
      this.shotsLeft--;
      this.ShootOne();
    }
    if (++this.sinceTick < updatesIn(this.stats.interval)) return;
    this.sinceTick = 0;
    // A burst that is still firing keeps its remaining count. Nothing is added to it, and the next
    // chance to load comes a whole interval later.
    this.shotsLeft ||= this.stats.bulletShootCount;
  }

  upgrade(pickup: ItemKind): void {
    const { interval } = this.stats;
    this.stats.apply(pickup);
    // A changed interval is counted from zero; with any other pickup the progress towards the next
    // burst is kept.
    if (this.stats.interval !== interval) this.sinceTick = 0;
    flashWhite(this.PlayerSp, 0.3);
    if (!isRifle(pickup)) return;
    mgr.playCue('拾取枪械');
    AudioMgr.playEffect('level_up');
    playOnce(this.shengjieSp);
    this.QiangSp.setAnimation('daiji2', true);
  }

  updateHp(damage: number): void {
    if (mgr.IsGameOver) return;
    // Life stops at zero: 30 damage to 10 life leaves 0, not -20.
    this.setHp(Math.max(0, this.playerHp - damage));
    if (this.playerHp > 0) return;
    mgr.Instance.effects.play('HitEffect2', this.node.world);
    this.node.active = false;
    EventMgr.dispatchEvent('mingame21_gameover', 0);
    mgr.Instance.lose();
  }

  /** Launches a monster's shot at the gunner. */
  drawFireFrom(monster: Node): void {
    this.spawnBullet('Bullet2', monster).getComponent(Bullet2_21)!.initBullet(this.node);
  }

  /** The nearest monster within reach. */
  getMinDis(): Node | null {
    let nearest: Node | null = null;
    let least = REACH;
    for (const monster of mgr.Instance.mosterNode.node.children) {
      const away = distance(monster.world, this.node.world);
      // A monster at exactly 700 still counts, and of two equally near the later child wins.
      if (away > least) continue;
      least = away;
      nearest = monster;
    }
    return nearest;
  }

  private setHp(hp: number): void {
    this.playerHp = hp;
    this.HpLabel.string = String(hp);
    this.HpProgressBar.progress = hp / this.stats.controlData.playerHp;
  }

  private ShootOne(): void {
    const target = this.getMinDis();
    if (!target) return;
    const { IsupdateWeapon: hasRifle, bulletAtkCount, damage } = this.stats;
    const muzzle = hasRifle ? this.qiangkou2 : this.qiangkou1;
    const gun = hasRifle ? 2 : 1;
    for (let i = 0; i < bulletAtkCount; i++) {
      // Three bullets get offsets of 40, 0 and -40; two get 40 and 0.
      const offsetY = (Math.floor(bulletAtkCount / 2) - i) * SPREAD;
      this.spawnBullet('Bullet1', muzzle.node, offsetY)
        .getComponent(Bullet21)!
        .initBullet(target, damage, hasRifle);
    }
    mgr.playSound(hasRifle ? '步枪' : '手枪');
    playOnce(muzzle);
    playThenLoop(this.QiangSp, `gongji${gun}`, `daiji${gun}`);
  }

  private spawnBullet(prefabName: string, at: Node, offsetY = 0): Node {
    const { bulletFather } = mgr.Instance;
    const { x, y } = bulletFather.convertFrom(at);
    return mgr.spawn(prefabName, bulletFather, x, y + offsetY);
  }
}
