import { step, UPDATE, type Node, type Point } from '@/engine';
import { Excel } from '@/excel';
import type { DragonView } from '@/battle/chains/DragonView';
import { Logic_BuffControl } from '@/battle/Logic_BuffControl';
import { Logic_Game } from '@/battle/Logic_Game';
import { Fight } from '../../battle/Fight';
import { clearStage } from '../../battle/stage';
import { change } from './change';

export interface SiegeSize {
  readonly chains: number;
  /** So many are kept in the air. */
  readonly bullets: number;
  /** Each with all its perks. */
  readonly weapons: readonly number[];
}

/** The two battles that the budgets speak of. */
export const FULL: SiegeSize = { chains: 5, bullets: 300, weapons: [1, 2, 13, 17, 11] };
export const USUAL: SiegeSize = { chains: 2, bullets: 100, weapons: [1, 2, 13, 17] };

export const BODIES = 420;
const BODIES_A_SEGMENT = 6;
const SEGMENTS = BODIES / BODIES_A_SEGMENT;
/** No segment dies of so many hit points, and their numbers still change. */
const HP = 1e7;
/** Units an update: while the chains come in, and from then on. */
const SPEED = { entering: 20, crawling: 0.3 };
/** The lines of a path, from the top of the screen to some way above the hero. */
const LINES = { count: 30, top: 620, gap: 26, reach: 330 };
/** How often in an update the weapons may be hurried. */
const HURRY = 14;

/**
 * The real battle screen under a load that lasts: whole chains that crawl on the screen and never die, and real
 * weapons with all their perks, which reload sooner while too few bullets fly. It runs in Node and on a page.
 */
export class Siege {
  private constructor(
    readonly fight: Fight,
    private readonly size: SiegeSize,
    private readonly restore: readonly (() => void)[],
  ) {}

  static async begin(size: SiegeSize): Promise<Siege> {
    await clearStage();
    const restore = layOut(size.chains);
    const fight = await Fight.begin({ level: 1, seed: 7, weapons: size.weapons, perks: 'all' });
    const chains = chainsNow();
    while (!chains.every(({ addBody, bodylen }) => addBody > bodylen)) {
      if (fight.bot.result) throw new Error('The battle has ended before its chains were there.');
      await fight.step();
    }
    for (const { dragoninfo } of chains) dragoninfo.bodyspeed = SPEED.crawling;
    Logic_BuffControl.addSkillIds(size.weapons.slice(1).map((id) => Excel.dragonskill(id)!));
    await fight.step();
    return new Siege(fight, size, restore);
  }

  /** An update of the game with the promise jobs that belong to it. */
  update(): Promise<void> {
    const { gamePlayer } = this.fight.screen;
    if (this.bullets < this.size.bullets) for (let i = 0; i < HURRY; i++) gamePlayer.onUpdate(UPDATE);
    return step();
  }

  /** The bot moves his finger: that is no work of the game's. */
  steer(): void {
    this.fight.bot.play(this.fight.seconds);
  }

  play(): Promise<void> {
    this.steer();
    return this.update();
  }

  /** Heads and tails aside. */
  get bodies(): number {
    return chainsNow().reduce((sum, { dragonChain }) => sum + dragonChain.length - 2, 0);
  }

  get bullets(): number {
    const { bulletNode, bulletBottomNode } = this.fight.screen.gamerenderNode;
    return countBelow(bulletNode, 3) + countBelow(bulletBottomNode, 3);
  }

  get labels(): number {
    return this.fight.screen.gamerenderNode.dragonHpNode.children.length;
  }

  /** Those of damage. */
  get numbers(): number {
    return this.fight.screen.gamerenderNode.hurtNode.children.length;
  }

  end(): void {
    this.fight.bot.lift();
    Logic_Game.backHome();
    for (const undo of this.restore) undo();
  }
}

const chainsNow = () => Logic_Game.dragonView as DragonView[];

/** The nodes that lie so many steps below this one. */
function countBelow({ children }: Node, depth: number): number {
  if (depth === 1) return children.length;
  let count = 0;
  for (let i = 0; i < children.length; i++) count += countBelow(children[i], depth - 1);
  return count;
}

/** Makes the first level one of so many long chains. Answers what undoes that. */
function layOut(chains: number): (() => void)[] {
  const each = <T>(count: number, make: (i: number) => T) => Array.from({ length: count }, (_, i) => make(i));
  const rows = each(chains, (i) => Excel.dragoninfo(i + 1)!);
  return [
    change(Excel.dragonlevel(1)!, { dragonId: rows.map(({ id }) => id), speedchance: 0, twaddspeed: [] }),
    ...rows.map((row) =>
      change(row, {
        allbody: BODIES,
        cutbody: BODIES_A_SEGMENT,
        hp: each(SEGMENTS, () => HP),
        bodyspeed: SPEED.entering,
      }),
    ),
    change(Logic_Game, { getLevelPathData: async () => each(chains, (i) => pathOf(i / chains)) }),
  ];
}

/** To and fro down the screen; `shift` is the share of a gap by which it lies below the first path. */
function pathOf(shift: number): Point[] {
  const { count, top, gap, reach } = LINES;
  return Array.from({ length: 2 * count }, (_, i) => ({
    x: (i + 1) % 4 < 2 ? -reach : reach,
    y: top - (Math.floor(i / 2) + shift) * gap,
  }));
}
