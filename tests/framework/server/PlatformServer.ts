/*
 * Plays the platform and the game's JSON API from memory for one fixed user, on top of the message
 * routes it inherits. Login hands out a token, the token opens a session, and the session id must
 * accompany the JSON calls. An order is stored when created, becomes a buy record when paid with
 * vouchers, and leaves the records when consumed. Tests steer it through public fields, which are
 * read as each request arrives.
 */
import { MessageServer } from './MessageServer';
import { refuse, succeed, type Reply } from './Loopback';
import { merchandiseEntry, plainStream, shopRecord } from './wire';

export const TOKEN = 'secret-token-7f3a';
/**
 * The only password that login accepts; the user name is not looked at.
 */
export const PASSWORD = 'secret-password';

interface BuyRecord {
  orderId: string;
  merchandiseId: string;
  shopId: number;
}

/** A platform server and the game server behind it, with one user whose role owns vouchers. */
export class PlatformServer extends MessageServer {
  /**
   * One voucher pays one cent of the prices below. The client is told the balance when its session
   * opens.
   */
  vouchers = 0;
  /** The diamond shop's prices in cents. */
  readonly prices: Record<string, number> = { zuanshi_1: 600, zuanshi_2: 3000 };
  /** The parameters of each created order; order "o1" is the first. */
  readonly orders: Record<string, string>[] = [];
  /** Paid and not yet consumed. */
  records: BuyRecord[] = [];
  /** Replaces the server list, which by default holds this server alone. */
  servers?: object[];
  roles: { serverId: number }[] = [];
  /**
   * Each opening replaces it, so calls with an older id get 401. Before the first, a missing
   * header is undefined, not null, and is turned away too.
   */
  sessionId: string | null = null;

  /**
   * Kept apart from records, because an order must stay paid after its record is consumed.
   */
  private readonly paid = new Set<string>();

  constructor() {
    super();
    this.addPlatformRoutes();
    this.addGameRoutes();
  }

  /** An open server whose endpoint is this one. */
  entry(id: number, fields: object = {}): object {
    // The extra fields come last and so can override the defaults. The endpoint reads the port, so
    // the server must be listening already.
    return { id, name: `server ${id}`, status: 'Normal', endpoints: [this.endpoint('Http')], ...fields };
  }

  private addPlatformRoutes(): void {
    const user = { userUid: 77, tokenData: TOKEN, bindingId: 'alice', isNewUser: true };
    this.routes['/user/Login'] = ({ query }) =>
      query.password === PASSWORD
        ? succeed({ ...user, bindingProperties: { 'douyin.openid': 'open-1' } })
        : refuse('WrongPassword');
    this.routes['/app/ServerList'] = () => succeed({ servers: this.servers ?? [this.entry(1)] });
    this.routes['/role/ListRoles'] = ({ query }) =>
      query.tokenData === TOKEN ? succeed({ roles: this.roles }) : refuse('BadToken');
    this.routes['/Publish/GetClientProperty'] = () => succeed({});
    this.routes['/Publish/GetPackageInfo'] = () => succeed({});
    // push returns the new length, so the first order is "o1".
    this.routes['/pay/CreateOrder'] = ({ query }) => succeed({ orderId: `o${this.orders.push(query)}` });
  }

  private addGameRoutes(): void {
    this.routes['/game/api/open'] = ({ body }) => {
      if (JSON.parse(String(body)).tokenData !== TOKEN) return 401;
      // The request has been recorded by now, so the growing count gives each session a new id.
      this.sessionId = `s${this.requests.length}`;
      const role = { userUid: 77, roleUid: 88, currencies: { _ItrPoint: String(this.vouchers) } };
      return succeed({ sessionId: this.sessionId, extra: { role } });
    };
    this.api('/getServerTime', () => succeed({ time: Date.UTC(2030, 0, 1) }));
    this.api<{ shopId: string }>('/shop/loadShop', ({ shopId }) => {
      const entries = Object.entries(this.prices).map(([id, cents]) => merchandiseEntry(id, cents));
      const base64Data = plainStream(shopRecord(shopId, entries)).toString('base64');
      return shopId === '5' ? succeed({ base64Data }) : refuse('Shop.Closed');
    });
    this.api<{ orderId: string; payAmount: number }>(
      '/role/internalCompletePayOrder',
      ({ orderId, payAmount }) => {
        // Reverses the numbering: "o1" gives 1, then index 0.
        const { merchandiseId, shopId, quantity } = this.orders[Number(orderId.slice(1)) - 1];
        if (this.paid.has(orderId)) return refuse('Order.Paid');
        // Two zuanshi_1 at 600 must be paid with exactly 1200. All checks come before the first
        // change, so a refused payment costs nothing.
        if (payAmount !== this.prices[merchandiseId] * Number(quantity)) return refuse('Order.WrongAmount');
        if (payAmount > this.vouchers) return refuse('Currency.NotEnough');
        this.vouchers -= payAmount;
        this.paid.add(orderId);
        this.records.push({ orderId, merchandiseId, shopId: Number(shopId) });
        return succeed();
      },
    );
    // Adds a record with no order or payment behind it and replies with the new count.
    this.api<BuyRecord>('/addOrder', (record) => succeed(this.records.push(record)));
    this.api('/findAllRecords', () => succeed(this.records));
    // Hands over all records and empties the list in one step, so a repeated call gets none.
    this.api('/consumeBuyRecord', () => succeed(this.records.splice(0)));
    this.api<{ orderId: string }>('/consumeBuyRecordByOrderId', ({ orderId }) => {
      const index = this.records.findIndex((record) => record.orderId === orderId);
      // The check matters because splice(-1, 1) would remove the last record.
      return index < 0 ? refuse('Record.Missing') : succeed(this.records.splice(index, 1));
    });
  }

  /** A route of the JSON API, which needs the session header. */
  private api<Body>(path: string, handle: (body: Body) => Reply): void {
    this.routes[`/game/api${path}`] = ({ headers, body }) => {
      if (headers['x-api-session-id'] !== this.sessionId) return 401;
      return headers['content-type'] === 'application/json' ? handle(JSON.parse(String(body))) : 415;
    };
  }
}
