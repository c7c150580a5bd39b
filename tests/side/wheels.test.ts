/*
 * Plays the turn-based wheel and bowl modes through real touches and checks their icons, chains,
 * turns, revives and special slots. Most tests take a mode from `firstTurn`, place icons with
 * `deal` or `load`, start the turn with `launch` and wait until the tray opens again, which marks
 * the end of the turn. Damage is the usual evidence of what was fired: `toughen` keeps the
 * segments alive, and a basic bullet deals 10 per level. Private members are reached by bracket
 * access, or replaced on the instance, where a draw has to be forced.
 */
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { hostEvents, Size, Sprite, type Node } from '@/engine';
import { PropId } from '@/core/Const_Common';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { FREE_PER_DAY } from '@/platform/adPlaces';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { TipMgr } from '@/ui/TipMgr';
import { MultiCameraComponet } from '@/battle/MultiCameraComponet';
import { SanXianGuiDongGame } from '@/side/lunPanGame/shell/SanXianGuiDongGame';
import { BaGuaZhuanPanGame } from '@/side/lunPanGame/wheels/BaGuaZhuanPanGame';
import { BaGuaZhuanPanGame2 } from '@/side/lunPanGame/wheels/BaGuaZhuanPanGame2';
import { LunPanGame } from '@/side/lunPanGame/wheels/LunPanGame';
import { LunPanGame2 } from '@/side/lunPanGame/wheels/LunPanGame2';
import { distance } from '@/side/MiNiGameCommon/vectors';
import { Round } from '../../tools/side/Round';
import { modeOf, wheelBot } from '../../tools/side/turns/wheelBot';
import { newPlayer, press, slowVideos } from '../battle/popupStage';
import { read, seen } from '../eyes';
import { Finger, tap } from '../finger';
import { until, wait } from '../time';
import { checkSideGame, useSideStage } from './checks';
import {
  deal,
  drag,
  firstTurn,
  launch,
  levelsInTray,
  levelsOn,
  load,
  segmentHps,
  total,
  toughen,
} from './turnStage';

// Nothing happens without a touch, so an idle player never loses.
for (const game of ['six-slots', 'bowls-dungeon', 'eight-slots-2'])
  checkSideGame(game, { idleLoses: false, pausedSeconds: 30 });

/**
 * Must be called before the action under test, since the spy sees later toasts only. The returned
 * function gives the text of the latest one, or undefined if there was none.
 */
const lastToast = () => {
  const spy = vi.spyOn(TipMgr, 'showToast');
  return () => spy.mock.lastCall?.[0];
};

