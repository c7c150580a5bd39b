/*
 * Tests the developer tools, namely the GM view, the debug panel and the path preview, and first
 * of all their absence from a release. The order matters: the first test needs a platform without
 * devTools, which the nested beforeAll then switches on for the others. The save is initialised
 * once, so progress and currency carry over between tests, while screens and debug lines are reset
 * each time.
 */
import { beforeAll, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { instantiate, loadBundle, loadedBundle, setPlatform } from '@/engine';
import { PropId } from '@/core/Const_Common';
import { LogMgr } from '@/core/LogMgr';
import { User } from '@/core/User';
import { Excel } from '@/excel';
import { CacheMgr } from '@/save/CacheMgr';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { UIManager } from '@/ui/UIManager';
import { Logic_Game } from '@/battle/Logic_Game';
import { DebugMgr } from '@/start/DebugMgr';
import '@/bundles';
import preview from '../../bundles/dev/prefabs/PreviewPath';
import { openStage } from '../../tools/stage';
import { read, seen, texts } from '../eyes';
import { tap } from '../finger';
import { playerTables } from '../save/tables';
import { expectSaveEqualsMemory } from '../save/reload';
import { steps } from '../time';
import { useTables } from '../useTables';

const gm = () => UIManager.getViewByName('home', 'UI_GMView');

beforeAll(async () => {
  useTables(...playerTables, 'dragonlevel');
  await Promise.all(['resources', 'home', 'common', 'audio', 'animation'].map((name) => loadBundle(name)));
  await Promise.all([PlayerDataMgr.init(), HallMgr.init()]);
});

beforeEach(() => {
  UIManager.closeAll();
  openStage();
  DebugMgr.clean();
});

test('the release has neither the tools nor their bundle, even for a tester', async () => {
  User.SetWhiteList(true);
  // The tester flag is shared state and would otherwise stay on for the tests below.
  onTestFinished(() => User.SetWhiteList(false));
  vi.spyOn(LogMgr, 'warn').mockImplementation(() => {});
  void UIManager.open('home', 'UI_Hall');
  void UIManager.open('home', 'UI_GMView');
  DebugMgr.addLog('a line');
  await steps(10);
  expect([seen('gmBtn'), gm(), UIManager.getUITips().children]).toEqual([null, null, []]);
  expect(loadedBundle('dev')).toBeFalsy();
});

describe('for a developer', () => {
  beforeAll(async () => {
    // Set before the bundle is requested, since the "dev" bundle belongs to the developer profile.
    setPlatform({ devTools: true });
    await loadBundle('dev');
  });

  // Types a level into the GM view and presses one of its buttons. Some buttons close the view, so
  // it is opened again whenever it is gone, which lets a test call this repeatedly.
  async function press(name: `btn${1 | 2 | 3 | 4 | 7}`, level = ''): Promise<void> {
    if (!gm()) {
      void UIManager.open('home', 'UI_GMView');
      await steps(30);
    }
    gm()!.auto_ui.levelEditBox.string = level;
    await tap(gm()!.auto_ui[name].node);
    await steps(35);
  }

  test('the GM view skips to a level, but rejects invalid numbers', async () => {
    void UIManager.open('home', 'UI_Hall');
    await steps(35);
    await tap(seen('gmBtn')!);
    await steps(30);
    expect(gm()).not.toBeNull();
    const reached = () => HallMgr.getMaxLevel()!.levelId;
    // parseInt would read "5x" as 5, so staying at level 1 shows that the whole text is validated.
    await press('btn3', '5x');
    expect([reached(), texts(UIManager.getUITips())]).toEqual([1, ['请输入正确关卡数']]);
    await press('btn3', '1');
    await expectSaveEqualsMemory();
    // Spaces around the number are accepted. Skipping to level 5 marks level 4 as finished with 3
    // and leaves level 5 itself at 0.
    await press('btn3', ' 5 ');
    expect([gm(), read('chapterLabel')]).toEqual([null, expect.stringContaining('第5章')]);
    expect([4, 5].map((id) => HallMgr.GetLevelNanDuData(id).finish)).toEqual([3, 0]);
    // A number beyond the table is cut down to the last level instead of being rejected.
    await press('btn3', '999999');
    expect(reached()).toBe(Excel.dragonlevel_all.size);
  });

  test('the GM view clears and adds currency, and unlocks the listed weapons', async () => {
    vi.spyOn(LogMgr, 'error').mockImplementation(() => {});
    // Gives the clearing something to remove: the count of these chests must be 0 at the end.
    PlayerDataMgr.AddPropById(PropId.绿色宝箱, 3);
    await press('btn4');
    for (const { id, isshow } of Excel.dragonskill_all.values()) {
      // Rows whose isshow is -1 are not listed, so nothing is demanded of them.
      if (isshow !== -1) expect(PlayerDataMgr.GetEquipDataById(id).isUnLock).toBe(true);
    }
    await press('btn7');
    await press('btn1');
    const items = [PropId.金币, PropId.体力, PropId.小爱心, PropId.绿色宝箱, PropId.安全气囊];
    expect(items.map((id) => PlayerDataMgr.GetPropById(id))).toEqual([1e6, 100_030, 1e5, 0, 0]);
  });

  test('the GM view wipes the save only after confirmation', async () => {
    const wipe = vi.spyOn(CacheMgr, 'clear').mockResolvedValue();
    const wipes: number[] = [];
    for (const answer of ['btn_cancel', 'btn_confirm'] as const) {
      await press('btn2');
      await tap(UIManager.getViewByName('resouce', 'UI_Dialog')!.auto_ui[answer].node);
      wipes.push(wipe.mock.calls.length);
    }
    expect(wipes).toEqual([0, 1]);
  });

  test('a single debug panel shows the newest lines, and is hidden without any', async () => {
    const tips = UIManager.getUITips();
    for (const entry of ['twice', { n: 1 }, 'twice']) DebugMgr.addLog(entry);
    await steps(3);
    // Removes one of the two equal lines, not both, and an unknown line without any effect.
    for (const entry of ['twice', 'never']) DebugMgr.rmLog(entry);
    expect([tips.children.length, texts(tips)]).toEqual([1, ['{"n":1}', 'twice']]);
    DebugMgr.clean();
    openStage();
    const many = Array.from({ length: 30 }, (_, i) => `line ${i}`);
    for (const line of many) DebugMgr.addLog(line);
    await steps(3);
    expect(texts(UIManager.getUITips()).sort()).toEqual(many.slice(-9));
    for (const line of many) DebugMgr.rmLog(line);
    // The panel is kept for later lines and merely made inactive.
    expect(UIManager.getUITips().children[0].active).toBe(false);
  });

  test('the preview walks the last path around its corner, and looks ahead after fifteen seconds', async () => {
    const corner = [
      { x: 0, y: 0 },
      { x: 950, y: 0 },
      { x: 950, y: 120 },
    ];
    // The first path is the same one backwards, so walking the wrong path would begin at the other
    // end.
    vi.spyOn(Logic_Game, 'getLevelPathData').mockResolvedValue([corner.toReversed(), corner]);
    const node = UIManager.getUIRoot().addChild(instantiate(preview));
    const at = (name: string) => [node.find(name)!.x, node.find(name)!.y].map(Math.round);
    // One step for the path to arrive, then 890 steps of one unit each along the 950 units of the
    // first side.
    await steps(1 + 890);
    expect([texts(node).at(-1), at('point1'), at('point2')]).toEqual(['22', [890, 0], [0, 0]]);
    await steps(40);
    // The first point has walked 930 units. The second is now 40 ahead, at 970, which is 20 past
    // the corner at 950.
    expect([at('point1'), at('point2')]).toEqual([
      [930, 0],
      [950, 20],
    ]);
    await steps(300);
    expect(at('point1')).toEqual([950, 100]);
  });
});
