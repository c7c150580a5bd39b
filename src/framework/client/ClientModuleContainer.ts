import type { AbstractClientModule } from './AbstractClientModule';

/** A client's modules by name, in the order in which they were added. */
export class ClientModuleContainer {
  private readonly byName = new Map<string, AbstractClientModule>();
  /** Replaced on every change, so modules may be added or removed during a loop over it. */
  private ordered: readonly AbstractClientModule[] = [];

  get sortedModules(): readonly AbstractClientModule[] {
    return this.ordered;
  }

  /** Returns false if the name is taken. */
  addModule(module: AbstractClientModule): boolean {
    if (this.byName.has(module.name)) return false;
    this.byName.set(module.name, module);
    this.ordered = [...this.byName.values()];
    return true;
  }

  /** Returns false if the module is not in this container. */
  removeModule(module: AbstractClientModule): boolean {
    if (this.byName.get(module.name) !== module) return false;
    this.byName.delete(module.name);
    this.ordered = [...this.byName.values()];
    return true;
  }

  getModule(name: string): AbstractClientModule | undefined {
    return this.byName.get(name);
  }

  findModule(predicate: (module: AbstractClientModule) => boolean): AbstractClientModule | undefined {
    return this.ordered.find(predicate);
  }

  forEachModule(visit: (module: AbstractClientModule) => void, reverse = false): void {
    for (const module of reverse ? this.ordered.toReversed() : this.ordered) visit(module);
  }

  clear(): void {
    this.byName.clear();
    this.ordered = [];
  }
}
