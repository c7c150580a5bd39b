import { random, step, UPDATE } from '@/engine';
import { GamePlayGuideIndex, GuideName } from '@/core/Const_Common';
import { ports } from '@/core/ports';
import { Excel } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { UIManager } from '@/ui/UIManager';
import { GameStatus } from '@/battle/Const_Game';
import { Logic_BuffControl } from '@/battle/Logic_BuffControl';
import { Logic_Game } from '@/battle/Logic_Game';
import { prepareWeapons } from '@/battle/skills';
import type { UI_Game } from '@/battle/ui/UI_Game';
import { Bot, type BotHabits } from './Bot';
import { growFor } from './growth';
import { stepUntil } from '../stage';

/** Describes a battle and its player. Omitted options come from the save. */
export interface BattleOptions extends BotHabits {
  readonly level: number;
  readonly seed: number;
  /** 0 normal, 1 hard, 2 hell. */
  readonly difficulty?: number;
  /** Plays a level of the coin dungeon. */
  readonly coins?: boolean;
  /** Gives the player the level's recommended power and matching weapons. */
  readonly grown?: boolean;
  /** The equipped weapons. The player starts with the first; chests offer the others. */
  readonly weapons?: readonly number[];
  /** The level of all weapons, from 0. Higher levels unlock more perks. */
  readonly weaponLevel?: number;
  /** The attack multiplier. */
  readonly power?: number;
  /** Perks that each weapon gets as soon as it is taken. The bot then picks no perks. */
  readonly perks?: 'all' | readonly number[];
  /** Shows the first battle's hint to a new player. */
  readonly hint?: boolean;
}

/** A battle played by the bot, in Node or in a browser. The same options give the same battle. */
export class Fight {
  /** The number of updates in which the chains moved. */
  private updates = 0;
  /** The number of weapons that have received their preset perks. */
  private gifted = 0;

  private constructor(
    readonly screen: UI_Game,
    readonly bot: Bot,
    private readonly perks: BattleOptions['perks'],
  ) {}

  static begin(options: BattleOptions): Promise<Fight> {
    chooseLevel(options);
    return Fight.join(options);
  }

  /** Opens the battle that `Logic_Game` is already set up for, with the save as it is. */
  static async join(options: Pick<BattleOptions, 'seed' | 'perks' | keyof BotHabits>): Promise<Fight> {
    const bot = new Bot(options.perks ? { ...options, picks: 'weapons' } : options);
    ports.screens = bot;
    // All loading must finish before the fight starts, so that load times can't affect it.
    let isArmed = false;
    void prepareWeapons(PlayerDataMgr.dressUpArray.filter((id) => id > 0)).then(() => (isArmed = true));
    await stepUntil(() => isArmed);
    void UIManager.open('game', 'UI_Game');
    const screen = () => UIManager.getViewByName('game', 'UI_Game');
    await stepUntil(() => screen()?.isReady === true);
    random.seed(options.seed);
    return new Fight(screen()!, bot, options.perks);
  }

  /** Elapsed game time, excluding choices. */
  get seconds(): number {
    return this.updates * UPDATE;
  }

  async step(): Promise<void> {
    this.givePerks();
    this.bot.play(this.seconds);
    if (Logic_Game.status === GameStatus.playing) this.updates++;
    await step();
  }

  /** Plays for the given time, or until the battle ends. */
  async play(seconds: number): Promise<void> {
    for (let i = 0; i < seconds / UPDATE && !this.bot.result; i++) await this.step();
  }

  private givePerks(): void {
    const { perks } = this;
    const { instanceMap } = this.screen.gamePlayer;
    if (!perks || instanceMap.size === this.gifted) return;
    const owners = [...instanceMap.values()].slice(this.gifted).map(({ skillId }) => skillId);
    // Listed general perks are granted with the first weapon.
    if (this.gifted === 0 && perks !== 'all') owners.push(-1);
    this.gifted = instanceMap.size;
    const words =
      perks === 'all' ? [...Excel.dragonword_all.values()] : perks.map((id) => Excel.dragonword(id)!);
    Logic_BuffControl.addWords(words.filter(({ weaponId }) => owners.includes(weaponId)));
  }
}

function chooseLevel({
  level,
  difficulty = 0,
  coins,
  grown,
  weapons,
  weaponLevel,
  power = 1,
  hint,
}: BattleOptions): void {
  Logic_Game.choose({ levelId: level, levelNanDu: difficulty, isCoinDungeon: coins });
  const row = Logic_Game.getLevelData(level);
  if (!row) throw new Error(`There is no level ${level}.`);
  if (grown) growFor(row, difficulty);
  const slots = PlayerDataMgr.dressUpArray;
  if (weapons) slots.forEach((_, i) => (slots[i] = weapons[i] ?? -1));
  if (weaponLevel) for (const id of slots) if (id > 0) PlayerDataMgr.GetEquipDataById(id).level = weaponLevel;
  if (!hint) PlayerDataMgr.GMSetGuideIndex(GuideName.初始引导, GamePlayGuideIndex.引导完结);
  HallMgr.playerBaseAttribute!.attack *= power;
}
