import { clock, Node, random, world } from '@/engine';
import { doubled, settle } from '@/battle/results';
import { CommonUtils } from '@/core/CommonUtils';
import { GamePlayGuideIndex, GuideName, PropId } from '@/core/Const_Common';
import { enterChapter } from '@/hall/fighting/chapterEntry';
import { chapterRow, pickDifficulty } from '@/hall/fighting/chapters';
import { buyStamina, staminaRefusal } from '@/hall/fighting/staminaOffers';
import { isDungeonUnlocked } from '@/hall/sidemode/dungeons';
import { isOwned } from '@/hall/weapons/weaponLevels';
import { listedWeapons } from '@/hall/weapons/weaponLists';
import { AddPowerByTime } from '@/save/AddPowerByTime';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import type { Reward } from '@/save/rewards';
import { equipFor } from '../battle/equipFor';
import type { Bot } from '../battle/Bot';
import { Fight } from '../battle/Fight';
import { playOut } from '../battle/play';
import { clearStage } from '../battle/stage';
import { playOutRound } from '../side/playRound';
import { Round } from '../side/Round';
import { CoinDungeon, coinDungeon } from './CoinDungeon';
import type { DungeonRoutine } from './DungeonRoutine';
import { FreeOffers } from './FreeOffers';
import { INCOME } from './income';
import { SideDungeon, sideDungeons } from './SideDungeon';
import { spendEverything } from './spending';
import { easyFirstClear, frontier, type Stage } from './stages';

export interface CareerOptions {
  readonly seed: number;
  /** Takes every free offer of the web release. */
  readonly offers?: boolean;
}

/** The levels of the owned weapons by id, counted from 0. */
type WeaponLevels = Readonly<Record<number, number>>;

/** A chapter won for the first time. */
export interface Clear {
  readonly chapter: number;
  readonly day: number;
  readonly tries: number;
  readonly power: number;
  /** The game time of the winning battle. */
  readonly seconds: number;
  readonly weapons: WeaponLevels;
}

/** The ad placements of the doubled reward and of the stamina. */
const DOUBLE = '结算双倍领取';
const STAMINA = '视频购买体力';
/** The local hours at which the bot opens the game. */
const VISITS = [8, 13, 20];
/** After this many defeats in a day the bot only collects, as a player would. It also bounds the run time. */
const DEFEATS_PER_DAY = 2;

const dateOf = (day: number, hour: number) => new Date(2027, 0, 4 + day, hour).getTime();
const gold = () => PlayerDataMgr.GetPropById(PropId.金币);
const nextSeed = () => CommonUtils.limitInteger(0, 2 ** 31 - 1);

/** A new player who returns every day to collect, spend and fight real battles. */
export class Career {
  readonly problems = new Set<string>();
  readonly goldBySource = new Map<string, number>();
  battles = 0;
  /** The number of days begun. */
  day = 0;

  /** The coin dungeon comes last, because its runs would leave no stamina for the others. */
  private readonly dungeons: readonly DungeonRoutine[] = [
    ...sideDungeons().map((row) => new SideDungeon(row, (game) => this.playRound(game))),
    new CoinDungeon(
      async (place) => (await this.playBattle(place)).reward,
      () => this.offers.take(DOUBLE),
    ),
  ];
  private defeatsToday = 0;
  private triesAtFrontier = 0;
  private readonly offers: FreeOffers;

  private constructor(
    private readonly options: CareerOptions,
    private readonly onClear: (clear: Clear) => void,
  ) {
    this.offers = new FreeOffers(options.offers === true);
  }

  static async begin(options: CareerOptions, onClear: (clear: Clear) => void): Promise<Career> {
    await clearStage(dateOf(1, VISITS[0]));
    random.seed(options.seed);
    PlayerDataMgr.SetGuideIndex(GuideName.初始引导, GamePlayGuideIndex.引导完结);
    return new Career(options, onClear);
  }

  async playDay(): Promise<void> {
    this.day++;
    this.defeatsToday = 0;
    for (const hour of VISITS) {
      clock.setDate(Math.max(clock.now(), dateOf(this.day, hour)));
      await this.visit(hour === VISITS.at(-1));
    }
  }

