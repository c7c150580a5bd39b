import { serverClock } from '@/engine';
import type { AppServer } from '../api/AppServerList';
import { DefaultEventEmitter } from '../base/DefaultEventEmitter';
import { ErrorCode_UnkownError, type ErrorCode } from '../base/ErrorCode';
import { errorText, Exception, RuntimeException } from '../base/errors';
import { i18n } from '../base/I18n';
import { ListenersList } from '../base/ListenersList';
import { Result } from '../base/Result';
import type { Context, Props } from '../base/ValueContext';
import { Version } from '../base/Version';
import { Log } from '../log/Log';
import { AbstractConnection, type ConnectOptions } from '../net/AbstractConnection';
import {
  ConnectionManager,
  type ConnectionManagerListener,
  type InitOptions,
} from '../net/ConnectionManager';
import type { InetEndpoint } from '../net/InetEndpoint';
import type { MessageHandler } from '../net/MessageHandler';
import type { ReadableMessage } from '../net/ReadableMessage';
import type { WritableMessage } from '../net/WritableMessage';
import type { Role } from '../role/Role';
import { RoleModule } from '../role/RoleModule';
import { BasicModule } from './BasicModule';
import { ClientEvents } from './ClientEvents';
import { ClientModuleContext } from './ClientModuleContext';
import { FrameworkMessage_Basic as Basic } from './messageIds';
import { ModuleHost } from './ModuleHost';

export interface ClientListener {
  /** Called after the start-up and again after the shutdown; `client.started` says which. */
  onClientStartuped(client: AbstractClient): void;
}

export interface ServerNotice {
  type: string;
  message: string;
  properties: unknown;
}

const LAZY_LOGIN_VERSION = 1;

const logger = Log.getLogger('Client');

/**
 * The game's side of a game server: one connection and the modules that use it. The owner calls `timeUpdate`
 * every frame. A method ending in "0" is the subclass's share of the step with the same name.
 */
export abstract class AbstractClient extends ModuleHost implements ConnectionManagerListener {
  id = '';
  /** Sent with the lazy login. */
  version = Version.None;
  /** The start-up properties that modules read from their context. */
  props: Props = {};
  /** Whether the last disconnect was intended, so that reconnecting would be wrong. */
  isManualDisconnected = false;

  /** Carries `ClientEvents`, and the server's role events under their event ids. */
  readonly events = new DefaultEventEmitter();
  /** Carries the commands that the server asks the client to run, by command name. */
  readonly clientCommands = new DefaultEventEmitter();
  readonly listeners = new ListenersList<ClientListener>();
  readonly serverTime = serverClock;
  readonly roleModule = this.createRoleModule();
  readonly basicModule = this.createBasicModule();

  // The arguments of the last `connect` and of the last successful `lazyLogin`, for reconnecting.
  server?: AppServer;
  endpoint?: InetEndpoint;
  connInitOptions?: InitOptions;
  connConnectOptions?: ConnectOptions;
  tokenData?: string;
  lazyLoginOptions?: Props;

  private readonly connectionManager = new ConnectionManager();
  private connectionOpen = false;

  constructor() {
    super();
    this.connectionManager.addListener(this);
    this.addModule(this.basicModule);
    this.addModule(this.roleModule);
  }

  abstract createRole(): Role;
  abstract onServerWarn(code: string, message: string): void;
  protected abstract startup0(context: Context): Promise<void>;
  protected abstract shutdown0(context: Context): void;
  protected abstract timeUpdate0(elapsed: number): void;
  protected abstract onConnectionManagerOpen0(manager: ConnectionManager): void;
  protected abstract onConnectionManagerMessage0(manager: ConnectionManager, message: ReadableMessage): void;
  protected abstract onConnectionManagerError0(manager: ConnectionManager, error: unknown): void;
  protected abstract onConnectionManagerClose0(
    manager: ConnectionManager,
    code: number,
    reason: string,
  ): void;

  get isConnected(): boolean {
    return this.connectionOpen;
  }

  get currentRole(): Role | undefined {
    return this.roleModule.current;
  }

  get connectOptions(): InitOptions | undefined {
    return this.connInitOptions;
  }

  get connectionRTT(): number {
    return this.connectionManager.rtt;
  }

  get lastResponseTime(): number {
    return this.connectionManager.lastResponseTime;
  }

  /** After a failure, modules that have started stay started; call `shutdown` before trying again. */
  async startup(context: Context): Promise<void> {
    logger.debug('startup');
    if (this.started) throw new RuntimeException('client is started');
    this.coroutineExecutor.start();
    this.props = (context.getValue('props') as Props | undefined) ?? {};
    await this.startup0(context);
    this.startupAllModule();
    await this.loadAllModuleData();
    await this.startAndWaitLoadJobs();
    this.setStarted(true);
  }

  shutdown(context: Context): void {
    this.shutdown0(context);
    this.shutdownAllModule();
    this.disconnect(true, 'client shutdown');
    this.setStarted(false);
    this.coroutineExecutor.stop();
  }

