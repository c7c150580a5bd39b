/*
 * Registers the handler for basic server messages when the module is added to a client, and sends
 * requests of its own. The locale goes out at start-up and again on each assignment while the
 * module is started. A server command waits for its reply and returns it as a `Result`.
 */
import { ErrorCode_OperationCancelled } from '../base/ErrorCode';
import { errorText } from '../base/errors';
import { Result } from '../base/Result';
import { Log } from '../log/Log';
import { AbstractClientModule } from './AbstractClientModule';
import { BasicMessageHandler } from './BasicMessageHandler';
import type { ClientModuleContext } from './ClientModuleContext';
import { FrameworkMessage_Basic as Basic } from './messageIds';

const logger = Log.getLogger('BasicModule');

/** Keeps the server informed of the player's locale, and carries commands in both directions. */
export class BasicModule extends AbstractClientModule {
  private currentLocale = 'zh-CN';
  private handler: BasicMessageHandler | null = null;

  constructor() {
    super('basic');
  }

  get locale(): string {
    return this.currentLocale;
  }

  set locale(locale: string) {
    this.currentLocale = locale;
    // Before the start the value is only stored, and `startup` sends the latest one.
    if (this.started) this.sendLocale();
  }

  override startup(): void {
    this.sendLocale();
  }

  async executeServerCommand(command: string, params: string): Promise<Result> {
    // A missing client gives a failed `Result`, whereas an error inside `request` rejects the
    // promise.
    if (!this.client) {
      logger.error('client is null');
      return Result.failure(ErrorCode_OperationCancelled);
    }
    const reply = await this.request(Basic.ExecuteServerCommand, (out) =>
      out.writeUTF8(command).writeUTF8(params),
    );
    return reply.readResult(() => reply.readJson());
  }

  protected override _onAdd(context: ClientModuleContext): void {
    this.handler = new BasicMessageHandler(context.getClient());
    context.getClient().registerMessageHandler(this.handler);
  }

  protected override _onRemove(context: ClientModuleContext): void {
    if (this.handler) context.getClient().removeMessageHandler(this.handler);
  }

  private sendLocale(): void {
    // Nothing awaits this request, so a rejection must be caught here. `request` is async, so even
    // a null client arrives as a rejection.
    this.request(Basic.SetLocale, (out) => out.writeUTF8(this.locale)).catch((error: unknown) =>
      logger.warn(`the locale was not sent: ${errorText(error)}`),
    );
  }
}
