/*
 * Picks the template bundle by server name, loads it and hands its text rows to `i18n`, which has
 * its messages once the promise resolves.
 */
import { GameConfig } from '@/core/GameConfig';
import { LogMgr } from '@/core/LogMgr';
import { i18n } from '@/framework/base/I18n';
import { Templates } from '@/framework/templates/Templates';
import { GameBundles, GameTemplates } from './GameTemplates';

const LOCALE = 'zh-CN';

let loading: Promise<void> | undefined;

async function load(): Promise<void> {
  const bundle =
    GameConfig.adConfig?.serverName === 'test' ? GameBundles.TemplatesTest : GameBundles.Templates;
  LogMgr.info('模板资源包', bundle);
  await Templates.load(bundle);
  // The rows are read only after the bundle has loaded. If two share an id, the later value wins.
  const messages = Object.fromEntries(GameTemplates.I18NTemplate.all().map(({ id, value }) => [id, value]));
  i18n.configure({ defaultLocale: LOCALE, localeMessages: { [LOCALE]: messages } });
}

/** Loads the shop and merchandise templates once. All calls share the result, even a failure. */
export const loadTemplates = (): Promise<void> => (loading ??= load());
