import { Exception, throwError } from '../base/errors';
import { SnapshotArray } from '../base/SnapshotArray';
import type { Props } from '../base/ValueContext';
import type { Coroutine } from '../coroutine/Coroutine';
import type { CoroutineBody } from '../coroutine/CoroutineExecutor';
import { Log } from '../log/Log';
import type { ReadableMessage } from '../net/ReadableMessage';
import type { WritableMessage } from '../net/WritableMessage';
import type { AbstractClient } from './AbstractClient';
import type { ClientModuleContext } from './ClientModuleContext';
import { FrameworkMessageRangeDeclaration } from './messageIds';

const logger = Log.getLogger('Client');

/** One feature of a client. Its lifecycle: added, started, shut down, removed. All hooks are optional. */
export abstract class AbstractClientModule {
  started = false;
  /** Set while the module is added to a client. */
  client: AbstractClient | null = null;

  private readonly coroutines = new SnapshotArray<Coroutine>();

  protected constructor(readonly name: string) {}

  startup(_context: ClientModuleContext): void {}

  shutdown(_context: ClientModuleContext): void {}

  timeUpdate(_elapsed: number): void {}

  /** Awaited during the client's start-up. A failure is logged and does not stop the start-up. */
  loadData(): Promise<unknown> | undefined {
    return Promise.resolve();
  }

  onReconnected(): void {}

  protected _onAdd(_context: ClientModuleContext): void {}

  protected _onRemove(_context: ClientModuleContext): void {}

  /** The coroutine is cancelled when the module shuts down. */
  startCoroutine(body: CoroutineBody, variables?: Props): Coroutine {
    if (!this.client) throw new Exception("module not add to a client,can't start coroutine");
    const coroutine = this.client.startCoroutine(body, variables);
    this.coroutines.add(coroutine);
    coroutine.onDone(() => this.coroutines.remove(coroutine));
    return coroutine;
  }

  addToClient(context: ClientModuleContext): void {
    this.client = context.getClient();
    this._onAdd(context);
  }

  removeFromClient(context: ClientModuleContext): void {
    this._onRemove(context);
    this.client = null;
  }

  _startup(context: ClientModuleContext): void {
    this.started = true;
    this.startup(context);
  }

  _shutdown(context: ClientModuleContext): void {
    try {
      this.shutdown(context);
    } catch (error) {
      logger.error(`module[${this.name}] shutdown error`, error);
    }
    this.started = false;
    this.coroutines.forEach((coroutine) => coroutine.cancel('module stopped'));
  }

  /** Sends a framework message whose body `write` fills, and resolves to the reply. */
  protected async request(
    id: number,
    write: (message: WritableMessage) => unknown,
  ): Promise<ReadableMessage> {
    const client = this.client ?? throwError(`module[${this.name}] client is null`);
    const message = client.createWritableMessage(FrameworkMessageRangeDeclaration.TYPE, id);
    write(message);
    return client.sendAndWait(message);
  }
}
