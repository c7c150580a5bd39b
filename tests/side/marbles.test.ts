/*
 * Tests the marble game on several levels: the tile buffs and the marble's flight by themselves,
 * then whole battles in the hub and dungeon variants, and finally rounds played through touches.
 * Battle tests get a `LiveBattle` from `begin`, trigger shots, kills or touches, let game time
 * pass, and read segment health, the chain's position or the nodes on screen. Several of them
 * check that different reasons for standing still, such as a pause, a download, a choice or a
 * video, don't cancel one another.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { hostEvents, random, touches, UPDATE, type Node } from '@/engine';
import { PropId } from '@/core/Const_Common';
import { Downloads } from '@/core/Downloads';
import { Excel } from '@/excel';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { TipMgr } from '@/ui/TipMgr';
import { HurtType } from '@/battle/Const_Game';
import { MultiCameraComponet } from '@/battle/MultiCameraComponet';
import { AIM_RANGE, Flight, WALLS } from '@/side/rerizerurid/board/Flight';
import { BuffTypeFuBenGui as Buff } from '@/side/rerizerurid/Const_FuBenGui_Game';
import { LiveBattle } from '@/side/rerizerurid/LiveBattle';
import { TileBuffs } from '@/side/rerizerurid/TileBuffs';
import { playRound } from '../../tools/side/playRound';
import { Round } from '../../tools/side/Round';
import { newPlayer, press, slowVideos } from '../battle/popupStage';
import { read, seen } from '../eyes';
import { tap } from '../finger';
import { steps, until, wait } from '../time';
import { checkSideGame, useSideStage } from './checks';
import { bullet, collect, kill, living, TILES } from './marbles';

checkSideGame('marbles', { pausedSeconds: 30 });
checkSideGame('marbles-dungeon', { pausedSeconds: 30 });

/** Starts an untouched battle, by default up to the end of the chain's opening rush. */
async function begin(game = 'marbles-dungeon', seconds = 5.2): Promise<LiveBattle> {
  const round = await Round.begin({ game, seed: 1, idle: true });
  await wait(seconds);
  return round.root.getComponent(LiveBattle)!;
}

/** Makes the segments unkillable, and returns a function that counts the hits on each. */
function countHits(battle: LiveBattle): () => number[] {
  // Large enough that no segment dies while hits are counted. The loss is divided by 10, the
  // attack without tiles, so the count holds only while no tile changes the damage. Segments
  // without a hit are dropped, which makes `[1]` mean one hit on one segment in total.
  const HP = 1e6;
  for (const segment of battle.chain.fenduanObject) segment.hp = HP;
  return () => battle.chain.fenduanObject.map(({ hp }) => (HP - hp) / 10).filter((hits) => hits > 0);
}

const beside = (node: Node, x: number, y: number) => ({ x: node.world.x + x, y: node.world.y + y });

