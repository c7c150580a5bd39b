/*
 * Plays the garden side game through simulated touches and compares coins, messages, plants and
 * rods with exact expectations. Apart from the table of goods on offer, the tests start from
 * begin, which opens a seeded round, can plant the first discs directly and returns helpers bound
 * to that round. A typical test puts chosen goods into the first slot, drags them onto a disc or a
 * rod end, and reads the outcome from the game's state, its labels and the recorded toasts. Tests
 * about later waves set game.curWave, which counts from 0, before they start the fight.
 */
import { describe, expect, test, vi } from 'vitest';
import { point, spell, Sprite, type Node, type Point } from '@/engine';
import { Excel } from '@/excel';
import { TipMgr } from '@/ui/TipMgr';
import { MiNiGame45 } from '@/side/MiNiGame45/MiNiGame45';
import { getStickPosX } from '@/side/MiNiGame45/rings';
import { goodsOnOffer } from '@/side/MiNiGame45/rules';
import { Round } from '../../tools/side/Round';
import { press } from '../battle/popupStage';
import { read, seen } from '../eyes';
import { Finger, tap } from '../finger';
import { until, wait } from '../time';
import { checkSideGame, useSideStage } from './checks';

// The garden waits for the player between waves.
checkSideGame('garden', { idleLoses: false, pausedSeconds: 90 });

/**
 * Row ids in the goods table that offer reads, not role ids: 7 lengthens a rod, and 8 below raises
 * the sprinkler's speed.
 */
const STICK = 7;
const SPEED = 8;
const role = (id: number) => Excel.zhibozhongjiangshijs(id)!;

async function drag(from: Node | Point, to: Node | Point): Promise<void> {
  const finger = await new Finger().down(from);
  await finger.move(to);
  await finger.up();
}

/** `plants` are the role id and star level on the first discs. */
async function begin(plants: readonly (readonly number[])[] = []) {
  const round = await Round.begin({ game: 'garden', seed: 1, idle: true });
  const game = round.root.getComponent(MiNiGame45)!;
  await wait(0.5);
  const { discs } = game.garden;
  // Planting this way costs nothing, so the test still starts with its 25 coins. The first entry
  // lands on disc 0, the second on disc 1.
  plants.forEach(([id, starLevel], i) => discs[i].createPlant({ role: role(id), starLevel }));
  // The spy is set after the planting and still lets the calls through, so toasts lists what the
  // test itself provokes.
  const toast = vi.spyOn(TipMgr, 'showToast');
  return {
    round,
    game,
    discs,
    toasts: () => toast.mock.calls.map(([words]) => spell(words)),
    // An empty disc yields null, because the && stops at the missing plant. Discs beyond the
    // second are not looked at.
    planted: () => discs.slice(0, 2).map(({ plant }) => plant && [plant.role.id, plant.starLevel]),
    /** Puts those goods into the first slot. */
    offer(id: number): Node {
      // Overwrites whatever goods were dealt, so a test does not depend on chance, and fills the
      // slot again after a sale.
      game.slots[0].initData(Excel.zhibozhongjiangshibuff(id)!);
      return game.slots[0].node;
    },
    // A stick is accepted where index equals the rod's present length. Rod 0 starts with length 1,
    // so its next stick goes to index 1, while the bare rods 1 to 3 take theirs at index 0.
    rodEnd: (rod: number, index: number) =>
      game.sprinkler.node.children[rod].toWorld(point(getStickPosX(index) + 120, 0)),
    async fight(): Promise<void> {
      await press('fightBtn');
      // Returning only after GameStart lets the waits in the tests count from the start of the
      // wave.
      await until(() => game.mgr.GameStart);
    },
  };
}

