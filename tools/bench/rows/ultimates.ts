import { Node, step, world } from '@/engine';
import { PlayerBaseAttribute } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { Excel } from '@/excel';
import { BaseBullet } from '@/battle/bullets/BaseBullet';
import type { Attack } from '@/battle/contracts';
import { BulletFactory } from '@/battle/factories/BulletFactory';
import { Logic_Game } from '@/battle/Logic_Game';
import { BaseSkill } from '@/battle/skills/BaseSkill';
import { useTables } from '../../../tests/useTables';
import type { Row } from '../row';
import { timing } from '../timing';
import { fullBattle } from './battle';

/** Those that hit most often: the flood, the seal, the storm, the tablets and the tornados. */
const ULTIMATES = [48, 46, 44, 45, 50];

/** Counts its hits: a measure of ultimates that miss would say nothing. */
class Weapon extends BaseSkill {
  hits = 0;

  override getSkillAttack(forceCrit?: boolean): Attack {
    this.hits++;
    return super.getSkillAttack(forceCrit);
  }
}

function newWeapon(): Weapon {
  useTables('dragonskill', 'dragonbullet', 'dragonbuff', 'weaponlevel');
  HallMgr.playerBaseAttribute = Object.assign(new PlayerBaseAttribute(), { attack: 10 });
  const weapon = world.addChild(new Node('weapon')).addComponent(Weapon);
  weapon.init(1, weapon.node);
  return weapon;
}

/** Answers what sends each of them again as soon as it is over. */
async function endlessUltimates(weapon: Weapon): Promise<() => void> {
  const pools = ULTIMATES.map((id) => Excel.dragonbullet(id)!.attackres);
  for (const name of pools) void BulletFactory.registerMosterPool(name);
  while (!pools.every((name) => NodePoolMgr.has(name))) await step();

  const running: BaseBullet[] = [];
  return () => {
    for (let i = 0; i < ULTIMATES.length; i++) {
      if (running[i]?.isclean === false) continue;
      const node = NodePoolMgr.get(pools[i])!;
      Logic_Game.renderView!.addBullet(node);
      running[i] = node.getComponent(BaseBullet)!;
      running[i].init(ULTIMATES[i], null, weapon);
    }
  };
}

export default {
  title: `a full battle under ${ULTIMATES.length} ultimates at once, without a break`,
  async measure() {
    const battle = await fullBattle();
    const weapon = newWeapon();
    const ultimates = await endlessUltimates(weapon);
    let updates = 0;
    const { median, p99 } = timing(() => {
      updates++;
      ultimates();
      battle();
    });
    world.destroyAllChildren();
    return [
      { what: 'a thousand more hits a second', value: (weapon.hits / updates) * 0.06, unit: 'x', least: 1 },
      { what: 'an update', value: median, unit: 'ms', most: 2 },
      { what: 'at the 99th percentile', value: p99, unit: 'ms', most: 5 },
    ];
  },
} satisfies Row;
