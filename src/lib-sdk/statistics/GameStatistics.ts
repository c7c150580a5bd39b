/*
 * Adds events for guides, activities, growth, items, videos, purchases and page elements to the
 * level statistics, and runs the clock behind the time counting. Construction starts a one-second
 * ticker, schedules the show and hide subscriptions for two seconds later and publishes the
 * instance as a global; `destroy` undoes all three. Activities linked to an item or a video wait
 * in two maps and are merged into its events when these are sent. Going to the background pauses
 * the level and coming back resumes it, and both upload the time counted so far.
 */
import { clock, type Alarm } from '@/engine';
import { log, warn } from '../core/Console';
import { Sys } from '../core/engine';
import type { Fields } from '../core/payload';
import {
  EActivityType,
  EUIType,
  PAUSE_STATE,
  type EDevelopType,
  type EItemType1,
  type VideoStage,
} from './enums';
import { LevelStatistics, NONE } from './LevelStatistics';
import { activityFields, setFields, type ActivityInfo } from './models';

const TICK_MS = 1000;
const HOOK_DELAY_MS = 2000;

/** Event names by `EActivityType` and by `EDevelopType`. */
const ACTIVITY_EVENTS = 'unlock start success fail reset giveup reward complete warmup enter'
  .split(' ')
  .map((word) => `activity_${word}`);
/**
 * A word's position in these lists is the enum's number, so the order matters. A type outside the
 * list gives an empty event name.
 */
const DEVELOP_EVENTS = ['develop_trail', 'develop_unlock', 'develop_levelup', 'develop_use'];

type ItemId = number | string;
type Activity = [name: string, mode?: string, oldStep?: number, param?: string];
/**
 * The optional tail shared by the three item methods. They pass it on untouched, so its defaults
 * live in `sendItemEvent` alone.
 */
type ItemKind = [game?: string, type2?: number, type3?: number, extra?: Fields];

/** An existing entry keeps its activity name. */
function link<Key>(links: Map<Key, ActivityInfo>, key: Key, ...[name, ...rest]: Activity): void {
  // Only the name sticks. Linking B to a key that holds A stores A with B's mode, old step and
  // parameter, and values left out return to their defaults.
  links.set(key, activityOf(links.get(key)?.activity_name ?? name, ...rest));
}

function activityOf(...[name, mode = '', oldStep = NONE, param = '']: Activity): ActivityInfo {
  return { activity_name: name, activity_mode: mode, activity_step_old: oldStep, activity_param: param };
}

const recordNothing = (..._args: unknown[]): void => {};

/**
 * The SDK's analytics, not to be confused with the game's wrapper of the same name. In the events of this file
 * the caller's `extra` wins over the standard fields.
 */
export class GameStatistics extends LevelStatistics {
  private readonly videoActivities = new Map<string, ActivityInfo>();
  private readonly itemActivities = new Map<ItemId, ActivityInfo>();
  private ticker: Alarm | null = null;
  private readonly hookTimer = clock.after(HOOK_DELAY_MS, () => {
    // The method is passed together with its target, not wrapped in an arrow function, because
    // `destroy` must hand over the same pair to unsubscribe.
    Sys.onShow(this.onShow, this);
    Sys.onHide(this.onHide, this);
  });

  constructor() {
    super();
    this.gameUpdateEvent();
    Object.assign(globalThis, { __gameStatistics: this });
  }

  /** Starts counting play time. */
  gameUpdateEvent(): void {
    // A second call keeps the running ticker; two of them would count each second twice.
    this.ticker ??= clock.every(TICK_MS, () => this.GameStatisticUpdate());
  }

  clearGameUpdateEvent(): void {
    this.ticker?.cancel();
    this.ticker = null;
  }

  override destroy(): void {
    super.destroy();
    // Before the timer fires, cancelling keeps the hooks from being attached at all; afterwards
    // the two `off` calls below remove them.
    this.hookTimer.cancel();
    this.clearGameUpdateEvent();
    Sys.offShow(this.onShow, this);
    Sys.offHide(this.onHide, this);
    Object.assign(globalThis, { __gameStatistics: null });
  }

  // --- guides, activities and growth

  readonly GuideStart = (extra?: Fields): void => this.sendGuideEvent('guide_start', extra);
  readonly GuideOver = (extra?: Fields): void => this.sendGuideEvent('guide_complete', extra);
  readonly GuideStep = (guide_id: number | string, extra?: Fields): void =>
    this.sendGuideEvent('guide_step', { guide_id, ...extra });

