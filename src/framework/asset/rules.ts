/*
 * Parses the data text of rule templates and makes asset lists from it. A control rule yields the
 * ids of other rules and sends each back through the manager's `createAsset`, so rules can nest,
 * while a currency rule makes its assets itself. `RuleMofN` and `CurrencyRule` parse in their
 * constructors, `RuleAll` at each call. The creators at the end pair a type name with a rule
 * class, which is how a manager can build rules from templates.
 */
import { Int64 } from '../base/Int64';
import type { Context } from '../base/ValueContext';
import { AssetDefinition, type RuleTemplate } from './AssetDefinition';
import type { AssetManager } from './AssetManagerImpl';
import { AssetList, CurrencyAsset, type AbstractAsset } from './assets';
import { AssetSeparatorType, cut, RuleType, WellKnownAssetTypes } from './assetTypes';

const { Data: BETWEEN_ENTRIES, Second: BETWEEN_FIELDS } = AssetSeparatorType;

export abstract class AbstractRule {
  constructor(readonly template: RuleTemplate) {}

  abstract createAsset(context: Context, manager: AssetManager): AbstractAsset;

  get id(): string {
    return this.template.id;
  }

  getDefaultAssetDefinition(): AssetDefinition {
    return AssetDefinition.of(this.template);
  }
}

/** A rule that makes assets itself. */
export abstract class AssetRule extends AbstractRule {}

/** A rule that lists the assets of other rules. Unknown rules are skipped. */
export abstract class ControlRule extends AbstractRule {
  /**
   * Order and duplicates matter: an id listed twice yields two children.
   */
  protected abstract childRuleIds(manager: AssetManager): string[];

  createAsset(context: Context, manager: AssetManager): AssetList {
    const children = this.childRuleIds(manager).map((id) => manager.createAsset(context, id));
    return new AssetList(this.id, children, this.getDefaultAssetDefinition());
  }
}

/** Data: "ruleId;ruleId;...". */
export class RuleAll extends ControlRule {
  protected childRuleIds(): string[] {
    // Stray separators do no harm: "a;;b;" gives "a" and "b".
    return cut(this.template.data, BETWEEN_ENTRIES);
  }
}

export interface MofNEntry {
  readonly index: number;
  readonly rewardRuleId: string;
  readonly weight: number;
  /** The id ends in "*" and stands for every rule whose id starts with `starPrefix`. */
  readonly star: boolean;
  readonly starPrefix?: string;
}

/** Data: "m;weight,ruleId;weight,ruleId;...". The server draws `m` entries; the client lists all candidates. */
export class RuleMofN extends ControlRule {
  readonly m: number;
  /** The sum of the weights as written, before star entries are expanded. */
  readonly totalWeight: number;
  /**
   * Replaced when star entries are expanded, so `n` and the indexes can change after construction.
   */
  entries: readonly MofNEntry[];

  constructor(template: RuleTemplate) {
    super(template);
    // For "2;10,a;30,b*", `m` is 2, the entries are "a" with weight 10 and "b*" with weight 30 and
    // prefix "b", and `totalWeight` is 40. Empty data gives `m` 0 and no entries.
    const [m = '0', ...pieces] = cut(template.data, BETWEEN_ENTRIES);
    this.m = parseInt(m, 10);
    this.entries = pieces.map((piece, index) => {
      const [weight, id = ''] = cut(piece, BETWEEN_FIELDS);
      const rewardRuleId = id.trim();
      const star = rewardRuleId.endsWith('*');
      const starPrefix = star ? rewardRuleId.slice(0, -1) : undefined;
      return { index, rewardRuleId, weight: parseFloat(weight), star, starPrefix };
    });
    this.totalWeight = this.entries.reduce((sum, { weight }) => sum + weight, 0);
  }

  get n(): number {
    return this.entries.length;
  }

  protected childRuleIds(manager: AssetManager): string[] {
    // Expansion waits until here because the constructor has no manager to ask for templates. It
    // happens at most once, as no star is left afterwards, so templates registered later are not
    // matched.
    if (this.entries.some(({ star }) => star)) this.expandStars(manager.allTemplates().map(({ id }) => id));
    return this.entries.map(({ rewardRuleId }) => rewardRuleId);
  }

  private expandStars(ruleIds: readonly string[]): void {
    this.entries = this.entries
      .flatMap(({ rewardRuleId, weight, starPrefix }) => {
        // A plain id is kept even if no template has it, while a star entry without a match
        // disappears.
        const ids =
          starPrefix === undefined ? [rewardRuleId] : ruleIds.filter((id) => id.startsWith(starPrefix));
        // Each match takes the full weight of its star entry: if "30,b*" matches b1 and b2, both
        // weigh 30, and `totalWeight` still counts 30 once.
        return ids.map((id) => ({ rewardRuleId: id, weight }));
      })
      .map(({ rewardRuleId, weight }, index) => ({ index, rewardRuleId, weight, star: false }));
  }
}

/** Data: "weight,currencyId,amount", or a header that the client ignores followed by such entries. */
export class CurrencyRule extends AssetRule {
  readonly entries: readonly { weight: number; currencyId: string; originValue: Int64 }[];

  constructor(template: RuleTemplate) {
    super(template);
    // Uses `split` rather than `cut`, because positions count: an empty header must still be seen
    // as a piece. The data must not end in ";", since the empty last entry has no amount and
    // `Int64.fromString` throws.
    const pieces = template.data.split(BETWEEN_ENTRIES);
    // "5,gold,100" alone is an entry, but in "1;5,gold,100" the "1" is dropped as the header. Data
    // with several entries therefore needs a header.
    this.entries = (pieces.length > 1 ? pieces.slice(1) : pieces).map((piece) => {
      const [weight, currencyId = '', amount = ''] = piece.split(BETWEEN_FIELDS);
      return {
        weight: parseFloat(weight),
        currencyId: currencyId.trim(),
        originValue: Int64.fromString(amount),
      };
    });
  }

  createAsset(): AssetList {
    const definition = this.getDefaultAssetDefinition();
    // Weights play no part here: each entry becomes one asset with its full amount. `toNumber` is
    // inexact beyond 2^53.
    const amounts = this.entries.map(
      ({ currencyId, originValue }) => new CurrencyAsset(currencyId, originValue.toNumber(), definition),
    );
    // The list's id is the currency type name, not the rule's id as in control rules.
    return new AssetList(WellKnownAssetTypes.Currency, amounts, definition);
  }
}

export interface RuleCreator {
  readonly type: string;
  createRule(manager: AssetManager, template: RuleTemplate): AbstractRule;
}

/**
 * The rule classes take only the template; they receive the manager later, in `createAsset`.
 */
const creatorOf = (type: string, ruleClass: new (template: RuleTemplate) => AbstractRule): RuleCreator => ({
  type,
  createRule: (_manager, template) => new ruleClass(template),
});

export const RuleAllCreator = creatorOf(RuleType.All, RuleAll);
export const RuleMofNCreator = creatorOf(RuleType.MOfN, RuleMofN);
export const CurrencyRuleCreator = creatorOf(WellKnownAssetTypes.Currency, CurrencyRule);
