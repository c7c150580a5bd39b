/*
 * Plays the two card games, scratching and poking, and checks what each opened card does to the
 * volley, the grub and the labels. `open` starts a round and offers `stack`, which rigs the next
 * deal; `scratch` and `poking` add the player's moves on top. A turn locks the mode until its
 * shots and the grub's move are over, so helpers wait for `isLocked` to clear before the next
 * move. The results are read from the grub's HP, speed and place, mostly as exact numbers.
 */
import { describe, expect, test, vi } from 'vitest';
import { point, Sprite, Text, type Node } from '@/engine';
import { TipMgr } from '@/ui/TipMgr';
import { BLANK, type CardData, type Perk } from '@/side/lunPanGame/cards/perks';
import type { ScratchCardGame2 } from '@/side/lunPanGame/cards/ScratchCardGame2';
import { Item_Hurt_MiNi } from '@/side/lunPanGame/Item_Hurt_MiNi';
import { Round } from '../../tools/side/Round';
import { cardModeOf } from '../../tools/side/turns/cardBot';
import { seen } from '../eyes';
import { Finger, tap } from '../finger';
import { steps, until, wait } from '../time';
import { checkSideGame, useSideStage } from './checks';

// `idleLoses: false` leaves out the test of an untouched defeat, and ends the pause test before it
// waits for a result.
for (const game of ['scratch', 'poke']) checkSideGame(game, { idleLoses: false, pausedSeconds: 30 });

/** Starts a game, and waits for the player's first move. `stack` deals perks by their texts, then blanks. */
async function open(game: string) {
  const round = await Round.begin({ game, seed: 1, idle: true });
  const mode = cardModeOf(round.root);
  await until(() => !mode.isLocked);
  const perks = [mode.deck.positive, mode.deck.negative].flatMap(({ groups }) =>
    groups.flatMap((g) => g.perks),
  );
  // The text must equal a perk's `desc` exactly; the `!` checks nothing at run time.
  const perk = (text: string): Perk => perks.find(({ desc }) => desc === text)!;
  async function stack(...cards: (string | Perk)[]): Promise<Node[]> {
    // Built to the size of the board: missing cards become blanks, surplus ones are dropped.
    // `BLANK` is a string too and must skip the lookup. Perk objects pass through, so a test can
    // deal an altered copy.
    const deck = mode.board.cards.map((_, i): CardData => {
      const card = cards.at(i) ?? BLANK;
      return typeof card === 'string' && card !== BLANK ? perk(card) : (card as CardData);
    });
    // Rigs a single deal, which the next line uses up; later deals come from the real deck again.
    vi.spyOn(mode.deck, 'GetCiTiao').mockReturnValueOnce(deck);
    mode.deal();
    await wait(0.6);
    return mode.board.cards.map(({ node }) => node);
  }
  return { round, mode, chain: mode.chain, perk, stack };
}

/**
 * Strips rich-text tags. The lazy `.*?` ends at the nearest bracket, so the text between two tags
 * survives. Gives undefined if the node is not visible.
 */
const shown = (name: string, root?: Node) =>
  seen(name, root)?.getComponent(Text)?.string.replace(/<.*?>/g, '');

