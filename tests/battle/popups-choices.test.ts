/*
 * Checks how a battle deals cards, at two depths: PerkChoice is driven directly to count refreshes
 * and inspect offers, while chests, the coin dungeon and the perk list are tapped on real screens.
 * A test starts from a new player, opens a battle in which no weapon fires, and often trims the
 * equipped weapons or remaining perks to fix the size of the pool. Results are read from state
 * shared with the game: the perks in words, the refresh and video counters, and the battle status,
 * which pauses under a popup.
 */
import { beforeAll, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { EditBox, platform, Text, world } from '@/engine';
import { PropId } from '@/core/Const_Common';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { setLocal } from '@/core/LocalizationManager';
import { Excel } from '@/excel';
import { FREE_PER_DAY } from '@/platform/adPlaces';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { UIManager } from '@/ui/UIManager';
import { GameStatus } from '@/battle/Const_Game';
import { Logic_BuffControl } from '@/battle/Logic_BuffControl';
import { Logic_Game } from '@/battle/Logic_Game';
import { BoxType, refreshFavoursRare } from '@/battle/offers';
import { PerkChoice } from '@/battle/PerkChoice';
import { ChoiceCard } from '@/battle/ui/pop/ChoiceCard';
import { weaponFace, wordFace } from '@/battle/ui/pop/faces';
import { read, seen } from '../eyes';
import { Finger, tap } from '../finger';
import { until, wait } from '../time';
import { loadGame, newPlayer, openBattle, popups, press, slowVideos, toasts } from './popupStage';

beforeAll(loadGame);
beforeEach(newPlayer);

/**
 * Taken once when the module loads, so these tests see new perks only as long as Logic_BuffControl
 * changes this array in place instead of replacing it.
 */
const { words } = Logic_BuffControl;
const carried = () => Logic_Game.gamePlayer!.instanceMap.size;
/**
 * Inactive cards are skipped, so the length also tells how many cards are on offer.
 */
const titles = () =>
  world
    .getComponentsInChildren(ChoiceCard)
    .filter(({ node }) => node.activeInTree)
    .map(({ perkName }) => perkName.string);

/**
 * Reuses a running battle, so one test can open several chests in a row. It returns once the popup
 * is listed, before its opening animation is over; press waits for that, a direct tap doesn't.
 */
async function openBox(boxtype = BoxType.perk) {
  const battle = UIManager.getViewByName('game', 'UI_Game') ?? (await openBattle());
  battle.addOpenGameWord(boxtype);
  await until(() => popups().includes('UI_GameWord'));
  return battle;
}

describe('refreshes', () => {
  /** Refreshes until no refresh is left, and returns the result of each. */
  function exhaust(choice: PerkChoice, each = () => {}): string {
    const said: string[] = [];
    // nextRefresh is read again after each refresh, and null ends the loop. The entry is noted
    // before it is spent, so "free 1" is the last free one.
    for (let next = choice.nextRefresh; next; next = choice.nextRefresh) {
      said.push(`${next.isFree ? 'free' : 'video'} ${next.left}`);
      choice.refresh();
      each();
    }
    return said.join(', ');
  }

  test('from the role and cards are used first, and recalculating attributes restores none', async () => {
    await openBattle();
    // These two add to the one free refresh that a battle has without them, which gives the "free
    // 3" below.
    HallMgr.vipAttribute.ciTiaoResetCount = 2;
    expect(exhaust(new PerkChoice(BoxType.perk), () => HallMgr.GetZhanLi())).toBe(
      'free 3, free 2, free 1, video 3, video 2, video 1',
    );
    // Choices of one battle draw on the same allowance, so a new chest finds nothing left; only
    // the next battle refills it.
    expect(new PerkChoice(BoxType.good).nextRefresh).toBeNull();
    Logic_Game.backHome(true);
    await until(() => Logic_Game.status === GameStatus.playing);
    expect(exhaust(new PerkChoice(BoxType.weapon))).toBe('free 3, free 2, free 1, video 3, video 2, video 1');
  });

  test("a hard level's gift has its own refreshes, and taking all of it is not counted", async () => {
    await openBattle();
    const gift = new PerkChoice(BoxType.gift);
    expect(exhaust(gift)).toBe('free 2, free 1, video 1');
    gift.takeAll();
    // Taking all cards of an ordinary chest lowers wordhuodecount from 2 to 1. The gift adds its
    // three perks and leaves the 2 alone.
    expect([words.length, GameGlobalVariable.wordhuodecount]).toEqual([3, 2]);
    expect(exhaust(new PerkChoice(BoxType.perk))).toBe('free 1, video 3, video 2, video 1');
  });

  /** Takes perks until only some are left to offer. */
  function leaveWords(count: number): void {
    // The candidates are fetched anew after each push, because the perks already taken affect what
    // can still be offered.
    for (
      let left = Logic_BuffControl.weaponWords();
      left.length > count;
      left = Logic_BuffControl.weaponWords()
    )
      words.push(left.at(-1)!.id);
  }

  test.each([BoxType.perk, BoxType.weapon, BoxType.good])(
    'always deal a new card (chest type %i)',
    async (boxtype) => {
      await openBattle();
      HallMgr.vipAttribute.ciTiaoResetCount = 30;
      // Few candidates are left, so that chance alone would often deal the same cards.
      PlayerDataMgr.dressUpArray.fill(0, 5);
      // A weapon chest draws from the equipped weapons: five, less the one carried from the start,
      // leaves four. The other chests draw perks, so that pool is cut to four as well.
      if (boxtype !== BoxType.weapon) leaveWords(4);
      const choice = new PerkChoice(boxtype);
      const ids = () => [...choice.offer.words, ...choice.offer.weapons].map(({ id }) => id);
      for (let i = 0; i < 30; i++) {
        const before = ids();
        choice.refresh();
        // An offer has three cards. A fourth id in the union proves that the refresh dealt one
        // that wasn't there before.
        expect(new Set([...before, ...ids()]).size).toBeGreaterThan(3);
      }
    },
  );

  test("aren't offered if no other card is left", async () => {
    await openBattle();
    // Four equipped weapons less the carried one leave three, as many as the perks left below, so
    // an offer already shows its whole pool.
    PlayerDataMgr.dressUpArray.fill(0, 4);
    leaveWords(3);
    for (const boxtype of [BoxType.perk, BoxType.weapon, BoxType.good])
      expect(new PerkChoice(boxtype).nextRefresh).toBeNull();
  });

  // Each row after the first changes one condition of the first, which shows that this condition
  // alone withdraws the promise.
  test.each([
    ['', { levelId: 5 }, BoxType.perk, true],
    ['not on a hard level, which has no bonus', { levelId: 5, levelNanDu: 1 }, BoxType.perk, false],
    ['not if the next cards are scripted', { levelId: 1 }, BoxType.perk, false],
    ['not for the best perks', { levelId: 5 }, BoxType.good, false],
  ])('promise better odds where they have them: %s', async (_, level, boxtype, promised) => {
    await openBattle(level);
    expect(refreshFavoursRare(new PerkChoice(boxtype).offer)).toBe(promised);
  });

  test("continue the level's script, and favour rare perks by its bonus", async () => {
    await openBattle();
    const draw = vi.spyOn(Logic_BuffControl, 'getRandomWords');
    const { entryChoose, autogiftweight, giftweight } = Excel.dragonlevel(1)!;
    const choice = new PerkChoice(BoxType.perk);
    const ids = () => new Set(choice.offer.words.map(({ id }) => id));
    // The first value of a script row isn't a card, so it is cut off. Sets are compared because
    // the order of dealing doesn't matter.
    expect(ids()).toEqual(new Set(entryChoose[0].slice(1)));
    choice.refresh();
    expect(ids()).toEqual(new Set(entryChoose[1].slice(1)));
    // Creating the choice already draws once, so there are two calls: the first deal uses
    // autogiftweight, the refresh giftweight.
    expect(draw.mock.calls.map(([, bonus]) => bonus)).toEqual([autogiftweight[0], giftweight[0]]);
  });
});

describe('a chest', () => {
  test('grants only the tapped card; with two chests the battle waits for the second', async () => {
    const battle = await openBox();
    battle.addOpenGameWord(BoxType.weapon);
    await wait(0.7);
    const [, title] = titles();
    await tap(seen('slot2')!);
    // The chest has already accepted slot2. These taps land while it closes and must neither take
    // a second card nor spend a refresh or a video.
    for (const name of ['slot1', 'refreshBtn', 'allBtn']) await tap(seen(name)!);
    expect(words.map((id) => Excel.dragonword(id)!.citiaobiaoti)).toEqual([title]);
    expect([Logic_Game.freeRefreshCount, Logic_Game.gameVideoCount]).toEqual([0, 0]);
    await wait(0.7);
    expect([read('heading'), seen('allBtn'), Logic_Game.status]).toEqual([
      '武器选择',
      null,
      GameStatus.pause,
    ]);
    await press('slot1');
    await wait(0.6);
    expect([carried(), popups(), Logic_Game.status]).toEqual([2, [], GameStatus.playing]);
  });

  test('ignores a finger that was already down for the battle', async () => {
    await openBattle();
    const dragging = await new Finger(1).down({ x: 375, y: 750 });
    await openBox();
    await wait(0.2);
    // This finger lands while the chest is still opening, and the other one was down before it
    // opened, so lifting either over a card takes nothing.
    const landing = await new Finger(2).down(seen('slot1')!);
    await wait(1);
    await dragging.up(seen('slot2')!);
    await landing.up();
    expect(words).toEqual([]);
  });

  test('offers perks once all weapons are held, and closes by itself when empty', async () => {
    // Only the first weapon stays equipped, and it is carried from the start. The weapon chest
    // therefore deals perks, which is why allBtn, hidden for weapons, can be pressed.
    PlayerDataMgr.dressUpArray.fill(0, 1);
    const battle = await openBox(BoxType.weapon);
    await press('allBtn');
    await wait(1);
    expect([words.length, GameGlobalVariable.wordhuodecount, popups()]).toEqual([3, 1, []]);
    vi.spyOn(Logic_BuffControl, 'getRandomWords').mockReturnValue([]);
    battle.addOpenGameWord();
    await wait(0.3);
    expect([toasts, popups(), Logic_Game.status]).toEqual([['词条全部获取完毕'], [], GameStatus.playing]);
  });

  test('without an ad provider offers all cards once per battle, and only the refreshes left today', async () => {
    // Leaves one free video for today, so the daily limit is reached before the three video
    // refreshes of the battle.
    while (HallMgr.getFreeVideoCount() < FREE_PER_DAY - 1) HallMgr.addFreeVideo();
    await openBox();
    const counts = () => [seen('refreshBtn') && read('refreshCount'), seen('allBtn') && read('allCount')];
    const all = '剩余次数: <color=#FFD65C>1/1</color>';
    expect(counts()).toEqual(['1次', all]);
    await press('refreshBtn');
    // The free refresh is gone, and of the three for a video only one is left today. Taking all
    // cards has its own limit and still shows 1/1 afterwards.
    expect(counts()).toEqual(['1/3', all]);
    await press('refreshBtn');
    expect(counts()).toEqual([null, all]);
    await press('allBtn');
    await wait(0.7);
    UIManager.getViewByName('game', 'UI_Game')!.addOpenGameWord();
    await wait(0.7);
    expect([words.length, ...counts()]).toEqual([3, null, null]);
  });

  test('is locked while a video plays, and a skipped video costs nothing', async () => {
    const endVideo = slowVideos();
    await openBox();
    await press('refreshBtn');
    expect([read('refreshLabel'), read('refreshCount')]).toEqual(['刷新', '3/3']);
    await press('refreshBtn');
    // The video started by the second refresh is still playing, so this tap must not take the
    // card.
    await press('slot1');
    await endVideo('skipped');
    expect([words, read('refreshCount')]).toEqual([[], '3/3']);
    await press('refreshBtn');
    await endVideo('watched');
    expect([read('refreshCount'), Logic_Game.gameVideoCount]).toEqual(['2/3', 1]);
  });

  test('that is taking a card turns a late video into a voucher', async () => {
    const endVideo = slowVideos();
    await openBox();
    await press('refreshBtn');
    await press('refreshBtn');
    // The game is visible again but the video has no result yet. The cards unlock, and the reward
    // that arrives after the choice has no refresh left to pay for.
    endVideo.comeBack();
    await press('slot1');
    await endVideo('watched');
    expect([words.length, PlayerDataMgr.GetPropById(PropId.免广卡)]).toEqual([1, 1]);
  });

  test('that has closed ignores a video that ends late', async () => {
    const endVideo = slowVideos();
    await openBox();
    await press('allBtn');
    Logic_Game.backHome(true);
    await wait(0.5);
    await endVideo('watched');
    expect([words, Logic_Game.gameVideoCount, GameGlobalVariable.wordhuodecount]).toEqual([[], 0, 2]);
  });

  test('lets only developers choose its perks', async () => {
    await openBox();
    expect(seen('picker')).toBeNull();
    await press('slot1');
    await until(() => popups().length === 0);
    platform.devTools = true;
    // The flag is global and newPlayer doesn't reset it, so it would leak into later tests.
    onTestFinished(() => void (platform.devTools = false));
    await openBox(BoxType.weapon);
    seen('id1')!.getComponent(EditBox)!.string = '9';
    await press('pickBtn');
    await press('slot1');
    expect(words.at(-1)).toBe(9);
  });

  test("explains its buttons at a new player's second perk choice, and points at the refresh", async () => {
    // Undoes the entry by which newPlayer marks this guide as finished.
    HallMgr.hallData.unlockIds.length = 0;
    for (const boxtype of [BoxType.perk, BoxType.weapon]) {
      await openBox(boxtype);
      expect(seen('extras')).toBeNull();
      await press('slot1');
      await until(() => popups().length === 0);
    }
    await openBox();
    await until(() => seen('shouZhiNode') !== null);
    // Ignored while the guide points at the refresh: the single perk counted below comes from the
    // first chest.
    await press('slot1');
    await press('refreshBtn');
    expect([words.length, Logic_Game.freeRefreshCount, seen('GuideMask')]).toEqual([1, 1, null]);
  });
});

describe('the coin dungeon', () => {
  // After the title come the weapons equipped, the buttons tapped, the cards on offer before each
  // tap, and the weapons carried at the end. The dungeon starts with none, so "one, then all"
  // gives 1 + 3 = 4.
  test.each([
    ['one card at a time', 5, ['slot3', 'slot1', 'slot2'], [3, 3, 3], 3],
    ['all at once', 5, ['allBtn'], [3], 3],
    ['one, then all', 5, ['slot1', 'allBtn'], [3, 3], 4],
    ['with fewer than three equipped', 2, ['slot1', 'slot1'], [2, 1], 2],
  ])('arms the player: %s', async (_, equipped, taps, offered, armed) => {
    PlayerDataMgr.dressUpArray.fill(0, equipped);
    await openBattle({ isCoinDungeon: true });
    const cards = [];
    for (const name of taps) {
      await wait(0.8);
      cards.push(titles().length);
      await press(name);
    }
    await wait(1);
    expect([cards, carried(), popups().includes('UI_GameWeapon')]).toEqual([offered, armed, false]);
  });

  test('has three refreshes, which always deal a new weapon', async () => {
    PlayerDataMgr.dressUpArray.fill(0, 4);
    await openBattle({ isCoinDungeon: true });
    for (let i = 0; i < 3; i++) {
      await wait(0.8);
      const before = titles();
      await press('refreshBtn');
      await wait(0.8);
      // With four weapons equipped and three shown, a union of four means that the one left out
      // before has been dealt.
      expect(new Set([...before, ...titles()]).size).toBe(4);
    }
    expect([seen('refreshBtn'), Logic_Game.gameVideoCount]).toEqual([null, 3]);
  });

  test("doesn't offer a refresh if no other weapon is left", async () => {
    PlayerDataMgr.dressUpArray.fill(0, 3);
    await openBattle({ isCoinDungeon: true });
    await wait(0.8);
    expect([titles().length, seen('refreshBtn')]).toEqual([3, null]);
  });
});

test('the list shows every perk taken, and the card of the one that is tapped', async () => {
  await openBattle();
  // Perk 1 is taken twice and must get two tiles, so five are expected.
  const taken = [1, 8, 1, 2, 10].map((id) => Excel.dragonword(id)!);
  Logic_BuffControl.addWords(taken);
  await press('yuLanBtnNode');
  await wait(0.7);
  const tiles = seen('tiles')!.children;
  await tap(tiles[1]);
  expect([tiles.length, titles(), Logic_Game.status]).toEqual([5, [taken[1].citiaobiaoti], GameStatus.pause]);
  await press('wordInfo');
  await press('closeBtn');
  expect([popups(), Logic_Game.status]).toEqual([[], GameStatus.playing]);
});

test.each(['hk', 'en', 'ja', 'ko', 'zh'] as const)('no card has small print in %s', async (language) => {
  await openBox();
  setLocal(language);
  onTestFinished(() => setLocal('zh'));
  const [card] = world.getComponentsInChildren(ChoiceCard);
  const faces = [
    ...[...Excel.dragonword_all.values()].map(wordFace),
    ...[...Excel.dragonskill_all.values()].filter(({ isshow }) => isshow !== -1).map(weaponFace),
  ];
  const tooSmall = faces.flatMap((face) => {
    card.fill(face);
    const size = (text: Text) => Math.round(text.fontSize * text.shrink);
    // Text fails if it is cut off or shrunk below 84% of its font size: at size 24 the limit is
    // 20.16, so 21 passes and 20 doesn't.
    return [card.perkName, card.desc]
      .filter((text) => size(text) < 0.84 * text.fontSize || text.flow.cut)
      .map((text) => `${size(text)}: ${text.string}`);
  });
  expect([...new Set(tooSmall)]).toEqual([]);
});
