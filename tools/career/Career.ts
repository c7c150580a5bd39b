import { clock, Node, random, world } from '@/engine';
import { doubled, settle } from '@/battle/results';
import { GamePlayGuideIndex, GuideName, PropId } from '@/core/Const_Common';
import { enterChapter } from '@/hall/fighting/chapterEntry';
import { chapterRow, pickDifficulty } from '@/hall/fighting/chapters';
import { buyStamina, staminaRefusal } from '@/hall/fighting/staminaOffers';
import { AddPowerByTime } from '@/save/AddPowerByTime';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { GetPropRewardByID, type Reward } from '@/save/rewards';
import { Fight } from '../battle/Fight';
import { playOut } from '../battle/play';
import { clearStage } from '../battle/stage';
import { COIN_DUNGEON, CoinDungeon } from './CoinDungeon';
import { INCOME } from './income';
import { equipFor, spendEverything } from './spending';
import { easyFirstClear, frontier, type Stage } from './stages';
import { Videos } from './Videos';

export interface CareerOptions {
  readonly seed: number;
  /** Rewarded videos a day. */
  readonly videos: number;
}

/** A chapter won for the first time. */
export interface Clear {
  readonly chapter: number;
  readonly day: number;
  readonly tries: number;
  readonly power: number;
  /** The game time of the winning battle. */
  readonly seconds: number;
}

/** The local hours at which the bot opens the game. */
const VISITS = [8, 13, 20];
/** After this many defeats in a day the bot only collects, as a player would. It also bounds the run time. */
const DEFEATS_PER_DAY = 2;

const dateOf = (day: number, hour: number) => new Date(2027, 0, 4 + day, hour).getTime();
const gold = () => PlayerDataMgr.GetPropById(PropId.金币);

/** A new player who returns every day to collect, spend and fight real battles. */
export class Career {
  readonly problems = new Set<string>();
  readonly goldBySource = new Map<string, number>();
  battles = 0;

  private readonly dungeon = new CoinDungeon();
  private day = 0;
  private defeatsToday = 0;
  private triesAtFrontier = 0;
  private videos = new Videos(0);

  private constructor(
    private readonly options: CareerOptions,
    private readonly onClear: (clear: Clear) => void,
  ) {}

  static async begin(options: CareerOptions, onClear: (clear: Clear) => void): Promise<Career> {
    await clearStage(dateOf(1, VISITS[0]));
    random.seed(options.seed);
    PlayerDataMgr.SetGuideIndex(GuideName.初始引导, GamePlayGuideIndex.引导完结);
    return new Career(options, onClear);
  }

  async playDay(): Promise<void> {
    this.day++;
    this.defeatsToday = 0;
    this.videos = new Videos(this.options.videos);
    for (const hour of VISITS) {
      clock.setDate(Math.max(clock.now(), dateOf(this.day, hour)));
      await this.visit();
    }
  }

  private async visit(): Promise<void> {
    for (;;) {
      this.tendHall(false);
      const stage = this.defeatsToday < DEFEATS_PER_DAY && (easyFirstClear() ?? frontier());
      if (!stage || !this.findStamina(stage)) break;
      await this.fight(stage);
    }
    await this.dungeon.spendStamina(
      async () => (await this.playBattle(COIN_DUNGEON, COIN_DUNGEON)).reward,
      (reward) => this.earn(COIN_DUNGEON, () => GetPropRewardByID(reward)),
    );
    this.tendHall(true);
  }

  private tendHall(mayUseStamina: boolean): void {
    HallMgr.CheckNextResetTime();
    regenerateStamina();
    for (const source of INCOME) {
      if (mayUseStamina || !source.costsStamina) this.earn(source.name, () => source.collect(this.videos));
    }
    spendEverything();
  }

  private async fight({ chapter, difficulty }: Stage): Promise<void> {
    equipFor(chapter);
    pickDifficulty(chapter, difficulty);
    if (!enterChapter(chapter)) throw new Error(`Chapter ${chapter} refused entry on day ${this.day}.`);
    const power = HallMgr.GetZhanLi();
    const { result, seconds } = await this.playBattle('battles', `chapter ${chapter}`);
    if (result === 'fail') this.defeatsToday++;
    if (difficulty > 0) return;
    this.triesAtFrontier++;
    if (result === 'fail') return;
    this.onClear({ chapter, day: this.day, tries: this.triesAtFrontier, power, seconds });
    this.triesAtFrontier = 0;
  }

  /** Watches a video for stamina if the stage costs more than the bot has. */
  private findStamina({ chapter }: Stage): boolean {
    if (PlayerDataMgr.power >= chapterRow(chapter).needtili) return true;
    return !staminaRefusal('video') && this.videos.watch() && buyStamina('video') !== null;
  }

  /** Stands in for the result popup, which credits the reward and offers to double it. */
  private settle(isWin: boolean): Reward {
    const reward = settle(isWin);
    if (isWin && this.videos.watch()) doubled(reward);
    return reward;
  }

  /** Fights and settles the battle that is set up. Its gold is booked under `source`. */
  private async playBattle(source: string, place: string) {
    const seed = Math.floor(random.next() * 2 ** 31);
    let reward: Reward = [];
    const { result, seconds, problems } = await playOut(
      () => Fight.join({ seed }),
      ({ bot }) => {
        if (bot.result) this.earn(source, () => (reward = this.settle(bot.result === 'win')));
      },
    );
    this.battles++;
    for (const problem of problems) this.problems.add(`Day ${this.day}, ${place}: ${problem}`);
    return { result, seconds, reward };
  }

  private earn(source: string, collect: () => void): void {
    const before = gold();
    collect();
    this.goldBySource.set(source, (this.goldBySource.get(source) ?? 0) + gold() - before);
  }
}

/** The hall's stamina counter credits what has regenerated as soon as it is shown. */
function regenerateStamina(): void {
  const counter = world.addChild(new Node('staminaCounter'));
  counter.addComponent(AddPowerByTime);
  counter.destroy();
}