describe('scratch cards', { timeout: 120_000 }, () => {
  useSideStage();

  // Leaves the finger down after 60 units of rubbing, so that a test can look at the card before
  // it opens. The caller must lift it.
  async function startRub(card: Node): Promise<Finger> {
    const finger = await new Finger(2).down(card);
    for (let i = 0; i < 3; i++) await finger.by(20, 0);
    return finger;
  }
  const rub = async (card: Node) => (await startRub(card)).up();
  const fire = () => tap(seen('openGameBtn')!);

  async function scratch() {
    const scene = await open('scratch');
    /** Opens these cards and plays the turn out. Returns the number of samples that the grub has advanced. */
    async function turn(...cards: (string | Perk)[]): Promise<number> {
      // Reads a private field, as the index on the path shows moves exactly, and backward ones as
      // negative differences.
      const place = () => scene.chain['track'].movers[0].toIndex;
      const before = place();
      for (const card of (await scene.stack(...cards)).slice(0, cards.length)) await rub(card);
      await fire();
      // The round may end within this turn, so a result also ends the wait.
      await until(() => !scene.mode.isLocked || scene.round.result);
      return place() - before;
    }
    return { ...scene, turn };
  }

  test('a card opens when the finger lifts, and blanks alone cannot fire', async () => {
    const { mode, stack } = await scratch();
    const toast = vi.spyOn(TipMgr, 'showToast');
    const [, bad, blank] = await stack('攻击+5', '攻击-10');
    const isGrey = () => mode.auto_ui.openGameBtn.getComponent(Sprite)!.grey;
    await rub(blank);
    await fire();
    // The blank did open, yet firing only raised a toast and started no turn.
    expect([seen('foil', blank), mode.isLocked, toast.mock.lastCall]).toEqual([null, false, ['暂未获得']]);
    expect(isGrey()).toBe(true);

    const finger = await startRub(bad);
    expect(shown('typeDes2')).toBe('负面加成X1');
    // Lifted far from the card, which opens all the same. Only now does the count of negative
    // cards left drop from 1 to 0.
    await finger.up(point(5, 5));
    expect(['typeDes1', 'typeDes2', 'xiao_1FaceDes'].map((name) => shown(name))).toEqual([
      '正面加成X1',
      '负面加成X0',
      '攻击-10',
    ]);
    expect(isGrey()).toBe(false);
  });

  test('a tap anywhere on a card opens it, so nobody can peek', async () => {
    const { mode, stack } = await scratch();
    const cards = await stack();
    for (const [i, { worldPosition: centre }] of cards.entries()) {
      // Each card is tapped at a different spot of a 3 × 3 pattern: the first at (-105, -79) from
      // its centre, the fifth at (0, 1), the last at (105, 81).
      const spot = point(centre.x + 105 * ((i % 3) - 1), centre.y + 80 * (Math.floor(i / 3) - 1) + 1);
      await (await new Finger(2).down(spot)).up();
    }
    expect(mode.board.cards.map(({ isOpen }) => isOpen)).toEqual(Array(9).fill(true));
  });

  test('firing applies only the opened cards, even while a second finger rubs another', async () => {
    const { mode, chain, stack } = await scratch();
    const cards = await stack('攻击+50', '连发+5', '弹道+2', '怪物血量+500', '攻击+200');
    for (const card of cards.slice(0, 4)) await rub(card);
    // This card is still under the finger when the shot is fired, so its +200 must not count.
    const finger = await startRub(cards[4]);
    await fire();
    await finger.up();
    expect([seen('foil'), seen('MaskNode', cards[4]), mode.ScratchCard_OpenList]).toEqual([null, null, []]);
    await until(() => !mode.isLocked);
    // Damage 1 + 50, six rounds and three lanes take 918 HP. With the fifth card, the damage would
    // be 251 a hit.
    expect(chain.GetDragonHp()).toBe(300_500 - 51 * 6 * 3);
    expect([cards[0].isValid, seen('xiao_1Face')]).toEqual([false, null]);
  });

  test("a volley's hits add up in one damage number", async () => {
    const { chain, stack } = await scratch();
    await rub((await stack('弹道+2'))[0]);
    await fire();
    // Three lanes with a damage of 1 each: the overlay must show one "3", not three times "1".
    await until(() => chain.GetDragonHp() === 300_000 - 3);
    await steps(1);
    const numbers = chain.overlay.node
      .getComponentsInChildren(Item_Hurt_MiNi)
      .filter(({ node }) => node.active);
    expect(numbers.map(({ txt_hurt }) => txt_hurt.string)).toEqual(['3']);
  });

  test('a skill fires once, before the plain shots', async () => {
    const { chain, perk, turn } = await scratch();
    // The copy fixes the skill to number 9 and leaves the deck's perk unchanged. The factor is 1 +
    // 2 = 3, hence 68 × 3 = 204, counted four times. The plain shots add 1 in this turn and 1 + 5
    // = 6 in the next, where the skill must not fire again.
    await turn({ ...perk('技能'), attr: 9 }, '技能伤害+2倍');
    await turn('攻击+5');
    expect(chain.GetDragonHp()).toBe(300_000 - 68 * 3 * 4 - 1 - 6);
  });

  test('the odds shift once after every turn, frozen or not', async () => {
    const { mode, turn } = await scratch();
    await turn('攻击+5');
    await turn('冰冻1回合');
    // Each turn takes 7 points from the first group: 100, 93, 86. Had the frozen turn not counted,
    // 93 would remain.
    expect(mode.deck.positive.groups.map(({ odds }) => odds)).toEqual([86, 4, 4, 6]);
  });

  test('frozen turns are no moves, and a knock-back undoes moves', async () => {
    const { chain, turn } = await scratch();
    const start = chain.head.node.position;
    const step = await turn('攻击+5');
    expect([step > 0, await turn('冰冻2回合'), await turn('攻击+5'), !!seen('Freezing')]).toEqual([
      true,
      0,
      0,
      true,
    ]);
    await turn('攻击+5');
    // Two real moves in four turns leave three snapshots; the frozen turns add none.
    expect([seen('Freezing'), chain.snapshotCount]).toEqual([null, 3]);
    await turn('击退1步', '冰冻1回合');
    // Only one move is left to undo here, so stepping back by two and returning to the start
    // together cover just that first step.
    expect(await turn('击退2步', '打回起点', '冰冻1回合')).toBe(-step);
    // A precision of -1 allows a difference of up to 5 units.
    expect(chain.head.node.x).toBeCloseTo(start.x, -1);
  });

  // The order of opening matters: 75 × 1.7 × 0.5 = 63.75, but with the rage last only 75 × 0.5 =
  // 37.5 remains. The last two rows meet the limits: 75 halved twice would be 18.75, and raised
  // twice 168.75.
  test.each([
    [['怪物狂暴', '基础移速-50%'], 63.75],
    [['基础移速-50%', '怪物狂暴'], 37.5],
    [['基础移速-50%', '基础移速-50%'], 30],
    [['基础移速+50%', '基础移速+50%'], 120],
  ])('%j leave a speed of %d', async (cards, speed) => {
    const { chain, turn } = await scratch();
    await turn(...cards);
    expect(chain.getDragonSpeed()).toBeCloseTo(speed);
  });

  test("the grub's HP can be multiplied only up to its cap", async () => {
    const { chain, turn } = await scratch();
    await turn('怪物血量x2');
    // Doubled to 600,000, less the turn's plain shot of 1.
    expect(chain.GetDragonHp()).toBe(599_999);
    // Negative damage heals, which lifts the HP so far that tripling must hit the cap of
    // 9,999,999,999. The shot then takes 1.
    chain.HitAllBody(-6e9);
    await turn('怪物血量x3');
    expect(chain.GetDragonHp()).toBe(9_999_999_998);
  });

  test.each([
    ['win', ['攻击+200', '连发+10', '弹道+5']],
    ['fail', ['基础移速+50%']],
  ])('a battle ends with a %s', async (result, cards) => {
    const { round, turn } = await scratch();
    for (let i = 0; i < 40 && !round.result; i++) await turn(...cards);
    expect(round.result).toBe(result);
  });
});

