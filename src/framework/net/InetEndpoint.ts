import { httpOrigin } from '../base/urls';
import type { Props } from '../base/ValueContext';

export interface InetEndpointJson {
  type?: string;
  hostname?: string;
  port: number;
  path?: string;
  data?: Props;
  adviseLocales?: string[];
  candidates?: InetEndpointJson[];
}

/** One address of a game server. */
export class InetEndpointCandidate {
  /** "Http" or "WebSocket". */
  readonly type: string;
  readonly hostname: string;
  readonly port: number;
  readonly path: string;
  /** Free-form settings; `ssl` or `https` asks for TLS. */
  readonly data: Props;
  readonly adviseLocales: readonly string[];

  constructor(json: InetEndpointJson) {
    this.type = json.type ?? '';
    this.hostname = json.hostname ?? '';
    this.port = json.port;
    this.path = json.path ?? '';
    this.data = json.data ?? {};
    this.adviseLocales = json.adviseLocales ?? [];
  }

  get options(): Props {
    return this.data;
  }

  /** Whether a message connection to this address uses TLS. */
  get secure(): boolean {
    return Boolean(this.data.ssl || this.data.https);
  }

  /** The scheme, host and port of a message connection to this address over HTTP. */
  get origin(): string {
    return httpOrigin(this.secure, this.hostname, this.port);
  }
}

/** A game server's address with its alternatives. */
export class InetEndpoint extends InetEndpointCandidate {
  readonly candidates: readonly InetEndpointCandidate[];

  constructor(json: InetEndpointJson) {
    super(json);
    this.candidates = (json.candidates ?? []).map((candidate) => new InetEndpointCandidate(candidate));
  }
}