describe('the garden', { timeout: 120_000 }, () => {
  useSideStage();

  describe('between waves', () => {
    test('opens with the store, and needs a plant before a fight', async () => {
      const { game, discs, toasts } = await begin();
      await press('fightBtn');
      await wait(2);
      expect([read('unlockLabel'), read('waveLabel'), read('coinLab'), discs.length]).toEqual([
        '通关第四关解锁此玩法',
        '第1/50波',
        '25',
        8,
      ]);
      expect([toasts(), game.isBuilding]).toEqual([['场上无保卫者'], true]);
    });

    // The rows sit on the limits: sticks appear from wave 2 and are still offered at 11 but not at
    // 12, which is four rods of three. The speed-up is offered after one purchase but not after
    // two.
    test.each([
      [1, 4, 0, [1, 2]],
      [2, 4, 0, [1, 2, 4, STICK]],
      [5, 11, 1, [1, 2, 3, 4, 6, STICK, SPEED]],
      [6, 12, 2, [1, 2, 3, 4, 5, 6]],
    ])('in wave %i, with %i sticks and %i speed-ups, offers %j', (wave, sticks, speedPurchases, ids) => {
      expect(goodsOnOffer({ wave, sticks, speedPurchases }).map(({ id }) => id)).toEqual(ids);
    });

    // Goods 1 costs 10, so an accepted seed leaves 25 - 10 = 15 coins, and a refused one leaves 25
    // along with a message.
    test.each([
      ['is planted on empty soil', 1, [], [1, 1], 15, []],
      ['upgrades a one-star plant of its kind', 1, [[1, 1]], [1, 2], 15, []],
      ['is refused by a two-star plant', 1, [[1, 2]], [1, 2], 25, ['不是同类型或等级不一致']],
      ['is refused by another kind', 1, [[2, 1]], [2, 1], 25, ['不是同类型或等级不一致']],
      ['must be affordable', 3, [], null, 25, ['金币不足']],
    ])('a seed %s', async (_, goods, plants, expected, coins, messages) => {
      const { game, discs, offer, planted, toasts } = await begin(plants);
      await drag(offer(goods), discs[0].node);
      expect([planted()[0], game.coin, toasts()]).toEqual([expected, coins, messages]);
      // Fewer than 25 coins means that the seed was sold, so the slot must be grey after a sale
      // and keep its colour after a refusal.
      expect(game.slots[0].getComponent(Sprite)!.grey).toBe(coins < 25);
    });

    // Goods 2 costs 15 and a refresh 5: 25 - 15 leaves 10, two refreshes bring that to 0, and the
    // third is refused. The second drag from the sold slot must leave disc 1 empty without any
    // message.
    test('a sold slot ignores touches until a refresh, which must be paid', async () => {
      const { game, discs, offer, planted, toasts } = await begin();
      const slot = offer(2);
      await drag(slot, discs[0].node);
      await drag(slot, discs[1].node);
      for (let i = 0; i < 3; i++) await press('refreshBtn');
      expect([planted(), game.coin, toasts()]).toEqual([[[2, 1], null], 0, ['金币不足']]);
      expect(game.slots.every(({ data }) => data)).toBe(true);
    });

    // Without a plant, 15 coins are held back. Two refreshes go from 25 to 15, and the other three
    // presses are refused, since a third payment would leave 10. The Set folds their repeated
    // message into one.
    test('a player without a plant always keeps enough for a seed', async () => {
      const { game, discs, offer, toasts } = await begin();
      for (let i = 0; i < 5; i++) await press('refreshBtn');
      const isGrey = (name: string) => seen(name)!.getComponent(Sprite)!.grey;
      expect([game.coin, isGrey('refreshBtn'), isGrey('fightBtn'), new Set(toasts())]).toEqual([
        15,
        true,
        true,
        new Set(['先留够买种子的金币']),
      ]);
      await drag(offer(2), discs[0].node);
      // This sale must not happen: the only plant would bring 7 coins, too few to buy another, so
      // it stays on its disc and the coins stay at 0.
      await drag(discs[0].node, game.saleNode);
      expect([game.coin, game.garden.isPlant, isGrey('fightBtn')]).toEqual([0, true, false]);
    });

    test('a player without a plant gets new goods for nothing once the store has no seed left', async () => {
      const { game, discs, offer } = await begin();
      // Buying the seed for 10 and selling the plant for 5 leaves 35 coins here, enough for the
      // sale of the last plant to be allowed.
      game.coin = 40;
      const names = () => game.slots.map(({ data }) => data?.Entryname);
      for (const slot of game.slots.slice(1)) slot.initData(Excel.zhibozhongjiangshibuff(STICK)!);
      await drag(offer(1), discs[0].node);
      await drag(discs[0].node, game.saleNode);
      // At 15 coins a paid refresh would cut into the reserve, and the remaining slots hold only
      // sticks, so the player would be stuck. The refresh is therefore free, although its label
      // still shows 5.
      game.coin = 15;
      expect([names(), game.garden.isPlant]).toEqual([[undefined, '棍子', '棍子'], false]);
      await press('refreshBtn');
      expect([game.coin, names().includes('棍子'), read('refreshLab')]).toEqual([15, false, '5']);
    });

    // prettier-ignore
    test.each([
      ['moves with its stars', [[1, 3]], [null, [1, 3]], []],
      ['merges with its equal', [[1, 3], [1, 3]], [null, [1, 4]], []],
      ['stops at four stars', [[1, 4], [1, 4]], [[1, 4], [1, 4]], ['已满级']],
      ['is refused by another kind', [[1, 1], [2, 1]], [[1, 1], [2, 1]], ['不是同类型']],
      ['is refused by another level', [[1, 1], [1, 2]], [[1, 1], [1, 2]], ['等级不一致']],
    ])('a plant %s', async (_, plants, expected, messages) => {
      const { game, discs, planted, toasts } = await begin(plants);
      await drag(discs[0].node, discs[1].node);
      expect([planted(), toasts()]).toEqual([expected, messages]);
      // Plants are children of plantNode and not of their discs, so their positions are compared
      // separately. This catches a dragged plant that stays where the finger let go. The order of
      // the children does not matter.
      expect(game.plantNode.children.map(({ position }) => position)).toEqual(
        expect.arrayContaining(discs.filter(({ plant }) => plant).map(({ node }) => node.position)),
      );
    });

    // A four-star plant stands for eight one-star seeds, as each merge doubles the number: 8 x 10
    // = 80, half of which is 40. The other plant cost 15, and its half is rounded down to 7, so
    // the total is 25 + 40 + 7 = 72.
    test('the bin pays half of what went into a plant, and the lawn returns it', async () => {
      const { game, discs, planted, toasts } = await begin([
        [1, 4],
        [2, 1],
      ]);
      await drag(discs[0].node, point(700, 1100));
      expect(planted()[0]).toEqual([1, 4]);
      for (const disc of discs.slice(0, 2)) await drag(disc.node, game.saleNode);
      expect([game.coin, toasts(), game.plantNode.children]).toEqual([
        72,
        ['出售成功,金币+40', '出售成功,金币+7'],
        [],
      ]);
    });

    test('a stick is paid only on a rod that can grow, and opens the next ring', async () => {
      const { game, discs, offer, rodEnd } = await begin();
      const state = () => [game.sprinkler.lengths, game.garden.discs.length, game.coin];
      // This drop is on the right spot, but 25 coins do not cover the 300 for a stick. The next
      // one has the money but misses the rods, so both leave the state unchanged.
      await drag(offer(STICK), rodEnd(0, 1));
      game.coin = 1000;
      await drag(offer(STICK), discs[0].node);
      expect(state()).toEqual([[1, 0, 0, 0], 8, 1000]);
      await drag(offer(STICK), rodEnd(0, 1));
      expect(state()).toEqual([[2, 0, 0, 0], 16, 700]);
      await drag(offer(STICK), rodEnd(0, 2));
      // The rod already has its full length of 3, so nothing is charged: two sticks took 1000 to
      // 400.
      await drag(offer(STICK), rodEnd(0, 3));
      expect([state(), game.sprinkler.previews]).toEqual([[[3, 0, 0, 0], 22, 400], []]);
    });

    test('a hand demonstrates drags that spend the starting coins, and later buy the first stick', async () => {
      const { game, offer } = await begin();
      const hand = game.hint.node;
      // Copies the hand: notes where its demonstration starts, lets it travel for 1.7 seconds, and
      // then drags from the first place to the place it has reached. Hiding the hint first makes
      // sure that a fresh demonstration is followed.
      async function imitate(): Promise<void> {
        game.hint.hide();
        await until(() => hand.active);
        const from = hand.worldPosition;
        await wait(1.7);
        await drag(from, hand.worldPosition);
        await wait(0.1);
      }
      for (const slot of game.slots) slot.initData(Excel.zhibozhongjiangshibuff(1)!);
      await imitate();
      await imitate();
      expect([game.plantNode.children.length, game.coin, hand.active]).toEqual([2, 5, false]);
      game.curWave = 1;
      // Enough for two sticks at 300. After the first purchase the money would still allow
      // another, yet the hand must stay hidden.
      game.coin = 600;
      offer(STICK);
      await imitate();
      offer(STICK);
      await wait(0.1);
      expect([game.sprinkler.stickCount, hand.active]).toEqual([2, false]);
    });

    test('a second finger that refreshes the store or starts the fight ends the drag', async () => {
      const { game, discs, offer, planted } = await begin([[1, 1]]);
      for (const [button, from] of [
        ['refreshBtn', offer(2)],
        ['fightBtn', discs[0].node],
      ] as const) {
        // The drag is held open by finger 2 while a separate tap presses the button. Releasing
        // over disc 1 must then neither buy nor move anything, so just the refresh is paid: 25 - 5
        // = 20.
        const finger = await new Finger(2).down(from);
        await finger.move(discs[1].node);
        await tap(seen(button)!);
        await finger.up();
      }
      expect([planted(), game.coin, game.dragNode.children]).toEqual([[[1, 1], null], 20, []]);
    });
  });

  describe('in a fight', () => {
    test.each([
      ['at its usual speed', 50, 7.2],
      ['at the speed of a rage', 1000, 0.36],
    ])('one turn %s waters each plant once per rod that reaches it', async (_, speed, seconds) => {
      const { game, offer, rodEnd, fight } = await begin([
        [1, 2],
        [5, 1],
      ]);
      // Pays for exactly six sticks at 300. The rods then have lengths 3, 2, 1 and 1, so disc 0 is
      // passed by four rods, disc 8 in the second ring by two, and disc 21 in the third ring by
      // one.
      game.coin = 1800;
      for (const [rod, index] of [
        [0, 1],
        [0, 2],
        [1, 0],
        [1, 1],
        [2, 0],
        [3, 0],
      ])
        await drag(offer(STICK), rodEnd(rod, index));
      game.garden.discs[8].createPlant({ role: role(2), starLevel: 1 });
      game.garden.discs[21].createPlant({ role: role(3), starLevel: 1 });
      // The speed is in degrees per second: 50 x 7.2 and 1000 x 0.36 both make one full turn. At
      // 1000 a rod jumps almost 17 degrees per update and still must not skip a plant.
      game.sprinkler.moveSpeed = speed;
      await fight();
      await wait(seconds);
      const count = (name: string) => game.myHeroNode.children.filter((node) => node.name === name).length;
      expect(['jiangshi_2', 'xixuegui_1', 'kulou_1', 'xiaochou_1'].map(count)).toEqual([4, 2, 2, 1]);
    });

    test('wave 20 brings stronger monsters one by one, and then both bosses together', async () => {
      const { game, fight } = await begin([[1, 1]]);
      game.curWave = 19;
      const spawn = vi.spyOn(game.battle, 'createEnemy');
      // The base ignores its hits, so the undefended wave cannot end the game before the bosses
      // come.
      vi.spyOn(game.base, 'onHit').mockReturnValue();
      await fight();
      // At one monster every half second, 49 have appeared after 24.75 seconds: 32 of row 7 and 17
      // of row 8. The next half second brings the two bosses in one go.
      await wait(24.75);
      expect(spawn.mock.calls.map(([{ id }]) => id).join('')).toBe('7'.repeat(32) + '8'.repeat(17));
      await wait(0.5);
      expect(spawn.mock.calls.slice(49).map(([{ id }]) => id)).toEqual([9, 9]);
      expect(spawn.mock.results[0].value.stats).toMatchObject({ hp: 215, attack: 21 });
    });

    test('a cleared wave pays, takes the defenders away and reopens the store', async () => {
      const { game, fight, planted } = await begin([[5, 4]]);
      await fight();
      await until(() => game.isBuilding);
      expect([game.coin, read('waveLabel'), planted()[0]]).toEqual([41, '第2/50波', [5, 4]]);
      expect([game.myHeroNode.children, game.bullectNode.children, game.sprinkler.node.angle]).toEqual([
        [],
        [],
        0,
      ]);
    });

    test('neither the hidden store nor the plants take touches', async () => {
      const { game, discs, offer, planted, fight } = await begin([[1, 1]]);
      game.coin = 500;
      // The place is noted before the fight, because the store is hidden afterwards. The 500 coins
      // rule out a refusal for lack of money.
      const slot = offer(SPEED).worldPosition;
      await fight();
      await tap(slot);
      await drag(discs[0].node, discs[1].node);
      expect([game.coin, planted()]).toEqual([500, [[1, 1], null]]);
    });

    test('the rage lasts three seconds, returns to the bought speed, and cools down between waves too', async () => {
      const { game, offer, fight } = await begin([[5, 4]]);
      const turn = vi.spyOn(game.sprinkler, 'turn');
      // turn receives the degrees for one update, and 60 updates make a second.
      const speed = () => Math.round(turn.mock.lastCall![0] * 60);
      game.coin = 500;
      await tap(offer(SPEED));
      await fight();
      await tap(game.rageNode.node);
      await wait(2.9);
      expect([speed(), read('time')]).toEqual([1000, '298s']);
      // This tap falls into the cooldown and must do nothing. If it renewed the rage, the speed
      // 0.2 seconds later would still be 1000 and not the bought 75.
      await tap(game.rageNode.node);
      await wait(0.2);
      expect(speed()).toBe(75);
      // Together with the 3.1 seconds already spent this passes the 300 seconds of cooldown, most
      // of it between waves.
      await wait(297);
      await fight();
      await tap(game.rageNode.node);
      await wait(0.1);
      expect(speed()).toBe(1000);
    });

    test('monsters that get through attack the nurse, but not during a pause', async () => {
      const { round, game, fight } = await begin([[1, 1]]);
      game.curWave = 3;
      // A sprinkler that stands still waters nothing, so no defender stops the monsters. The plant
      // is there only because a fight cannot start without one.
      game.sprinkler.moveSpeed = 0;
      await fight();
      await until(() => game.base.hp < 100);
      // Pausing in the middle of an attack also shows that a blow already begun does not land
      // during the pause.
      await until(() => [...game.battle.monsters.members].some((one) => one.MosterSp.animation === 'gongji'));
      game.gamePause();
      const { hp } = game.base;
      await wait(10);
      expect(game.base.hp).toBe(hp);
      await press('closeBtn');
      await until(() => round.result);
      expect([round.result, read('hpLabel')]).toEqual(['fail', '0']);
    });

    test('clearing wave 50 wins', async () => {
      const { round, game, fight } = await begin(Array.from({ length: 8 }, () => [5, 4]));
      game.curWave = 49;
      game.sprinkler.moveSpeed = 1000;
      await fight();
      await until(() => round.result);
      expect([round.result, read('waveLabel'), game.storeNode.active]).toEqual(['win', '第50/50波', false]);
    });
  });
});
