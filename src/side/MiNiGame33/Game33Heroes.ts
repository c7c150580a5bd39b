/*
 * Fires the heroes' bullets and holds the stats behind them. The volley calls fire on its
 * interval, and fire has each active hero launch bulletCount bullets into the shared bullet layer.
 * Flags on the manager decide whether a tick shoots, and stun sets one of them for a while.
 */
import { Component, Node, Skeleton } from '@/engine';
import { playAnimation, playOnce, playThenLoop, sizeOf } from '@/side/MiNiGameCommon/nodes';
import { StraightBullet } from '@/side/MiNiGameCommon/StraightBullet';
import { fanOut } from '@/side/MiNiGameCommon/vectors';
import { Volley } from '@/side/MiNiGameCommon/Volley';
import { withParts } from '@/ui/withParts';
import { MiNiGameMgr33 as mgr } from './MiNiGameMgr33';

const MIN_INTERVAL = 0.1;
const MAX_BULLETS = 8;
const STUN_SECONDS = 2;
/** A hero's cannon is this far to the right of its node. */
export const MUZZLE_X = 55;
export const BULLET_FLIGHT = { mgr, speed: 1200, endY: 480 } as const;

/** The group of up to three heroes that the player drags: their stats and their volleys. */
export class Game33Heroes extends withParts(Component, {
  guai1: Node,
  guai2: Node,
  guai3: Node,
  /** The level-up effect. */
  shengji: Skeleton,
  heroHitSp: Skeleton,
}) {
  /** The damage of one bullet. */
  attack = 0;
  /** Bullets per hero and volley. */
  bulletCount = 1;
  readonly volley = new Volley(this, () => this.fire(), MIN_INTERVAL);

  get inPlay(): Node[] {
    return this.all.filter((hero) => hero.active);
  }

  /**
   * Bullets don't carry their damage: targets read attack on contact, so a change also counts for
   * bullets already in flight.
   */
  arm(attack: number, interval: number): void {
    this.attack = attack;
    this.volley.interval = interval;
  }

  addBullets(count: number): void {
    this.bulletCount = Math.min(MAX_BULLETS, this.bulletCount + count);
  }

  /**
   * Activates from the front of the list: with only the first hero in play, a count of 1 covers
   * the first two. A count past three adds no more, but the effect still plays.
   */
  addHeroes(count: number): void {
    for (const hero of this.all.slice(0, this.inPlay.length + count)) hero.active = true;
    mgr.playCue('升级');
    playOnce(this.shengji);
  }

  /** Ignored while the heroes are stunned already. */
  stun(): void {
    if (mgr.faintState) return;
    mgr.faintState = true;
    this.loop('xuanyun');
    this.scheduleOnce(() => {
      mgr.faintState = false;
      this.loop('daiji');
    }, STUN_SECONDS);
  }

  showHit(): void {
    playOnce(this.heroHitSp);
  }

  private get all(): Node[] {
    return [this.guai1, this.guai2, this.guai3];
  }

  private loop(animation: string): void {
    for (const hero of this.inPlay) playAnimation(hero.getComponentInChildren(Skeleton)!, animation, true);
  }

  private fire(): void {
    if (mgr.IsGameOver) return this.volley.stop();
    // A pause or a stun only skips this tick, so later ticks shoot again; game over stops the
    // volley.
    if (mgr.GamePause || mgr.faintState) return;
    mgr.playSound('子弹射击');
    for (const hero of this.inPlay) this.shoot(hero);
  }

  private shoot(hero: Node): void {
    const figure = hero.getComponentInChildren(Skeleton)!;
    // Shorter intervals speed up the shot: 1 second gives 1, and 0.5 gives 1.5. The interval must
    // stay below 2 to keep this positive.
    figure.timeScale = 2 - this.volley.interval;
    playThenLoop(figure, 'gongji', 'daiji');
    const layer = mgr.Instance.bullectNode;
    const { x, y } = layer.convertFrom(hero);
    for (let i = 0; i < this.bulletCount; i++) {
      const bullet = mgr.spawn('Bullet', layer);
      const { width, height } = sizeOf(bullet);
      // For centred nodes, half of both heights puts the bullet's lower edge on the hero's upper
      // edge.
      bullet.setPosition(x + MUZZLE_X + fanOut(i) * width, y + (sizeOf(hero).height + height) / 2);
      bullet.getComponent(StraightBullet)!.launch(BULLET_FLIGHT);
    }
  }
}
