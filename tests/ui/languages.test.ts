/* Scenes and overlays; `catalogue.test.ts` covers the screens. */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { loadBundle } from '@/engine';
import { GameResultType } from '@/battle/Const_Game';
import { PropId } from '@/core/Const_Common';
import { composed, setLocal } from '@/core/LocalizationManager';
import { LittleRuleMgr } from '@/ui/LittleRuleMgr';
import { TipMgr } from '@/ui/TipMgr';
import { UIManager } from '@/ui/UIManager';
import { loadGame, newPlayer, openBattle } from '../battle/popupStage';
import { notInEnglish } from '../eyes';
import { steps, until, wait } from '../time';

beforeAll(async () => {
  await loadGame();
  await Promise.all(['ja', 'en'].map((name) => loadBundle(name)));
});

// The language must be set again each time, because the previous case ended in English.
beforeEach(async () => {
  await newPlayer();
  // These tests need the real toast, not the recording one.
  vi.mocked(TipMgr.showToast).mockRestore();
  setLocal('ja');
});

/**
 * The promise of `open` is not awaited; the view counts as open once it can be found by name.
 */
async function defeat(): Promise<void> {
  await openBattle();
  const data = { code: GameResultType.fail, reward: [] };
  void UIManager.open('game', 'UI_GameWin', false, { closeBack() {}, data });
  await until(() => UIManager.getViewByName('game', 'UI_GameWin'));
}

// Each opener may return a promise or nothing, since its result is simply awaited. The name of a
// case completes the title of the test.
test.each<[string, () => unknown]>([
  ['a battle', () => openBattle()],
  ['the coin dungeon', () => openBattle({ isCoinDungeon: true })],
  ['the gift of a hard level', () => openBattle({ levelNanDu: 1 }).then(() => wait(1))],
  ['a defeat', defeat],
  ['a dialog', () => TipMgr.showDialog({ title: '提示', content: composed('第{1}关', [3]) })],
  ['a toast', () => TipMgr.showToast(composed('第{1}关', [3]))],
  ['a tooltip', () => void LittleRuleMgr.ShowOne({ viewType: 1, type: 0, id: PropId.金币 })],
])('no text of the previous language stays on %s', async (_, open) => {
  await open();
  await steps(20);
  // Proves that the screen has text to translate. Without it, an opener that showed nothing would
  // pass the check after the switch to English.
  expect(notInEnglish()).not.toEqual([]);
  setLocal('en');
  expect(notInEnglish()).toEqual([]);
});
