/*
 * Combines several SDKs so that the game can use them as one. `entries` sets the order in which
 * services are chosen, `byType` serves lookups by type name, and `addSDK` and `removeSDK` change
 * both together. Events of the listed SDKs are repeated on `events`.
 */
import type { Platform } from '../api/Platform';
import { DefaultEventEmitter, type EventObserver } from '../base/DefaultEventEmitter';
import type { AbstractPayService } from './AbstractPayService';
import type { AbstractSDK, Services } from './AbstractSDK';
import { PAY_FAILED, type PayOptions, type PayResult } from './payTypes';
import type { SDKEnv } from './SDKEnv';
import type { ServiceType } from './services';

interface Entry {
  readonly sdk: AbstractSDK;
  readonly priority: number;
  readonly lowPriorityServices: readonly ServiceType[];
}

/** The game's SDKs in priority order, lowest number first. */
export class SDKList {
  static readonly TYPE = 'List';

  readonly type = SDKList.TYPE;
  /** Repeats the events of every SDK in the list. */
  readonly events = new DefaultEventEmitter();
  platform?: Platform;

  private entries: readonly Entry[] = [];
  private readonly byType = new Map<string, AbstractSDK>();
  /**
   * Kept in a field so that `removeObserver` gets the same function object as `addObserver`.
   */
  private readonly forwardEvent: EventObserver = (name, ...args) => this.events.emit(name, ...args);

  constructor(readonly env: SDKEnv) {}

  /** `getService` returns one of the `lowPriorityServices` only if no other SDK offers that type. */
  addSDK(sdk: AbstractSDK, priority = 0, lowPriorityServices: readonly ServiceType[] = []): void {
    sdk.events.addObserver(this.forwardEvent);
    this.byType.set(sdk.type, sdk);
    // Sorts a new array, so a `findCanPayPayService` loop that is waiting on a service goes on
    // over the old one. The sort is stable: SDKs of equal priority stay in the order they were
    // added.
    this.entries = [...this.entries, { sdk, priority, lowPriorityServices }].sort(
      (a, b) => a.priority - b.priority,
    );
  }

  removeSDK(sdkOrType: AbstractSDK | string): boolean {
    const entry = this.entries.find(({ sdk }) => sdk === sdkOrType || sdk.type === sdkOrType);
    if (!entry) return false;
    this.entries = this.entries.filter((other) => other !== entry);
    entry.sdk.events.removeObserver(this.forwardEvent);
    this.byType.delete(entry.sdk.type);
    return true;
  }

  getSDK(type: string): AbstractSDK | undefined {
    return this.byType.get(type);
  }

  allSDKs(): AbstractSDK[] {
    return this.entries.map(({ sdk }) => sdk);
  }

  getService<T extends ServiceType>(type: T): Services[T] | undefined {
    const offers = this.entries.filter(({ sdk }) => sdk.getService(type));
    // If A (priority 0) lists "ad" as low priority and B (priority 5) offers "ad" normally, B's
    // service is returned; without B, A's is.
    const best =
      offers.find(({ lowPriorityServices }) => !lowPriorityServices.includes(type)) ?? offers.at(0);
    return best?.sdk.getService(type);
  }

  /** Asks the pay services one after another and returns the first that can pay. */
  async findCanPayPayService(payOptions: PayOptions): Promise<AbstractPayService | undefined> {
    for (const { sdk } of this.entries) {
      // `lowPriorityServices` plays no part here, only the order of the entries. A rejected
      // `testCanPay` ends the search with that rejection.
      const service = sdk.getService('pay');
      if (service && (await service.testCanPay(payOptions)).isSuccess()) return service;
    }
    return undefined;
  }

  async pay(payOptions: PayOptions): Promise<PayResult> {
    // The fallback applies only when no service can pay, and then no order is created. A payment
    // that fails is returned as it is, without trying the next service.
    return (await this.findCanPayPayService(payOptions))?.pay(payOptions) ?? PAY_FAILED;
  }
}
