import { clock } from '@/engine';
import { MAX_PAUSE_MS } from './OrderCheck';

export interface PurchaseRequest {
  productID: string;
  /** Passed on to the store. */
  ext?: string;
  /** Must return true once the goods are granted and saved; only then is the order acknowledged. */
  success?(productID: string, orderId: string, quantity: number): boolean;
  fail?(productID: string, orderId: string, message: string): void;
}

export interface Purchase {
  readonly request: PurchaseRequest;
  readonly startedAt: number;
  /** The order may belong to another request, so a payment must not deliver this one's product. */
  isUncertain: boolean;
}

/**
 * Matches the store's callbacks to purchase requests. A callback names its order but not its product, so the first
 * callback of an order goes to the oldest request that has no order yet.
 */
export class PendingPurchases {
  private withoutOrder: Purchase[] = [];
  /** Null for an order that has ended or that no request accounts for. */
  private readonly byOrder = new Map<string, Purchase | null>();

  /** Forgets old requests that the store has ignored; they would make every later purchase uncertain. */
  add(request: PurchaseRequest): Purchase {
    const now = clock.monotonic();
    const purchase = { request, startedAt: now, isUncertain: false };
    const recent = this.withoutOrder.filter(({ startedAt }) => now - startedAt < MAX_PAUSE_MS);
    this.withoutOrder = [...recent, purchase];
    return purchase;
  }

  /** The store has created the order. */
  open(orderId: string): void {
    if (orderId && !this.byOrder.has(orderId)) this.byOrder.set(orderId, this.takeOldest());
  }

  /** The order was paid or has failed. Returns its purchase the first time only. */
  close(orderId: string): Purchase | null {
    if (!orderId) return this.takeOldest();
    this.open(orderId);
    const purchase = this.byOrder.get(orderId) ?? null;
    this.byOrder.set(orderId, null);
    return purchase;
  }

  private takeOldest(): Purchase | null {
    const [oldest] = this.withoutOrder;
    const isAmbiguous = this.withoutOrder.some(
      ({ request, isUncertain }) => isUncertain || request.productID !== oldest.request.productID,
    );
    if (isAmbiguous) for (const purchase of this.withoutOrder) purchase.isUncertain = true;
    return this.withoutOrder.shift() ?? null;
  }
}
