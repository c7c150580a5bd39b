/*
 * Turns moments of the game into named events, filled from the save, the tables and the current
 * battle, and hands them to the SDK's statistics. Battle and video events go through
 * `currentMode`, which also refreshes the remembered mode and best level. Item and upgrade events
 * send the best level as last stored, without refreshing it.
 */
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import type { GameEvents, ItemReason } from '@/core/GameStatistics';
import { Excel } from '@/excel';
import type { GameHelper } from '@/lib-sdk/core/GameHelper';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';

/** The current or latest battle. */
export interface BattleFacts {
  readonly levelId: number;
  readonly difficulty: string;
  readonly videosWatched: number;
}

export interface AppEvents extends GameEvents {
  /** The mode and level that video events carry. */
  currentMode(): { mode_name: string; mode_level: number };
}

const MAIN_MODE = -1;
/** By weapon quality, from 1 upwards. */
const QUALITY_COLOURS = ['绿', '蓝', '紫', '橙'];
const WINS_BEFORE_FIRST_REVIEW = 2;

/** Builds the game's analytics events. The receiving service relies on the field names, misspelt or not. */
export function appEvents(sdk: typeof GameHelper, battle: () => BattleFacts): AppEvents {
  const send = (name: string, fields: object) => sdk.GameStatistics.reportEvent(name, fields);
  // A side mode reports the name and difficulty of the last main battle.
  let mode_name = '';
  let mode_difficulty = '';
  let mode_level_maxscore = 0;
  let item_type1 = '';
  let wins = 0;

  function updateData_mode_level_maxscore(): void {
    // Capped at the number of rows: with 50 rows, level id 51 is stored as 50. Without a highest
    // level it is 0.
    mode_level_maxscore = Math.min(HallMgr.getMaxLevel()?.levelId ?? 0, Excel.dragonlevel_all.size);
  }

  function currentMode() {
    const { levelId, difficulty } = battle();
    // Until a main battle has been seen here, both are still empty strings. The level below comes
    // from the current battle in either mode.
    if (GameGlobalVariable.fuBenId === MAIN_MODE) [mode_name, mode_difficulty] = ['Main', difficulty];
    updateData_mode_level_maxscore();
    return { mode_name, mode_level: levelId };
  }

  const details = (mode_level_progress: number) => ({
    mode_difficulty,
    comat_effectiveness: HallMgr.GetZhanLi(),
    user_level: PlayerDataMgr.playerLevel,
    mode_level_progress,
    activity_mode3: battle().videosWatched,
    mode_level_maxscore,
  });
  const video = (video_name: string) => ({ ...currentMode(), video_name });
  // `currentMode` has to be spread first, because it updates the difficulty and best level that
  // `details` then reads.
  const sendBattle = (name: string, progress = 0) => send(name, { ...currentMode(), ...details(progress) });

  // The count is the stock at the time of the call, so it includes the change only if the caller
  // has already made it.
  function sendItem(name: string, id: number, item_number: number, item_system: ItemReason): void {
    send(name, {
      mode_level_maxscore,
      item_name: Excel.gameProp(id)?.name ?? '',
      item_number,
      item_count: PlayerDataMgr.GetPropById(id),
      item_system,
    });
  }

  return {
    currentMode,
    updateData_mode_level_maxscore,
    game_start: () => sendBattle('game_start'),
    game_complete: () => sendBattle('game_complete', 100),
    game_fail: () => sendBattle('game_fail'),
    game_quit: () => sendBattle('game_quit'),
    game_revive: () => sendBattle('game_revive'),
    video_click: (place) => send('video_click', video(place)),
    video_play: (place) => send('video_play', video(place)),
    video_play1: (place) => send('video_play1', { ...video(place), ...details(0) }),
    video_success: (place) => send('video_success', video(place)),
    item_get: (...item) => sendItem('item_get', ...item),
    item_cost: (...item) => sendItem('item_cost', ...item),

    develop_levelup(upgraded) {
      const weapon = typeof upgraded === 'number' ? Excel.dragonskill(upgraded) : null;
      // Quality 1 reads index 0, '绿'. A quality beyond the list keeps the colour of the previous
      // upgrade, and an upgrade without a weapon clears it.
      item_type1 = weapon ? (QUALITY_COLOURS[weapon.quality - 1] ?? item_type1) : '';
      const develop_lv = weapon
        ? PlayerDataMgr.GetEquipDataById(weapon.id).level + 1
        : PlayerDataMgr.playerLevel;
      send('develop_levelup', {
        mode_level_maxscore,
        item_name: weapon?.skillname ?? upgraded,
        item_type1,
        develop_lv,
      });
    },

    // After the first prompt the host is asked at every win; the store limits how often it shows one.
    goEvaluate() {
      // These wins are counted in memory, so both must fall within one run: the first makes `wins`
      // 1 and returns, the second makes it 2 and goes on to the host.
      if (PlayerDataMgr.IsFirst_goEvaluate === 0) {
        if (++wins < WINS_BEFORE_FIRST_REVIEW) return;
        PlayerDataMgr.saveIsFirst_goEvaluate();
      }
      sdk.App.goEvaluate();
    },
  };
}
