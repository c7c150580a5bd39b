/*
 * Keeps a role's currency balances by id and tells listeners when one changes. Entries go in
 * through `set`, which attaches the template found through the role's module. Later changes go
 * through `update`, which writes the new value into the same `Currency` object before notifying.
 */
import { WellKnownCurrencyIds } from '../asset/assetTypes';
import { Int64, type Int64Like } from '../base/Int64';
import { AbstractListeners } from '../base/ListenersList';
import { Log } from '../log/Log';
import type { Role } from './Role';

const logger = Log.getLogger('Currencies');

/** A role's balance of one currency. */
export class Currency {
  static readonly LegalTender = WellKnownCurrencyIds.LegalTender;
  static readonly InternalLegalTender = WellKnownCurrencyIds.InternalLegalTender;

  template?: object;

  constructor(
    readonly id: string,
    public value = Int64.ZERO,
  ) {}

  isEnough(amount: Int64Like): boolean {
    return this.value.compare(amount) >= 0;
  }
}

export interface CurrenciesListener {
  onCurrencyUpdate(currencies: Currencies, currency: Currency, delta: Int64): void;
}

export class Currencies extends AbstractListeners<CurrenciesListener> {
  private readonly byId = new Map<string, Currency>();

  constructor(readonly role: Role) {
    super();
  }

  all(): Currency[] {
    return [...this.byId.values()];
  }

  get(id: string): Currency | undefined {
    return this.byId.get(id);
  }

  /** Adds or replaces a currency without notifying the listeners. */
  set(id: string, currency: Currency): void {
    // The template is reached through `role.module`. Without a module the currency is still
    // stored, but with a warning and whatever template it already had.
    const template = this.role.module?.currencyTemplates?.get(id);
    if (template) currency.template = template;
    else {
      logger.warn(
        `missing CurrencyTemplate: ${id}, please check create TemplateDefinition instance for 'CurrencyTemplate', or you need manually set template property`,
      );
    }
    this.byId.set(id, currency);
  }

  /** Ignores an unknown id. */
  update(id: string, value: Int64, delta: Int64): void {
    const currency = this.byId.get(id);
    if (!currency) return;
    // The value is assigned, not added to; `delta` only tells listeners the size of the change.
    // Assigning first lets them read the new balance.
    currency.value = value;
    this.listeners.forEachListener((listener) => listener.onCurrencyUpdate(this, currency, delta));
  }
}
