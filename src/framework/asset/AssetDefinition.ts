/** A design-data recipe for assets. */
export interface RuleTemplate {
  readonly id: string;
  /** Selects the rule creator, which also defines the format of `data`. */
  readonly type: string;
  readonly data: string;
  /** The rule to use instead when assets are made for display. */
  readonly displayRuleId?: string;
  readonly displayProbability?: number;
}

const definitions = new WeakMap<RuleTemplate, AssetDefinition>();

/** Links an asset to the rule template that produced it. */
export class AssetDefinition {
  private constructor(readonly fromTemplate: RuleTemplate) {}

  /** All assets of one template share one definition. */
  static of(template: RuleTemplate): AssetDefinition {
    const definition = definitions.get(template) ?? new AssetDefinition(template);
    definitions.set(template, definition);
    return definition;
  }

  get displayProbability(): number | undefined {
    return this.fromTemplate.displayProbability;
  }
}
