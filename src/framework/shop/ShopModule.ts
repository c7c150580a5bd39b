/*
 * Holds the shop and merchandise templates, caches the shops received from the server and tells
 * listeners about changes. Templates are registered first; `startup` then resolves them and
 * connects the message handler. A whole shop record, requested or sent as an update, goes through
 * `parseLoadShop`, which refreshes the cached object of that id, but only an update notifies the
 * listeners. Purchases are sent by `doBuy`, which leaves the cached shops as they are.
 */
import { AssetModule } from '../asset/AssetModule';
import { ListenersList } from '../base/ListenersList';
import { ContextHelper } from '../base/ValueContext';
import type { DataReader } from '../bytes/DataReader';
import { AbstractClientModule } from '../client/AbstractClientModule';
import type { ClientModuleContext } from '../client/ClientModuleContext';
import { Log } from '../log/Log';
import type { MerchandiseTemplate } from './MerchandiseTemplate';
import { ShopImpl, type AbstractShop, type BuyChoices, type BuyResult } from './Shop';
import { ShopMessageHandler, ShopMessageRequest, type PayNotice } from './ShopMessageHandler';
import type { ShopTemplate } from './ShopTemplate';

export interface Gift {
  id: string;
  shopId: string;
  merId: string;
}

export interface ShopListener {
  onShopUpdate(shop: AbstractShop): void;
  onGiftGot(gift: Gift): void;
}

const logger = Log.getLogger('ShopModule');

/** The shop and merchandise templates, and the listeners for shop notices. */
export abstract class ShopModule extends AbstractClientModule {
  static readonly TAG = 'shop';
  static readonly PayVerifier_Internal = 'Internal';

  /** Found when the module starts. Without it, contents and bought assets are not decoded. */
  assetModule?: AssetModule;
  /**
   * A single replaceable hook, not a listener list: assigning a function replaces the previous
   * one. Until then notices are just logged, and null drops them.
   */
  onNotifyPay: ((notice: PayNotice) => void) | null = (notice) => logger.info('onNotifyPay', notice);

  protected readonly listeners = new ListenersList<ShopListener>();
  private readonly shopTemplates = new Map<string, ShopTemplate>();
  private readonly merchandiseTemplates = new Map<string, MerchandiseTemplate>();

  constructor() {
    super(ShopModule.TAG);
  }

  static create(): ShopModuleImpl {
    return new ShopModuleImpl();
  }

  abstract doBuy(
    shop: AbstractShop,
    merchandiseId: string,
    quantity: number,
    choices?: BuyChoices,
  ): Promise<BuyResult>;

  registerShopTemplates(templates: readonly ShopTemplate[]): void {
    for (const template of templates) this.shopTemplates.set(template.id, template);
  }

  /** Register before the module starts, which is when contents and references are resolved. */
  registerMerchandiseTemplates(templates: readonly MerchandiseTemplate[]): void {
    // A later template with the same id replaces the earlier one but keeps its place in the order
    // of `allMerchandiseTemplate`.
    for (const template of templates) this.merchandiseTemplates.set(template.id, template);
  }

  getShopTemplate(id: string): ShopTemplate | undefined {
    return this.shopTemplates.get(id);
  }

  getMerchandiseTemplate(id: string): MerchandiseTemplate | undefined {
    return this.merchandiseTemplates.get(id);
  }

  allShopTemplate(): ShopTemplate[] {
    return [...this.shopTemplates.values()];
  }

  allMerchandiseTemplate(): MerchandiseTemplate[] {
    return [...this.merchandiseTemplates.values()];
  }

  findShopTemplate(predicate: (template: ShopTemplate) => boolean): ShopTemplate | undefined {
    return this.allShopTemplate().find(predicate);
  }

  filterShopTemplate(predicate: (template: ShopTemplate) => boolean): ShopTemplate[] {
    return this.allShopTemplate().filter(predicate);
  }

  /**
   * If several templates share the type, the one whose id was registered first is returned.
   */
  findShopTemplateOfType(type: string): ShopTemplate | undefined {
    return this.findShopTemplate((template) => template.type === type);
  }

  addListener(listener: ShopListener): void {
    this.listeners.addListener(listener);
  }

  removeListener(listener: ShopListener): void {
    this.listeners.removeListener(listener);
  }

