import type { Node } from '@/engine';

/** Identifies a battle, and the weapon in each of the player's slots. */
export interface Stage {
  stage_id: number;
  stage_type: string;
  card_list: { card_id: number; card_level: number }[];
}

export interface GameProgress {
  /** In percent. */
  gameprogress: number;
  stage_id: number;
  stage_type: string;
  /** Videos watched in this battle. */
  stage_ipu_now: number;
  /** Videos watched in all battles of this level. */
  stage_ipu: number;
}

/** The analytics events that saves and battles report. */
export interface Statistics {
  /** Both are called after the new count has been stored. */
  item_get(id: number, n: number): void;
  item_cost(id: number, n: number): void;
  track_guideStep(text: string): void;
  /** The highest level reached may have changed. */
  updateData_mode_level_maxscore(): void;
  track_GameProgress(progress: GameProgress): void;
  track_stage_start(stage: Stage & { is_first: boolean }): void;
  track_stage_suc(stage: Stage & { is_first: boolean; stage_ipu: number }): void;
  track_stage_fail(stage: Stage & { is_first: boolean; stage_ipu: number; gameprogress: number }): void;
  track_stage_quit(stage: Stage & { stage_ipu: number; gameprogress: number }): void;
  /** The battle continues after a revive. */
  track_stage_restart(stage: Stage & { gameprogress: number }): void;
  /** Registers a button that offers the video of this placement, to report when it becomes visible. */
  addVideoNode(button: Node, place: string): void;
}

const silent: Statistics = {
  item_get: () => {},
  item_cost: () => {},
  track_guideStep: () => {},
  updateData_mode_level_maxscore: () => {},
  track_GameProgress: () => {},
  track_stage_start: () => {},
  track_stage_suc: () => {},
  track_stage_fail: () => {},
  track_stage_quit: () => {},
  track_stage_restart: () => {},
  addVideoNode: () => {},
};

export const statisticsPorts = { statistics: silent };
