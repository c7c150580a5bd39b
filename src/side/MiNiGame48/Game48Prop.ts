import { Component, Sprite } from '@/engine';
import { getI18NText } from '@/core/LocalizationManager';
import { Excel } from '@/excel';
import type { itemData } from '@/excel/itemData';
import { playOnce, sizeOf } from '@/side/MiNiGameCommon/nodes';
import { stepTowards } from '@/side/MiNiGameCommon/vectors';
import { withParts } from '@/side/MiNiGameCommon/withParts';
import { summonDragon } from './dragon';
import type { Game48Squad } from './Game48Squad';
import { MiNiGameMgr48 as mgr } from './MiNiGameMgr48';

/** Pixels per second. */
const SPEED = 1000;

function promote(squad: Game48Squad): void {
  squad.attack *= 3;
  squad.bullet = 'Bullet2';
  squad.changeAni('daiji3');
}

function ringBell(): void {
  playOnce(mgr.Instance.lingdang);
  mgr.playCue('lingdang');
  mgr.Instance.waves.freeze();
}

function upgradeBullets(squad: Game48Squad): void {
  squad.attack *= 2;
  squad.bullet = 'Bullet1';
}

/** By the prop's row in "zhiboweikongct". */
const EFFECTS: Readonly<Record<number, (squad: Game48Squad, amount: number) => void>> = {
  1: (squad, amount) => (squad.curRole += amount),
  2: (squad, amount) => (squad.attack += amount),
  3: (squad, amount) => (squad.attack += amount),
  4: promote,
  5: (squad, amount) => (squad.bite += amount),
  6: ringBell,
  7: ({ volley }, amount) => (volley.interval /= amount),
  8: summonDragon,
  10: upgradeBullets,
};

/** The props whose banner doesn't end with their amount. */
const WITHOUT_AMOUNT = new Set([4, 6, 10]);

export function applyProp({ key, value }: itemData): void {
  const { effect } = Excel.zhiboweikongct(key)!;
  EFFECTS[key](mgr.Instance.squad, value);
  mgr.Instance.announce(() => getI18NText(effect) + (WITHOUT_AMOUNT.has(key) ? '' : value));
}

/** A prop on its way from a broken block to the squad. */
export class Game48Prop extends withParts(Component, { icon: Sprite }) {
  private prop!: itemData;

  initData(prop: itemData): void {
    this.prop = prop;
    mgr.loadIcon(this.icon, Excel.zhiboweikongct(prop.key)!.Img);
  }

  override update(dt: number): void {
    if (mgr.GamePause) return;
    const squad = mgr.Instance.squad.node;
    stepTowards(this.node, squad.world, SPEED * dt);
    if (!sizeOf(this.node).worldBounds.intersects(sizeOf(squad).worldBounds)) return;
    mgr.recycle(this.node);
    applyProp(this.prop);
  }
}
