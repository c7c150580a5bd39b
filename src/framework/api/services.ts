/*
 * Maps the smaller groups of platform requests to paths, parameters and result types. The methods
 * keep no state: each builds a query and hands it to the `Platform` given at construction, with a
 * mapper where the data needs reshaping. Requests that must not take effect twice pass
 * `Repeat.never`, while the others keep the platform's default of repeating.
 */
import type { Props } from '../base/ValueContext';
import { AppServerList } from './AppServerList';
import type { PlatformResponse } from './PlatformResponse';
import { Repeat } from '../net/HttpClient';
import { PlatformService } from './PlatformService';

export class AppService extends PlatformService {
  serverList(params: Props = {}, extra?: Props): Promise<PlatformResponse<AppServerList>> {
    const query = { ...params, ...extra };
    // The types travel as one parameter: ['a', 'b'] becomes "a,b". `query` is a fresh object, so
    // the caller's `params` stay as they were.
    if (Array.isArray(query.types)) query.types = query.types.join(',');
    return this.platform.access('app/ServerList', AppServerList.from, query);
  }

  maintenanceInfo(): Promise<PlatformResponse> {
    // Without any maintenance the request still succeeds, with undefined as its data.
    const toNotice = (data?: { maintenance?: unknown }) => data?.maintenance;
    return this.platform.access('app/GetMaintenanceInfo', toNotice);
  }
}

export class PayOrder {
  private constructor(readonly orderId: string) {}

  static from(json?: { orderId?: string }): PayOrder {
    // A missing id becomes an empty string rather than an error, so a successful response alone
    // doesn't prove that there is an order id.
    return new PayOrder(json?.orderId ?? '');
  }
}

export class PayService extends PlatformService {
  createOrder(options: Props, extra?: Props): Promise<PlatformResponse<PayOrder>> {
    // Not repeated, because a request whose answer was lost may already have created an order.
    return this.platform.access(
      'pay/CreateOrder',
      PayOrder.from,
      { ...options, ...extra },
      undefined,
      Repeat.never,
    );
  }
}

export class PublishService extends PlatformService {
  /** With exactly one name, the data is that property's value. */
  getClientProperty(...names: string[]): Promise<PlatformResponse> {
    // Two names 'a' and 'b' are sent as `names=a,b`, so a name must not contain a comma.
    const params = names.length === 1 ? { name: names[0] } : { names: names.join(',') };
    return this.platform.accessService('Publish/GetClientProperty', params);
  }

  /** Without an id, the platform's default `packageId` option is sent. */
  getPackageInfo(packageId?: number | string): Promise<PlatformResponse> {
    // The key has to be left out, not set to undefined: `access` spreads these parameters over the
    // defaults, and an undefined value would hide the default `packageId`. An id of 0 is still
    // sent.
    return this.platform.accessService(
      'Publish/GetPackageInfo',
      packageId === undefined ? {} : { packageId },
    );
  }
}

/** Redeem codes. */
export class CDKService extends PlatformService {
  use(params: Props): Promise<PlatformResponse> {
    // Not repeated, since the first attempt may have used up the code even if its answer never
    // arrived.
    return this.platform.access('CDK/Use', (data) => data, params, undefined, Repeat.never);
  }
}

export interface RoleList {
  roles?: { serverId: number | string }[];
}

export class RoleService extends PlatformService {
  listRoles(tokenData: string, extra?: Props): Promise<PlatformResponse<RoleList | undefined>> {
    return this.platform.accessService('role/ListRoles', { tokenData, ...extra });
  }
}

export class SubscribeService extends PlatformService {
  subscribeSuccess(tokenData: string, body?: unknown): Promise<PlatformResponse> {
    // The token goes into the query string, while `body` is sent as the JSON body, or not at all
    // if undefined.
    return this.platform.access('Subscribe/Subscribe', (data) => data, { tokenData }, body);
  }

  querySubscribe(tokenData: string, provider: string): Promise<PlatformResponse<string[]>> {
    // Splitting an empty string would give a list with one empty entry, so empty or missing data
    // is turned into an empty list first; "a,b" gives ['a', 'b'].
    const toList = (data?: string) => (data ? data.split(',') : []);
    return this.platform.access('Subscribe/QuerySubscribes', toList, {
      tokenData,
      provider,
      subscribeId: '',
    });
  }
}
