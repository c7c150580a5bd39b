/* The four skills that ice blocks hold. */
import type { Collider, Node } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import type { Row } from '@/excel';
import { Blast } from '@/side/MiNiGameCommon/Blast';
import { dropFireball, scheduleBarrage } from '@/side/MiNiGameCommon/fireballs';
import { playOnce, sizeOf } from '@/side/MiNiGameCommon/nodes';
import { Game33Monster } from './Game33Monster';
import { MiNiGameMgr33 as mgr } from './MiNiGameMgr33';

const FIREBALL_OVERSHOOT = 50;
const STRIKES = 3;
const STRIKE_INTERVAL = 0.2;
const STRIKE_HEIGHT = 50;
/** The thunder and the flash hurt this long after their animation starts. */
const IMPACT_DELAY = 0.4;
/** A lightning strike's scale exceeds its target's by this much. */
const EXTRA_SCALE = 0.2;

/** A fireball's explosion or a lightning strike. It hurts the living monsters that it touches while it plays. */
export class Game33Blast extends Blast {
  protected readonly mgr = mgr;

  protected override hurt(victim: Collider, damage: number): void {
    const monster = victim.getComponent(Game33Monster)!;
    if (!monster.isDead) monster.onHit(damage);
  }
}

/** The living monsters that have passed the spawn line. */
function targets(): Node[] {
  const { monsters, hostNode } = mgr.Instance;
  const spawnLine = sizeOf(hostNode).height / 2;
  return monsters.filter(({ isDead, node }) => !isDead && node.y < spawnLine).map(({ node }) => node);
}

function showFire(damage: number): void {
  const { bullectNode: layer, hostNode: targetLayer } = mgr.Instance;
  const chosen = targets();
  scheduleBarrage(mgr, chosen.length, () => {
    const target = ArrayUtils.randomArrayOne(chosen)!;
    dropFireball(mgr, { layer, targetLayer, target, damage, overshoot: FIREBALL_OVERSHOOT });
  });
}

function showLuolei(damage: number): void {
  const strike = () => {
    const monster = ArrayUtils.randomArrayOne(targets());
    if (!monster) return;
    const bolt = mgr.spawnAt('luolei', mgr.Instance.bullectNode, monster.world);
    bolt.y += STRIKE_HEIGHT;
    bolt.scale = monster.scale + EXTRA_SCALE;
    bolt.getComponent(Game33Blast)!.explode(damage, IMPACT_DELAY);
  };
  mgr.Instance.schedule(strike, STRIKE_INTERVAL, STRIKES - 1);
}

/** The flash also reaches monsters that are still out of sight. */
function showLaser(damage: number): void {
  const root = mgr.Instance;
  playOnce(root.laser);
  mgr.playCue('激光');
  root.scheduleOnce(() => root.monsters.forEach((monster) => monster.onHit(damage)), IMPACT_DELAY);
}

function showTornado(damage: number): void {
  mgr.playCue('飓风');
  mgr.Instance.tornadoNode.sweep(damage);
}

/** In the order of the column `Skilltype`, which counts from 1. */
const SKILLS = [showFire, showLuolei, showLaser, showTornado];

export const castSkill = ({ Skilltype, hurt }: Row<'kpbldaqiangjineng'>): void => SKILLS[Skilltype - 1](hurt);
