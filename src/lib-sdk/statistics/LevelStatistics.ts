/*
 * Follows one level at a time through start, pause, resume and end, and keeps its playing time in
 * storage so that a resume can go on from it. The base class supplies the ticks, which count only
 * while the level is neither paused nor finished. One pause field holds the reported reason and
 * the other collects all reasons as bits. Pauses, endings and similar steps share one sender,
 * which saves the time, takes over the score, reports the step and then uploads the seconds not
 * yet reported.
 */
import { clock } from '@/engine';
import { log } from '../core/Console';
import type { Fields } from '../core/payload';
import { PAUSE_STATE } from './enums';
import { activityFields, setFields, StatisticTime, type ActivityInfo } from './models';
import { DEFAULT_UPLOAD_SECONDS, PlayTimeStatistics, positiveOr } from './PlayTimeStatistics';
import { readField, writeField } from './storedRecords';

const DEFAULT_WRITE_SECONDS = 5;
/** Stands for a score or level that is not given. */
export const NONE = -1;

/**
 * The part of the SDK's `GameStatistics` that follows a level from start to end. Its own fields win over the
 * caller's `extra`, except in the resource-load events.
 */
export abstract class LevelStatistics extends PlayTimeStatistics {
  /** Level events carry the fields of this activity. */
  protected activity: ActivityInfo | null = null;

  private readonly levelTime = new StatisticTime();
  private levelInterval = DEFAULT_UPLOAD_SECONDS;
  private writeInterval = DEFAULT_WRITE_SECONDS;
  /** The level's total at the last save. */
  private savedSeconds = 0;
  /** The reason of the pause that was reported; 0 while running. */
  private _pause_main_state = 0;
  /** All reasons in force. */
  private _pause_full_state = 0;
  private _is_in_finish = false;
  private readonly loadStarts = new Map<number, number>();

  StartGame(level: number, modeName = '', extra?: Fields): void {
    // Must come first: the old level's time is saved under a key made of the old mode and level,
    // and both change in the next lines.
    const mode_level = this.leaveLevelFor(level);
    this.EnterMode(modeName);
    this.levelTime.clear();
    this.gameMode.mode_level = mode_level;
    this.resetLevelState();
    // With the time cleared and the new level set, this overwrites whatever an earlier attempt
    // stored for that level.
    this.saveLevelTime();
    this.reportEvent('game_start', { ...extra, game_name: this.gameName, ...this.modelFields() });
    this.count('starttimes');
  }

  /** Only the first reason of a pause is reported. */
  PauseGame(score = NONE, reason = PAUSE_STATE.POPUP, extra?: Fields): void {
    if (!this.isRunningMode) return;
    // Reasons are combined as bits. A popup followed by a switch to the background leaves both set
    // here, while only the popup is reported and has to be resumed.
    this._pause_full_state |= reason;
    if (this._pause_main_state) return;
    this._pause_main_state = reason;
    this.sendGameLevelEvent('game_pause', score, extra);
  }

  /** Ends the pause of that reason, or with `PROGRESS` resumes a saved level with its stored time. */
  ContinueGame(level: number, modeName = '', reason = PAUSE_STATE.POPUP, extra?: Fields): void {
    if (!this.isRunningMode) return;
    // With no pause in force the reported reason is 0, so an ordinary resume is refused here too.
    if (reason !== PAUSE_STATE.PROGRESS && reason !== this._pause_main_state)
      return log('ContinueGame 当前没有暂停，或者暂停状态不匹配', this._pause_main_state, '---', reason);
    this.gameMode.mode_level = this.leaveLevelFor(level);
    this.EnterMode(modeName);
    // The storage key depends on the level and mode set just above, so the read must follow them.
    // Missing or unreadable text parses to NaN and becomes 0; a stored "42" becomes the starting
    // total. A reported pause saved its time before stopping the ticks, so resuming the same level
    // picks up where it stopped.
    this.savedSeconds = parseInt(readField(...this.levelTimeField), 10) || 0;
    this.levelTime.clear(this.savedSeconds);
    this._pause_main_state = 0;
    // Removes only this reason's bit; others that joined during the pause stay set.
    this._pause_full_state &= ~reason;
    this.reportEvent('game_continue', { ...extra, ...this.levelFields() });
  }

