import { AssetDescriptor } from '../asset/AssetDescriptor';
import type { AssetManager } from '../asset/AssetManagerImpl';
import type { AbstractAsset } from '../asset/assets';
import { ContextHelper } from '../base/ValueContext';

export const MerchandiseContentCategory = { Rule: 'Rule', Asset: 'Asset' } as const;
export type MerchandiseContentCategory = keyof typeof MerchandiseContentCategory;

/** One thing that a merchandise gives. */
export class MerchandiseContent {
  private constructor(
    readonly category: MerchandiseContentCategory,
    /** Undefined if the asset's type has no supplier or its rule is unknown. */
    readonly asset: AbstractAsset | undefined,
  ) {}

  /** Accepts "Rule,ruleId", "Asset,descriptor" or a bare descriptor. */
  static parse(text: string, assets: AssetManager): MerchandiseContent {
    const { Rule, Asset } = MerchandiseContentCategory;
    const context = ContextHelper.background();
    const [first, ...rest] = text.trim().split(',');
    if (first === Rule) return new MerchandiseContent(Rule, assets.createAsset(context, rest[0]));
    const descriptor = new AssetDescriptor(first === Asset ? rest.join(',') : text);
    return new MerchandiseContent(Asset, assets.createAssetOfDescriptor(context, descriptor));
  }

  allAssets(): AbstractAsset[] {
    return this.asset?.tileAssets() ?? [];
  }
}

/** A group of contents. With the policy "Manual", the buyer chooses `giveCount` of them. */
export class MerchandiseContents {
  choosePolicy: 'Auto' | 'Manual' = 'Auto';
  giveCount = 0;
  contents: readonly MerchandiseContent[] = [];

  /** Contents are separated by ";" and may be preceded by the entry "Auto,count" or "Manual,count". */
  static parse(text: string, assets: AssetManager): MerchandiseContents {
    const group = new MerchandiseContents();
    const entries = text
      .split(';')
      .map((entry) => entry.trim())
      .filter(Boolean);
    const [policy, count] = (entries[0] ?? '').split(',').map((field) => field.trim());
    if (policy === 'Auto' || policy === 'Manual') {
      group.choosePolicy = policy;
      group.giveCount = parseInt(count, 10) || 0;
      entries.shift();
    }
    group.contents = entries.map((entry) => MerchandiseContent.parse(entry, assets));
    return group;
  }

  get size(): number {
    return this.contents.length;
  }
}

/** The `contentsList` cell of a merchandise template: groups separated by "/". */
export class MerchandiseContentsList {
  text = '';
  /** Empty until the shop module starts, because parsing needs the asset module. */
  groups: readonly MerchandiseContents[] = [];

  initData(text?: string | null): void {
    this.text = text ?? '';
  }

  _parse(assets: AssetManager): void {
    this.groups = this.text.split('/').map((group) => MerchandiseContents.parse(group, assets));
  }
}
