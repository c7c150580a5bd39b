/*
 * Drives the player with fed touches and the chains mostly by waiting or by setting their fields,
 * then compares positions, angles and speeds. A touch is followed by one engine step, so its
 * effect can be read at once, while longer processes are awaited through a condition on the chain.
 * Every test opens its own battle, but the page size and the card attribute outlive it and have to
 * be put back.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { DESIGN, step, touches, view, type TouchKind } from '@/engine';
import { ports } from '@/core/ports';
import { Excel } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { BuffType } from '@/battle/Const_Game';
import type { BuffRow } from '@/battle/contracts';
import { Logic_BuffControl } from '@/battle/Logic_BuffControl';
import { until, wait } from '../time';
import { openBattle } from './screen';

const MOVING = 1;
const STANDING = 3;
/** A level with two chains and rush waves. */
const RUSHING = 4;

afterEach(() => {
  vi.restoreAllMocks();
  view.setPage(DESIGN.width, DESIGN.height);
});

async function touch(kind: TouchKind, x: number, y: number, finger = 1): Promise<void> {
  touches.feed(kind, finger, x, y);
  await step();
}

describe('the player', () => {
  // The player moves by the finger's offset, not to its position: from 100 to 160 gives x = 60.
  // The second finger's move to 0 must change nothing.
  test('at the bottom follows the first finger sideways, up to the edge and back at once', async () => {
    const { gamePlayer: player } = (await openBattle(MOVING)).screen;
    await touch('start', 100, 300);
    await touch('start', 600, 300, 2);
    await touch('move', 0, 300, 2);
    await touch('move', 160, 700);
    expect([player.node.x, player.node.y, player.touchAngle]).toEqual([60, -581, 1.578]);
    await touch('move', 740, 700);
    // The distance beyond the edge is not saved up. Going back by 10, from 740 to 730, moves the
    // player at once to 270, so the edge lies at 280.
    await touch('move', 730, 700);
    expect(player.node.x).toBe(270);
    view.setPage(750, 1624);
    await step();
    expect(player.node.y).toBe(-726);
  });

  test.each([0, 135, -90])('in the centre turns the cannon towards a finger at %d°', async (degrees) => {
    const { gamePlayer: player } = (await openBattle(STANDING)).screen;
    const angle = (degrees * Math.PI) / 180;
    const { x, y } = player.node.world;
    await touch('start', x + 300 * Math.cos(angle), y + 300 * Math.sin(angle));
    expect(player.zhunxinNode.active).toBe(true);
    await touch('cancel', 0, 0);
    expect([player.touchAngle, player.zhunxinNode.active]).toEqual([expect.closeTo(angle), false]);
    // A shot flies exactly along the line from the player to the finger.
    const muzzle = player.sendNode.world;
    expect(Math.atan2(muzzle.y - y, muzzle.x - x)).toBeCloseTo(angle, 1);
  });

  test('starts with the first equipped weapon and holds no weapon twice', async () => {
    const { gamePlayer: player } = (await openBattle(MOVING, { weapons: [0, 13, 1] })).screen;
    const carried = () => [...player.instanceMap.values()].map(({ skillId }) => skillId);
    expect(carried()).toEqual([13]);
    // Only 1 is added: 13 is carried already, and 12, 20 and 999 leave the map as it was. The 0 in
    // the equipped list was skipped too, which makes 13 the starting weapon.
    for (const id of [13, 12, 20, 999, 1]) player.addSkill(id);
    expect(carried()).toEqual([13, 1]);
  });
});

describe('the chains', () => {
  test('rush in as far as the level specifies, and slow down before the goal', async () => {
    const [chain] = (await openBattle(1)).chains;
    await until(() => chain.addspeed > 0);
    expect([chain.getMoveSpeed(), chain.head!.skeleton.animation]).toEqual([6.4, 'nu']);
    await until(() => chain.addspeed === 0);
    // The head's moveIndex counts in the values of originalIndices, so the numbers 26 and 139 must
    // be looked up there before they can be compared.
    expect([chain.head!.moveIndex, chain.getMoveSpeed()]).toEqual([chain.originalIndices.get(26)! + 1, 1.6]);
    await until(() => chain.getMoveSpeed() !== 1.6);
    expect([chain.head!.moveIndex, chain.getMoveSpeed()]).toEqual([chain.originalIndices.get(139), 0.8]);
  });

  test('rush in waves, which perks slow and which chains near the goal skip', async () => {
    const { chains } = await openBattle(RUSHING);
    const [near, far] = chains;
    const { speedcd, speedtime, stopaddspeed } = Excel.dragonlevel(RUSHING)!;
    await wait(1);
    await until(() => chains.every(({ addspeed }) => addspeed === 0));
    far.kuaiSpeed = near.kuaiSpeed = 0;
    // The result of until is the time it waited, so this measures the pause between waves, and the
    // next call measures the length of a wave.
    expect(await until(() => far.addspeed > 0)).toBeCloseTo(speedcd, 1);
    // A chain that passes the stop point during a wave keeps rushing.
    near.head!.moveIndex = near.originalIndices.get(stopaddspeed[0])! + 1;
    expect(await until(() => near.addspeed === 0)).toBeCloseTo(speedtime, 1);
    Logic_BuffControl.addPublicBuff({ valuetype: BuffType.减少冲刺效果, value: [50] } as BuffRow);
    await until(() => far.addspeed > 0);
    expect([near.addspeed, far.addspeed]).toEqual([0, 0.75]);
  });

  // The list in each row holds the speeds expected after four clicks in a row. The button wraps
  // round to 1, after 2 without a card and after 4 with card 2.
  test.each([
    ['before level 8 is open', false, 0, [1, 1, 1, 1]],
    ['without a card', true, 0, [2, 1, 2, 1]],
    ['with the big card', true, 2, [2, 3, 4, 1]],
  ])('obey the speed button %s', async (_, isOpen, card, steps) => {
    const { screen, chains } = await openBattle(RUSHING);
    const toast = vi.spyOn(ports, 'toast');
    if (isOpen) vi.spyOn(HallMgr, 'isLevelLock').mockReturnValue({} as never);
    HallMgr.vipAttribute.dragonMoveSpeed = card;
    for (const expected of steps) {
      screen.jiashuNode.onClickJia();
      expect(chains.map(({ kuaiSpeed }) => kuaiSpeed)).toEqual([expected, expected]);
      // Children count from 0 and speeds from 1, so speed 3 must show the child at index 2.
      expect(screen.jiashuNode.speedSteps.children.findIndex(({ active }) => active)).toBe(expected - 1);
    }
    // This is a plain assignment on a shared object, which restoring the mocks does not undo.
    HallMgr.vipAttribute.dragonMoveSpeed = 0;
    expect(toast).toHaveBeenCalledTimes(isOpen ? 0 : 4);
  });
});
