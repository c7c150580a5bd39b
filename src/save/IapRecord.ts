import { CommonUtils } from '@/core/CommonUtils';
import { isValidAmount } from './amounts';
import { IapGlobalData, type PaidOrder } from './Const_Player';
import { DataManager } from './DataManager';
import { iapFields } from './recordFields';
import type { SaveRecord } from './SaveRecord';

const ordersIn = (record: SaveRecord | null): PaidOrder[] =>
  iapFields.paidOrders((record as Partial<IapGlobalData> | null)?.paidOrders, () => {}) ?? [];

/** The orders that `known` lacks. */
const newOrders = (known: readonly PaidOrder[], orders: readonly PaidOrder[]): PaidOrder[] =>
  orders.filter(({ orderId }) => !known.some((order) => order.orderId === orderId));

/** The part of `PlayerDataMgr` that records real-money purchases. */
export abstract class IapRecord extends DataManager {
  iapGlobalData = new IapGlobalData();

  SaveIapGlobalData(): void {
    this._save('iapGlobalData', this.iapGlobalData);
  }

  /** Saves without the upload throttle. Call after a purchase or a claim of a paid reward. */
  GMSaveIapGlobalData(): void {
    this._GMSave('iapGlobalData', this.iapGlobalData);
  }

  /** Resets all purchases. */
  ResetIapGlobal(): void {
    this.iapGlobalData = new IapGlobalData();
    this.SaveIapGlobalData();
  }

  get firstGiftBuyTime(): number {
    return this.iapGlobalData.firstGiftBuyTime;
  }

  addFirstGiftBuyTime(): void {
    this.iapGlobalData.firstGiftBuyTime++;
    this.GMSaveIapGlobalData();
  }

  GetJiJinBuyTime(): number {
    return this.iapGlobalData.jiJinBuyTime;
  }

  AddJiJinBuyTime(): void {
    this.iapGlobalData.jiJinBuyTime++;
    this.GMSaveIapGlobalData();
  }

  /** Whether a row of the growth fund was claimed on its paid or its free track. */
  GetJiJinIdIsGet(rowId: number, paid: boolean): boolean {
    return this.fundRows(paid).includes(rowId);
  }

  /** Marks the row as claimed. */
  GetJiJinReward(rowId: number, paid: boolean): void {
    this.claim(this.fundRows(paid), rowId);
  }

  GetZhanLingIdIsGet(rowId: number, paid: boolean): boolean {
    return this.passRows(paid).includes(rowId);
  }

  GetZhanLingReward(rowId: number, paid: boolean): void {
    this.claim(this.passRows(paid), rowId);
  }

  /** The number of claimed battle pass rows. Unlike the methods above, true selects the free track. */
  GetZhanLingGetIdLength(free: boolean): number {
    return this.passRows(!free).length;
  }

  getZhanLingPoint(): number {
    return this.iapGlobalData.zhanLingPoint;
  }

  setZhanLingPoint(points: number): void {
    if (!isValidAmount(points, 'the battle pass points')) return;
    this.iapGlobalData.zhanLingPoint = points;
    this.SaveIapGlobalData();
  }

  addZhanLingPoint(points: number): void {
    this.setZhanLingPoint(this.getZhanLingPoint() + points);
  }

  /** Starts a new cycle of the battle pass. */
  ClearZhanLing(): void {
    Object.assign(this.iapGlobalData, { zhanLingPoint: 0, zhanLingGetIds: [], zhanLingVipGetIds: [] });
    this.GMSaveIapGlobalData();
  }

  GetZhanLingEndTime(): number {
    return this.iapGlobalData.zhanLingEndTime;
  }

  /** Extends the paid pass, or starts it now if it has expired. */
  AddZhanLingEndTime(milliseconds: number): void {
    if (!isValidAmount(milliseconds, 'the battle pass duration')) return;
    const { iapGlobalData } = this;
    iapGlobalData.zhanLingEndTime =
      Math.max(iapGlobalData.zhanLingEndTime, CommonUtils.GetCurrTimeCount()) + milliseconds;
    this.GMSaveIapGlobalData();
  }

  /** Doesn't save: delivering the order does. */
  rememberOrder(order: PaidOrder): void {
    const { paidOrders } = this.iapGlobalData;
    this.iapGlobalData.paidOrders = [...paidOrders, ...newOrders(paidOrders, [order])];
  }

  /** 0 for a card never bought, 999 for the lifetime card. */
  GetYueKaEndTime(cardId: number): number {
    return this.iapGlobalData.yueKaEndTime[cardId] ?? 0;
  }

  SetYueKaEndTime(cardId: number, end: number): void {
    if (!isValidAmount(end, `the end time of card ${cardId}`)) return;
    this.iapGlobalData.yueKaEndTime[cardId] = end;
    this.GMSaveIapGlobalData();
  }

  getTotalRevenue(): number {
    return this.iapGlobalData.totalRevenue;
  }

  /** Ignores an amount that is not a number, which a store may report. */
  addTotalRevenue(amount: number): void {
    if (!Number.isFinite(amount)) return;
    this.iapGlobalData.totalRevenue += amount;
    this.SaveIapGlobalData();
  }

  /** Whichever record wins, it knows the paid orders of both, so that the shop can deliver what it lacks. */
  protected override _merge(name: string, local: SaveRecord | null, cloud: SaveRecord): SaveRecord | null {
    const merged = super._merge(name, local, cloud);
    if (name !== 'iapGlobalData') return merged;
    const known = ordersIn(merged);
    const missing = newOrders(known, [...ordersIn(local), ...ordersIn(cloud)]);
    return missing.length > 0 ? ({ ...merged, paidOrders: [...known, ...missing] } as SaveRecord) : merged;
  }

  private fundRows(paid: boolean): number[] {
    return paid ? this.iapGlobalData.jiJinVipGetIds : this.iapGlobalData.jiJinGetIds;
  }

  private passRows(paid: boolean): number[] {
    return paid ? this.iapGlobalData.zhanLingVipGetIds : this.iapGlobalData.zhanLingGetIds;
  }

  private claim(rows: number[], rowId: number): void {
    if (rows.includes(rowId)) return;
    rows.push(rowId);
    this.GMSaveIapGlobalData();
  }
}
