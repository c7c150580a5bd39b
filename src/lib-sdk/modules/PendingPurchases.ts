import { clock } from '@/engine';
import { MAX_PAUSE_MS, type Granted } from './OrderCheck';

export interface PurchaseRequest {
  productID: string;
  /** Passed on to the store. */
  ext?: string;
  success?(productID: string, orderId: string, quantity: number): Granted;
  fail?(productID: string, orderId: string, message: string): void;
}

export interface Purchase {
  readonly request: PurchaseRequest;
  readonly startedAt: number;
  /** The first id that the store gave the order; empty until then. It may report the payment under another id. */
  orderId: string;
  isPaid: boolean;
  /** The order may belong to another request, so a payment must not deliver this one's product. */
  isUncertain: boolean;
}

/**
 * Matches the store's callbacks to purchase requests. A callback names its order but not its product, so the first
 * callback of an order goes to the oldest request that has no order yet, or else to the only one that is open.
 */
export class PendingPurchases {
  /** The requests without an outcome, oldest first. Replaced at each change, never mutated. */
  open: readonly Purchase[] = [];
  /** Null for an order that no request accounts for. */
  private readonly byOrder = new Map<string, Purchase | null>();

  /** Forgets old requests that the store has ignored; they would make every later purchase uncertain. */
  add(request: PurchaseRequest): Purchase {
    const now = clock.monotonic();
    const purchase = { request, startedAt: now, orderId: '', isPaid: false, isUncertain: false };
    const recent = this.open.filter(({ startedAt }) => now - startedAt < MAX_PAUSE_MS);
    this.open = [...recent, purchase];
    return purchase;
  }

  /** The store has created the order. */
  announce(orderId: string): void {
    if (!orderId || this.byOrder.has(orderId)) return;
    const purchase = oldestWithoutOrder(this.open);
    if (purchase) this.assign(purchase, orderId);
  }

  /** Whether open purchases were announced, but none under this id. The order may then be an older one. */
  isUnexpected(orderId: string): boolean {
    const isKnown = !orderId || this.byOrder.has(orderId);
    return !isKnown && this.open.some((purchase) => purchase.orderId);
  }

  /**
   * Returns the purchase that was paid, the first time only. It may have been reported as failed before. `candidates` are
   * the purchases that were open when the payment was reported.
   */
  pay(orderId: string, candidates = this.open): Purchase | null {
    const purchase = this.match(orderId, candidates);
    if (!purchase || purchase.isPaid) return null;
    purchase.isPaid = true;
    this.close(purchase);
    return purchase;
  }

  /** Returns the purchase that has failed, the first time only. */
  fail(orderId: string): Purchase | null {
    const purchase = this.match(orderId);
    return purchase && this.close(purchase) ? purchase : null;
  }

  private match(orderId: string, candidates = this.open): Purchase | null {
    const known = this.byOrder.get(orderId);
    if (known !== undefined) return known;
    const open = candidates.filter((one) => this.open.includes(one));
    const purchase = oldestWithoutOrder(open) ?? (isOneProduct(open) ? open[0] : null);
    this.assign(purchase, orderId);
    return purchase;
  }

  private assign(purchase: Purchase | null, orderId: string): void {
    if (purchase) purchase.orderId ||= orderId;
    if (orderId) this.byOrder.set(orderId, purchase);
  }

  private close(purchase: Purchase): boolean {
    const isOpen = this.open.includes(purchase);
    this.open = this.open.filter((one) => one !== purchase);
    return isOpen;
  }
}

const isOneProduct = (purchases: readonly Purchase[]): boolean =>
  new Set(purchases.map(({ request }) => request.productID)).size === 1;

function oldestWithoutOrder(purchases: readonly Purchase[]): Purchase | null {
  const waiting = purchases.filter(({ orderId }) => !orderId);
  const isAmbiguous = waiting.some(({ isUncertain }) => isUncertain) || !isOneProduct(waiting);
  if (isAmbiguous) for (const purchase of waiting) purchase.isUncertain = true;
  return waiting.at(0) ?? null;
}
