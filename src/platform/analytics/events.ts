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

/** The record of the running rewarded video. The stage fields are present only during a battle. */
export interface AdEvent {
  ad_scene: string;
  stage_type?: string;
  stage_id?: number;
  GameProgress?: number;
}

export type RechargeEvent = 'recharge' | 'recharge_success' | 'recharge_fail';

export type TdanalyticsEvent =
  | 'user_register'
  | 'login'
  | 'newer_guide'
  | 'GameProgress'
  | `stage_${'start' | 'suc' | 'fail' | 'quit' | 'restart'}`
  | `ad_${'scene_click' | 'show' | 'finish' | 'skip' | 'load_fail'}`
  | 'sign_panel'
  | 'get_sign_reward'
  | 'adddesk_panel'
  | 'get_adddesk_reward'
  | 'subscribe'
  | RechargeEvent;
