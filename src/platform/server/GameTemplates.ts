/*
 * Declares the tables behind shops, merchandise and localized messages, and how merchandise and
 * shop rows get their final form.
 */
import { MerchandiseTemplate } from '@/framework/shop/MerchandiseTemplate';
import { loadShopTemplateTransform, type ShopTemplate } from '@/framework/shop/ShopTemplate';
import { TemplateDefinition } from '@/framework/templates/TemplateDefinition';

export const GameBundles = { Templates: 'templates', TemplatesTest: 'templatesTest' } as const;

/** A localized message for one of the framework's error codes. */
export interface I18NTemplate {
  readonly id: string;
  readonly value: string;
}

export class GameMerchandiseTemplate extends MerchandiseTemplate {
  clientMerId = '';
  /** The offer's id in the table "ipaShopConfig". */
  cid = '';
}

/**
 * The keys are for code, the strings name the tables: `MerchandiseTemplate` here is
 * "BRGameMerchandiseTemplate" there, so the two can't be swapped.
 */
export const GameTemplates = {
  I18NTemplate: new TemplateDefinition<I18NTemplate>('I18NTemplate'),
  MerchandiseTemplate: new TemplateDefinition<GameMerchandiseTemplate>('BRGameMerchandiseTemplate').config({
    // Gives a fresh instance per call, with the class's methods and '' for both ids.
    creator: () => new GameMerchandiseTemplate(),
  }),
  ShopTemplate: new TemplateDefinition<ShopTemplate>('ShopTemplate').config({
    transform: loadShopTemplateTransform,
  }),
};
