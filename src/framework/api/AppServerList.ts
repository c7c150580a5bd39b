/*
 * Turns the JSON of a server list into objects. `AppServerList.from` makes a main server of each
 * entry, and that server makes its own aliases and passes itself to them. An alias keeps its own
 * ids, name and data but reads status and endpoints through its main server. `allServerRecords`
 * flattens both kinds into one list, where `mainServer` leads from either kind to the real server.
 */
import { Int64, type Int64Like } from '../base/Int64';
import type { Props } from '../base/ValueContext';
import { InetEndpoint, type InetEndpointJson } from '../net/InetEndpoint';

interface AppServerJson {
  appId?: Int64Like;
  id?: Int64Like;
  zoneId?: Int64Like;
  name?: string;
  visible?: boolean;
  data?: Props;
}

export interface AppMainServerJson extends AppServerJson {
  status?: string;
  endpoints?: InetEndpointJson[];
  aliases?: AppServerJson[];
}

/** An entry of the server list. */
export abstract class AppServer {
  readonly appId: Int64;
  readonly id: Int64;
  readonly zoneId: Int64;
  readonly name: string;
  readonly visible: boolean | undefined;
  readonly data: Props;

  abstract readonly mainServer: AppMainServer;
  /** "Normal" for an open server. */
  abstract readonly status: string;
  abstract readonly endpoints: readonly InetEndpoint[];

  protected constructor(json: AppServerJson) {
    this.appId = Int64.fromValue(json.appId ?? 0);
    this.id = Int64.fromValue(json.id ?? 0);
    this.zoneId = Int64.fromValue(json.zoneId ?? 0);
    this.name = json.name ?? '';
    // Stays undefined when the JSON doesn't say, so callers can tell that from an explicit false;
    // the ids and the name get defaults instead.
    this.visible = json.visible;
    this.data = json.data ?? {};
  }
}

/** A second name and id of a main server. */
export class AppServiceAlias extends AppServer {
  private constructor(
    json: AppServerJson,
    readonly mainServer: AppMainServer,
  ) {
    super(json);
  }

  static from(json: AppServerJson, mainServer: AppMainServer): AppServiceAlias {
    return new AppServiceAlias(json, mainServer);
  }

  get status(): string {
    return this.mainServer.status;
  }

  get endpoints(): readonly InetEndpoint[] {
    return this.mainServer.endpoints;
  }
}

export class AppMainServer extends AppServer {
  readonly status: string;
  readonly endpoints: readonly InetEndpoint[];
  readonly aliases: readonly AppServiceAlias[];

  private constructor(json: AppMainServerJson) {
    super(json);
    this.status = json.status ?? 'None';
    this.endpoints = (json.endpoints ?? []).map((endpoint) => new InetEndpoint(endpoint));
    // The aliases receive `this` before the constructor has ended. That works because they only
    // store it here and read its status and endpoints later, through getters.
    this.aliases = (json.aliases ?? []).map((alias) => AppServiceAlias.from(alias, this));
  }

  static from(json: AppMainServerJson): AppMainServer {
    return new AppMainServer(json);
  }

  get mainServer(): AppMainServer {
    return this;
  }

  /** The aliases, preceded by this server unless an alias has its id. */
  allServerRecords(): AppServer[] {
    // A main server with id 5 and aliases 5 and 6 yields just the two aliases; with aliases 6 and
    // 7 it yields itself, then 6 and 7.
    return this.aliases.some(({ id }) => id.eq(this.id)) ? [...this.aliases] : [this, ...this.aliases];
  }
}

export class AppServerList {
  private constructor(readonly servers: readonly AppMainServer[]) {}

  static from(json?: { servers?: AppMainServerJson[] }): AppServerList {
    // `AppMainServer.from` can be passed without its class because it names the class instead of
    // using `this`.
    return new AppServerList((json?.servers ?? []).map(AppMainServer.from));
  }

  allServerRecords(): AppServer[] {
    return this.servers.flatMap((server) => server.allServerRecords());
  }
}
