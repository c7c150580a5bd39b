import { throwError } from '../base/errors';
import type { Context } from '../base/ValueContext';
import type { DataReader } from '../bytes/DataReader';
import type { AssetDescriptor } from './AssetDescriptor';
import type { AssetManager } from './AssetManagerImpl';
import { AssetList, CurrencyAsset, type AbstractAsset } from './assets';
import { WellKnownAssetTypes } from './assetTypes';

/** The fields that every asset record starts with, after its type. */
export interface AssetHead {
  readonly id: string;
  readonly num: number;
}

/** Makes the assets of one type. */
export abstract class AbstractAssetSupplier {
  /** Reads whatever follows the head in a record of this type. */
  abstract parseAsset(
    context: Context,
    manager: AssetManager,
    reader: DataReader,
    head: AssetHead,
  ): AbstractAsset;
  abstract createAsset(
    context: Context,
    manager: AssetManager,
    descriptor: AssetDescriptor,
  ): AbstractAsset | undefined;
}

export class AssetListSupplier extends AbstractAssetSupplier {
  parseAsset(context: Context, manager: AssetManager, reader: DataReader, { id }: AssetHead): AssetList {
    return new AssetList(id, manager.parseAssets(context, reader));
  }

  createAsset(): never {
    throw new Error('Method not implemented.');
  }
}

export class CurrencyAssetSupplier extends AbstractAssetSupplier {
  parseAsset(_context: Context, _manager: AssetManager, _reader: DataReader, head: AssetHead): CurrencyAsset {
    return new CurrencyAsset(head.id, head.num);
  }

  createAsset(_context: Context, _manager: AssetManager, { id, num }: AssetDescriptor): CurrencyAsset {
    return new CurrencyAsset(id, num);
  }
}

export class RuleAssetSupplier extends AbstractAssetSupplier {
  static readonly TYPE = WellKnownAssetTypes.Rule;

  /** The server resolves rules before it sends assets. */
  parseAsset(): never {
    throw new Error("can't paser rule asset from DataReader");
  }

  /** With the context value "forDisplay", the rule's display rule is used if it names one. */
  createAsset(context: Context, manager: AssetManager, { id }: AssetDescriptor): AbstractAsset | undefined {
    const { displayRuleId } = (manager.getRule(id) ?? throwError(`rule not exist: ${id}`)).template;
    if (context.getValue('forDisplay') !== true || !displayRuleId) return manager.createAsset(context, id);
    return manager.createAsset(context, displayRuleId) ?? throwError(`display rule not exist: ${id}`);
  }
}
