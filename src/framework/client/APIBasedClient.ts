import type { AppServer } from '../api/AppServerList';
import { DefaultAPIClient, type OpenData } from '../api/DefaultAPIClient';
import { ErrorCode } from '../base/ErrorCode';
import { Exception } from '../base/errors';
import { Result } from '../base/Result';
import { concatPath, httpOrigin } from '../base/urls';
import { Log } from '../log/Log';
import type { RepeatRule } from '../net/HttpClient';
import type { InetEndpoint } from '../net/InetEndpoint';
import { MainRole } from '../role/Role';
import { AbstractClient } from './AbstractClient';

const logger = Log.getLogger('Client');

export class APIBasedClientRole extends MainRole {}

/** Servers send the `ssl` setting as a boolean, a number or a text. */
export const usesSsl = ({ data: { ssl } }: InetEndpoint): boolean => Boolean(ssl) && ssl !== 'false';

/** The URL prefix of the JSON API at an HTTP endpoint. */
export function apiUrlOf(endpoint: InetEndpoint): string {
  const origin = httpOrigin(usesSsl(endpoint), endpoint.hostname, endpoint.port);
  return concatPath(concatPath(origin, endpoint.path), 'api');
}

/** A client that uses a server's JSON API instead of binary messages. It has no modules and needs no `startup`. */
export abstract class APIBasedClient<
  R extends APIBasedClientRole = APIBasedClientRole,
> extends AbstractClient {
  static readonly ErrorCode_NotConnected = new ErrorCode('APIClient.NotConnected');
  static readonly ErrorCode_SessionNotOpen = new ErrorCode('APIClient.SessionNotOpen');

  readonly concatPath = concatPath;

  /** Replaced when the session is closed, so that one which is still opening can't take over. */
  private apiClient: DefaultAPIClient | null = null;
  private apiUrl = '';
  private sessionRole: R | undefined;

  constructor() {
    super();
    this.removeModule(this.roleModule);
    this.removeModule(this.basicModule);
  }

  protected abstract parseRoleFromOpenResponse(data: OpenData): R;
  /** Called on a 401 response. Resolve after reopening the session to repeat the request; reject to fail it. */
  protected abstract apiOnUnauthorized(): Promise<unknown>;

  /** Set while a session is open. */
  override get currentRole(): R | undefined {
    return this.sessionRole;
  }

  /** Opens a session with `options` as the request body. */
  override async connect(
    _server: AppServer,
    endpoint: InetEndpoint,
    options?: object,
  ): Promise<Result<OpenData>> {
    if (endpoint.type.toLowerCase() !== 'http') throw new Exception('APIClient only support http endpoint');
    this.apiUrl = apiUrlOf(endpoint);
    this.apiClient = this.createApiClient();
    return this.apiOpen(options);
  }

  override disconnect(_manual?: boolean, _reason?: string): void {
    void this.apiClose();
  }

  async apiOpen(options?: object): Promise<Result<OpenData>> {
    const { apiClient } = this;
    if (!apiClient) return Result.failure(APIBasedClient.ErrorCode_NotConnected);
    const result = await apiClient.open(options);
    if (!result.isSuccess()) return result;
    if (apiClient !== this.apiClient) {
      void apiClient.close();
      return Result.failure(APIBasedClient.ErrorCode_SessionNotOpen);
    }
    this.sessionRole = this.parseRoleFromOpenResponse(result.data);
    return result;
  }

  /** Does not wait for the server. */
  async apiClose(): Promise<void> {
    const { apiClient } = this;
    if (!apiClient) return;
    this.sessionRole = undefined;
    this.apiClient = this.createApiClient();
    if (apiClient.sessionId) void apiClient.close();
  }

  /** Never rejects: every failure is a result. */
  async apiRequest(path: string, body?: object, repeat?: RepeatRule): Promise<Result> {
    if (!this.apiClient || !this.sessionRole) return Result.failure(APIBasedClient.ErrorCode_SessionNotOpen);
    return this.apiClient.request(path, body, repeat);
  }

  createRole(): APIBasedClientRole {
    return new APIBasedClientRole();
  }

  protected async startup0(): Promise<void> {
    logger.error('APIClient not need to call startup');
  }

  protected shutdown0(): void {
    logger.error('APIClient not need to call shutdown');
  }

  // There is no message connection to react to.
  onServerWarn(): void {}
  protected timeUpdate0(): void {}
  protected onConnectionManagerOpen0(): void {}
  protected onConnectionManagerMessage0(): void {}
  protected onConnectionManagerError0(): void {}
  protected onConnectionManagerClose0(): void {}

  private createApiClient(): DefaultAPIClient {
    const apiClient = new DefaultAPIClient(this.apiUrl);
    apiClient.unauthorizedHandler = {
      onUnauthorized: async () => {
        if (apiClient !== this.apiClient) throw new Exception('the session was closed');
        await this.apiOnUnauthorized();
      },
    };
    return apiClient;
  }
}
