/*
 * Carries a prop from a broken ice block to the squad and turns its table row into a change of the
 * squad, the wave loop or the dragon. The row's key picks both the effect and the wording, so the
 * block's caption and the banner come from the same data. The effect runs on contact with the
 * squad, not when the block breaks.
 */
import { Component, Sprite, type Words } from '@/engine';
import { getI18NText } from '@/core/LocalizationManager';
import { Excel } from '@/excel';
import type { itemData } from '@/excel/itemData';
import { statText } from '@/side/MiNiGameCommon/formats';
import { playOnce, sizeOf } from '@/side/MiNiGameCommon/nodes';
import { stepTowards } from '@/side/MiNiGameCommon/vectors';
import { withParts } from '@/ui/withParts';
import { summonDragon } from './dragon';
import type { Game48Squad } from './Game48Squad';
import { MiNiGameMgr48 as mgr } from './MiNiGameMgr48';

/** Pixels per second. */
const SPEED = 1000;

function promote(squad: Game48Squad): void {
  // Damage is read when a bullet hits, so shots already in flight gain from this too, while the
  // new prefab shows from the next volley.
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
  // The setter caps the count: with a maximum of 20, 18 roles plus 5 give 20.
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

/** These banners celebrate the prop instead of naming its effect, so its block needs a text of its own. */
const CAPTIONS: Readonly<Record<number, ((amount: number) => Words) | undefined>> = {
  4: (amount) => statText('攻击', `X${amount}`),
  // The 5 is written out here and must match FREEZE_SECONDS in the wave loop.
  6: () => '病菌睡5秒',
  10: (amount) => statText('攻击', `X${amount}`),
};

const bannerOf = ({ key, value }: itemData): Words => {
  const { effect } = Excel.zhiboweikongct(key)!;
  return () => getI18NText(effect) + (CAPTIONS[key] ? '' : value);
};

/** What the prop does, as its block says it. */
export const captionOf = (prop: itemData): Words => CAPTIONS[prop.key]?.(prop.value) ?? bannerOf(prop);

export function applyProp(prop: itemData): void {
  // The effect runs before the banner, so roles that it has just added also play the upgrade
  // animation. Key 9, the empty box, has no entry and must not get here.
  EFFECTS[prop.key](mgr.Instance.squad, prop.value);
  mgr.Instance.announce(bannerOf(prop));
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
    // The squad can be dragged meanwhile, so the target is read afresh each frame.
    stepTowards(this.node, squad.world, SPEED * dt);
    if (!sizeOf(this.node).worldBounds.intersects(sizeOf(squad).worldBounds)) return;
    mgr.recycle(this.node);
    applyProp(this.prop);
  }
}