  private async visit(isLastToday: boolean): Promise<void> {
    for (;;) {
      await this.tendHall(false);
      const stage = this.defeatsToday < DEFEATS_PER_DAY && (easyFirstClear() ?? frontier());
      if (!stage || !this.findStamina(chapterRow(stage.chapter).needtili, isLastToday)) break;
      await this.earn('battles', () => this.fight(stage));
    }
    for (const dungeon of this.dungeons) {
      while (dungeon.wantsRun() && this.findStamina(dungeon.row.tili, isLastToday))
        await this.earn(dungeon.name, () => dungeon.run());
    }
    await this.tendHall(true);
  }

  private async tendHall(mayUseStamina: boolean): Promise<void> {
    HallMgr.CheckNextResetTime();
    regenerateStamina();
    for (const source of INCOME) {
      if (mayUseStamina || !source.costsStamina)
        await this.earn(source.name, () => source.collect(this.offers));
    }
    spendEverything();
  }

  private async fight({ chapter, difficulty }: Stage): Promise<void> {
    equipFor(chapterRow(chapter));
    pickDifficulty(chapter, difficulty);
    if (!enterChapter(chapter)) throw new Error(`Chapter ${chapter} refused entry on day ${this.day}.`);
    const power = HallMgr.GetZhanLi();
    const { result, seconds } = await this.playBattle(`chapter ${chapter}`);
    if (result === 'fail') this.defeatsToday++;
    if (difficulty > 0) return;
    this.triesAtFrontier++;
    if (result === 'fail') return;
    this.onClear({
      chapter,
      day: this.day,
      tries: this.triesAtFrontier,
      power,
      seconds,
      weapons: weaponLevels(),
    });
    this.triesAtFrontier = 0;
  }

  /** Buys stamina if the bot has too little. It pays diamonds only once no more will regenerate today. */
  private findStamina(cost: number, isLastToday: boolean): boolean {
    if (PlayerDataMgr.power >= cost) return true;
    if (!staminaRefusal('video') && this.offers.take(STAMINA)) return buyStamina('video') !== null;
    return isLastToday && buyStamina('diamonds') !== null;
  }

  /**
   * Stands in for the result popup, which offers to double the reward. Once the coin dungeon is open, only its far larger
   * rewards are doubled.
   */
  private settle({ result, reward = settle(false) }: Bot): Reward {
    if (result === 'win' && !isDungeonUnlocked(coinDungeon()) && this.offers.take(DOUBLE)) doubled(reward);
    return reward;
  }

  /** Fights and settles the battle that is set up. */
  private async playBattle(place: string) {
    const seed = nextSeed();
    let reward: Reward = [];
    const { result, seconds, problems } = await playOut(
      () => Fight.join({ seed, takesOffers: this.options.offers }),
      ({ bot }) => {
        if (bot.result) reward = this.settle(bot);
      },
    );
    this.countBattle(place, problems);
    return { result, seconds, reward };
  }

  private async playRound(game: string) {
    const seed = nextSeed();
    const outcome = await playOutRound(() => Round.enter({ game, seed }));
    this.countBattle(game, outcome.problems);
    return outcome;
  }

  private countBattle(place: string, problems: readonly string[]): void {
    this.battles++;
    for (const problem of problems) this.problems.add(`Day ${this.day}, ${place}: ${problem}`);
  }

  /** Books the gold that `collect` gains or spends under `source`. */
  private async earn(source: string, collect: () => void | Promise<void>): Promise<void> {
    const before = gold();
    await collect();
    this.goldBySource.set(source, (this.goldBySource.get(source) ?? 0) + gold() - before);
  }
}

function weaponLevels(): WeaponLevels {
  const owned = listedWeapons().filter(({ id }) => isOwned(id));
  return Object.fromEntries(owned.map(({ id }) => [id, PlayerDataMgr.GetEquipDataById(id).level]));
}

/** The hall's stamina counter credits what has regenerated as soon as it is shown. */
function regenerateStamina(): void {
  const counter = world.addChild(new Node('staminaCounter'));
  counter.addComponent(AddPowerByTime);
  counter.destroy();
}
