import { throwError } from '../base/errors';
import { resBundleManager, type ResBundle } from '../base/resBundleManager';
import { loadTemplates, type TemplateConfig, type TemplateRows } from './loadTemplates';
import type { TemplateDefinition } from './TemplateDefinition';
import type { TemplateId } from './TemplateMap';
import { templateStore, UNDEFINED_LOCALE } from './templateStore';

type TemplateBundle = Pick<ResBundle, 'loadJson'>;

/** A bundle's "meta" file: the table files of each template type. */
type Meta = Record<string, string[]> & { _config?: { locale?: string } };

async function loadBundle(name: string, deps: readonly string[] = []): Promise<TemplateBundle> {
  await resBundleManager.ensureLoadBundles([...deps, name]);
  return resBundleManager.getBundle(name) ?? throwError(`bundle not found: ${name}`);
}

/** The tables lie either in the bundle's root or in its folder "templates". */
async function readMeta(bundle: TemplateBundle): Promise<{ meta: Meta; prefix: string }> {
  const readAt = async (prefix: string) => ({
    meta: (await bundle.loadJson(`${prefix}meta`)) as Meta,
    prefix,
  });
  return readAt('').catch(() => readAt('templates/'));
}

async function loadType(
  bundle: TemplateBundle,
  locale: string,
  type: string,
  paths: string[],
): Promise<void> {
  const { toId, transform, creator } = templateStore.configs.get(type) ?? {};
  for (const file of await Promise.allSettled(paths.map((path) => bundle.loadJson(path)))) {
    if (file.status === 'rejected') throw file.reason;
    const parsed = loadTemplates(file.value as TemplateRows, toId, transform, creator);
    templateStore.findOrCreate(type, locale).merge(parsed);
  }
}

/** Read-only design tables that the client shares with the server, such as shops and merchandise. */
export const Templates = {
  /** Adds the tables of a bundle to those already loaded. */
  async load(source: TemplateBundle | string, options: { deps?: readonly string[] } = {}): Promise<void> {
    const bundle = typeof source === 'string' ? await loadBundle(source, options.deps) : source;
    const { meta, prefix } = await readMeta(bundle);
    const { _config, ...filesByType } = meta;
    const locale = _config?.locale || UNDEFINED_LOCALE;
    const toPath = (file: string) => prefix + file.replace(/\.[^.]*$/, '');
    await Promise.all(
      Object.entries(filesByType).map(([type, files]) => loadType(bundle, locale, type, files.map(toPath))),
    );
    const { tables, configs } = templateStore;
    // The first locale loaded is also the default, so lookups work without choosing one.
    const loaded = tables.get(locale);
    if (loaded && !tables.has(UNDEFINED_LOCALE)) tables.set(UNDEFINED_LOCALE, loaded);
    for (const config of configs.values()) config.onAllLoadDone?.();
  },

  /** Drops the loaded tables and keeps the definitions. */
  clear(): void {
    templateStore.tables.clear();
  },

  config({ locale }: { locale?: string }): void {
    templateStore.locale = locale || UNDEFINED_LOCALE;
  },

  getTemplate: <T extends object>(definition: TemplateDefinition<T>, id: TemplateId) => definition.get(id),

  allTemplates: <T extends object>(definition: TemplateDefinition<T>) => definition.all(),

  configTemplate: <T extends object>(definition: TemplateDefinition<T>, config: TemplateConfig<T>) =>
    definition.config(config),

  findTemplateDefinition: (predicate: (definition: TemplateDefinition) => boolean) =>
    [...templateStore.definitions.values()].find(predicate),
};