describe('the turn-based modes', { timeout: 120_000 }, () => {
  useSideStage();
  // Every test restarts the clock, so the last test's video would still count as a double tap.
  beforeEach(() => hostEvents.emit('show'));

  test('icons merge, refuse, return to the tray and go into the bin', async () => {
    const { mode } = await firstTurn('six-slots');
    const toast = lastToast();
    const isGrey = () => mode.auto_ui.openGameBtn.getComponent(Sprite)!.grey;
    await launch(mode);
    // A launch with empty slots is refused with a toast. The turn does not start, and the button
    // stays grey until a slot is filled.
    expect([toast(), mode.isLocked, isGrey()]).toEqual(['请选择子弹', false, true]);

    const [slot] = mode.slots;
    const [a, b, c, d] = await deal(mode, 2, 2, 2, 4);
    await drag(a, b);
    await drag(b, slot.node);
    await drag(c, slot.node);
    // The two 2s merged into a 4, which went to the slot. The third 2 does not match it and
    // returns to the tray, beside the untouched 4.
    expect([toast(), levelsOn([slot]), levelsInTray(mode)]).toEqual(['种类不符', [4], [2, 4]]);
    expect(isGrey()).toBe(false);
    await drag(d, slot.node);
    await drag(c, mode.tray.laJiXiangNode);
    // The tray's 4 merges with the slot's 4 into an 8. The bin takes the leftover 2, so the tray
    // is empty.
    expect([toast(), levelsOn([slot]), levelsInTray(mode)]).toEqual(['升级！', [8], []]);

    const [full, other] = await deal(mode, 2048, 2048);
    await drag(full, other);
    // Level 2048 is the cap for this bullet here, so both icons survive the attempt.
    expect([toast(), levelsInTray(mode)]).toEqual(['子弹已满级', [2048, 2048]]);
  });

  test('the first HP of the shell game can be read while the worm is still far away', async () => {
    const { mode } = await firstTurn('bowls');
    const [front, ...others] = mode.chain.segments.live;
    const shown = [front, ...others].filter(({ label }) => label.node.activeInTree);
    expect([shown, front.label.node.scale > 0.8]).toEqual([[front], true]);
  });

  test.each(['six-slots', 'bowls'])('%s merges in the tray right below a slot', async (game) => {
    const { mode } = await firstTurn(game);
    const [left, middle] = await deal(mode, 2, 2, 8);
    // The drop point lies 50 units above the middle icon, towards the slots. The icon below must
    // win: the tray gets a 4 and no slot is filled.
    await drag(left, { x: middle.worldPosition.x, y: middle.worldPosition.y + 50 });
    expect([levelsInTray(mode), total(levelsOn(mode.slots))]).toEqual([[4, 8], 0]);
  });

  test.each([
    { game: 'eight-slots', onSlot: 4, inTray: 2 },
    { game: 'eight-slots-2', onSlot: 2, inTray: 4 },
  ])('$game keeps level $onSlot on a slot when a 4 is dropped on a 2', async ({ game, onSlot, inTray }) => {
    const { mode } = await firstTurn(game);
    const [slot] = mode.slots;
    await load(mode, slot, 2);
    // The dropped icon and the slot's icon differ in level and cannot merge. One game exchanges
    // them, the other sends the newcomer back to the tray.
    await load(mode, slot, 4);
    expect([levelsOn([slot]), levelsInTray(mode)]).toEqual([[onSlot], [inTray]]);
  });

  test.each([
    { phase: 'shuffle', seconds: 0 },
    { phase: 'volley', seconds: 1 },
    { phase: "chain's step", seconds: 5 },
  ])('a pause holds the $phase, and the turn goes on afterwards', async ({ seconds }) => {
    const { mode } = await firstTurn('bowls', SanXianGuiDongGame);
    const [bowl] = mode.slots;
    await load(mode, bowl, 16);
    const damage = toughen(mode);
    const pick = async () => {
      // A bowl can be picked once the shuffle is over, which its active `pickBtn` tells.
      await until(() => bowl.pickBtn.active);
      await tap(bowl.node);
    };
    await launch(mode);
    // For the shuffle, the pause comes before any pick. In the other two cases the seconds count
    // from the pick, and so land in the volley or in the chain's step.
    await (seconds === 0 ? wait(1.5) : pick());
    await wait(seconds);
    await press('pauseBtn');
    // Takes in damage, lock, bowl position and head position, so that progress in any of the three
    // phases would show up as a difference.
    const state = () => [damage(), mode.isLocked, bowl.node.position, mode.chain.head.node.position];
    const before = state();
    await wait(20);
    expect(state()).toEqual(before);

    await press('closeBtn');
    if (seconds === 0) await pick();
    await until(() => mode.tray.isOpen);
    // The level 16 bullet has to deal its full 160, so the pause neither swallowed shots nor
    // repeated them.
    expect(total(damage())).toBe(160);
  });

  test("a segment's HP shows only once it has left the pipe", async () => {
    const { mode } = await firstTurn('six-slots');
    const labels = mode.chain.segments.live.map(({ label }) => label.node);
    expect(labels.map(({ active }) => active)).toEqual([true, true, false, false]);
    await wait(mode.chain.MoveOne());
    expect(labels[2].active).toBe(true);
  });

  test.each(['six-slots', 'eight-slots'])(
    'no HP covers another where the chain of %s folds',
    async (game) => {
      const { chain } = (await firstTurn(game)).mode;
      let most = 0;
      // Gives the chain a long walk of eight steps, so that it passes through the folds of its
      // path within one test.
      chain['moveLeft'] = 8;
      await until(() => chain['moveLeft'] < 8);
      while (chain['moveLeft'] > 0) {
        // Sets each segment to exactly 8888 HP, with negative damage if it has less, so that all
        // the labels are four digits wide.
        for (const segment of chain.segments.live) segment.takeDamage(segment.hp - 8888);
        await wait(0.1);
        const labels = chain.segments.live.map(({ label }) => label).filter(({ node }) => node.active);
        most = Math.max(most, labels.length);
        for (const [i, { node, fontSize }] of labels.entries()) {
          // Compares each label with the earlier ones, which covers every pair once. Labels
          // further apart than a label's width cannot overlap; the others need a vertical gap of
          // more than 0.7 of the font size.
          for (const other of labels.slice(0, i)) {
            const isBeside = Math.abs(node.x - other.node.x) > node.getComponent(Size)!.width;
            if (!isBeside) expect(Math.abs(node.y - other.node.y)).toBeGreaterThan(0.7 * fontSize);
          }
        }
      }
      // Guards against an empty success: the comparison means little unless at least seven labels
      // were visible together.
      expect(most).toBeGreaterThan(6);
    },
  );

  test('the bursts of a destroyed segment wait for the end of a pause', async () => {
    const { mode } = await firstTurn('six-slots');
    mode.HitFirstBody(1e9);
    // The pause begins in the same instant as the kill, before any burst has appeared. The bursts
    // must then show up when the popup closes.
    mode.gamePause();
    await wait(1);
    expect(seen('dieEffectItem')).toBeNull();
    await press('closeBtn');
    expect(seen('dieEffectItem')).not.toBeNull();
  });

  test('a second finger neither drags a second icon nor keeps one that it launched away', async () => {
    const { mode } = await firstTurn('six-slots');
    await load(mode, mode.slots[0], 1);
    const [held, other] = await deal(mode, 8, 16);
    const [first, second] = [new Finger(1), new Finger(2)];
    await first.down(held);
    await first.move(mode.slots[1].node);
    await second.down(other);
    await second.move(mode.slots[2].node);
    await second.up();
    // The second finger launches while the first still holds its icon over a slot. The held icon
    // goes away with the rest of the tray, and lifting the first finger must not put it on that
    // slot.
    await second.down(mode.auto_ui.openGameBtn.node);
    await second.up();
    await first.up();
    expect([mode.isLocked, levelsOn(mode.slots), levelsInTray(mode)]).toEqual([true, [1, 0, 0, 0, 0, 0], []]);
    await until(() => mode.tray.isOpen);
    // A set drops duplicates, so a size of 3 means that the new deal holds three separate icons
    // and no leftover.
    expect(new Set(mode.tray.icons).size).toBe(3);
  });

  test.each([
    { game: 'six-slots-dungeon', seed: 1, pointer: 'pointer' },
    { game: 'six-slots-dungeon', seed: 2, pointer: 'pointer' },
    { game: 'eight-slots-dungeon', seed: 1, pointer: 'thermometer' },
    { game: 'eight-slots-dungeon', seed: 2, pointer: 'thermometer' },
  ])(
    '$game fires the slot under its pointer, also after a zoomed battle',
    async ({ game, seed, pointer }) => {
      // Stands for a battle that left the camera zoomed. The slot under the pointer must be found
      // correctly in spite of it.
      vi.spyOn(MultiCameraComponet, 'camScale', 'get').mockReturnValue(3);
      const { mode } = await firstTurn(game, undefined, seed);
      // Every slot gets its own power of two, so the total damage tells which slot was fired.
      for (const [i, slot] of mode.slots.entries()) await load(mode, slot, 2 ** i);
      const damage = toughen(mode);
      await launch(mode);
      await until(() => mode.boshuId === 1);
      const gap = ({ node }: { node: Node }) => distance(node.world, mode.node.find(pointer)!.world);
      // Measured once the wheel has stopped, before the next deal: the slot nearest to the pointer
      // is the one that the player sees as chosen.
      const [level] = levelsOn(mode.slots.toSorted((a, b) => gap(a) - gap(b)));
      await until(() => mode.tray.isOpen);
      expect(total(damage())).toBe(10 * level);
    },
  );

  test.each([
    { wave: 0, loaded: 1, hitShare: 1 },
    { wave: 10, loaded: 1, hitShare: 0.8 },
    { wave: 40, loaded: 5, hitShare: 0.5 },
    { wave: 40, loaded: 6, hitShare: 1 },
  ])('in wave $wave the wheel stops on one of $loaded icons with odds $hitShare', async (odds) => {
    const { mode } = await firstTurn('six-slots', LunPanGame);
    for (const slot of mode.slots.slice(0, odds.loaded)) await load(mode, slot, 1);
    // The wave is set by hand because the odds depend on it. In wave 40 one empty slot halves the
    // chance of an icon, and with six icons there is nothing else to stop on.
    mode.boshuId = odds.wave;
    const stops = Array.from({ length: 2000 }, () => mode['drawSlot']());
    expect(stops.filter(({ icon }) => icon).length / stops.length).toBeCloseTo(odds.hitShare, 1);
  });

  test.each([8, 9, 10, 11, 12])(
    'area skill %i deals 180 per level to every segment, again from the pool',
    async (id) => {
      const { mode } = await firstTurn('six-slots-dungeon');
      const damage = toughen(mode);
      for (let cast = 0; cast < 2; cast++) {
        // The second cast takes its effect from the pool and must hit as hard as the first. Two
        // casts at level 2 make 2 * 2 * 180 = 720 for every segment.
        mode['fire']({ ...mode['dealer'].skills.find((row) => row.id === id)!, bulletId: id, level: 2 }, 1);
        await wait(3.5);
      }
      expect(new Set(damage())).toEqual(new Set([720]));
      // An empty parent shows that both effects were taken off the stage after use.
      expect(mode.auto_ui.cannon.bulletFather.children).toEqual([]);
    },
  );

  test.each(['six-slots-dungeon', 'eight-slots-dungeon'])(
    '%s can hit the last segment wherever the chain stops',
    async (game) => {
      const { mode } = await firstTurn(game);
      const { chain, auto_ui } = mode;
      // Walks until all the remaining segments are outside, since one still in the pipe cannot be
      // hit. The next loop then kills from the front until the last is left.
      while (chain.segments.live.length < chain.segments.remaining) await wait(chain.MoveOne() + 0.1);
      await wait(2);
      while (chain.segments.remaining > 1) mode.HitFirstBody(1e6);
      const damage = toughen(mode);
      let shots = 0;
      for (; !mode.mgr.IsGameOver; shots++) {
        auto_ui.cannon.shoot('bullet_1', 1);
        await wait(2);
        await wait(chain.MoveOne() + 0.1);
      }
      expect(shots).toBeGreaterThan(5);
      // Each shot deals 1 damage, so equal numbers mean that no shot missed at any stop on the way
      // to the loss.
      expect(damage()).toEqual([shots]);
    },
  );

  test('a turn moves the chain 120 units, and a kill pulls its head back', async () => {
    const { mode } = await firstTurn('six-slots');
    const { chain } = mode;
    // Positions along the track are indices 50 units apart. That is also the precision of this
    // reading, hence the tolerance of 50 on five steps of 120.
    const walked = () => chain['track'].movers[chain.head.nodeIndex].toIndex * 50;
    const start = walked();
    for (let turn = 0; turn < 5; turn++) await wait(chain.MoveOne() + 0.1);
    expect(Math.abs(walked() - start - 600)).toBeLessThanOrEqual(50);
    // Taken before the kill, because the front part closes the gap backwards and the head must
    // come to rest on this very spot.
    const third = chain.dragonBodyArray.at(-3)!.node.position;
    mode.HitBody(chain.segments.live[2].middle.node, 1e6);
    await wait(1);
    expect(chain.head.node.position).toEqual(third);
  });

  test("a dungeon's first refresh is free, copies the best bullet, and three more follow", async () => {
    const { mode } = await firstTurn('six-slots-dungeon');
    await load(mode, mode.slots[0], 2048);
    const labels = [];
    // Presses on until the button disappears. The free refresh leaves the count at 3, and the
    // three that follow bring it down to 0.
    while (seen('resetBtn')) {
      await press('resetBtn');
      await wait(3.5);
      labels.push(mode.auto_ui.resetBtn.shuaxinCountLabel.string);
    }
    expect(labels).toEqual(['(3/3)', '(2/3)', '(1/3)', '(0/3)']);
    // Each of the four refreshes adds one copy at a sixteenth of the best bullet's level: 2048 /
    // 16 = 128.
    expect(levelsInTray(mode).filter((level) => level > 1)).toEqual([128, 128, 128, 128]);
  });

  test('a refresh whose video is reported after the board has closed comes back as a voucher', async () => {
    const { mode } = await firstTurn('six-slots-dungeon');
    await load(mode, mode.slots[0], 2);
    await press('resetBtn');
    // The voucher would otherwise stay with the player and change how later tests pay for videos.
    onTestFinished(newPlayer);
    const endVideo = slowVideos();
    await press('resetBtn');
    // The player is back in the game before the video has been reported. That leaves time to
    // launch and close the board, so the late report can no longer refresh anything.
    endVideo.comeBack();
    await load(mode, mode.slots[0], 2);
    await launch(mode);
    await endVideo('watched');
    expect([mode.auto_ui.resetBtn.resetCount, PlayerDataMgr.GetPropById(PropId.免广卡)]).toEqual([0, 1]);
  });

  test("a dungeon hides its refresh and its revive once the day's free rewards are used up", async () => {
    const { mode } = await firstTurn('six-slots-dungeon');
    for (let i = 0; i < FREE_PER_DAY; i++) HallMgr.addFreeVideo();
    await press('resetBtn');
    // The free refresh has been spent, and each further one would need a video, of which none are
    // left today. The loss popup drops its revive for the same reason.
    expect(seen('resetBtn')).toBeNull();
    mode.finish(false);
    await wait(2);
    expect([seen('closeBtn')?.name, seen('ResetBtn')]).toEqual(['closeBtn', null]);
  });

  test('a dungeon has the first look after any hub game, and shows no developer buttons', async () => {
    // Pretends that a hub game was played before. The dungeon must not take over the look that
    // belongs to that id.
    GameGlobalVariable.zhiBoGameId = 6;
    await firstTurn('eight-slots-dungeon');
    expect(['lab', 'night', 'unlockLabel', 'winBtn'].map((name) => seen(name) !== null)).toEqual([
      true,
      false,
      false,
      false,
    ]);
  });

  describe('after a loss in a dungeon', () => {
    async function lose(game: string) {
      const { mode, round } = await firstTurn(game);
      await load(mode, mode.slots[0], 4);
      mode.HitFirstBody(1e6);
      // One segment is dead and the next has lost 7 HP. A revive that rebuilt the chain from its
      // table would therefore not match.
      mode.HitFirstBody(7);
      while (!mode.mgr.IsGameOver) await wait(mode.chain.MoveOne() + 0.1);
      await until(() => seen('ResetBtn'));
      await wait(0.5);
      return { mode, round };
    }

    test.each(['six-slots-dungeon', 'bowls-dungeon'])(
      '%s revives with the same HP and icons',
      async (game) => {
        const { mode } = await lose(game);
        const hps = segmentHps(mode);
        await press('ResetBtn');
        await until(() => mode.tray.isOpen);
        expect(segmentHps(mode).length).toBeGreaterThan(1);
        // The rewound chain shows fewer segments than at the loss, so just that many are compared.
        // The check above keeps the comparison from running on an empty list.
        expect(segmentHps(mode)).toEqual(hps.slice(0, segmentHps(mode).length));
        expect([levelsOn(mode.slots)[0], mode.auto_ui.playerHealth.hp, levelsInTray(mode).length]).toEqual([
          4, 10, 3,
        ]);
      },
    );

    test.each(['behind the popup', 'during the rewind'])(
      'a last kill %s wins, and is paid once',
      async (when) => {
        const { mode, round } = await lose('six-slots-dungeon');
        const gold = PlayerDataMgr.GetPropById(PropId.金币);
        if (when === 'behind the popup') mode.HitALLBody(1e6);
        await press('ResetBtn');
        await wait(2);
        // In the first case the chain is already dead, and this blow must not pay again. In the
        // second it is the deciding blow, struck while the chain rewinds.
        mode.HitALLBody(1e6);
        await wait(2);
        expect(round.result).toBe('win');
        await press('closeBtn');
        expect([mode.isValid, PlayerDataMgr.GetPropById(PropId.金币) - gold]).toEqual([false, 1000]);
      },
    );
  });

  test.each(['six-slots-dungeon', 'eight-slots-dungeon'])('%s is lost without merging', async (game) => {
    const round = await Round.begin({ game, seed: 1, idle: true });
    const act = wheelBot(round.bot.entrance, false).play(round.root, round.hand);
    // The bot acts on every poll, and the comma expression passes on the round's result, which
    // ends the wait. The limit leaves room for 900 seconds of play.
    await until(() => (act(), round.result), 900);
    expect(round.result).toBe('fail');
  });

  test('the slot "three more spins" fires three further slots, and the skill first', async () => {
    const { mode } = await firstTurn('eight-slots-dungeon', BaGuaZhuanPanGame);
    await load(mode, mode.slots[0], 2);
    const slots = [0, 1, 2, 4];
    // Replaces the draw on this instance. Slot 0 grants the extra spins, which then stop on the
    // bullet in slot 1, the empty slot 2 and the skill slot 4.
    Object.assign(mode, { draw: () => ({ slot: slots.shift(), isCelebrated: true }) });
    const fire = vi.spyOn(mode as unknown as { fire(record: { type: number } | null): number }, 'fire');
    await launch(mode);
    await until(() => mode.tray.isOpen);
    // Types from 2 upwards are folded into 2, as the skill's exact type does not matter. The
    // expected order is skill, bullet, empty slot, although the skill was drawn last.
    expect(fire.mock.calls.map(([record]) => record && Math.min(record.type, 2))).toEqual([2, 1, null]);
    expect(mode.boshuId).toBe(1);
  });

  test('the bowl that the eye follows fires, after a reshuffle too, and the parked icon stays', async () => {
    const { mode } = await firstTurn('bowls-dungeon', SanXianGuiDongGame);
    const { zanCunChuNode: parked } = mode.auto_ui;
    await load(mode, parked, 64);
    await load(mode, mode.slots[0], 1);
    await load(mode, mode.slots[1], 2);
    await load(mode, mode.slots[1], 8);
    // The 8 took the place of the 2, which went back to the tray.
    expect([levelsOn(mode.slots), levelsInTray(mode)]).toEqual([[1, 8, 0], [2]]);
    // Sorted, because a shuffle may swap the bowls among the three places but must end on the same
    // places.
    const places = () => mode.slots.map(({ node }) => `${node.x} ${node.y}`).sort();
    const before = places();
    const damage = toughen(mode);
    await launch(mode);
    await until(() => seen('changeAgainBtn'));
    // The bowls are waiting for a pick, so the board is closed. The parked icon must refuse to
    // move and still be there at the end.
    await drag(parked.icon!.node, mode.slots[2].node);
    await press('changeAgainBtn');
    await launch(mode);
    await until(() => seen('changeAgainBtn'));
    expect([places(), read('againLabel'), seen('numLabel', mode.auto_ui.tableNode)]).toEqual([
      before,
      '剩余2次',
      null,
    ]);
    // The slot object keeps its icon wherever its bowl has wandered, so this pick must deal 8 * 10
    // = 80.
    await tap(mode.slots[1].node);
    await until(() => mode.tray.isOpen);
    expect([total(damage()), levelsOn([parked])]).toEqual([80, [64]]);
  });

  test('the second six-slot wheel sells a doubled slot and a refresh for HP, but never the last', async () => {
    const { mode } = await firstTurn('six-slots-2', LunPanGame2);
    const { playerHealth: health } = mode.auto_ui;
    const toast = lastToast();
    await load(mode, mode.slots[2], { id: 15, level: 1 });
    health.hp = 10;
    await press('gjcw');
    await tap(mode.slots[2].node);
    await press('shuaxinBtn');
    // The doubled slot cost 5 of the 10 HP. A refresh would take the last 5, so it is refused and
    // the tray stays empty.
    expect([health.hp, toast(), levelsInTray(mode), seen('gjcw')]).toEqual([5, '血量不足', [], null]);
    await launch(mode);
    await until(() => mode.tray.isOpen);
    expect(health.hp).toBe(25);
  });

  describe('the second eight-slot wheel', () => {
    test('swaps a dragged marker with an icon or with the other marker', async () => {
      const { mode } = await firstTurn('eight-slots-2', BaGuaZhuanPanGame2);
      const wheel = mode.auto_ui.zhuanPanNode;
      const toast = lastToast();
      await load(mode, wheel.slots[2], 8);
      await drag(wheel.index4Node, wheel.slots[2].node);
      await drag(wheel.index0Node, wheel.index4Node);
      await drag(wheel.index0Node, mode.tray.laJiXiangNode);
      // The first drag moved the icon to slot 4 and its marker to slot 2. The second exchanged the
      // markers, and the bin refused the third.
      expect([wheel.curIndex0, wheel.curIndex4, levelsOn(wheel.slots)]).toEqual([
        2,
        0,
        [0, 0, 0, 0, 8, 0, 0, 0],
      ]);
      await wait(0.2);
      expect([toast(), wheel.index0Node.worldPosition]).toEqual([
        '特殊道具无法丢弃',
        wheel.slots[2].node.worldPosition,
      ]);
    });

    test('moves a tapped marker to the slot that is tapped next, unless that tap is beside the slots', async () => {
      const { mode } = await firstTurn('eight-slots-2', BaGuaZhuanPanGame2);
      const wheel = mode.auto_ui.zhuanPanNode;
      await load(mode, wheel.slots[2], 8);
      const move = async (marker: Node, to: Node) => {
        await tap(marker);
        expect(seen('changePosView')).not.toBeNull();
        await tap(to);
        return [seen('changePosView'), wheel.curIndex0, wheel.curIndex4, levelsOn(wheel.slots).indexOf(8)];
      };
      // A tap on the launch button merely closes the choice. Nothing moves, and the unlocked mode
      // at the end shows that the tap did not start a turn either.
      expect(await move(wheel.index0Node, mode.auto_ui.openGameBtn.node)).toEqual([null, 0, 4, 2]);
      expect(await move(wheel.index0Node, wheel.slots[2].node)).toEqual([null, 2, 4, 0]);
      // The target is the other marker, on slot 2 by now, so the two trade places and the icon
      // stays on slot 0.
      expect(await move(wheel.index4Node, wheel.index0Node)).toEqual([null, 4, 2, 0]);
      expect([mode.isLocked, seen('bg', wheel.node)]).toEqual([false, null]);
    });

    // The cap depends on the item: 9 still merges at level 512 and 15 is full at 64, while basic
    // bullets go beyond 8192 in this mode.
    test.each([
      { id: 9, level: 512, toast: '升级！' },
      { id: 9, level: 1024, toast: '已满级' },
      { id: 15, level: 64, toast: '已满级' },
      { id: 1, level: 8192, toast: '升级！' },
    ])('answers $toast to a merge of item $id at level $level', async ({ toast, ...item }) => {
      const { mode } = await firstTurn('eight-slots-2');
      const shown = lastToast();
      const [dragged, target] = await deal(mode, item, item);
      await drag(dragged, target);
      expect(shown()).toBe(toast);
    });

    test('fires the prize that its reel shows', async () => {
      const { mode } = await firstTurn('eight-slots-2', BaGuaZhuanPanGame2);
      await load(mode, mode.slots[0], 8);
      // Forces the stop on slot 4, which opens the prize reel.
      Object.assign(mode, { draw: () => ({ slot: 4, isCelebrated: true }) });
      const damage = toughen(mode);
      await launch(mode);
      await until(() => seen('runNode'));
      await press('runNode');
      await wait(6);
      const reel = mode.auto_ui.jingXiZhuan;
      // The card that rests at `-p1.x` is the one on show. Its number is the prize's level, so the
      // damage must be ten times that.
      const shown = reel['cards'].find(({ node }) => node.x === -reel.p1.x)!.numL.string;
      await until(() => mode.tray.isOpen);
      expect(total(damage())).toBe(10 * Number(shown));
    });

    test.each([
      { id: 8, atk: 300, hits: 10 },
      { id: 9, atk: 100, hits: 10 },
      { id: 11, atk: 600, hits: 2 },
      { id: 16, atk: 1200, hits: 1 },
    ])('lands $hits hits with skill $id for each piece in its way', async ({ id, atk, hits }) => {
      const { mode } = await firstTurn('eight-slots-2', BaGuaZhuanPanGame2);
      const damage = toughen(mode);
      // `fire` returns how many seconds the shot takes, and the extra half second lets the last
      // hit land.
      await wait(mode['fire']({ bulletId: id, type: 2, level: 1, atk }, 1) + 0.5);
      // Dividing by damage per hit and by hits per piece leaves the number of pieces struck. A
      // missing or surplus hit would give a fraction or a count outside the list.
      const pieces = total(damage()) / atk / hits;
      expect(id === 8 ? [1] : [5, 6, 7, 8]).toContain(pieces);
    });

    test('rages and evolves by its table, and plays thirty turns', async () => {
      const round = await Round.begin({ game: 'eight-slots-2', seed: 1 });
      const mode = modeOf(round.root) as BaGuaZhuanPanGame2;
      const stages = new Set<string>();
      while (mode.boshuId < 31 && !round.result) {
        await round.play(1);
        // Read between turns, when stage and attack have settled. The set drops repeats but keeps
        // the order of first appearance, so the table's steps are checked in sequence.
        if (mode.tray.isOpen) stages.add(`stage ${mode.curDragonLevel}, attack ${read('atkL')}`);
      }
      expect([...stages]).toEqual(
        [
          '1, attack 20',
          '1, attack 25',
          '2, attack 60',
          '2, attack 100',
          '2, attack 200',
          '3, attack 300',
        ].map((text) => `stage ${text}`),
      );
    });
  });
});
