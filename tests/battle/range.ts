import {
  classNamed,
  instantiate,
  node,
  prefab,
  RADIANS,
  Node,
  type ComponentClass,
  type Point,
} from '@/engine';
import { Excel } from '@/excel';
import { PlayerBaseAttribute } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';
import type { DragonView } from '@/battle/chains/DragonView';
import { Logic_BuffControl } from '@/battle/Logic_BuffControl';
import { Logic_Game } from '@/battle/Logic_Game';
import { Logic_Math } from '@/battle/Logic_Math';
import '@/battle/skills';
import type { BaseSkill } from '@/battle/skills/BaseSkill';
import { UI_GamePlayer } from '@/battle/ui/UI_GamePlayer';
import { pad, player as heroNodes } from '../../bundles/game/player';
import { useTables } from '../useTables';
import { Arena, type ChainOptions } from './arena';
import { Report } from './report';

useTables(
  'dragonskill',
  'dragonbullet',
  'dragonbuff',
  'dragonword',
  'dragoneffect',
  'weaponlevel',
  'dragonlevel',
);

/** A serpentine path above the player. */
const ROWS: Point[] = [560, 470, 380, 290, 200, 110, 20, -70, -160, -250, -340].flatMap((y, i) => {
  const row = [
    { x: -340, y },
    { x: 340, y },
  ];
  return i % 2 === 0 ? row : row.reverse();
});

/** The real hero's tanks, without the hero. */
function tanks({ root }: Arena) {
  const hero = instantiate(
    prefab('field', {}, node('touchNode', {}), pad, ...heroNodes()),
  ).getComponentInChildren(UI_GamePlayer)!;
  const { chongji1, chongji2, gongjiChongJi, shoujiChongJi } = hero;
  hero.node.y = Logic_Game.gamePlayer!.node.y;
  for (const tank of [chongji1, chongji2]) root.addChild(tank.node);
  return { chongji1, chongji2, gongjiChongJi, shoujiChongJi, showChongJi: hero.showChongJi.bind(hero) };
}

export interface RangeOptions extends ChainOptions {
  weapon: number;
  /** Ids in "dragonword", applied before the first shot. */
  perks?: readonly number[];
  /** The role's attributes; defaults to a new player's. */
  role?: Partial<Pick<PlayerBaseAttribute, 'attack' | '_cd' | 'crit' | 'critDamage'>>;
}

/**
 * A shooting range: one weapon against a chain that has just entered. Open it with `Range.open({ weapon: 1,
 * perks: [1, 8] })`, then call `run`. The weapon aims at the segment nearest to the player.
 */
export class Range {
  private constructor(
    readonly arena: Arena,
    readonly chain: DragonView,
    readonly weapon: BaseSkill,
  ) {}

  static async open({ weapon: id, perks = [], role = {}, ...chain }: RangeOptions): Promise<Range> {
    const newPlayer = { attack: 10, _cd: 1, critDamage: 2 };
    HallMgr.playerBaseAttribute = Object.assign(new PlayerBaseAttribute(), newPlayer, role);
    Logic_BuffControl.initTest();
    const arena = await Arena.open();
    const player = Logic_Game.gamePlayer!;
    const row = Excel.dragonskill(id)!;
    const weapon = new Node(row.skilllogic).addComponent(
      classNamed(row.skilllogic) as ComponentClass<BaseSkill>,
    );
    const touchAngle = 90 * RADIANS;
    const instanceMap = new Map([[row.skilllogic, weapon]]);
    const playerAttack = () => {};
    Logic_Game.gamePlayer = {
      ...player,
      ...tanks(arena),
      sendNode: player.node,
      touchAngle,
      instanceMap,
      playerAttack,
    };
    weapon.init(id, player.node);
    player.node.addChild(weapon.node);
    Logic_BuffControl.addWords(perks.map((word) => Excel.dragonword(word)!));
    const { speed = 0.5 } = chain;
    const target = await arena.add({ segments: 10, bodies: 6, hp: 200, path: ROWS, ...chain, speed: 40 });
    await arena.run(999, () => target.addBody > target.bodylen);
    target.dragoninfo.bodyspeed = speed;
    // The last segment is invulnerable at first.
    await arena.run(20);
    return new Range(arena, target, weapon);
  }

  async run(updates: number, until: () => boolean = () => false): Promise<number> {
    this.arena.each = () => this.aim();
    let done = 0;
    while (done < updates && !until()) {
      await this.arena.run(1);
      this.weapon.onUpdate(1 / 60);
      done++;
    }
    return done;
  }

  /** Fights until the chain is dead. Resolves to the seconds taken, or Infinity after ten minutes. */
  async fight(): Promise<number> {
    const updates = await this.run(36_000, () => this.chain.isOver);
    return this.chain.isOver ? updates / 60 : Infinity;
  }

  /** Fires at an unkillable chain for the given time, and reports what happened. */
  static async watch(seconds: number, options: RangeOptions): Promise<Report> {
    const range = await Range.open({ hp: 1e9, speed: 0, ...options });
    const report = new Report(range);
    await range.run(seconds * 60, () => (report.look(), false));
    return report;
  }

  private aim(): void {
    const player = Logic_Game.gamePlayer!;
    const from = player.node.worldPosition;
    const [nearest] = Logic_Game.getFenDuanDis(from, 1);
    if (!nearest) return;
    const angle = Logic_Math.getAngle(nearest.nowTagNode!.worldPosition, from);
    Object.assign(player, { touchAngle: angle * RADIANS });
  }
}