  /** A start with `keep` makes the activity current; any other type without `keep` ends the current one. */
  HandleActivity(
    type: EActivityType,
    name: string,
    mode = '',
    oldStep = NONE,
    newStep = NONE,
    param = '',
    keep = false,
    extra?: Fields,
  ): void {
    const details = setFields({
      activity_step_old: oldStep,
      activity_step_new: newStep,
      activity_param: param,
    });
    this.SendActivityEvent(type, { activity_name: name, activity_mode: mode, ...details }, extra);
    // The test holds in two cases: a start with `keep`, and another type without it. A start
    // without `keep`, or another type with it, leaves the current activity as it was.
    if (keep === (type === EActivityType.START))
      this.activity = keep ? activityOf(name, mode, oldStep, param) : null;
  }

  SendActivityEvent(type: EActivityType, fields: Fields, extra?: Fields): void {
    // Mode and level come after `fields`, so a direct caller can replace them only through
    // `extra`.
    this.send(ACTIVITY_EVENTS[type] ?? '', { ...fields, ...this.modeAndLevel(), ...extra });
  }

  HandleDevelop(
    type: EDevelopType,
    develop_type: string,
    develop_lv: number,
    develop_cost: number,
    develop_type2 = '',
    develop_type3 = '',
    extra?: Fields,
  ): void {
    const subtypes = setFields({ develop_type2, develop_type3 });
    this.send(DEVELOP_EVENTS[type] ?? '', { develop_type, develop_lv, develop_cost, ...subtypes, ...extra });
  }

  // --- items

  GetItem(id: ItemId, type1: EItemType1, number = 1, count = 0, ...kind: ItemKind): void {
    this.sendItemEvent('item_get', id, type1, number, count, ...kind);
  }

  CostItem(id: ItemId, type1: EItemType1, number = 1, count = 0, ...kind: ItemKind): void {
    this.sendItemEvent('item_cost', id, type1, number, count, ...kind);
  }

  UseItem(id: ItemId, type1: EItemType1, ...kind: ItemKind): void {
    // A use has no amounts, so both are passed as not given.
    this.sendItemEvent('item_use', id, type1, NONE, NONE, ...kind);
  }

  /** From now on the item's events carry this activity. */
  addActivityToItemParam(id: ItemId, ...activity: Activity): void {
    link(this.itemActivities, id, ...activity);
  }

  delItemActivity(id: ItemId): boolean {
    return this.itemActivities.delete(id);
  }

  // --- videos

  readonly SDK_UnableVideo = this.videoEvent('video_unable');
  /**
   * `videoEvent` builds each of these once per instance, but the function reads the linked
   * activity and the current mode when it is called, so later changes count.
   */
  readonly SDK_ClickVideo = this.videoEvent('video_click');
  readonly SDK_StartPlayVideo = this.videoEvent('video_play');
  readonly SDK_PlayedVideoOver = this.videoEvent('video_success');
  readonly SDK_PlayedVideoFail = this.videoEvent('video_fail');
  readonly SDK_TrackVideo = (stage: VideoStage): void => this.app.trackVideo(stage);

  /**
   * Field initialisers run from top to bottom, so these aliases must stay below the functions they
   * copy. `PlayedVideoOver` is a method of its own because it also raises a counter.
   */
  readonly UnableVideo = this.SDK_UnableVideo;
  readonly ClickVideo = this.SDK_ClickVideo;
  readonly StartPlayVideo = this.SDK_StartPlayVideo;
  readonly PlayedVideoFail = this.SDK_PlayedVideoFail;
  readonly trackVideo = this.SDK_TrackVideo;

  PlayedVideoOver(videoName: string): void {
    this.SDK_PlayedVideoOver(videoName);
    // Here the label within the game is the video's name instead of the mode's.
    this.count('videoreward', videoName);
  }

  /** From now on the video's events carry this activity. */
  addActivityToVideoParam(videoName: string, ...activity: Activity): void {
    link(this.videoActivities, videoName, ...activity);
  }

  hasActivityToVideo(videoName: string): boolean {
    return this.videoActivities.has(videoName);
  }

  delVideoActivity(videoName: string): boolean {
    return this.videoActivities.delete(videoName);
  }

  // --- purchases

  readonly ShowPay = this.payEvent('pay_show');
  /**
   * Does nothing unless the system is iOS. The comparison happens at the call, not when this field
   * is created.
   */
  readonly ClickPay = this.payEvent('pay_click', Sys.OS_IOS);
  readonly PayFail = this.payEvent('pay_fail', Sys.OS_IOS);
  readonly RestoreSuccess = this.payEvent('resume_success');
  readonly ClickRestoreBuy = (extra?: Fields): void => this.send('resume_request', extra);

  // --- pages. Opening a page records nothing, so no page is ever open.

  readonly getOpenPagePath = (): string => '/';
  readonly getOpenPageIndex = (_pageName: string): number => NONE;

  /** A game that wants "element_use" events replaces these two switches. */
  isNeedUploadUIEvent = (): boolean => false;
  isElementSendEvent = (_elementName: string): boolean => true;

