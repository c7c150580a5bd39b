import type { Platform } from '../api/Platform';
import { DefaultEventEmitter } from '../base/DefaultEventEmitter';
import type { AbstractPayService } from './AbstractPayService';
import type { SDKEnv } from './SDKEnv';
import type {
  AbstractAdService,
  AbstractLoginSerice,
  AbstractService,
  AbstractWebViewService,
  ServiceType,
} from './services';

/** The base class of each service type. */
export interface Services {
  ad: AbstractAdService;
  login: AbstractLoginSerice;
  pay: AbstractPayService;
  subscribe: AbstractService;
  user: AbstractService;
  webView: AbstractWebViewService;
}

export interface SDKOptions {
  readonly platform: Platform;
  readonly env: SDKEnv;
}

/** The services of one distribution channel, at most one of each type. */
export abstract class AbstractSDK {
  readonly events = new DefaultEventEmitter();

  private readonly services: Partial<Services> = {};

  protected constructor(
    readonly type: string,
    readonly options: SDKOptions,
  ) {}

  get platform(): Platform {
    return this.options.platform;
  }

  get env(): SDKEnv {
    return this.options.env;
  }

  getService<T extends ServiceType>(type: T): Services[T] | undefined {
    return this.services[type];
  }

  /** Replaces an earlier service of the same type. */
  registerService<T extends ServiceType>(type: T, service: Services[T]): void {
    service.sdk = this;
    this.services[type] = service;
  }
}
