/*
 * Keeps one current game and one current mode, counts the seconds spent in each and reports them
 * in portions. A portion goes out when its interval is reached, or earlier when the game or mode
 * is left. Leaving uploads before the names change, so time is reported under the names it was
 * spent in. Subclasses plug in the level through two hooks, and storage remembers the last game
 * and the list of games played.
 */
import { log } from '../core/Console';
import type { Fields } from '../core/payload';
import { EventSender } from './EventSender';
import { GameModeInfo, setFields, StatisticTime } from './models';
import { markOnce, readField, writeField } from './storedRecords';

const PLAYED_GAMES = 'ls_br_statistics_data_key';
export const DEFAULT_UPLOAD_SECONDS = 60;

/**
 * NaN gives the fallback as well, since `NaN > 0` is false.
 */
export const positiveOr = (seconds: number, fallback: number): number => (seconds > 0 ? seconds : fallback);

/** The part of the SDK's `GameStatistics` that tracks the current game and mode and the time spent in them. */
export abstract class PlayTimeStatistics extends EventSender {
  /** The "start" event never names the previous game. */
  singleGameMode = false;
  readonly gameMode = new GameModeInfo();

  protected gameName = '';
  /** No time is counted while this is the current game. */
  private homeName = 'Home';
  private readonly gameTime = new StatisticTime();
  private readonly modeTime = new StatisticTime();
  private gameInterval = DEFAULT_UPLOAD_SECONDS;
  private modeInterval = DEFAULT_UPLOAD_SECONDS;

  /** Clears the level's pause and finish state. */
  protected abstract resetLevelState(): void;
  /** Called once a second while a mode is current. */
  protected abstract tickLevel(): void;

  EnterGame(name: string): void {
    // Entering the current game again changes nothing. After `EnterHome` the home name has taken
    // its place, so the same game then counts as a new start.
    if (!name || name === this.gameName) return log('EnterGame 参数问题', name);
    this.app.onEnterGame(name);
    // Runs while `gameName` still holds the old game, because the final uploads carry that name.
    this.stopGameTime();
    this.gameName = name;
    this.startGameTime();
    if (markOnce(`isFirstEnter${name}`)) this._onEvent('playpeople', name + this.statisticsVersion);
  }

  EnterHome(): void {
    if (this.gameName !== this.homeName) this.stopGameTime();
    this.gameName = this.homeName;
  }

  setHomeName(name: string): void {
    this.homeName = name;
  }

  EnterMode(name: string, model?: Partial<GameModeInfo>): void {
    // An empty name means that the current mode stays, which `StartGame` and `ContinueGame` rely
    // on when no mode is given. The `model` is ignored in that case too.
    if (!name || name === this.gameMode.mode_name) return;
    this.resetLevelState();
    // Uploads the old mode's seconds under its old name and then blanks the name, so the new one
    // can be set only afterwards.
    this.stopGameModeTime();
    this.gameMode.mode_name = name;
    this.updateModel(model);
    this.reportEvent('mode_start', { game_name: this.gameName, ...this.modelFields() });
    if (markOnce(`isFirstEnterMode${this.gameName}${name}`))
      this._onEvent(`playpeople_${this.gameName}`, name + this.statisticsVersion);
  }

  ExitMode(): void {
    this.resetLevelState();
    // Blanks the mode's name first; `resetModel` carries the name over, so it stays empty.
    this.stopGameModeTime();
    this.resetModel();
  }

  /** Takes over the fields that are set, except the mode's name. */
  updateModel(model: Partial<GameModeInfo> = {}): void {
    // The blanked name counts as not set and is dropped, so the copy leaves the current name
    // alone.
    Object.assign(this.gameMode, setFields({ ...model, mode_name: '' }));
  }

  resetModel(): void {
    const { mode_name, mode_startnum, mode_maxnum } = this.gameMode;
    // Fills the existing object instead of replacing it, so references to `gameMode` stay valid.
    Object.assign(this.gameMode, new GameModeInfo(), { mode_name, mode_startnum, mode_maxnum });
  }

  getCurrentGameName(): string {
    return this.gameName;
  }

