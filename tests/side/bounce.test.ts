/*
 * Checks the ball, the board, the attributes and the popups of the bounce-ball battle. The
 * attributes and the flight functions are tried on their own; the other cases mostly take a fresh
 * battle from begin. There, launch shoots the ball with a drag, while holdBall and touch keep it
 * still and make it meet a chosen piece, so the result does not depend on its flight. A turn runs
 * from Ready through Launch and back, and the board sinks by 80 at its end, which is how several
 * cases count turns.
 */
import { describe, expect, test, vi } from 'vitest';
import { physics, point, UPDATE } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { distance } from '@/side/MiNiGameCommon/vectors';
import { Attributes } from '@/side/sub0/Attributes';
import { Ball, BallState } from '@/side/sub0/board/Ball';
import { aimAt, BALL_SPEED, deflect, degreesOf, fly } from '@/side/sub0/board/flight';
import { BALL_RANGE, BOARD, RADIUS, SECTIONS } from '@/side/sub0/board/layout';
import { Wall } from '@/side/sub0/board/Wall';
import { Game0Data } from '@/side/sub0/Game0Data';
import { Game0Mgr, GameState } from '@/side/sub0/Game0Mgr';
import { range } from '../../tools/tables/rows';
import { press } from '../battle/popupStage';
import { read, seen, texts } from '../eyes';
import { Finger } from '../finger';
import { steps, until, wait } from '../time';
import { begin, BUFF, SKILL, WALL, wave } from './bounce';
import { checkSideGame, useSideStage } from './checks';

// A round left alone does not lose, since the monsters wait until the ball is launched.
checkSideGame('bounce', { idleLoses: false });