  ProgressGame(progress: { mode_level_progress?: number; mode_level_score?: number; extra?: Fields }): void {
    // A field left out keeps its old value, while an explicit 0 replaces it, because `??` skips
    // only null and undefined.
    for (const field of ['mode_level_progress', 'mode_level_score'] as const)
      this.gameMode[field] = progress[field] ?? this.gameMode[field];
    this.reportEvent('game_progress', { ...progress.extra, ...this.levelAndActivity() });
  }

  QuitGame(score = NONE, extra?: Fields): void {
    // Sent before the resets below, since the event reads the level and time that they wipe.
    this.sendGameLevelEvent('game_quit', score, extra);
    this.ClearGameLevelName();
    this.resetLevelState();
    this.levelTime.clear();
  }

  AliveGame(score = NONE, extra?: Fields): void {
    this.sendGameLevelEvent('game_revive', score, extra);
  }

  SkipGame(score = NONE, extra?: Fields): void {
    this.sendGameLevelEvent('game_skip', score, extra);
  }

  FoulGame(score = NONE, extra?: Fields): void {
    this.sendGameLevelEvent('game_foul', score, extra);
  }

  SuccessGame(score = NONE, extra?: Fields): void {
    this.finish('game_complete', score, extra);
    this.count('overtimes');
  }

  FailGame(score = NONE, extra?: Fields): void {
    this.finish('game_fail', score, extra);
    this.count('overtimes');
  }

  DrawGame(score = NONE, extra?: Fields): void {
    this.finish('game_draw', score, extra);
  }

  foreground(extra?: Fields): void {
    this.setInBackground(false, extra);
  }

  background(extra?: Fields): void {
    this.setInBackground(true, extra);
  }

  GameLoadResStart(level: number, extra?: Fields): void {
    this.loadStarts.set(level, clock.monotonic());
    this.sendLoadEvent('game_loadstart', level, extra);
  }

  GameLoadResOver(level: number, extra?: Fields): void {
    const now = clock.monotonic();
    // Without a recorded start the duration is 0.
    const _duration = Math.round(now - (this.loadStarts.get(level) ?? now));
    this.sendLoadEvent('game_loadover', level, { ...extra, _duration });
  }

  GameLoadResFail(level: number, reason = '', extra?: Fields): void {
    this.sendLoadEvent('game_loadfail', level, { ...extra, ...setFields({ _case: reason }) });
  }

  override resetModel(): void {
    this._is_in_finish = false;
    super.resetModel();
  }

  ClearGameLevelName(): void {
    // A negative level also stops `tickLevel`, so no level time is counted until another level is
    // set.
    this.gameMode.mode_level = NONE;
  }

  getCurrentLevelName(): number {
    return this.gameMode.mode_level;
  }

  setGameLevelUploadEventInterval(seconds: number): void {
    this.levelInterval = positiveOr(seconds, DEFAULT_UPLOAD_SECONDS);
  }

  getGameLevelUploadEventInterval(): number {
    return this.levelInterval;
  }

  setGameLevelWriteInterval(seconds: number): void {
    this.writeInterval = positiveOr(seconds, DEFAULT_WRITE_SECONDS);
  }

  getGameLevelWriteInterval(): number {
    return this.writeInterval;
  }

  protected resetLevelState(): void {
    this._pause_main_state = this._pause_full_state = 0;
    this._is_in_finish = false;
  }