  _fireGiftGot(gift: Gift): void {
    this.listeners.forEachListener((listener) => listener.onGiftGot(gift));
  }

  override startup(context: ClientModuleContext): void {
    // Must be set before the loop, because `_init` parses the contents only if `assetModule` is
    // present. `_init` also looks up the referred template by id, so a template registered after
    // this loop is not found by it.
    this.assetModule = context.getModule<AssetModule>(AssetModule.TAG);
    for (const template of this.merchandiseTemplates.values()) template._init(this);
  }
}

/** Loads shops, keeps them up to date from the server's notices, and buys from them. */
export class ShopModuleImpl extends ShopModule {
  /**
   * Keyed by shop id. A reload updates the existing object, so a shop that a caller holds stays
   * current until `shutdown` empties the map.
   */
  private readonly shops = new Map<string, ShopImpl>();
  private readonly handler = new ShopMessageHandler(this);

  /** Loads the shop on first use. Undefined for an id without a shop template. */
  async getShop(shopId: string): Promise<ShopImpl | undefined> {
    // An id without a template ends here, before any request. Calls made before the first reply
    // each send their own request, yet they get the same object, since `parseLoadShop` reuses the
    // cached shop.
    return this.getShopTemplate(shopId) && (this.shops.get(shopId) ?? this.loadShop(shopId));
  }

  /** A client without a message connection replaces this method. */
  async loadShop(shopId: string): Promise<ShopImpl | undefined> {
    const reply = await this.request(ShopMessageRequest.GetShop, (out) => out.writeUTF8(shopId));
    // Only the data is passed on, so a caller does not learn the reply's error code.
    return reply.readResult(() => this.parseLoadShop(reply)).data;
  }

  /** Reads a shop record into the cache without notifying the listeners. A truncated record is not cached. */
  parseLoadShop(reader: DataReader): ShopImpl {
    // The id is read ahead to choose the shop object, then the reader goes back, because
    // `readFrom` reads the id again as the record's first field.
    reader.mark();
    const shopId = reader.readUTF8();
    reader.resetToMark();
    const shop = this.shops.get(shopId) ?? new ShopImpl(this);
    shop.readFrom(reader);
    this.shops.set(shopId, shop);
    return shop;
  }

  doUpdateShop(reader: DataReader): void {
    this.fireShopUpdate(this.parseLoadShop(reader));
  }

  /** Ignored for a shop that is not loaded. */
  doUpdateMerchandises(reader: DataReader): void {
    const shop = this.shops.get(reader.readUTF8());
    if (!shop) return;
    reader.readArray(() => shop.updateMerchandise(reader));
    // Sent once after the whole list is read, so a notice with three entries causes one
    // `onShopUpdate` per listener, not three.
    this.fireShopUpdate(shop);
  }

  async doBuy(
    shop: AbstractShop,
    merchandiseId: string,
    quantity: number,
    choices: BuyChoices = [],
  ): Promise<BuyResult> {
    const reply = await this.request(ShopMessageRequest.Buy, (out) => {
      out.writeUTF8(shop.id).writeUTF8(merchandiseId).writeInt(quantity);
      // A missing choice is written as an empty list to keep later groups in position: `[[0, 2],
      // null, [1]]` sends three lists, and `[1]` is still the third.
      out.writeArray(choices, (_, choice) => out.writeInts(choice ?? []));
    });
    return this.readAssetResult(reply);
  }

  /** Reads an error code and, on success, the delivered asset. */
  readAssetResult(reader: DataReader): BuyResult {
    // Shared by purchases and payment notices. Without an asset module the callback reads nothing
    // and the asset's bytes stay unread; neither caller reads anything after them.
    return reader.readResult(() => this.assetModule?.parseAsset(ContextHelper.background(), reader));
  }

  override startup(context: ClientModuleContext): void {
    // Runs first so that the templates are resolved before the handler is registered and notices
    // can arrive.
    super.startup(context);
    context.getClient().registerMessageHandler(this.handler);
  }

  override shutdown(context: ClientModuleContext): void {
    // Needs the same handler instance that `startup` registered, hence the field. Templates and
    // listeners are kept, while shops are loaded again on their next use.
    context.getClient().removeMessageHandler(this.handler);
    this.shops.clear();
  }

  private fireShopUpdate(shop: AbstractShop): void {
    this.listeners.forEachListener((listener) => listener.onShopUpdate(shop));
  }
}
