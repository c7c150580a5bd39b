import { MerchandiseContentsList, type MerchandiseContent } from './MerchandiseContents';
import type { ShopModule } from './ShopModule';

const parseCell = (cell: unknown, ifEmpty: unknown): unknown =>
  typeof cell !== 'string' ? cell : cell ? JSON.parse(cell) : ifEmpty;

/** A row of the merchandise table. Prices are not read from here: they come with the server's shop record. */
export class MerchandiseTemplate {
  id = '';
  name = '';
  /** The id of the template that this one is paid as, or empty. */
  referTo = '';
  referToTemplate?: MerchandiseTemplate;
  readonly contentsList = new MerchandiseContentsList();
  data: unknown = {};
  buyConditions: unknown = [];

  /** The contents of the first group. */
  get contents(): readonly MerchandiseContent[] {
    return this.contentsList.groups.at(0)?.contents ?? [];
  }

  get giveContentCount(): number {
    return this.contentsList.groups.at(0)?.giveCount ?? 0;
  }

  get manualChoose(): boolean {
    return this.contentsList.groups.at(0)?.choosePolicy === 'Manual';
  }

  isReferToOrIs(id: string): boolean {
    return id === this.id || id === this.referToTemplate?.id;
  }

  onAfterRead(): void {
    this.data = parseCell(this.data, {});
    this.buyConditions = parseCell(this.buyConditions, []);
  }

  /** Called when the shop module starts. */
  _init(shopModule: ShopModule): void {
    if (shopModule.assetModule) this.contentsList._parse(shopModule.assetModule);
    this.referToTemplate = shopModule.getMerchandiseTemplate(this.referTo);
  }
}
