import { Component, Skeleton, view } from '@/engine';
import type { Row } from '@/excel';
import { playOnce, playThenLoop, sizeOf } from '@/side/MiNiGameCommon/nodes';
import { StraightBullet } from '@/side/MiNiGameCommon/StraightBullet';
import { clamp, fanOut } from '@/side/MiNiGameCommon/vectors';
import { Volley } from '@/side/MiNiGameCommon/Volley';
import { withParts } from '@/ui/withParts';
import { MiNiGameMgr47 as mgr } from './MiNiGameMgr47';

export const MAX_BULLETS = 8;
/** Pixels per second. */
const BULLET_SPEED = 800;
/** Keeps the recoil moving forwards at intervals of two seconds and more. */
const MIN_TIME_SCALE = 0.5;

/** By the hero's skeleton: the muzzle flash, the bullet prefab and the muzzle's position. */
export const LOOKS = {
  ren_1: { flash: 'ren1_tx', bullet: 'zidan_1', x: 0, y: 40.545 },
  ren_2: { flash: 'ren2_tx', bullet: 'zidan_2', x: 35, y: 40.545 },
  ren_3: { flash: 'ren3_tx', bullet: 'zidan_3', x: 25, y: 65 },
} as const;

export type LookName = keyof typeof LOOKS;

/** The hero whom the player drags: her stats, her weapon and her volleys. */
export class Game47Hero extends withParts(Component, {
  heroSp: Skeleton,
  /** The muzzle flash. */
  playerAtkSp: Skeleton,
  upgradeSp: Skeleton,
}) {
  /** The base attack. Gates change `addAtk`. */
  atk = 0;
  look: (typeof LOOKS)[LookName] = LOOKS.ren_1;
  volley!: Volley;

  private bonus = 0;
  private lanes = 1;

  get addAtk(): number {
    return this.bonus;
  }

  set addAtk(value: number) {
    this.bonus = Math.max(0, value);
  }

  /** Bullets per volley. */
  get bullectCount(): number {
    return this.lanes;
  }

  set bullectCount(value: number) {
    this.lanes = clamp(value, 1, MAX_BULLETS);
  }

  /** The damage of one bullet. */
  get damage(): number {
    return Math.ceil(this.atk + this.addAtk);
  }

  arm({ Attack, Attackspeed, Speedmax }: Row<'zhibodabosskz'>): void {
    this.atk = Attack;
    this.volley = new Volley(this, () => this.createBullect(), Speedmax);
    this.volley.interval = Attackspeed;
  }

  changePlayerSkin(name: LookName): void {
    this.look = LOOKS[name];
    this.playerAtkSp.node.setPosition(this.look.x, this.look.y);
    void mgr.loadSpine(this.heroSp, name);
    void mgr.loadSpine(this.playerAtkSp, this.look.flash);
  }

  /** Feedback for a board that has just been applied. */
  showChange(isGood: boolean): void {
    mgr.playCue(isGood ? 'up' : 'down');
    if (isGood) playOnce(this.upgradeSp);
  }

  /** Fires one volley. */
  private createBullect(): void {
    if (mgr.isHalted) return;
    mgr.playSound('Atk1');
    this.recoil();
    const layer = mgr.Instance.bullectNode;
    const { x, y } = layer.convertFrom(this.node);
    for (let i = 0; i < this.lanes; i++) {
      const bullet = mgr.spawn(this.look.bullet, layer);
      const { width, height } = sizeOf(bullet);
      bullet.setPosition(x + this.look.x + fanOut(i) * width, y + (sizeOf(this.node).height + height) / 2);
      const endY = (view.height - height) / 2;
      bullet.getComponent(StraightBullet)!.launch({ mgr, speed: BULLET_SPEED, endY });
    }
  }

  /** Running animations play on: restarted fifty times a second, they would never leave their first frame. */
  private recoil(): void {
    const { heroSp, playerAtkSp } = this;
    heroSp.timeScale = playerAtkSp.timeScale = Math.max(MIN_TIME_SCALE, 2 - this.volley.interval);
    if (heroSp.animation !== 'gongji') playThenLoop(heroSp, 'gongji', 'daiji');
    if (!playerAtkSp.node.active || playerAtkSp.animation !== 'animation') playOnce(playerAtkSp);
  }
}
