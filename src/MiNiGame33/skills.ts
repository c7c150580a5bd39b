/* The four skills that ice blocks hold. */
import { tween, type Collider, type Node } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import type { Row } from '@/excel';
import { Blast } from '@/MiNiGameCommon/Blast';
import { playOnce, sizeOf } from '@/MiNiGameCommon/nodes';
import { Game33Monster } from './Game33Monster';
import { MiNiGameMgr33 as mgr } from './MiNiGameMgr33';

const MAX_FIREBALLS = 5;
const FIREBALL_INTERVAL = 0.1;
const FIREBALL_SECONDS = 0.5;
const STRIKES = 3;
const STRIKE_INTERVAL = 0.2;
/** The thunder and the flash hurt this long after their animation starts. */
const IMPACT_DELAY = 0.4;
/** An effect's scale exceeds its target's by this much. */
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

/** Spawns an effect near a monster. This also works for one that has left its layer since it was chosen. */
function spawnAt(prefabName: string, monster: Node, dx: number, dy: number): Node {
  const { bullectNode, hostNode } = mgr.Instance;
  const { x, y } = bullectNode.convertFrom(hostNode, monster);
  const node = mgr.spawn(prefabName, bullectNode, x + dx, y + dy);
  node.scale = monster.scale + EXTRA_SCALE;
  return node;
}

function dropFireball(monster: Node, damage: number): void {
  const fireball = spawnAt('fire', monster, 250, 500);
  tween(fireball)
    .by(FIREBALL_SECONDS, { x: -250, y: -550 })
    .call(() => {
      mgr.playCue('火球爆炸');
      const bomb = mgr.spawn('huoqiubaozha', fireball.parent!, fireball.x, fireball.y);
      bomb.getComponent(Game33Blast)!.explode(damage);
      mgr.recycle(fireball);
    })
    .start();
}

function showFire(damage: number): void {
  const chosen = targets();
  const count = chosen.length >= MAX_FIREBALLS - 1 ? MAX_FIREBALLS : chosen.length;
  if (count === 0) return;
  mgr.Instance.schedule(
    () => dropFireball(ArrayUtils.randomArrayOne(chosen)!, damage),
    FIREBALL_INTERVAL,
    count - 1,
  );
}

function showLuolei(damage: number): void {
  const strike = () => {
    const monster = ArrayUtils.randomArrayOne(targets());
    if (monster) spawnAt('luolei', monster, 0, 50).getComponent(Game33Blast)!.explode(damage, IMPACT_DELAY);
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
