import { between, range, round, type Authored } from '../rows';
import { sheet } from '../sheets';
import { shownWeapons } from './growth';

const GOLD = 1001;
const DIAMONDS = 1002;

/** By quality: shards and their price, for gold and for diamonds. */
const DEALS = [
  { gold: [10, 100], diamonds: [20, 20] },
  { gold: [6, 150], diamonds: [12, 30] },
  { gold: [4, 200], diamonds: [8, 40] },
  { gold: [1, 300], diamonds: [1, 60] },
];

/** The book comes with the first purchase alone. */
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

export function shopBoxLevel(): Authored<'shopBoxLevel'>[] {
  const rising = (first: number, tenth: number, last: number) => (level: number) =>
    Math.round(
      between(
        [
          [1, first],
          [10, tenth],
          [20, last],
        ],
        level,
      ),
    );
  const exp = (level: number) =>
    round(
      between(
        [
          [1, 300],
          [10, 15_000],
          [19, 400_000],
        ],
        level,
      ),
    );
  const normal = [rising(8, 100, 210), rising(1, 40, 140), () => 0];
  const fine = [rising(30, 540, 1540), rising(4, 250, 850), rising(0, 40, 140)];
  return range(1, 20).map((level) => ({
    id: level,
    level,
    exp: level < 20 ? exp(level) : '',
    moneyCount: 45 + 5 * level,
    rewards: normal.map((draws) => draws(level)),
    bigMoneyCount: 450 + 50 * level,
    bigRewards: fine.map((draws) => draws(level)),
  }));
}

export const jiJin = (): Authored<'jiJin'>[] =>
  range(1, 34).map((id) => ({
    id,
    level: id === 34 ? 999 : 10 + 30 * (id - 1),
    rewards: [[DIAMONDS, 100]],
    viprewards: [[DIAMONDS, 150 + 50 * id]],
  }));

/** Free and paid rewards of the battle pass take turns: diamonds, shards, boxes, gold. */
const PASS = [
  [
    [DIAMONDS, 50],
    [DIAMONDS, 200],
  ],
  [
    [2003, 10],
    [2004, 20],
  ],
  [
    [2006, 5],
    [2008, 3],
  ],
  [
    [GOLD, 1000],
    [GOLD, 5000],
  ],
  [
    [2004, 5],
    [2005, 8],
  ],
  [
    [2007, 3],
    [1004, 5],
  ],
];

export const zhanLing = (): Authored<'zhanLing'>[] =>
  range(1, 30).map((id) => {
    const [free, paid] =
      id === 30
        ? [
            [2009, 3],
            [2011, 2],
          ]
        : PASS[(id - 1) % PASS.length];
    return { id, needpoint: id === 1 ? 0 : 200, price: [DIAMONDS, 300], rewards: [free], viprewards: [paid] };
  });
