import type { CallbackName } from '../core/JSGameCallbackEnum';
import { fieldsOf, type Fields } from '../core/payload';
import { GameEvent } from '../core/SdkEventEmitter';

type Names = CallbackName | readonly CallbackName[];

/** Base of the game-facing modules, which turn host calls and host callbacks into requests with callbacks. */
export abstract class ModuleBase<Api> {
  constructor(protected readonly api: Api) {}

  /** Waits once for each of the callbacks. An earlier request that waits for the same name is never answered. */
  protected expect(names: Names, listener: (fields: Fields) => void): string[] {
    return [names].flat().map((name) => GameEvent.only(name, (data) => listener(fieldsOf(data))));
  }

  /** Listens permanently, in place of this module's earlier listeners of the same names. */
  protected listen(names: Names, listener: (fields: Fields) => void): void {
    for (const name of [names].flat()) {
      GameEvent.off(name, this);
      GameEvent.on(name, (data) => listener(fieldsOf(data)), this);
    }
  }
}
