import { range, type Authored } from '../rows';
import { sheet } from '../sheets';
import { shownWeapons } from './growth';

const GOLD = 1001;
const DIAMONDS = 1002;

/** By weapon quality: [shard count, price] of the gold deal and of the diamond deal. */
const DEALS = [
  { gold: [10, 100], diamonds: [20, 20] },
  { gold: [6, 150], diamonds: [12, 30] },
  { gold: [4, 200], diamonds: [8, 40] },
  { gold: [1, 300], diamonds: [1, 60] },
];

/** The book is available only from the first-purchase gift. */
const BOOK = 10;

function weaponDeals(): Authored<'todayShop'>[] {
  let id = 2;
  return shownWeapons()
    .filter((weapon) => weapon.id !== BOOK)
    .flatMap((weapon) => {
      const { gold, diamonds } = DEALS[Number(weapon.quality) - 1];
      return [
        { currency: GOLD, deal: gold },
        { currency: DIAMONDS, deal: diamonds },
      ].map(({ currency, deal: [count, price] }) => ({
        id: ++id,
        propId: weapon.id,
        type: 1,
        count,
        showName: `${weapon.skillname}碎片`,
        cost: [currency, price],
        discount: [0.5, 0.7, 0.9, 1],
        weight: 5000,
        fixed: 0,
        buyCount: 1,
        adCount: 0,
      }));
    });
}

export const todayShop = (): Authored<'todayShop'>[] => [...sheet('todayShop'), ...weaponDeals()];

export const jiJin = (): Authored<'jiJin'>[] =>
  range(1, 34).map((id) => ({
    id,
    level: id === 34 ? 999 : 10 + 30 * (id - 1),
    rewards: [[DIAMONDS, 100]],
    viprewards: [[DIAMONDS, 150 + 50 * id]],
  }));