  protected tickLevel(): void {
    if (this._is_in_finish || this._pause_main_state || this.gameMode.mode_level < 0) return;
    const unreported = this.levelTime.tick();
    // With the last save at 10 seconds and an interval of 5, the next write comes at 15. Saving
    // moves the mark forward, so storage is not written on each tick.
    if (this.levelTime.statistic_total_time >= this.savedSeconds + this.writeInterval) this.saveLevelTime();
    if (unreported >= this.levelInterval) this.UploadGameLevelTime();
  }

  private get isRunningMode(): boolean {
    return this.gameMode.mode_name !== '' && !this._is_in_finish;
  }

  private get levelTimeField(): [key: string, field: string] {
    // Game "A", mode "B" and level 3 give the key "A_B" and the field "level_time_3". A change of
    // any of them redirects reads and writes, which is why callers save before changing and read
    // after.
    return [`${this.gameName}_${this.gameMode.mode_name}`, `level_time_${this.gameMode.mode_level}`];
  }

  private saveLevelTime(): void {
    this.savedSeconds = this.levelTime.statistic_total_time;
    writeField(...this.levelTimeField, String(this.savedSeconds));
  }

  /** Saves the current level's time if another level follows, and returns that level as a whole number. */
  private leaveLevelFor(level: number): number {
    // Fractions are cut off, so 2.7 becomes 2, and NaN becomes 0.
    const next = Math.trunc(level) || 0;
    const current = this.gameMode.mode_level;
    // A negative current level means there is nothing to save, and staying on the same level needs
    // no save here.
    if (current >= 0 && current !== next) this.saveLevelTime();
    return next;
  }

  private setInBackground(isHidden: boolean, extra?: Fields): void {
    const state = isHidden ? 'background' : 'foreground';
    log(state);
    // Repeated reports of the same state end here, which makes the toggle below a plain set or
    // clear. The reported reason is left alone, so this path by itself does not stop the level's
    // clock.
    if (isHidden === Boolean(this._pause_full_state & PAUSE_STATE.BACKGROUND)) return;
    this._pause_full_state ^= PAUSE_STATE.BACKGROUND;
    if (this.gameMode.mode_name) this.sendGameLevelEvent(`game_${state}`, NONE, extra);
  }

  private finish(name: string, score: number, extra?: Fields): void {
    // From here on ticks, pauses and resumes are ignored until the level state is reset, for
    // example by the next start.
    this._is_in_finish = true;
    this.sendGameLevelEvent(name, score, extra);
  }

  private sendGameLevelEvent(name: string, score: number, extra?: Fields): void {
    this.saveLevelTime();
    // A negative score means none was given and keeps the old values; 0 is a real score. With a
    // best of 80, a score of 50 becomes the current one and the best stays 80. This precedes the
    // report, which reads both.
    if (score >= 0) {
      this.gameMode.mode_level_score = score;
      this.gameMode.mode_maxscore = Math.max(score, this.gameMode.mode_maxscore);
    }
    this.reportEvent(name, { ...extra, ...this.levelAndActivity() });
    this.UploadGameLevelTime();
  }

  private sendLoadEvent(name: string, mode_level: number, extra?: Fields): void {
    // The level being loaded can differ from the current one, so it comes last and wins over both
    // the current level and `extra`.
    this.reportEvent(name, { ...this.levelAndActivity(), ...extra, mode_level });
  }

  private UploadGameLevelTime(): void {
    if (!this.gameMode.mode_name) return;
    const _duration = this.levelTime.take();
    // The duration here is only the part not yet reported, whereas `levelFields` gives the level's
    // total.
    if (_duration > 0)
      this.reportEvent('level_gaming', { game_name: this.gameName, _duration, ...this.modelFields() });
  }

  private levelFields(): Fields {
    return {
      game_name: this.gameName,
      ...this.modelFields(),
      _duration: this.levelTime.statistic_total_time,
    };
  }

  private levelAndActivity(): Fields {
    return { ...activityFields(this.activity), ...this.levelFields() };
  }
}
