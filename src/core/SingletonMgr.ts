const instances = new Map<unknown, unknown>();

/**
 * The base of every manager: one instance per class, exported by the manager's module. No manager may use
 * another while its module loads.
 */
export abstract class SingletonMgr {
  static getInstance<T extends SingletonMgr>(this: new () => T): T {
    let instance = instances.get(this) as T | undefined;
    if (!instance) instances.set(this, (instance = new this()));
    return instance;
  }
}
