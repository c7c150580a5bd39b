export enum EItemType1 {
  EItemType1_CURRENCY,
  EItemType1_PROP,
  EItemType1_SKIN,
}

export enum EUIType {
  EUIType_BUTTON,
  EUIType_LAYER,
}

export enum EActivityType {
  UNLOCK,
  START,
  SUCCESS,
  FAIL,
  RESET,
  GIVEUP,
  REWARD,
  COMPLETE,
  WARMUP,
  ENTER,
  EActivityType_UNLOCK = UNLOCK,
  EActivityType_START = START,
  EActivityType_SUCCESS = SUCCESS,
  EActivityType_FAIL = FAIL,
  EActivityType_RESET = RESET,
  EActivityType_GIVEUP = GIVEUP,
  EActivityType_REWARD = REWARD,
  EActivityType_COMPLETE = COMPLETE,
  EActivityType_WARMUP = WARMUP,
  EActivityType_ENTER = ENTER,
}

export enum EDevelopType {
  TRAIL,
  UNLOCK,
  LEVELUP,
  USE,
  EDevelopType_TRAIL = TRAIL,
  EDevelopType_UNLOCK = UNLOCK,
  EDevelopType_LEVELUP = LEVELUP,
  EDevelopType_USE = USE,
}

/** Bit flags: the reasons for which a level is paused. */
export enum PAUSE_STATE {
  POPUP = 1,
  ADS = 2,
  BACKGROUND = 4,
  PROGRESS = 8,
}

/** The stages of the host's rewarded-video funnel. */
export enum VideoStage {
  /** The button has appeared. */
  Created = 1,
  /** The button is visible while a video is ready. */
  Valid,
  Clicked,
}
