import { step, UPDATE, type Node, type Point } from '@/engine';
import { Excel } from '@/excel';
import type { DragonView } from '@/battle/chains/DragonView';
import { Logic_BuffControl } from '@/battle/Logic_BuffControl';
import { Logic_Game } from '@/battle/Logic_Game';
import { Fight } from '../../battle/Fight';
import { clearStage } from '../../battle/stage';
import { override } from './override';

export interface BattleLoad {
  readonly chains: number;
  /** The number of bullets to keep in flight. */
  readonly bullets: number;
  /** Weapon ids. Each weapon gets all its perks. */
  readonly weapons: readonly number[];
}

/** The two loads that the budgets are defined for. */
export const FULL: BattleLoad = { chains: 5, bullets: 300, weapons: [1, 2, 13, 17, 11] };
export const USUAL: BattleLoad = { chains: 2, bullets: 100, weapons: [1, 2, 13, 17] };

export const BODIES = 420;
const BODIES_PER_SEGMENT = 6;
const SEGMENTS = BODIES / BODIES_PER_SEGMENT;
/** High enough that no segment dies, low enough that the HP labels still change. */
const HP = 1e7;
/** Units per update, while the chains enter and afterwards. */
const SPEED = { entering: 20, crawling: 0.3 };
/** The horizontal lines of a path, from the top of the screen to a little above the hero. */
const LINES = { count: 30, top: 620, gap: 26, reach: 330 };
/** Weapons get this many extra updates per game update while too few bullets are in flight. */
const EXTRA_WEAPON_UPDATES = 14;

/**
 * The real battle screen under a constant load: full-length chains that stay on screen and never die, and real
 * weapons that reload faster while too few bullets are in flight. Runs in Node and in the browser.
 */
export class StressBattle {
  private constructor(
    readonly fight: Fight,
    private readonly size: BattleLoad,
    private readonly restore: readonly (() => void)[],
  ) {}

  static async begin(size: BattleLoad): Promise<StressBattle> {
    await clearStage();
    const restore = overrideFirstLevel(size.chains);
    const fight = await Fight.begin({ level: 1, seed: 7, weapons: size.weapons, perks: 'all' });
    const chains = currentChains();
    while (!chains.every(({ addBody, bodylen }) => addBody > bodylen)) {
      if (fight.bot.result) throw new Error('The battle ended before its chains had fully entered.');
      await fight.step();
    }
    for (const { dragoninfo } of chains) dragoninfo.bodyspeed = SPEED.crawling;
    Logic_BuffControl.addSkillIds(size.weapons.slice(1).map((id) => Excel.dragonskill(id)!));
    await fight.step();
    return new StressBattle(fight, size, restore);
  }

  /** One game update, including its microtasks. */
  update(): Promise<void> {
    const { gamePlayer } = this.fight.screen;
    if (this.bullets < this.size.bullets)
      for (let i = 0; i < EXTRA_WEAPON_UPDATES; i++) gamePlayer.onUpdate(UPDATE);
    return step();
  }

  /** Moves the bot's finger. Kept apart from `update`, so that it isn't measured as the game's work. */
  steer(): void {
    this.fight.bot.play(this.fight.seconds);
  }

  play(): Promise<void> {
    this.steer();
    return this.update();
  }

  /** Not counting heads and tails. */
  get bodies(): number {
    return currentChains().reduce((sum, { dragonChain }) => sum + dragonChain.length - 2, 0);
  }

  get bullets(): number {
    const { bulletNode, bulletBottomNode } = this.fight.screen.gamerenderNode;
    return countAtDepth(bulletNode, 3) + countAtDepth(bulletBottomNode, 3);
  }

  get labels(): number {
    return this.fight.screen.gamerenderNode.dragonHpNode.children.length;
  }

  /** The number of damage numbers on screen. */
  get numbers(): number {
    return this.fight.screen.gamerenderNode.hurtNode.children.length;
  }

  end(): void {
    this.fight.bot.lift();
    Logic_Game.backHome();
    for (const undo of this.restore) undo();
  }
}

const currentChains = () => Logic_Game.dragonView as DragonView[];

/** Counts the descendants at exactly this depth. */
function countAtDepth({ children }: Node, depth: number): number {
  if (depth === 1) return children.length;
  let count = 0;
  for (let i = 0; i < children.length; i++) count += countAtDepth(children[i], depth - 1);
  return count;
}

/** Gives level 1 this many long chains. Returns the functions that restore the tables. */
function overrideFirstLevel(chains: number): (() => void)[] {
  const each = <T>(count: number, make: (i: number) => T) => Array.from({ length: count }, (_, i) => make(i));
  const rows = each(chains, (i) => Excel.dragoninfo(i + 1)!);
  return [
    override(Excel.dragonlevel(1)!, { dragonId: rows.map(({ id }) => id), speedchance: 0, twaddspeed: [] }),
    ...rows.map((row) =>
      override(row, {
        allbody: BODIES,
        cutbody: BODIES_PER_SEGMENT,
        hp: each(SEGMENTS, () => HP),
        bodyspeed: SPEED.entering,
      }),
    ),
    override(Logic_Game, { getLevelPathData: async () => each(chains, (i) => zigzagPath(i / chains)) }),
  ];
}

/** A zigzag down the screen. `shift` moves it down by that fraction of the line gap. */
function zigzagPath(shift: number): Point[] {
  const { count, top, gap, reach } = LINES;
  return Array.from({ length: 2 * count }, (_, i) => ({
    x: (i + 1) % 4 < 2 ? -reach : reach,
    y: top - (Math.floor(i / 2) + shift) * gap,
  }));
}
