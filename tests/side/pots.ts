/* Helpers for the tests of both merge-pot games. */
import { expect, vi } from 'vitest';
import type { Node } from '@/engine';
import { TipMgr } from '@/ui/TipMgr';
import { UIManager } from '@/ui/UIManager';
import { SideResultPopup } from '@/liveops/hub/SideResultPopup';
import { PotGame } from '@/side/MiNiGameCommon/pot/PotGame';
import type { PotGate } from '@/side/MiNiGameCommon/pot/PotGate';
import { Round } from '../../tools/side/Round';
import { press } from '../battle/popupStage';
import { seen } from '../eyes';
import { steps, until, wait } from '../time';

/** Starts a pot game without its bot. */
export async function beginPot(name: 'coin-pot' | 'prop-pot') {
  const round = await Round.begin({ game: name, seed: 1, idle: true });
  const game = round.root.getComponent(PotGame)!;
  // The loading view takes touches until it has faded.
  await wait(1);
  const showToast = vi.spyOn(TipMgr, 'showToast');

  /** Taps the nodes one after another, and resolves to the toasts that this caused. */
  const tap = async (...targets: (Node | string)[]) => {
    showToast.mockClear();
    for (const target of targets) {
      round.hand.tap(typeof target === 'string' ? round.root.find(target)! : target);
      await steps(1);
    }
    return showToast.mock.calls.map(([words]) => words);
  };

  return {
    round,
    tap,
    tapIcons: (...ids: number[]) => tap(...ids.map((id) => game.iconOf(id).node)),
    /** The counts above zero, by id. */
    stock: (): Record<number, number> =>
      Object.fromEntries([...game.daoJuMap].flatMap(([id, { haveNum }]) => (haveNum ? [[id, haveNum]] : []))),
    setStock(counts: Readonly<Record<number, number>>) {
      for (const [id, icon] of game.daoJuMap) icon.addNum((counts[id] ?? 0) - icon.haveNum);
    },
    async closeReveal() {
      await until(() => seen('closeHint', round.root), 5);
      await tap('newRolePopup');
    },
  };
}

export const unitsOf = (gate: PotGate) => [...gate.units.members];
export const armyOf = (gate: PotGate) => unitsOf(gate).map(({ playerData }) => playerData.id);
export const sum = (counts: Readonly<Record<number, number>>) =>
  Object.values(counts).reduce((a, b) => a + b, 0);

/**
 * Presses the fight button and nothing else, with a pause every few seconds, until the game is lost. Every wave must
 * field its roster once, nothing may happen during a pause, and one result must open.
 */
export async function loseByFightingOnly(
  name: 'coin-pot' | 'prop-pot',
  rosterOf: (wave: number) => number[],
) {
  const { round, tap } = await beginPot(name);
  const game = round.root.getComponent(PotGame)!;
  const state = () => [game.curWave, game.selfShan.hp, game.otherShan.unitCount];
  for (let wave = 0; !game.mgr.IsGameOver; wave++) {
    expect([game.curWave, armyOf(game.otherShan).toSorted()]).toEqual([wave, rosterOf(wave).toSorted()]);
    await tap('fightNode');
    const isOver = () => game.curWave > wave || game.mgr.IsGameOver;
    for (await wait(0.7); !isOver(); await wait(2.3)) {
      await tap('pauseBtn');
      const before = state();
      await wait(1.5);
      expect(state()).toEqual(before);
      await press('closeBtn');
    }
    await wait(1);
  }
  const lastWave = game.curWave;
  await wait(20);
  const results = UIManager.getAllViews().filter((view) => view instanceof SideResultPopup);
  expect([round.result, results.length, game.curWave]).toEqual(['fail', 1, lastWave]);
}
