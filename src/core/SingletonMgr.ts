const instances = new Map<unknown, unknown>();

/**
 * Base of every manager: one instance a class, exported by the manager's own module. No manager uses another
 * while its module loads.
 */
export abstract class SingletonMgr {
  static getInstance<T extends SingletonMgr>(this: new () => T): T {
    let instance = instances.get(this) as T | undefined;
    if (!instance) instances.set(this, (instance = new this()));
    return instance;
  }
}