describe('the marble battle', { timeout: 120_000 }, () => {
  useSideStage();

  test('adds up tiles of one kind, multiplies the attack, and rolls critical hits', () => {
    const buffs = new TileBuffs(Excel.fuwanfaguidragonjichuvalue_all);
    // Tiles stay in `buffs` from one call to the next, so the order of the expectations matters.
    const attackWith = (...ids: number[]) => {
      for (const id of ids) buffs.addBuffValue(Excel.fuwanfaguidragonjichuvalue(id)!);
      return Object.values(buffs.getAttackValue(bullet(1)));
    };
    expect(attackWith()).toEqual([10, HurtType.normal]);
    // The attack becomes 10 + 10, and the two doubling tiles make that four times as much: 80.
    expect(attackWith(TILES.attack10, TILES.times2, TILES.times2)).toEqual([80, HurtType.normal]);
    // Five tiles of 20 add up to a critical chance of 100 percent, so the outcome doesn't depend
    // on luck. The 80 from before grows by 25 percent to 100.
    expect(attackWith(...Array<number>(5).fill(TILES.critRate20), TILES.critDamage25)).toEqual([
      100,
      HurtType.critical,
    ]);
  });

  test('offers a tile until its cap is reached', () => {
    const rows = [TILES.attack10, TILES.shots5].map((id) => Excel.fuwanfaguidragonjichuvalue(id)!);
    const buffs = new TileBuffs(new Map(rows.map((row) => [row.id, row])));
    random.seed(1);
    // With 3000 draws, a row that can be offered is practically certain to turn up, and the set
    // removes the repeats.
    expect(new Set(buffs.getNewBuffs(3000))).toEqual(new Set(rows));
    // A single tile of this kind already reaches its cap, so only the other row may be offered
    // afterwards.
    buffs.addBuffValue(rows[1]);
    expect(new Set(buffs.getNewBuffs(3000))).toEqual(new Set([rows[0]]));
  });

  test('keeps the marble between the walls and brings it back at every angle', () => {
    for (let angle = AIM_RANGE.min; angle <= AIM_RANGE.max; angle += 0.5) {
      const flight = new Flight(angle);
      let isInside = true;
      // The step limit makes a marble that never returns fail on `isOver` instead of hanging the
      // test.
      for (let i = 0; i < 2 / UPDATE && !flight.isOver; i++) {
        flight.step();
        // `&&=` keeps the first failure, so leaving the walls for one step counts even if the
        // marble comes back in.
        isInside &&= Math.abs(flight.x) < WALLS.side && flight.y < WALLS.top;
      }
      // The angle is part of the comparison so that a failure shows which one caused it.
      expect([angle, isInside, flight.isOver]).toEqual([angle, true, true]);
    }
  });

  test('aims with the first finger only, and ignores touches until the marble is back', async () => {
    const battle = await begin();
    const volleys = vi.spyOn(battle.player, 'fireVolleys');
    const feed = async (kind: 'start' | 'move' | 'end', id: number, x: number, y: number) => {
      const at = beside(battle.board.node, x, y);
      touches.feed(kind, id, at.x, at.y);
      await steps(1);
      return read('dushu');
    };
    // The touch lies at about 179° from the board's node, but the aim stops at 160°.
    expect(await feed('start', 1, -300, 5)).toBe('160°');
    expect(await feed('move', 1, 100, 180)).toBe('60°');
    // A second finger straight above would turn the aim to 90° if it counted. Lifting it must not
    // fire either, so the aiming mark is still there afterwards.
    expect(await feed('start', 2, 0, 200)).toBe('60°');
    await feed('end', 2, 0, 200);
    expect(seen('miaozhun')).not.toBeNull();
    await feed('end', 1, 100, 180);
    // These taps fall into the marble's flight. Each could aim and fire, but only the first
    // finger's shot may lead to volleys.
    for (let i = 0; i < 6; i++) {
      await tap(beside(battle.board.node, 0, 200));
      await wait(0.15);
    }
    await wait(3);
    expect(volleys).toHaveBeenCalledTimes(1);
  });

  test('collects the tiles in the way once each, then fires its volleys', async () => {
    const battle = await begin();
    const [top] = battle.board.tiles.filter(({ nowdata }) => nowdata);
    // The row is read before the tap, since the tile may not hold it any longer once it is
    // collected.
    const row = top.nowdata!;
    const added = vi.spyOn(battle.buffs, 'addBuffValue').mockImplementation(() => {});
    const spawned = vi.spyOn(battle.mgr, 'spawn');
    // Two extra trajectories give three shots side by side, and three extra attacks give four
    // volleys. Other kinds count as 0, so collected tiles can't change the pattern.
    vi.spyOn(battle.buffs, 'getBuffValue').mockImplementation(
      (kind) => ({ [Buff.加弹道]: 2, [Buff.加连续攻击]: 3 })[kind as 2] ?? 0,
    );
    const offers = battle.board.tiles.filter(({ nowdata }) => nowdata).length;
    await tap(top.node);
    await wait(2.5);
    expect(added).toHaveBeenCalledWith(row);
    // Three tiles are on offer, so more than three calls would mean that one was collected twice.
    expect([offers, added.mock.calls.length <= offers]).toEqual([3, true]);
    const shots = spawned.mock.calls.filter(([name]) => name === 'bullet_aixin').map(([, , x]) => x);
    expect(shots).toEqual(Array.from({ length: 4 }, () => [-30, 0, 30]).flat());
  });

  test.each([
    { pierce: [], hits: [1] },
    { pierce: [TILES.pierce1], hits: [1, 1] },
  ])(
    'a shot hits $hits.length segments once each, also after a zoomed main battle',
    async ({ pierce, hits }) => {
      // Pretends that the main battle left its camera zoomed. This scale must not affect where
      // shots hit here.
      vi.spyOn(MultiCameraComponet, 'camScale', 'get').mockReturnValue(2);
      const battle = await begin();
      const counted = countHits(battle);
      collect(battle, ...pierce);
      battle.player.fireVolleys();
      await wait(1);
      // One level of piercing lets the shot pass through the first segment into a second. The
      // empty bullet node shows that the shot is gone and can't hit again later.
      expect([counted(), battle.bulletNode.children.length]).toEqual([hits, 0]);
    },
  );

  test('rushes when it survives a hit, without extending a rush, and is slowed by a slowing shot', async () => {
    const battle = await begin();
    const { chain } = battle;
    const speeds = [chain.getMoveSpeed()];
    // The second hit comes two seconds into the rush. At 3.1 seconds the speed is back to 0.4, so
    // that hit neither restarted nor lengthened the rush.
    for (const seconds of [2, 1.1]) {
      chain.fenduanObject[0].onBeHit(bullet(1));
      await wait(seconds);
      speeds.push(chain.getMoveSpeed());
    }
    collect(battle, TILES.slow5);
    // A certain chance takes luck out of the test. The slowing shot is also a hit and starts a
    // rush, so the expected speed is 2.4 less 5 percent, which is 2.28.
    battle.buffs.slowChance = 100;
    battle.player.fireVolleys();
    await until(() => seen('slowMark'), 2);
    speeds.push(chain.getMoveSpeed());
    expect(speeds.map((speed) => +speed.toFixed(2))).toEqual([0.4, 2.4, 0.4, 2.28]);
    expect(await until(() => !seen('slowMark'))).toBeCloseTo(2.5, 1);
  });

  test.each([
    { game: 'marbles', atOnce: 3 },
    { game: 'marbles-dungeon', atOnce: 1 },
  ])(
    '$game kills $atOnce of three emptied segments at once, and closes the gaps',
    async ({ game, atOnce }) => {
      const { chain } = await begin(game);
      // Index 0 is the head, while 2 and 3 are neighbours behind a living segment, so the chain
      // has to close a gap inside itself as well. The dungeon variant counts only one of the
      // deaths immediately.
      for (const index of [0, 2, 3]) kill(chain.fenduanObject[index]);
      expect(chain.fendundiecount).toBe(atOnce);
      await wait(4);
      // Dropping the first element shifts the index, so `dragonChain[i]` is the piece directly
      // ahead of the current one.
      const gaps = chain.dragonChain.slice(1).map(({ node }, i) => {
        const ahead = chain.dragonChain[i].node;
        return Math.hypot(node.x - ahead.x, node.y - ahead.y);
      });
      expect([chain.fendundiecount, chain.breakBody.length]).toEqual([3, 0]);
      expect(Math.max(...gaps)).toBeLessThan(41);
    },
  );

  test.each([
    { id: 2, hits: 40, seconds: 6 },
    { id: 3, hits: 10, seconds: 2 },
    { id: 4, hits: 3, seconds: 2.5 },
    { id: 5, hits: 5, seconds: 3.65 },
    { id: 6, hits: 3, seconds: 1.9 },
    { id: 7, hits: 16, seconds: 3.2 },
    { id: 8, hits: 5, seconds: 3.45 },
    { id: 9, hits: 3, seconds: 2.15 },
    { id: 10, hits: 26, seconds: 5.3 },
  ])('ultimate $id hits about $hits times in $seconds s', async ({ id, hits, seconds }) => {
    const battle = await begin();
    // A chain that stands still offers the same targets throughout, which keeps the hit counts
    // repeatable.
    vi.spyOn(battle.chain, 'getMoveSpeed').mockReturnValue(0);
    const counted = countHits(battle);
    battle.player.fireUltimate(bullet(id));
    const lasted = await until(() => battle.bulletNode.children.length === 0);
    // Compares the segment that was hit most. Counts below 10 must match exactly, and larger ones
    // may be off by one.
    expect(Math.abs(Math.max(...counted()) - hits)).toBeLessThanOrEqual(hits < 10 ? 0 : 1);
    expect(Math.abs(lasted - seconds)).toBeLessThan(0.1);
  });

  test('an ultimate that finds nothing says so', async () => {
    const battle = await begin('marbles', 1);
    // One second in, the chain is still too far away for this ultimate, and holding it there keeps
    // it out of reach.
    vi.spyOn(battle.chain, 'getMoveSpeed').mockReturnValue(0);
    const toast = vi.spyOn(TipMgr, 'showToast').mockImplementation(() => {});
    battle.player.fireUltimate(bullet(4));
    await wait(1);
    expect(toast).toHaveBeenCalledWith('毛都没打到');
  });

  test('no hit lands during a pause, even after a failed download has come and gone', async () => {
    const battle = await begin();
    const counted = countHits(battle);
    battle.player.fireUltimate(bullet(6));
    battle.player.fireVolleys();
    await press('pauseBtn');
    // Read after the pause has taken hold, so hits that landed before it are not held against it.
    const before = counted();
    const blocking = vi.spyOn(Downloads, 'isBlocking', 'get').mockReturnValue(true);
    await wait(1);
    blocking.mockRestore();
    await wait(5);
    expect(counted()).toEqual(before);
    await press('closeBtn');
    await wait(2);
    // The ultimate alone hits three times, so this shows that the pause held the shots back and
    // did not discard them.
    expect(Math.max(...counted())).toBeGreaterThanOrEqual(3);
  });

  test('a chest stops the battle for one pick among three ultimates, and a double tap fires one', async () => {
    const battle = await begin();
    const { chain } = battle;
    await until(() => living(battle).some(({ hasBox }) => hasBox));
    kill(chain.fenduanObject[9]);
    const { x } = chain.nowHead!;
    // Tapped as soon as the choice opens. It must not count as a pick, and two seconds later the
    // choice is still there with the chain in place.
    await tap(seen('slot1')!);
    await wait(2);
    const offered = battle.choice!.nowskills;
    // The three offers must differ, and the ordinary shot may not be among them.
    expect([chain.nowHead!.x, new Set(offered).size, offered.includes(bullet(1))]).toEqual([x, 3, false]);
    await tap(seen('slot2')!);
    // The second slot has already decided, so only `offered[1]` may appear as a bullet.
    await tap(seen('slot3')!);
    await wait(0.6);
    expect([seen('gameword'), battle.bulletNode.children.map(({ name }) => name)]).toEqual([
      null,
      [offered[1].bulletres],
    ]);
  });

  test('a last kill closes an open choice and wins', async () => {
    const battle = await begin('marbles');
    const { chain } = battle;
    await until(() => living(battle).some(({ hasBox }) => hasBox));
    // Leaves two deaths to go. Segment 9 carries the chest and must die first, so that segment 8
    // ends the battle while the choice is open.
    chain.fendundiecount = chain.fenduanObject.length - 2;
    for (const index of [9, 8]) kill(chain.fenduanObject[index]);
    await wait(2);
    expect([seen('gameword'), seen('winSp')?.name]).toEqual([null, 'winSp']);
  });

  test('a choice that opened behind the pause popup keeps the battle stopped until the pick', async () => {
    const battle = await begin();
    const { chain } = battle;
    await until(() => living(battle).some(({ hasBox }) => hasBox));
    await press('pauseBtn');
    // The chest opens while the popup has already stopped the battle. There are now two reasons to
    // stand still, and closing the popup removes only one.
    kill(chain.fenduanObject[9]);
    await wait(1);
    const { x } = chain.nowHead!;
    await press('closeBtn');
    await wait(1);
    expect(chain.nowHead!.x).toBe(x);
    await tap(seen('slot1')!);
    await until(() => chain.nowHead!.x !== x, 2);
  });

  test('a pause in the update that ends the choice also stops the ultimate', async () => {
    const battle = await begin();
    await until(() => living(battle).some(({ hasBox }) => hasBox));
    kill(battle.chain.fenduanObject[9]);
    await wait(1);
    await tap(seen('slot1')!);
    await until(() => !battle.choice);
    // Called as soon as the choice is gone, before the ultimate can run on. Ten seconds outlast
    // even the longest ultimate, so a bullet that is still there has been held.
    battle.gamePause();
    await wait(10);
    expect(battle.bulletNode.children).toHaveLength(1);
  });

  test('the hub game stands still during its restart video, and only a watched one restarts it', async () => {
    const battle = await begin('marbles');
    const head = battle.chain.nowHead!;
    const endVideo = slowVideos();
    expect(read('unlockLabel')).toBe('通关第六关解锁此玩法');
    await press('resetGameBtn');
    const { x } = head;
    await wait(1);
    // A second press while the video runs must not set the chain moving or start anything else.
    await press('resetGameBtn');
    expect(head.x).toBe(x);
    // Skipping the video lets the same battle go on; only the watched one further down replaces
    // it.
    await endVideo('skipped');
    await wait(1);
    expect(head.x).not.toBe(x);
    await press('resetGameBtn');
    await endVideo('watched');
    await until(() => seen('zhibogame') && !battle.isValid);
  });

  test('the hub game that has gone on is not restarted by a late video', async () => {
    const battle = await begin('marbles');
    // The late video pays out a card into the player's save, so the save is renewed for the tests
    // that follow.
    onTestFinished(newPlayer);
    const endVideo = slowVideos();
    // Every test restarts the clock, so the last test's video would still count as a double tap.
    hostEvents.emit('show');
    await wait(0.5);
    await press('resetGameBtn');
    // The player returns before the video has reported its outcome, and the battle goes on.
    endVideo.comeBack();
    await wait(0.5);
    await tap({ x: 375, y: 600 });
    await wait(1);
    await endVideo('watched');
    await wait(1);
    // The watched video still earns something: the battle stays as it is, and the player receives
    // one card instead of the restart.
    expect([battle.isValid, PlayerDataMgr.GetPropById(PropId.免广卡)]).toEqual([true, 1]);
  });

  test.each(['marbles', 'marbles-dungeon'])('%s can be won through touches', async (game) => {
    expect(await playRound({ game, seed: 1 })).toMatchObject({ result: 'win', progress: 100, problems: [] });
  });
});