  getCurrentModeName(): string {
    return this.gameMode.mode_name;
  }

  setGameUploadEventInterval(seconds: number): void {
    this.gameInterval = positiveOr(seconds, DEFAULT_UPLOAD_SECONDS);
  }

  getGameUploadEventInterval(): number {
    return this.gameInterval;
  }

  setGameModeUploadEventInterval(seconds: number): void {
    this.modeInterval = positiveOr(seconds, DEFAULT_UPLOAD_SECONDS);
  }

  getGameModeUploadEventInterval(): number {
    return this.modeInterval;
  }

  /** Counts one second. */
  protected GameStatisticUpdate(): void {
    if (!this.gameName || this.gameName === this.homeName) return;
    // With an interval of 60 the upload happens on the tick that brings the unreported time to 60
    // seconds. Mode and level follow only if a mode is current, so the game's time also covers
    // play outside modes.
    if (this.gameTime.tick() >= this.gameInterval) this.UploadGameTime();
    if (!this.gameMode.mode_name) return;
    if (this.modeTime.tick() >= this.modeInterval) this.UploadGameModeTime();
    this.tickLevel();
  }

  protected UploadGameTime(): void {
    const _duration = this.gameTime.take();
    if (_duration <= 0) return;
    this.reportEvent('gaming', { game_name: this.gameName, _duration });
    // The event carries seconds and the hook milliseconds: 60 is passed on as 60000.
    this._onEventDuration('playtime', this.gameName + this.statisticsVersion, _duration * 1000);
  }

  protected UploadGameModeTime(): void {
    const _duration = this.modeTime.take();
    const { mode_name } = this.gameMode;
    if (_duration <= 0) return;
    this.reportEvent('mode_gaming', { game_name: this.gameName, mode_name, _duration });
    this._onEventDuration(`playtime_${this.gameName}`, mode_name + this.statisticsVersion, _duration * 1000);
  }

  /** Empty unless a mode is current. */
  protected modelFields(): Fields {
    return this.gameMode.mode_name ? setFields(this.gameMode) : {};
  }

  /** Raises a counter twice: per game, and within the game per `label`. */
  protected count(counter: string, label = this.gameMode.mode_name): void {
    // For game "A", label "B" and version "_v2", the counter "starttimes" is raised with "A_v2",
    // then "starttimes_A" with "B_v2".
    this._onEvent(counter, this.gameName + this.statisticsVersion);
    this._onEvent(`${counter}_${this.gameName}`, label + this.statisticsVersion);
  }

  private startGameTime(): void {
    const game_name = this.gameName;
    // Read before it is overwritten below, because the "start" event names the game played before
    // this one.
    const previous = readField(PLAYED_GAMES, 'LastPlayedGamesInfo');
    // Splitting empty text gives one empty entry, which the filter removes; otherwise a first game
    // would be counted as the second.
    const played = readField(PLAYED_GAMES, 'AllPlayedGamesInfo').split(';').filter(Boolean);
    if (!played.includes(game_name)) {
      played.push(game_name);
      writeField(PLAYED_GAMES, 'AllPlayedGamesInfo', played.join(';'));
      // The total includes the new game: with "A;B" stored, entering C writes "A;B;C" and reports
      // 3.
      this.reportEvent('start_first', { game_name, game_total: played.length });
    }
    if (previous !== game_name) writeField(PLAYED_GAMES, 'LastPlayedGamesInfo', game_name);
    // Left empty when the same game follows itself, and `setFields` then omits the field from the
    // event.
    const game_name_last = previous === game_name || this.singleGameMode ? '' : previous;
    this.reportEvent('start', setFields({ game_name, game_name_last }));
  }

  private stopGameTime(): void {
    if (!this.gameName) return;
    // The mode is closed first, while the game's name is still in place for its last upload.
    this.stopGameModeTime();
    this.UploadGameTime();
    this.gameTime.clear();
  }

  private stopGameModeTime(): void {
    this.UploadGameModeTime();
    // Blanked only after the upload, which sends the name along with the time.
    this.gameMode.mode_name = '';
    this.modeTime.clear();
  }
}