  /** May be called before or after `startup`. Only `APIBasedClient` resolves to a result. */
  async connect(
    server: AppServer,
    endpoint: InetEndpoint,
    initOptions?: InitOptions,
    connectOptions?: ConnectOptions,
  ): Promise<Result | void> {
    this.server = server;
    this.endpoint = endpoint;
    this.connInitOptions = initOptions;
    this.connConnectOptions = connectOptions;
    await this.connectionManager.connect(endpoint, initOptions, connectOptions);
    this.events.emit(ClientEvents.OnConnected, this, server);
    this.send(this.createWritableMessage(Basic.type, Basic.GetServerTime));
    if (!this.started) return;
    this.forEachModule((module) => module.onReconnected());
    this.events.emit(ClientEvents.OnReconnected, this, server);
  }

  disconnect(manual: boolean, reason?: string): void {
    this.isManualDisconnected = manual;
    this.connectionManager.close(AbstractConnection.CloseCode_ConnectionClosed, reason);
  }

  /** Logs in to the user's role with a platform token. A refusal closes the connection. */
  async lazyLogin(tokenData: string, options?: Props): Promise<Result<Role | undefined>> {
    try {
      if (!this.connectionManager.isTrusted) throw new Exception('there is no encrypted connection');
      const request = this.createWritableMessage(Basic.type, Basic.LazyLogin);
      request.version = LAZY_LOGIN_VERSION;
      request
        .writeUTF8(this.version.toString())
        .writeUTF8(tokenData)
        .writeJson(options ?? {});
      const errorCode = (await this.sendAndWait(request)).readErrorCode();
      if (!errorCode.isSuccess()) {
        this.connectionManager.close();
        return Result.failure(errorCode);
      }
      this.tokenData = tokenData;
      this.lazyLoginOptions = options;
      return Result.success(this.currentRole);
    } catch (error) {
      logger.error('lazyLogin error', error);
      const message = i18n.tt('ErrorCode.UnkownError', [errorText(error)]);
      return Result.failure(ErrorCode_UnkownError.duplicate(message));
    }
  }

  async loadComplete(text: string, data: unknown): Promise<ErrorCode> {
    const request = this.createWritableMessage(Basic.type, Basic.LoadComplete)
      .writeUTF8(text)
      .writeJson(data);
    return (await this.sendAndWait(request)).readErrorCode();
  }

  executeServerCommand(command: string, params: string): Promise<Result> {
    return this.basicModule.executeServerCommand(command, params);
  }

  /** All replies, notices and connection events are delivered from here. */
  timeUpdate(elapsed: number): void {
    this.connectionManager.timeUpdate(elapsed);
    this.coroutineExecutor.update(elapsed);
    this.timeUpdate0(elapsed);
    this.updateModules(elapsed);
  }

  onAppPause(): void {
    this.connectionManager.connection?.onAppPause();
  }

  onAppResume(): void {
    this.connectionManager.connection?.onAppResume();
  }

  createWritableMessage(type: number, id: number): WritableMessage {
    return this.connectionManager.createWritableMessage(type, id);
  }

  send(message: WritableMessage): void {
    this.connectionManager.send(message);
  }

  sendAndWait(message: WritableMessage): Promise<ReadableMessage> {
    return this.connectionManager.sendAndWait(message);
  }

  registerMessageHandler(handler: MessageHandler): void {
    this.connectionManager.registerMessageHandler(handler);
  }

  removeMessageHandler(handler: MessageHandler): void {
    this.connectionManager.removeMessageHandler(handler);
  }

  addListener(listener: ClientListener): void {
    this.listeners.addListener(listener);
  }

  removeListener(listener: ClientListener): void {
    this.listeners.removeListener(listener);
  }

  fireRoleUpdated(): void {
    this.events.emit(ClientEvents.OnRoleUpdated, this, this.currentRole);
  }

  afterEnteredRole(role: Role): void {
    this.events.emit(ClientEvents.OnRoleEntered, this, role);
  }

  /** The server is about to close the connection on purpose. */
  onServerError(_code: string, _message: string): void {
    this.isManualDisconnected = true;
  }

  onServerNotice(_notice: ServerNotice): void {}

  onConnectionManagerOpen(manager: ConnectionManager): void {
    // The report is delivered late: the connection may have been closed again.
    if (manager.connected) this.isManualDisconnected = false;
    this.connectionOpen = true;
    this.onConnectionManagerOpen0(manager);
  }

  onConnectionManagerMessage(manager: ConnectionManager, message: ReadableMessage): void {
    this.onConnectionManagerMessage0(manager, message);
  }

  onConnectionManagerError(manager: ConnectionManager, error: unknown): void {
    this.onConnectionManagerError0(manager, error);
  }

  onConnectionManagerClose(manager: ConnectionManager, code: number, reason: string): void {
    this.connectionOpen = false;
    this.onConnectionManagerClose0(manager, code, reason);
  }

  /** Runs before the fields of a subclass are initialised. */
  protected createRoleModule(): RoleModule {
    return new RoleModule();
  }

  /** Runs before the fields of a subclass are initialised. */
  protected createBasicModule(): BasicModule {
    return new BasicModule();
  }

  protected createModuleContext(): ClientModuleContext {
    return new ClientModuleContext(this);
  }

  private setStarted(started: boolean): void {
    this.started = started;
    this.listeners.forEachListener((listener) => listener.onClientStartuped(this));
  }
}
