import { clock, type Alarm } from '@/engine';
import { log, warn } from '../core/Console';

const INTERVAL_MS = 30_000;
/** The check stops once this many lists have been handled. */
const MAX_LISTS = 10;
/** A request that the store never answers pauses the check no longer than this. */
export const MAX_PAUSE_MS = 120_000;

export enum OrderType {
  Failed,
  Fix,
  Gift,
}

/** An order that the store still holds as undelivered. */
export interface UnfinishedOrder {
  readonly orderNo: string;
  readonly prodId: string;
  readonly order_type: OrderType;
  readonly quantity?: number;
}

/** Whether the goods are granted and saved. Only then is the order acknowledged, so a promise holds that back. */
export type Granted = boolean | Promise<boolean>;

export type DeliverOrder = (order: UnfinishedOrder) => Granted;

/** One of the store's lists of unfinished orders. */
export interface OrderList {
  query(callback: (orders: UnfinishedOrder[]) => void): void;
  acknowledge(orderNo: string): void;
}

/** Polls the store for unfinished orders, except while another store request is running. */
export class OrderCheck {
  private deliver: DeliverOrder | null = null;
  private timer: Alarm | null = null;
  private handledLists = 0;
  private readonly pauses = new Map<unknown, Alarm>();
  /** The orders whose goods are still being saved. */
  private readonly unsaved = new Set<string>();

  constructor(private readonly lists: readonly OrderList[]) {}

  get isPaused(): boolean {
    return this.pauses.size > 0;
  }

  pause(reason: unknown): void {
    log('Pay pause check', true);
    this.pauses.get(reason)?.cancel();
    this.pauses.set(
      reason,
      clock.after(MAX_PAUSE_MS, () => this.resume(reason)),
    );
  }

  resume(reason: unknown): void {
    this.pauses.get(reason)?.cancel();
    if (this.pauses.delete(reason)) log('Pay pause check', this.isPaused);
  }

  start(deliver: DeliverOrder): void {
    this.deliver = deliver;
    this.timer?.cancel();
    this.run();
    this.timer = clock.every(INTERVAL_MS, () => {
      if (this.handledLists >= MAX_LISTS) this.timer?.cancel();
      else this.run();
    });
  }

  /** Starts over at once, even during a pause, because a paid order was left for this check to deliver. */
  restart(): void {
    for (const reason of this.pauses.keys()) this.resume(reason);
    this.handledLists = 0;
    if (this.deliver) this.start(this.deliver);
  }

  /**
   * Calls back once it is known whether the goods are saved. The store may report the order again meanwhile; those reports
   * are ignored, so that it is acknowledged once.
   */
  whenGranted(orderId: string, granted: Granted, next: (isGranted: boolean) => void): void {
    if (typeof granted === 'boolean') return next(granted);
    if (this.unsaved.has(orderId)) return;
    this.unsaved.add(orderId);
    void granted.then((isGranted) => {
      this.unsaved.delete(orderId);
      next(isGranted);
    });
  }

  private run(): void {
    if (this.isPaused) return log('Pay 暂停核查');
    for (const list of this.lists) list.query((orders) => this.handle(list, orders));
  }

  private handle(list: OrderList, orders: readonly UnfinishedOrder[]): void {
    if (this.isPaused) return log('Pay 暂停核查 暂时不发送核查奖励');
    for (const order of orders) {
      log('未完成订单', order.order_type, order.orderNo, order.prodId);
      this.whenGranted(order.orderNo, this.deliver?.(order) ?? false, (isGranted) => {
        if (isGranted) list.acknowledge(order.orderNo);
        else warn('未完成订单 奖励发送失败');
      });
    }
    this.handledLists++;
  }
}
