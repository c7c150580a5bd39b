import type { AbstractAsset } from '../asset/assets';
import type { Result } from '../base/Result';
import type { DataReader } from '../bytes/DataReader';
import { MerchandiseImpl, type AbstractMerchandise } from './Merchandise';
import type { MerchandiseTemplate } from './MerchandiseTemplate';
import type { ShopModule } from './ShopModule';
import type { ShopTemplate } from './ShopTemplate';

/** The contents that the buyer picked, one list per "Manual" group. */
export type BuyChoices = readonly (readonly number[] | null | undefined)[];
export type BuyResult = Result<AbstractAsset | undefined>;

/** A shop as the server currently offers it. */
export abstract class AbstractShop {
  id = '';
  extJson: unknown;
  template?: ShopTemplate;

  private byId = new Map<string, AbstractMerchandise>();

  constructor(readonly templateProvider: ShopModule) {}

  abstract createMerchandise(id: string): AbstractMerchandise;

  get merchandises(): AbstractMerchandise[] {
    return [...this.byId.values()];
  }

  getMerchandise(id: string): AbstractMerchandise | undefined {
    return this.byId.get(id);
  }

  /** Merchandise without a template is left out. */
  getMerchandiseTemplates(): MerchandiseTemplate[] {
    return this.merchandises.flatMap(({ template }) => template ?? []);
  }

  /** The templates that the merchandise is paid as, each once. */
  getReferedMerchandiseTemplates(): MerchandiseTemplate[] {
    const referred = this.getMerchandiseTemplates().map((template) => template.referToTemplate ?? template);
    return [...new Map(referred.map((template) => [template.id, template])).values()];
  }

  /** Replaces all merchandise objects. A truncated record throws and leaves the shop unchanged. */
  readFrom(reader: DataReader): void {
    const id = reader.readUTF8();
    const extJson = reader.readJson();
    const merchandises = new Map<string, AbstractMerchandise>();
    reader.readArray(() => this.readMerchandise(reader, merchandises));
    this.id = id;
    this.extJson = extJson;
    this.template = this.templateProvider.getShopTemplate(id);
    this.byId = merchandises;
  }

  /** Reads one merchandise entry. A merchandise that the shop already holds is updated in place. */
  updateMerchandise(reader: DataReader): void {
    this.readMerchandise(reader, this.byId);
  }

  private readMerchandise(reader: DataReader, into: Map<string, AbstractMerchandise>): void {
    const id = reader.readUTF8();
    const merchandise = into.get(id) ?? this.createMerchandise(id);
    merchandise.readFrom(reader);
    into.set(id, merchandise);
  }
}

export class ShopImpl extends AbstractShop {
  createMerchandise(id: string): AbstractMerchandise {
    const merchandise = new MerchandiseImpl(id);
    merchandise.initTemplate(this.templateProvider.getMerchandiseTemplate(id));
    return merchandise;
  }

  /** Does not change the shop: the server sends the new stock as a notice. */
  buy(merchandiseId: string, quantity: number, choices?: BuyChoices): Promise<BuyResult> {
    return this.templateProvider.doBuy(this, merchandiseId, quantity, choices);
  }
}
