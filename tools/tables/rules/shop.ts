import { ContentError } from '../../content/files';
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

/** The weapons whose deals have the ids 3 to 44, in this order. */
const FIRST_WEAPONS = [1, 3, 4, 5, 6, 7, 8, 9, 11, 13, 14, 15, 18, 19, 21, 22, 23, 24, 25, 26, 27];

/**
 * The id of a weapon's first deal. Saved shops refer to deals by id, so adding or hiding a weapon must not change the
 * ids of the others.
 */
function firstDealOf(weaponId: number): number {
  const index = FIRST_WEAPONS.indexOf(weaponId);
  return index < 0 ? 10_000 + 2 * weaponId : 3 + 2 * index;
}

function weaponDeals(): Authored<'todayShop'>[] {
  return shownWeapons()
    .filter((weapon) => weapon.id !== BOOK)
    .flatMap((weapon) => {
      const deals = DEALS[Number(weapon.quality) - 1];
      if (!deals) throw new ContentError(`"dragonskill" row ${weapon.id} needs a quality from 1 to 4.`);
      return [
        { currency: GOLD, deal: deals.gold },
        { currency: DIAMONDS, deal: deals.diamonds },
      ].map(({ currency, deal: [count, price] }, i) => ({
        id: firstDealOf(weapon.id) + i,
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