  UsePageElement(element_name: string, uiType: EUIType, extra?: Fields): void {
    const element_type = this.getUITypeByEnum(uiType);
    // The switch, the element's name and the game's name are checked in turn, and the first
    // failure ends the call with a log. A refusal by `isElementSendEvent` is silent.
    if (!this.isNeedUploadUIEvent()) return log('[UsePageElement] 当前不需要上传 element_use');
    if (!element_name) return log('sElementName is empty');
    if (!this.gameName)
      return log('m_statistic_game_name为空，忽略element_use', element_name, 'type', element_type);
    if (!this.isElementSendEvent(element_name)) return;
    const ui_name = this.getOpenPagePath();
    this.send('element_use', { ui_name, element_name, element_type, ...this.modeAndLevel(), ...extra });
  }

  getUITypeByEnum(uiType: EUIType): string {
    return uiType === EUIType.EUIType_LAYER ? 'Layer' : 'Button';
  }

  /** Whether a name holds characters that event names may not. */
  haveAbnormalChar(text: string): boolean {
    // `\W` matches everything except ASCII letters, digits and the underscore: "level_1" gives
    // false, "level-1" and a Chinese name give true, and so does a space. An empty string gives
    // false.
    return /\W/.test(text);
  }

  // --- retired operations, kept so that older callers still run

  readonly setIgnoreEvent = (..._args: unknown[]): void => warn('setIgnoreEvent 已废弃');
  readonly ShowVideo = recordNothing;
  readonly SDK_ShowVideo = recordNothing;
  readonly PaySuccess = recordNothing;
  readonly OpenPage = recordNothing;
  readonly ClosePage = recordNothing;
  readonly Stat_StartTime = recordNothing;
  readonly Stat_StopTime = recordNothing;
  readonly Stat_GameStartTime = recordNothing;
  readonly Stat_GameLevelStartTimes = recordNothing;
  readonly Stat_GameStopTime = recordNothing;
  readonly Stat_GameRewardVideoTimes = recordNothing;
  readonly Stat_GameLevelOverTimes = recordNothing;
  readonly Stat_GameLevelFailTimes = recordNothing;
  readonly Stat_GameItemUseTimes = recordNothing;

  private onShow(): void {
    log('EVENT_SHOW');
    // Takes effect only if the background is the reason that was reported. If a popup had paused
    // the level before, the call is refused and the level stays paused. The empty name keeps the
    // current mode.
    this.ContinueGame(this.gameMode.mode_level, '', PAUSE_STATE.BACKGROUND);
    this.UploadGameTime();
    this.UploadGameModeTime();
  }

  private onHide(): void {
    log('EVENT_HIDE');
    // When this reports a pause, the level's unreported time goes out with it; game and mode time
    // are sent separately below, so counted seconds do not wait while the game is hidden.
    this.PauseGame(NONE, PAUSE_STATE.BACKGROUND);
    this.UploadGameTime();
    this.UploadGameModeTime();
  }

  private send(name: string, fields?: Fields): void {
    // The game's name is placed first so that `fields` can replace it.
    this.reportEvent(name, { game_name: this.gameName, ...fields });
  }

  private modeAndLevel(): Fields {
    const { mode_name, mode_level } = this.gameMode;
    return setFields({ mode_name, mode_level });
  }

  private sendGuideEvent(name: string, fields?: Fields): void {
    const { mode_name, mode_level } = this.gameMode;
    // Without a current mode and a level of at least 0 the guide event is dropped silently. Unlike
    // the events from `send`, it carries no game name of its own.
    if (mode_name && mode_level >= 0) this.reportEvent(name, { mode_name, mode_level, ...fields });
  }

  private sendItemEvent(
    name: string,
    item_id: ItemId,
    item_type1: EItemType1,
    item_number: number,
    item_count: number,
    ...[item_game = 'public', item_type2 = NONE, item_type3 = NONE, extra]: ItemKind
  ): void {
    // The order of the spreads sets the precedence: the linked activity wins over mode and level,
    // and `extra` wins over everything.
    this.send(name, {
      item_id,
      item_type1,
      item_game,
      ...setFields({ item_number, item_count, item_type2, item_type3 }),
      ...this.modeAndLevel(),
      ...activityFields(this.itemActivities.get(item_id)),
      ...extra,
    });
  }

  private videoEvent(name: string): (videoName: string, extra?: Fields) => void {
    return (video_name, extra) => {
      const activity = activityFields(this.videoActivities.get(video_name));
      this.send(name, { video_name, ...this.modeAndLevel(), ...activity, ...extra });
    };
  }

  private payEvent(name: string, onlyOn?: string): (payName: string, extra?: Fields) => void {
    return (pay_name, extra) => {
      // Without `onlyOn` the event is sent on every system.
      if (!onlyOn || Sys.getOS() === onlyOn) this.send(name, { pay_name, ...extra });
    };
  }
}