describe('the bounce-ball battle', { timeout: 120_000 }, () => {
  useSideStage();

  describe('attributes', () => {
    // The rolls sit at the edges of the crit chance: 0 is a crit even without buffs, 40 is one in
    // a row with buff 4, and 41 is none in another row with it.
    test.each([
      { buffs: [], roll: 0, damage: 1, isCrit: true, seconds: 1 },
      { buffs: [10, 12, 8], roll: 1, damage: 55, isCrit: false, seconds: 1 },
      { buffs: [10, 12, 8], roll: 0, damage: 168, isCrit: true, seconds: 1 },
      { buffs: [12, 13, 4, 17], roll: 41, damage: 15, isCrit: false, seconds: 0.5 },
      { buffs: [4, 19, 27], roll: 40, damage: 1, isCrit: true, seconds: 1 / 11 },
      { buffs: [17, 19], roll: 100, damage: 1, isCrit: false, seconds: 0.05 },
    ])('with the buffs $buffs and a roll of $roll', ({ buffs, roll, seconds, ...hit }) => {
      // Replaces the random roll, so that a row decides for itself whether the hit is a crit.
      vi.spyOn(CommonUtils, 'limitInteger').mockReturnValue(roll);
      const attributes = new Attributes(Game0Data.playerData());
      for (const { type, attr } of buffs.map(Game0Data.buffData)) attributes.addBuff(type, attr);
      expect([attributes.calcDamage(), attributes.calcAtkSpeed()]).toEqual([hit, seconds]);
    });
  });

  describe('the ball', () => {
    test('keeps its speed while its course bends down or is deflected', () => {
      const position = point();
      const dir = aimAt(point(100, 300), position);
      for (const scale of [0, 1, 2, 1]) {
        // A copy, because fly moves the position in place.
        const before = { ...position };
        deflect(dir, scale);
        const rise = dir.y;
        fly(position, dir, UPDATE);
        // The quotient is the speed as a share of BALL_SPEED. One digit of precision accepts a
        // difference below 0.05.
        expect(distance(position, before) / UPDATE / BALL_SPEED).toBeCloseTo(1, 1);
        expect(dir.y).toBeLessThan(rise);
      }
      // Three turns in all, and the spring has flattened the course from 72 degrees.
      expect(180 - degreesOf(dir)).toBeCloseTo(21, -1);
    });

    test('follows the first finger, never aims downwards, and ignores touches in flight', async () => {
      const { ball, launch } = await begin();
      const { x, y } = ball.node.worldPosition;
      const finger = await new Finger(2).down(point(x, y + 200));
      const labels = [read('angleLabel')];
      // The label counts from the left, so a finger on the right gives 180°. Places below the ball
      // are flattened to the horizontal, and the one straight below gives 90°.
      for (const [dx, dy] of [
        [200, -50],
        [-200, -50],
        [0, -50],
        [200, 200],
      ]) {
        await finger.move(point(x + dx, y + dy));
        labels.push(read('angleLabel'));
      }
      // A launch by another finger while the first is still down, which must change nothing.
      await launch(-200, 10);
      expect([labels, ball.ballState]).toEqual([['90°', '180°', '0°', '90°', '135°'], BallState.Ready]);
      await finger.up();
      // The first finger has shot the ball to the right. This launch aims left, so a positive x
      // shows that it was ignored in flight.
      await launch(-200, 10);
      expect([ball.ballState, ball.dirVec.x > 0, seen('hint')]).toEqual([BallState.Launch, true, null]);
    });

    test('climbs on when shot straight up, until the pulsing recall button ends the turn once', async () => {
      const { round, ball, mapRect, launch } = await begin();
      await launch(0, 100);
      const recall = seen('clearBall')!;
      // Returns whether the button grew beyond 1.1 at some step, looking at each step because a
      // pulse is soon over.
      const swells = async (seconds: number) => {
        let widest = 1;
        for (let i = 0; i < seconds / UPDATE; i++) {
          await steps(1);
          widest = Math.max(widest, recall.scale);
        }
        return widest > 1.1;
      };
      // The ball leaves the board after 1.1 s.
      expect([await swells(2), await swells(1)]).toEqual([false, true]);
      await wait(7);
      round.hand.tap(recall);
      await steps(20);
      // A second tap while the first recall is still being carried out. If it counted too, the
      // board would end at -160 instead of -80.
      round.hand.tap(recall);
      await wait(3);
      expect([mapRect.mapParent.children[0].y, ball.ballState, recall.active]).toEqual([
        -80,
        BallState.Ready,
        false,
      ]);
    });

    // The course comes in at 45 degrees, up and to the right. A wall or a bumper mirrors it and
    // keeps the angle; a spring flattens it to about 8 degrees, 7 across for 1 up.
    test.each([
      { piece: 'wall', slope: -1 },
      { piece: 'ammoBumper', slope: -1 },
      { piece: 'spring', slope: -1 / 7 },
    ])('is turned back sideways by a $piece', async ({ piece, slope }) => {
      const { ball, mapRect, holdBall, touch } = await begin();
      await holdBall(WALL.ammo);
      ball.dirVec = point(Math.SQRT1_2, Math.SQRT1_2);
      // Looks for a solid piece, since those not yet in full view are switched off.
      await touch(mapRect.pieces.find(({ node, isSolid }) => isSolid && node.name === piece)!.node);
      expect(ball.dirVec.y).toBeGreaterThan(0);
      expect(ball.dirVec.y / ball.dirVec.x).toBeCloseTo(slope);
    });

    test('stays between the borders at any angle', async () => {
      const { ball, launch, walls } = await begin();
      let widest = 0;
      // Thirty shots, odd ones to the right and even ones to the left, from steep to nearly 45
      // degrees.
      for (const x of range(1, 30)) {
        // Keeps the walls from breaking. It is repeated before each shot because the sinking board
        // brings in new ones.
        for (const wall of walls()) wall.hp = 1e6;
        await launch(x % 2 ? x * 9 : x * -9, 300);
        await until(() => {
          widest = Math.max(widest, Math.abs(ball.node.x));
          return ball.ballState === BallState.Ready;
        });
      }
      // The lower bound proves that the ball did reach a border. The upper one leaves room for a
      // small overshoot before it turns.
      expect(widest).toBeGreaterThan(BALL_RANGE);
      expect(widest).toBeLessThan(BALL_RANGE + 12);
    });

    test('splits into a copy that flies on during a skill choice, and ends no turn', async () => {
      const { game, ball, mapRect, holdBall, touch } = await begin();
      const wall = await holdBall(WALL.split, 1);
      ball.dirVec = point(0.6, -0.8);
      await touch(wall.node);
      const balls = () => mapRect.node.getComponentsInChildren(Ball);
      // The original comes first in the tree, the copy second.
      const [, copy] = balls();
      // The copy was cloned from the held ball, which is disabled.
      copy.enabled = true;
      expect([copy.isSplit, copy.dirVec.y < 0]).toEqual([true, true]);
      expect(copy.node.world.x - wall.node.world.x).toBe(100);
      game.showSelectPopup([SKILL.hair, SKILL.laser, SKILL.swab]);
      // The copy flies out and is removed although the skill choice is open.
      await until(() => balls().length === 1, 10);
      await wait(2);
      // The original is still in its turn and the board has not sunk, so the end of the copy was
      // not taken for the end of the turn.
      expect([ball.ballState, mapRect.mapParent.children[0].y]).toEqual([BallState.Launch, 0]);
    });
  });

  describe('the board', () => {
    test('leaves more than a ball between every piece and the border', () => {
      for (const { kind, x } of SECTIONS.flat()) {
        // The outer edge of the piece. What is left up to the border must exceed the ball's
        // diameter, so that the ball can pass there without getting stuck.
        const edge = Math.abs(x) + (kind === 'wall' ? RADIUS.wall : RADIUS.bumper);
        expect(BOARD.width / 2 - edge).toBeGreaterThan(2 * RADIUS.ball);
      }
    });

    test('runs through the wall table as it sinks, with only the pieces in full view switched on', async () => {
      const { mapRect, walls } = await begin();
      // Keeps the walls in the order in which they were first seen, which the ids are compared
      // with at the end.
      const loaded = new Set<Wall>();
      for (let turn = 0; turn < 62; turn++) {
        for (const wall of walls()) {
          const { y } = mapRect.node.convertFrom(wall.node);
          // A wall is solid exactly when its upper edge is within the board.
          expect(wall.isSolid).toBe(y + RADIUS.wall <= BOARD.height);
          expect(y - RADIUS.wall).toBeGreaterThanOrEqual(mapRect.clearLine.y);
          loaded.add(wall);
        }
        // The promise is not awaited here; the wait below gives the board time to sink.
        void mapRect.drop();
        await wait(1.8);
      }
      const [lower, upper, ...more] = mapRect.mapParent.children;
      // After 62 drops there are still just two sections, 800 apart, so those that sank out of
      // view have been removed or reused.
      expect([upper.y - lower.y, more]).toEqual([800, []]);
      // The table has 92 rows, and after the last it starts again with 1 and 2.
      expect([...loaded].slice(0, 94).map(({ data }) => data.id)).toEqual([...range(1, 92), 1, 2]);
    });

    test('gives the buff of a wall once, on the touch that breaks it', async () => {
      const { player, holdBall, touch } = await begin();
      const wall = await holdBall(WALL.attack);
      const damages = [];
      // The third touch breaks the wall and lifts the damage from 1 to 11. The last two meet a
      // broken wall and must not add another 10.
      for (let i = 0; i < 5; i++) {
        await touch(wall.node);
        damages.push(player.attr.calcDamage().damage);
      }
      await wait(1);
      expect([damages, wall.isValid]).toEqual([[1, 1, 11, 11, 11], false]);
    });

    test('pays an ammo wall at most once in 100 ms of play, and an ammo bumper at every touch', async () => {
      const { game, mapRect, holdBall, touch } = await begin();
      const wall = await holdBall(WALL.ammo);
      const bumper = mapRect.pieces.find(({ isAmmo, isSolid }) => isAmmo && isSolid)!;
      await touch(wall.node);
      // The pause lasts ten times the 100 ms. The next touch still goes unpaid, because the gap is
      // measured in play.
      game.gamePause();
      await wait(1);
      game.hideJixuPop();
      // Of the seven touches only the fifth comes more than six updates after the last that was paid.
      for (const { node } of [wall, wall, wall, wall, wall, wall, bumper, bumper]) await touch(node);
      await wait(3);
      expect(read('ammoCountLabel')).toBe('32');
    });
  });

  describe('popups', () => {
    test('a skill wall offers three skills, and a second offer waits for the first choice', async () => {
      const { game, holdBall, touch } = await begin();
      const addSkill = vi.spyOn(game.skills, 'addSkill');
      await touch((await holdBall(WALL.skill, 1)).node);
      // Comes while the first offer is open, so it has to be queued.
      game.showSelectPopup([SKILL.hair, SKILL.laser, SKILL.swab]);
      const shown = game.selectPopup.items.children.map((item) => texts(item)[0]);
      expect(new Set(shown).size).toBe(3);
      await press('item2');
      // Still paused, because the second offer has taken the place of the first.
      expect(Game0Mgr.gameState).toBe(GameState.GAME_PAUSE);
      await press('item1');
      // The items count from 0: item2 is the third skill shown, and item1 of the second offer is
      // the laser.
      expect(addSkill.mock.calls.map(([id]) => Game0Data.buffData(id).name)).toEqual([shown[2], '大激光']);
      expect([Game0Mgr.gameState, seen('selectPopup')]).toEqual([GameState.GAME_PLAYING, null]);
    });

    test('the pause stops the waves, the shots and a running skill, but not its own popup', async () => {
      const { game, battle, player } = await begin({ hasWaves: true });
      const state = () => [player.ammoCount, ...battle.monsterArr.map(({ hp }) => hp)];
      player.addAmmo(100);
      game.skills.addSkill(SKILL.laser);
      await wait(2);
      await press('pauseBtn');
      const before = state();
      await wait(60);
      // A scale of 1 means that the popup has finished opening, so its own animation runs on while
      // the game stands still.
      expect([state(), seen('panel', game.jixuPopup)!.scale]).toEqual([before, 1]);

      await press('closeBtn');
      await wait(10);
      // The ball has not been launched yet, so the monsters still wait.
      expect([read('waveLabel'), seen('Skill2'), Game0Mgr.gameState]).toEqual([
        '第2波',
        null,
        GameState.GAME_START,
      ]);
    });

    test('a finger that is lifted behind the pause popup does not resume the game', async () => {
      const { game, ball } = await begin();
      const finger = await new Finger().down(point(500, 500));
      game.gamePause();
      // Lifting a finger normally shoots the ball, which would set the game playing again behind
      // the popup.
      await finger.up();
      const before = ball.node.position;
      await wait(1);
      expect([Game0Mgr.gameState, ball.node.position]).toEqual([GameState.GAME_PAUSE, before]);
    });

    test('the win waits for the last wave and the last monster', async () => {
      vi.spyOn(Game0Data, 'monsterData').mockReturnValue([0, 1].map((num) => ({ ...wave(), num, time: 2 })));
      const { round, battle } = await begin({ hasWaves: true });
      // Long enough for both waves to come. The round stays open as long as a monster lives.
      await wait(6);
      expect(round.result).toBeUndefined();
      battle.monsterArr[0].damage({ damage: 150, isCrit: false });
      await steps(3);
      // The win also has to leave the physics step at its normal length.
      expect([round.result, physics.fixedStep]).toEqual(['win', UPDATE]);
      await press('closeBtn');
      await until(() => seen('home_UI_Hall'));
    });

    test('a loss is final, and "try again" starts afresh', async () => {
      const { round, game, battle, player, spawn, launch } = await begin();
      const monster = spawn(31, 1);
      player.upgrade(Game0Data.buffData(BUFF.attack10));
      await wait(2);
      // The monster stands close to the end of the lane but does not walk before the launch. After
      // it, the loss comes within a second.
      expect(round.result).toBeUndefined();
      await launch(100, 100);
      await until(() => round.result, 1);
      // From here on, the conditions of a win, a skill offer and a resume come after the loss.
      // None of them may change the result, open a popup or leave GAME_OVER.
      battle.isover = true;
      monster.damage({ damage: 1, isCrit: false });
      game.showSelectPopup([SKILL.hair, SKILL.laser, SKILL.swab]);
      game.hideJixuPop();
      await wait(1);
      expect([round.result, seen('selectPopup'), Game0Mgr.gameState]).toEqual([
        'fail',
        null,
        GameState.GAME_OVER,
      ]);
      await press('ResetBtn');
      // The old game stays the current instance until the new one replaces it, so isReady alone
      // could be answered by the old one.
      await until(() => Game0Mgr.Instance !== game && Game0Mgr.Instance.isReady);
      // The damage is back to 1, so the attack buff taken before the loss has not been carried
      // over.
      expect([game.isValid, Game0Mgr.gameState, Game0Mgr.battle.player.attr.calcDamage().damage]).toEqual([
        false,
        GameState.GAME_START,
        1,
      ]);
    });
  });
});
