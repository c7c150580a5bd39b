/*
 * Gives typed access to the records of one template type. A definition holds no records itself:
 * each lookup asks the shared store, so it also sees tables loaded later.
 */
import { throwError } from '../base/errors';
import type { TemplateConfig } from './loadTemplates';
import type { TemplateId } from './TemplateMap';
import { templateStore } from './templateStore';

/** Names a template type and looks up its records. Create it before `Templates.load` parses the type's tables. */
export class TemplateDefinition<T extends object = object> {
  constructor(readonly type: string) {
    templateStore.definitions.set(type, this);
  }

  config(config: TemplateConfig<T>): this {
    // Stores a shallow copy, so later assignments to the caller's object have no effect. A second
    // call replaces the earlier config instead of merging with it.
    templateStore.configs.set(this.type, { ...config });
    return this;
  }

  all(): readonly T[] {
    return (templateStore.find(this.type)?.array ?? []) as T[];
  }

  get(id: TemplateId): T | undefined {
    return templateStore.find(this.type)?.get(id) as T | undefined;
  }

  require(id: TemplateId): T {
    return this.get(id) ?? throwError(`template not found: ${this.type}/${id}`);
  }

  set(id: TemplateId, record: T | undefined): void {
    templateStore.findOrCreate(this.type).set(id, record);
  }
}
