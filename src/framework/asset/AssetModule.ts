/*
 * Runs an asset manager as a client module: calls on the module go to a private manager, through
 * methods bound to it when the module is built. Start-up adds the currency supplier and the
 * currency rule creator unless a context value opts out, and shutdown clears the manager's rules.
 */
import { AbstractClientModule } from '../client/AbstractClientModule';
import type { ClientModuleContext } from '../client/ClientModuleContext';
import { AssetManagerImpl, type AssetManager } from './AssetManagerImpl';
import { WellKnownAssetTypes } from './assetTypes';
import { CurrencyRuleCreator } from './rules';
import { CurrencyAssetSupplier } from './suppliers';

/** Gives a client's other modules access to one asset manager. */
export class AssetModule extends AbstractClientModule implements AssetManager {
  static readonly TAG = 'asset';

  /**
   * Must stay above the bound fields: initializers run in order, and each of them reads `manager`.
   */
  private readonly manager = new AssetManagerImpl();

  /**
   * Bound, so that these functions still work when passed around without the module.
   */
  readonly registerRuleTemplates = this.manager.registerRuleTemplates.bind(this.manager);
  readonly registerRuleCreator = this.manager.registerRuleCreator.bind(this.manager);
  readonly registerAssetSupplier = this.manager.registerAssetSupplier.bind(this.manager);
  readonly allTemplates = this.manager.allTemplates.bind(this.manager);
  readonly getAssetSupplier = this.manager.getAssetSupplier.bind(this.manager);
  readonly getRule = this.manager.getRule.bind(this.manager);
  readonly createAsset = this.manager.createAsset.bind(this.manager);
  readonly createAssetOfDescriptor = this.manager.createAssetOfDescriptor.bind(this.manager);
  readonly createAssetOfDescriptors = this.manager.createAssetOfDescriptors.bind(this.manager);
  readonly parseAsset = this.manager.parseAsset.bind(this.manager);
  readonly parseAssets = this.manager.parseAssets.bind(this.manager);
  /**
   * The same function under a second name, so `createAssetOfDescriptor` has to be initialized
   * first.
   */
  readonly createAssetForDescriptor = this.createAssetOfDescriptor;
  readonly createAssetForDescriptors = this.createAssetOfDescriptors;

  constructor() {
    super(AssetModule.TAG);
  }

  /** A game with its own currency assets sets the start-up property "asset_ignore_currency". */
  override startup(context: ClientModuleContext): void {
    // Tests for a truthy value, so the text "false" opts out too.
    if (context.getValue('asset_ignore_currency')) return;
    this.registerAssetSupplier(WellKnownAssetTypes.Currency, new CurrencyAssetSupplier());
    this.registerRuleCreator(CurrencyRuleCreator.type, CurrencyRuleCreator);
  }

  override shutdown(): void {
    this.manager.clearRules();
  }
}
