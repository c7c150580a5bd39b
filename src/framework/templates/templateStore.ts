/*
 * Keeps parsed tables in one shared instance, grouped by locale and then by type. Lookups use the
 * current `locale`, so changing it redirects every later `find` without touching the tables of the
 * other locales.
 */
import type { TemplateConfig } from './loadTemplates';
import type { TemplateDefinition } from './TemplateDefinition';
import { TemplateMap } from './TemplateMap';

export const UNDEFINED_LOCALE = 'und';

/** The state shared by `Templates` and every `TemplateDefinition`. */
class TemplateStore {
  locale = UNDEFINED_LOCALE;
  /** By locale, then by template type. */
  readonly tables = new Map<string, Map<string, TemplateMap<object>>>();
  readonly configs = new Map<string, TemplateConfig<object>>();
  readonly definitions = new Map<string, TemplateDefinition>();

  find(type: string): TemplateMap<object> | undefined {
    return this.tables.get(this.locale)?.get(type);
  }

  /**
   * Stores an empty table if the type has none yet, and returns the existing one otherwise; `find`
   * never creates anything.
   */
  findOrCreate(type: string, locale = this.locale): TemplateMap<object> {
    const byType = this.tables.get(locale) ?? new Map<string, TemplateMap<object>>();
    const table = byType.get(type) ?? new TemplateMap<object>();
    this.tables.set(locale, byType.set(type, table));
    return table;
  }
}

export const templateStore = new TemplateStore();