describe('the line of fire', { timeout: 120_000 }, () => {
  useSideStage();

  test.each(['scratch', 'poke'])('%s: all five lanes hit at every stop on the path', async (game) => {
    const { round, mode, chain, perk } = await open(game);
    const hits: number[] = [];
    while (!round.result) {
      const hp = chain.GetDragonHp();
      // The slowest grub stops most often.
      chain.dragonSpeed = mode.controlData.dragonMinSpeed;
      // Skips the cards and their gestures, so the same steps serve both games. Six lanes are
      // asked for, and the cap leaves five.
      mode.ScratchCard_OpenList.push(perk('弹道+5'));
      mode['onOpenGame']();
      await until(() => !mode.isLocked || round.result);
      // Each bullet takes 1 HP, so a lane that misses at this stop would show as 4.
      hits.push(hp - chain.GetDragonHp());
    }
    expect(hits).toEqual(hits.map(() => 5));
  });
});

describe('hole poking', { timeout: 120_000 }, () => {
  useSideStage();

  async function poking() {
    const scene = await open('poke');
    const mode = scene.mode as ScratchCardGame2;
    async function poke(count: number): Promise<void> {
      for (let i = 0; i < count; i++) {
        // A tap during a turn or under the showcase would not count as a poke, so both must be
        // over first.
        await until(() => !mode.isLocked && !mode.auto_ui.CardListMask.active);
        await wait(0.6);
        await tap(mode.blisters.find(({ isPoked }) => !isPoked)!.node);
        await wait(1.3);
      }
    }
    return { ...scene, mode, poke };
  }

  test.each([
    [BLANK, 1.2],
    ['攻击+5', 2.7],
  ])('the third poke, on %s, fires after %d s, and a fourth does nothing', async (third, seconds) => {
    const { mode, stack, poke } = await poking();
    const cards = await stack(BLANK, BLANK, third);
    await poke(2);
    // This hole is open already, so the tap must not use up the last poke.
    await tap(cards[0]);
    expect(shown('OpenCountLabel')).toBe('还可以戳1次');
    await tap(cards[2]);
    await tap(cards[3]);
    // Checks 0.15 s before the deadline and again 0.15 s after it, so the volley can be neither
    // early nor late.
    await wait(seconds - 0.15);
    expect(mode.boshuId).toBe(0);
    await wait(0.3);
    expect([mode.boshuId, mode.blisters.filter(({ isPoked }) => isPoked).length]).toEqual([1, 3]);
  });

  test('a showcase that was closed by touch does not cut the next one short', async () => {
    const { stack, poke } = await poking();
    const cards = await stack('攻击+5', '攻击-10');
    await poke(1);
    // Closes the first showcase by hand. If its timer lived on, it could close the second one
    // before the label is read.
    await tap(seen('ShowNode')!);
    await tap(cards[1]);
    await wait(2);
    expect(shown('itemDes')).toBe('攻击-10');
  });

  test('a re-deal in the middle of a turn keeps the turn, and the deck never runs out', async () => {
    const { mode, chain, stack, poke } = await poking();
    // Keeps the grub in place, so that twenty turns cannot end the round.
    vi.spyOn(chain, 'MoveOne').mockReturnValue(0);
    const cards = await stack(...Array<string>(21).fill(BLANK), '攻击+50');
    // Six full turns and one poke. Two more complete the seventh turn, and card 21 then opens the
    // eighth.
    await poke(19);
    expect(seen('openGameBtn')).toBeNull();
    await poke(2);
    await until(() => !mode.isLocked);
    await tap(cards[21]);
    await tap(seen('openGameBtn')!);
    expect([cards[0].isValid, seen('openGameBtn'), shown('typeDes1')]).toEqual([false, null, '正面加成X20']);

    await wait(2);
    await stack();
    await poke(2);
    await until(() => !mode.isLocked);
    // The poke before the new deal and the two after it make one turn, the eighth, and the +50
    // from the old board still counts.
    expect([mode.boshuId, mode.loadout.bulletAtk]).toEqual([8, 50]);
    // Twelve more turns of three pokes: 8 + 12 = 20.
    await poke(36);
    await wait(2);
    expect(mode.boshuId).toBe(20);
  });

  test('from the 49th volley on the grub rages, more in every turn, and the player is told', async () => {
    const { mode, chain, stack, poke } = await poking();
    const turns: unknown[] = [];
    vi.spyOn(chain, 'MoveOne').mockImplementation(() => {
      // The quotient leaves just the factor of the rage, whatever the base speed.
      turns.push([shown('rageLabel'), chain.getDragonSpeed() / chain.dragonSpeed]);
      return 0;
    });
    await stack();
    mode.boshuId = 45;
    await poke(3);
    await until(() => !mode.isLocked);
    // Drops the record of the 46th turn. The array is emptied, not replaced, because the mock
    // holds on to it.
    turns.length = 0;
    // Four turns, 47 to 50: two with a countdown, then the rage at 1.7 and at 1.7² = 2.89.
    await poke(12);
    await until(() => turns.length === 4);
    expect(turns).toEqual([
      ['2回合后狂暴', 1],
      ['1回合后狂暴', 1],
      ['怪物狂暴x1', 1.7],
      ['怪物狂暴x2', 1.7 ** 2],
    ]);
  });
});
