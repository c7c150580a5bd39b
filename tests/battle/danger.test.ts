/*
 * Checks what the player sees around the goal: where the lanes and chains end, and how the nurse
 * reacts as a chain arrives. The second test follows one defeat in order, from the scare through
 * the fall and the popup to the revive, and each stage relies on the state left by the one before.
 */
import { expect, test } from 'vitest';
import { clock, step } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameResultType, GameStatus } from '@/battle/Const_Game';
import { Logic_Game } from '@/battle/Logic_Game';
import { PATH_STEP } from '@/battle/Logic_Math';
import { BattleFloor } from '@/battle/ui/BattleFloor';
import { pathProgress } from '../../tools/battle/pathProgress';
import { distance } from '../../tools/tables/paths/curve';
import { until, wait } from '../time';
import { openBattle } from './screen';

test.each([
  ['the corridor', 1],
  ['a room', 3],
  ['two chains', 4],
  ['a patient', 6],
])('with %s, the lanes and the goal end where the chains do', async (_, level) => {
  const { screen, chains } = await openBattle(level);
  const { lanes, goal } = screen.node.getComponentInChildren(BattleFloor)!;
  const tips = lanes.shapes.flatMap((shape) => (shape.kind === 'path' ? shape.points[0] : []));
  // Lanes may have tips elsewhere too, so only those within 60 of the goal count, and there must
  // be one for each chain.
  const lastTips = tips.filter((tip) => distance(tip, goal.node.position) < 60);
  expect(lastTips).toHaveLength(chains.length);
  // Sampling may drop the last part of a step.
  for (const { pathdata } of chains)
    expect(distance(pathdata.at(-1)!, goal.node.position)).toBeLessThan(PATH_STEP);
});

test('the nurse is scared before a loss, falls before the popup opens, and gets up after a revive', async () => {
  const { screen, popups, chains } = await openBattle(1);
  const nurse = screen.gamePlayer.playerAni;
  chains[0].kuaiSpeed = 4;
  // Single steps stop at the very update in which the idle animation ends, so the progress below
  // is taken where the scare begins.
  while (nurse.animation === 'daiji') await step();
  expect([nurse.animation, screen.field.goal!.isAlarmed]).toEqual(['daiji_scared', true]);
  expect(pathProgress(chains[0])).toBeCloseTo(0.87, 1);

  await until(() => nurse.animation === 'defeated');
  const fellAt = clock.monotonic();
  // Both calls fall into the collapse and must do nothing: the attack may not replace the defeated
  // animation, and the pause may not add a popup.
  screen.gamePlayer.playerAttack('gongji');
  screen.popups.addOpenPause();
  await until(() => popups.opened.length > 0);
  expect(clock.monotonic() - fellAt).toBeGreaterThan(600);
  expect([popups.opened, nurse.animation, Logic_Game.status]).toEqual([
    ['UI_GameRevive'],
    'defeated',
    GameStatus.pause,
  ]);

  popups.last!.closeBack();
  EventMgr.dispatchEvent(EVENT_TYPE.Game_Result, GameResultType.revive);
  // The tap during the fall was ignored, so this one isn't a double tap.
  screen.popups.addOpenPause();
  await until(() => popups.opened.includes('UI_GamePause'));
  popups.last!.closeBack();
  await wait(1);
  expect(nurse.animation).toMatch(/^daiji/);
});
