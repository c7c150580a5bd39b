/*
 * Walks one player through the shop of the built game, from the free goods to the chests. The save
 * is prepared first, and each purchase is then checked against the diamonds and items in the saved
 * record. The steps build on each other: every expected balance includes the purchases before it.
 */
import { describe, expect, test } from 'vitest';
import { cantBrowse } from './limits';
import { useFighter } from './useFighter';

const PLAYER_RECORD = 'playerData-release-global';
const HALL_RECORD = 'hallSaveData-release-hallSaveData';
const DIAMONDS = 1002;
const GREEN_CHEST = 2006;

describe.skipIf(cantBrowse)('the shop in the built game', () => {
  const arrive = useFighter();

  test('a player takes the free goods, buys a deal and opens one chest and ten', async () => {
    const player = await arrive();
    await player.comeBackWith({
      'hallSaveData-release-levelData': { levelInfo: { 2: { levelId: 2, levelpro: {} } } },
      [PLAYER_RECORD]: {
        ...(await player.saved(PLAYER_RECORD)),
        propMap: { [DIAMONDS]: 1000 },
        guideMap: { gamePlay: 9, upEquipLevel: 3, upPlayerLevel: 3 },
      },
    });
    const held = async (item: number) => (await player.saved(PLAYER_RECORD)).propMap[item] ?? 0;
    const tabHasDot = () =>
      player.page.evaluate(() => window.hook!.find('tabShop')!.find('redPoint_dot')!.activeInTree);

    // The goods of a section all call their button `buyBtn`, and `press` goes by name. So the
    // button is renamed first, for example to `buy_poolShopFather_1`, which is unique.
    async function pressBuyIn(section: string, index: number): Promise<void> {
      await player.skip(1);
      await player.page.evaluate(
        ([name, i]) => void (window.hook!.find(name)!.children[i].find('buyBtn')!.name = `buy_${name}_${i}`),
        [section, index] as const,
      );
      await player.press(`buy_${section}_${index}`);
    }

    async function dismissReward(): Promise<void> {
      await player.notice('home_UI_GetItems');
      await player.skip(1);
      await player.page.mouse.click(10, 640);
      await player.skip(0.5);
    }

    await player.press('tabShop');
    await player.notice('Module_Shop');
    expect([await tabHasDot(), await player.sees('diamondShopFather')]).toEqual([true, false]);
    await pressBuyIn('poolShopFather', 0);
    await dismissReward();
    expect(await held(DIAMONDS)).toBe(1100);

    await pressBuyIn('poolShopFather', 1);
    const price = Number((await player.notice('richLabel')).text);
    await player.press('richLabel');
    await dismissReward();
    // The price is the one that the popup showed. At a price of 100, 1000 of the 1100 diamonds
    // would remain.
    expect([await held(DIAMONDS), await held(GREEN_CHEST)]).toEqual([1100 - price, 5]);

    await player.press('goldNode_addBtn');
    await pressBuyIn('goldShopFather', 0);
    await dismissReward();
    // The dot was there before the free goods were taken, and must go with the last of them.
    expect(await tabHasDot()).toBe(false);

    for (const button of ['ptBuyBtn', 'ptTenBuyBtn']) {
      await player.press(button);
      await dismissReward();
    }
    expect((await player.notice('lvUpLabel')).text).toBe('Lv.1 > Lv.2');
    // One chest and ten chests cost 550 diamonds together.
    expect(await held(DIAMONDS)).toBe(1100 - price - 550);
    expect(await player.saved(HALL_RECORD)).toMatchObject({ boxLevel: 1, boxExp: 250 });
  });
});
