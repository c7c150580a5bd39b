import { Excel, type Row } from '@/excel';

/** The purchases: the riders' level, a melee defender, a ranged defender, and the packing level. */
export type Goods = 'up' | 'melee' | 'long' | 'pack';

/** The value of `Charactertype` and `qishoutype` for melee defenders. */
const MELEE = 1;
const RANGED = 2;
/** A price is paid in at most this many instalments. */
const INSTALMENTS = 10;

/** The food store, the two levels, and the instalments that have been paid towards each purchase. */
export class Game44Shop {
  myFood = 0;
  /** Both levels count from 0. */
  curUpLevel = 0;
  curPackLevel = 0;
  readonly paid: Record<Goods, number> = { up: 0, melee: 0, long: 0, pack: 0 };

  private readonly upData = [...Excel.waimaizhiwanglevelup_all.values()];
  private readonly packData = [...Excel.waimaizhiwangchanchu_all.values()];
  private readonly roleLevels = [...Excel.waimaizhiwangjueselevel_all.values()];
  private readonly shortRoleData = this.roleLevels.filter((row) => row.Charactertype === MELEE);
  private readonly longRoleData = this.roleLevels.filter((row) => row.Charactertype !== MELEE);

  get curPackData(): Row<'waimaizhiwangchanchu'> {
    return this.packData[this.curPackLevel];
  }

  /** The current level's row for a kind of defender. */
  getCurRoleDataByType(type: number): Row<'waimaizhiwangjueselevel'> {
    return (type === MELEE ? this.shortRoleData : this.longRoleData)[this.curUpLevel];
  }

  /** The row of the defender that a circle sells. */
  riderOf(goods: 'melee' | 'long'): Row<'waimaizhiwangjueselevel'> {
    return this.getCurRoleDataByType(goods === 'melee' ? MELEE : RANGED);
  }

  /** Undefined once the highest level has been reached. */
  priceOf(goods: Goods): number | undefined {
    if (goods === 'up') return this.upData.at(this.curUpLevel + 1)?.Consumption;
    if (goods === 'pack') return this.packData.at(this.curPackLevel + 1)?.Consumption;
    return this.riderOf(goods).Consumption;
  }

  /** Pays one instalment. Returns true if that completes the purchase; a level has then been raised. */
  pay(goods: Goods): boolean {
    const price = this.priceOf(goods);
    if (price === undefined) return false;
    const amount = Math.min(Math.ceil(price / INSTALMENTS), price - this.paid[goods], this.myFood);
    this.myFood -= amount;
    this.paid[goods] += amount;
    if (this.paid[goods] < price) return false;
    this.paid[goods] = 0;
    if (goods === 'up') this.curUpLevel++;
    else if (goods === 'pack') this.curPackLevel++;
    return true;
  }
}
