import { Exception } from '../base/errors';
import type { Context } from '../base/ValueContext';
import type { DataReader } from '../bytes/DataReader';
import type { RuleTemplate } from './AssetDefinition';
import type { AssetDescriptor } from './AssetDescriptor';
import { AssetList, type AbstractAsset } from './assets';
import { CollectionAssetType } from './assetTypes';
import { RuleAllCreator, RuleMofNCreator, type AbstractRule, type RuleCreator } from './rules';
import { AssetListSupplier, RuleAssetSupplier, type AbstractAssetSupplier } from './suppliers';

export type AssetManager = Omit<AssetManagerImpl, 'clearRules'>;

/** Turns descriptors, rules and server records into assets. Unknown types and rules give `undefined`. */
export class AssetManagerImpl {
  /** An object rather than a map for its key order: integer ids ascending, then the others as registered. */
  private templates: Record<string, RuleTemplate> = Object.create(null);
  private readonly rules = new Map<string, AbstractRule>();
  private readonly rulesBeingExpanded = new Set<string>();
  private readonly creators = new Map(
    [RuleAllCreator, RuleMofNCreator].map((creator) => [creator.type, creator]),
  );
  private readonly suppliers = new Map<string, AbstractAssetSupplier>([
    [CollectionAssetType.List, new AssetListSupplier()],
    [RuleAssetSupplier.TYPE, new RuleAssetSupplier()],
  ]);

  /** Does not change rules that were already made from an earlier template. */
  registerRuleTemplates(templates: readonly RuleTemplate[]): void {
    for (const template of templates) this.templates[template.id] = template;
  }

  registerRuleCreator(type: string, creator: RuleCreator): void {
    this.creators.set(type, creator);
  }

  registerAssetSupplier(type: string, supplier: AbstractAssetSupplier): void {
    this.suppliers.set(type, supplier);
  }

  allTemplates(): RuleTemplate[] {
    return Object.values(this.templates);
  }

  getAssetSupplier(type: string): AbstractAssetSupplier | undefined {
    return this.suppliers.get(type);
  }

  getRule(id: string): AbstractRule | undefined {
    const template: RuleTemplate | undefined = this.templates[id];
    const rule =
      this.rules.get(id) ?? (template && this.creators.get(template.type)?.createRule(this, template));
    if (rule) this.rules.set(id, rule);
    return rule;
  }

  /** Throws for a rule that contains itself. */
  createAsset(context: Context, ruleId: string): AbstractAsset | undefined {
    if (this.rulesBeingExpanded.has(ruleId)) throw new Exception(`rule refers to itself: ${ruleId}`);
    this.rulesBeingExpanded.add(ruleId);
    try {
      return this.getRule(ruleId)?.createAsset(context, this);
    } finally {
      this.rulesBeingExpanded.delete(ruleId);
    }
  }

  createAssetOfDescriptor(context: Context, descriptor: AssetDescriptor): AbstractAsset | undefined {
    return this.suppliers.get(descriptor.type)?.createAsset(context, this, descriptor);
  }

  createAssetOfDescriptors(context: Context, holder: { descriptors: readonly AssetDescriptor[] }): AssetList {
    const assets = holder.descriptors.map((descriptor) => this.createAssetOfDescriptor(context, descriptor));
    return new AssetList('list', assets);
  }

  /** Only the head of an unknown type is read, so every type with further fields needs a supplier. */
  parseAsset(context: Context, reader: DataReader): AbstractAsset | undefined {
    const supplier = this.suppliers.get(reader.readUTF8());
    const head = { id: reader.readUTF8(), num: reader.readInt64AsNumber() };
    return supplier?.parseAsset(context, this, reader, head);
  }

  parseAssets(context: Context, reader: DataReader): AbstractAsset[] {
    return reader.readArray(() => this.parseAsset(context, reader)).filter((asset) => asset !== undefined);
  }

  /** Forgets the templates and their rules; creators and suppliers stay. */
  clearRules(): void {
    this.templates = Object.create(null);
    this.rules.clear();
  }
}
