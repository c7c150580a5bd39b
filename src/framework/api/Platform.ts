/*
 * Sends requests to the platform server and turns each answer into a `PlatformResponse`. The
 * constructor creates one instance of every service class, and the services call back into
 * `access` with a path, parameters and a mapper. `access` adds the default parameters, posts, and
 * then sorts the answer into a transport failure, a refusal by the server or mapped data. Callers
 * therefore check one response type, whatever went wrong with the answer.
 */
import { ErrorCode, type ErrorCodeJson } from '../base/ErrorCode';
import { errorText } from '../base/errors';
import { concatPath, isSafeForCredentials } from '../base/urls';
import type { Props } from '../base/ValueContext';
import { Log } from '../log/Log';
import { httpClient, Repeat, REQUEST_TIMEOUT_MS, type RepeatRule } from '../net/HttpClient';
import { PlatformResponse } from './PlatformResponse';
import {
  AppService,
  CDKService,
  PayService,
  PublishService,
  RoleService,
  SubscribeService,
} from './services';
import { UserService } from './UserService';
import { WechatService } from './WechatService';

/**
 * The service names and the type of `getService` are derived from this table, and the constructor
 * registers each key, so a new service needs an entry here.
 */
const SERVICE_CLASSES = {
  app: AppService,
  user: UserService,
  pay: PayService,
  publish: PublishService,
  cdk: CDKService,
  role: RoleService,
  subscribe: SubscribeService,
  wechat: WechatService,
};

type ServiceName = keyof typeof SERVICE_CLASSES;
type Services = { [Name in ServiceName]: InstanceType<(typeof SERVICE_CLASSES)[Name]> };

/**
 * Shared by the failures that carry no code from the server: an unsuitable URL, a bad HTTP status,
 * an answer without a code and data that the mapper rejects.
 */
const HTTP_ERROR = new ErrorCode('http.status.error');

const logger = Log.getLogger('Platform');

/**
 * The client of the platform server, which handles logins, server lists and orders for all game servers.
 * Every parameter travels in the query string, passwords and tokens included: never log a request's URL.
 */
export class Platform {
  private readonly httpClient = httpClient.clone();
  /**
   * The cast hides that this starts empty; the constructor fills it before anyone can use a
   * getter.
   */
  private readonly services = {} as Services;
  private defaultParams: Props;

  /** `options` are query parameters sent with every request. */
  constructor(
    private url: string,
    options?: Props,
  ) {
    this.defaultParams = { ...options };
    this.httpClient.setDefaultResponseType('json');
    this.httpClient.requestTimeoutMillis = REQUEST_TIMEOUT_MS;
    for (const name of Object.keys(SERVICE_CLASSES) as ServiceName[]) this.registerService(name);
  }

  get options(): Props {
    return this.defaultParams;
  }

  get app(): AppService {
    return this.services.app;
  }

  get user(): UserService {
    return this.services.user;
  }

  get pay(): PayService {
    return this.services.pay;
  }

  get publish(): PublishService {
    return this.services.publish;
  }

  get cdk(): CDKService {
    return this.services.cdk;
  }

  get role(): RoleService {
    return this.services.role;
  }

  get subscribe(): SubscribeService {
    return this.services.subscribe;
  }

  /** Replaces the options, and the URL if one is given. */
  configure(options?: Props, url?: string): void {
    // Copied, so later changes to the caller's object don't reach the requests. Calling this
    // without options drops the earlier defaults.
    this.defaultParams = { ...options };
    if (url) this.url = url;
  }

  registerService(name: ServiceName): void {
    // Creates a fresh instance and replaces the one in place. State held by the old one, such as
    // the login modifiers of `UserService`, does not carry over.
    Object.assign(this.services, { [name]: new SERVICE_CLASSES[name](this) });
  }

  getService<Name extends ServiceName>(name: Name): Services[Name] {
    return this.services[name];
  }

  /** `mapper` converts the data of a successful response; data that it can't convert makes the request fail. */
  async access<Json, T>(
    path: string,
    mapper: (data: Json) => T,
    params?: Props,
    body?: unknown,
    repeat: RepeatRule = Repeat.always,
  ): Promise<PlatformResponse<T>> {
    // Must come before the post, because the query string can hold passwords and tokens.
    if (!isSafeForCredentials(this.url)) return fail('the platform URL is missing or not HTTPS', path);
    // A request's own parameter beats a default of the same name: default `packageId` 1 and own
    // `packageId` 2 send 2. A rejection of the post itself is not caught here and reaches the
    // caller.
    const { ok, status, statusText, response } = await this.httpClient.post(concatPath(this.url, path), {
      params: { ...this.defaultParams, ...params },
      body: body === undefined ? undefined : JSON.stringify(body),
      repeat,
    });
    const { errorCode, data } = (response ?? {}) as { errorCode?: ErrorCodeJson; data: Json };
    // Status 502 fails here even if the body has a code, and so does status 200 with an empty
    // body, since `response ?? {}` leaves `errorCode` undefined.
    if (!ok || !errorCode?.code) return fail(`status=${status},statusText=${statusText}`, path);
    const code = new ErrorCode(errorCode.code, errorCode.message);
    // The server's own code and data are kept, and the data stays unmapped because a refusal need
    // not have the shape that the mapper expects.
    if (!code.isSuccess()) return PlatformResponse.failure(code, data);
    try {
      return PlatformResponse.success(mapper(data));
    } catch (error) {
      // Reached, for example, when `LoginData.from` finds no `userUid`.
      return fail(`malformed data: ${errorText(error)}`, path);
    }
  }

  /** A request whose data is returned as sent. */
  accessService<T = unknown>(path: string, params?: Props): Promise<PlatformResponse<T>> {
    return this.access(path, (data: T) => data, params);
  }
}

function fail<T>(problem: string, path: string): PlatformResponse<T> {
  // Logs the path alone, which comes without the query parameters.
  logger.error(`http error: ${problem},url=${path}`);
  return PlatformResponse.failure(HTTP_ERROR);
}
