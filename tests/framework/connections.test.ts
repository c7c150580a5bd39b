/*
 * Checks how a ConnectionManager opens, uses and loses connections, first with the same tests over
 * each transport and then with tests for HTTP polling and for WebSockets alone. createManager
 * supplies a manager with a listener, and connect adds a server and an open connection. Requests
 * return promises that settle by reply, timeout or close, while everything else reaches the
 * listener during timeUpdate and is collected in reports. Many tests therefore compare two
 * records: what the server received and what the manager reported. Faults are staged on the server
 * before the request that should meet them.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { clock, http, Socket, sockets } from '@/engine';
import { Int64 } from '@/framework/base/Int64';
import type { Bytes } from '@/framework/bytes/ByteBuffer';
import { ConnectionManager, type InitOptions } from '@/framework/net/ConnectionManager';
import type { FrameQueue } from '@/framework/net/FrameChannel';
import type { HttpConnection } from '@/framework/net/HttpConnection';
import { InetEndpoint } from '@/framework/net/InetEndpoint';
import { MessageHandler } from '@/framework/net/MessageHandler';
import type { ReadableMessage } from '@/framework/net/ReadableMessage';
import type { WebsocketConnectionImpl } from '@/framework/net/WebsocketConnection';
import { finish, logText, runFor, runUntil, useNetwork } from './network';
import { DROP, serve, SILENCE } from './server/Loopback';
import { MessageServer, TRANSPORTS, type Transport } from './server/MessageServer';
import { decodeAll, encode } from './server/wire';

useNetwork();

/**
 * Doubles can't hold this value or its negative, so a 64-bit field that is read through a number
 * would come out changed.
 */
const BIG = 2n ** 53n + 1n;

/** A manager that is updated every 50 ms, and the reports that its listener has received. */
function createManager() {
  const manager = new ConnectionManager();
  const reports: string[] = [];
  manager.addListener({
    onConnectionManagerOpen: () => reports.push('open'),
    onConnectionManagerMessage: (_, { id }) => reports.push(`message ${id}`),
    onConnectionManagerError: (_, error) => reports.push(String(error)),
    // An empty reason leaves a trailing space, which trim removes, giving for example 'close
    // 4500'.
    onConnectionManagerClose: (_, code, reason) => reports.push(`close ${code} ${reason}`.trim()),
  });
  // The manager delivers its reports in timeUpdate, so without this timer the reports array would
  // stay empty.
  const frames = clock.every(50, () => manager.timeUpdate(0.05));
  onTestFinished(() => {
    frames.cancel();
    manager.close();
  });
  // Sends a message of type 0 with a body of the given number of zero bytes and returns the
  // promise of its reply.
  const request = (id: number, bytes = 0) =>
    manager.sendAndWait(manager.createWritableMessage(0, id).writeBytes(new Uint8Array(bytes)));
  return { manager, reports, request };
}

/**
 * The server's advice is set before the client connects, because a connection learns of it while
 * opening. A report of 'open' may still be outstanding when this returns, as it waits for an
 * update.
 */
async function connect(transport: Transport, options?: InitOptions, advice?: object) {
  const server = await serve(new MessageServer());
  server.clientAdviseOptions = advice;
  const client = createManager();
  await finish(client.manager.connect(new InetEndpoint(server.endpoint(transport)), options));
  return { server, ...client };
}

/** Handles the rejection at once, for a request that fails while the test waits for something else. */
const outcomeOf = (reply: Promise<ReadableMessage>) => reply.then(({ id }) => `reply ${id}`, String);

// Runs each test once per transport. Where the two differ in what they report, the expectation
// branches on the transport's name.
describe.each(TRANSPORTS)('over %s', (transport) => {
  test('replies out of order reach their own requests, with 64-bit values intact', async () => {
    const { server, manager, reports } = await connect(transport);
    // Both requests have the same message id, so the request id is all that can tell their replies
    // apart.
    const replies = [BIG, -BIG].map((value) =>
      manager.sendAndWait(manager.createWritableMessage(0, 10002).writeInt64(Int64.fromBigInt(value))),
    );
    await runUntil(() => server.received.length === 2);
    expect(server.received.map(({ requestId, values }) => [requestId, ...values])).toEqual([
      [1, BIG],
      [2, -BIG],
    ]);
    // Echoes the requests as replies, last one first. Each keeps its request id, and the values
    // show which promise it has settled.
    for (const request of server.received.toReversed()) server.send(request);
    expect((await finish(Promise.all(replies))).map((reply) => reply.readInt64().value)).toEqual([BIG, -BIG]);
    // Replies go to the callers who wait for them and are not reported to the listener as well.
    expect(reports).toEqual(['open']);
  });

  test('other messages go to the handler of their range or to the listeners, despite a handler that throws', async () => {
    const { server, manager, reports } = await connect(transport);
    manager.registerMessageHandler(
      new (class extends MessageHandler {
        /**
         * Reading an int from a message without a body throws, which is how the first message sent
         * below makes the handler fail.
         */
        processMessage = (message: ReadableMessage) => void reports.push(`handled ${message.readInt()}`);
      })(0, 10000),
    );
    // In order: a message that makes the handler throw; one with a request id that nobody waits
    // for, which is handled like any other; an id below the handler's range; and an id within the
    // range but of another type. The last two go to the listener.
    server.send(
      { id: 10100 },
      { id: 19999, requestId: 44, values: [7] },
      { id: 9999 },
      { id: 10100, type: 1 },
    );
    await runUntil(() => reports.length === 4);
    expect(reports).toEqual(['open', 'handled 7', 'message 9999', 'message 10100']);
    expect(logText()).toContain('processReceivedMessage fail,message is [0/10100]');
  });

  // The last two rows overwrite the four bytes from offset 14. Filled with 0xff they read as -1,
  // and filled with 0x7f as 2139062143, far more than the bytes that follow.
  test.each<[string, (reply: Buffer) => Buffer]>([
    ['is cut off', (reply) => reply.subarray(0, -2)],
    ['has a negative length', (reply) => reply.fill(0xff, 14, 18)],
    ['claims to be 2 GB long', (reply) => reply.fill(0x7f, 14, 18)],
  ])('a reply that %s fails its request, and only that', async (_, damage) => {
    const { server, reports, request } = await connect(transport);
    const outcomes = Promise.all([request(1), request(2)].map(outcomeOf));
    await runUntil(() => server.received.length === 2);
    const [first, second] = server.received.map((message) => encode(message));
    // The intact reply and the damaged one go out in one piece, so the test shows that the first
    // is still delivered when the second can't be read.
    server.sendBytes(Buffer.concat([first, damage(second)]));
    const malformed = expect.stringContaining('malformed or truncated message');
    expect([await finish(outcomes), reports]).toEqual([
      ['reply 1', malformed],
      ['open', malformed],
    ]);
    // An empty body is a valid reply. It proves that the connection is still usable after the
    // damaged message.
    server.replies[3] = () => [];
    expect((await finish(request(3))).id).toBe(3);
  });

  test('a request without a reply times out', async () => {
    const { manager, request } = await connect(transport);
    expect(await finish(outcomeOf(request(5)))).toContain('no reply to message [0/5] within 30000ms');
    // A timeout concerns the one request and leaves the connection open.
    expect(manager.connected).toBe(true);
  });

  test('a close by the server fails the waiting requests, and a new connection starts afresh', async () => {
    const { server, manager, reports, request } = await connect(transport);
    const outcome = outcomeOf(request(1));
    // Makes sure that the request has left the client and is waiting for its reply when the
    // connection goes down.
    await runUntil(() => server.received.length === 1);
    server.dropClient();
    expect(await finish(outcome)).toContain('connection closed');
    expect(reports).toEqual(['open', transport === 'Http' ? 'close 4500' : 'close 4001 kicked']);
    // Once the close has been reported, a new request is rejected and not kept for a later
    // connection.
    await expect(request(2)).rejects.toThrow('not connected');

    server.replies[3] = () => [];
    await finish(manager.connect(new InetEndpoint(server.endpoint(transport))));
    // Request ids start again at 1 on the new connection, although the old one had used that
    // number already.
    expect((await finish(request(3))).requestId).toBe(1);
  });

  test('a close by the client fails the waiting requests at once, and is reported in the next update', async () => {
    const { server, manager, reports, request } = await connect(transport);
    // A second connect is refused while the first connection is open, and that connection stays as
    // it was.
    await expect(manager.connect(new InetEndpoint(server.endpoint(transport)))).rejects.toThrow(
      'conn is connected',
    );
    const outcome = outcomeOf(request(1));
    manager.close(4100, 'bye');
    // No update has run since the connection opened, so even 'open' is still missing from the
    // reports, yet the request has already failed.
    expect([await outcome, reports]).toEqual(['Error: connection closed(code=4100,reason=bye)', []]);
    await runFor(6);
    // Over HTTP the reported code is 4500, whatever code was passed to close. The failed request
    // itself carries the 4100.
    expect(reports).toEqual(['open', transport === 'Http' ? 'close 4500' : 'close 4100 bye']);
    // The path list has no poll in it, so the waiting request was not sent on the way out. A
    // WebSocket makes no HTTP requests at all.
    expect(server.requests.map(({ path }) => path)).toEqual(
      transport === 'Http' ? ['/game/open', '/game/close'] : [],
    );
  });

  test.each(['refused', 'abandoned'])(
    'a connection that is %s while opening fails its requests',
    async (how) => {
      const server = await serve(new MessageServer());
      const { manager, request } = createManager();
      const path = how === 'refused' ? 'elsewhere' : 'game/';
      // Turning the rejection into a string handles it at once and lets both outcomes be compared
      // with the same matcher.
      const opening = manager
        .connect(new InetEndpoint({ ...server.endpoint(transport), path }))
        .catch(String);
      // A request may be made while the connection is still opening. It must then share the fate
      // of the opening instead of waiting for its own timeout.
      const outcome = outcomeOf(request(1));
      if (how === 'abandoned') manager.close();
      const error = expect.stringMatching(how === 'refused' ? /status=404|ws error/ : /connection closed/);
      expect(await finish(Promise.all([opening, outcome]))).toEqual([error, error]);
      // Leaves time for a late opening or a poll to show up, which would mean that something had
      // outlived the failed connection.
      await runFor(6);
      expect([manager.connected, server.received, server.requestsTo('/game/touch')]).toEqual([false, [], []]);
    },
  );
});

describe('polling', () => {
  // Gives one array of message ids per poll, so a poll that carried nothing appears as an empty
  // array.
  const touches = (server: MessageServer) =>
    server.requestsTo('/game/touch').map(({ body }) => decodeAll(body).map(({ id }) => id));

  // The server's advice of 1000 ms overrides the client's own sendDelay of 3000 ms. It says
  // nothing about touchDelay, so the idle poll still comes after 4000 ms.
  test('sends after the delay that the server advises, and polls when there is nothing to send', async () => {
    const { server, manager } = await connect(
      'Http',
      { sendDelay: 3000, touchDelay: 4000 },
      { sendDelay: 1000 },
    );
    manager.send(manager.createWritableMessage(0, 1));
    expect(await runUntil(() => touches(server).length === 1)).toBe(1000);
    expect(await runUntil(() => touches(server).length === 2)).toBe(4000);
    expect(touches(server)).toEqual([[1], []]);
  });

  test('drains both backlogs at once, and drops a message that can never fit', async () => {
    const { server, request } = await connect('Http');
    for (const id of [1, 3, 4]) server.replies[id] = () => [];
    // Two bodies of 60000 bytes fit into one poll and three don't, hence [1, 3] and [4]. Message 2
    // is too large by itself. It fails its own request and is skipped, so it doesn't hold up those
    // behind it.
    const outcomes = [request(1, 60000), request(2, 131072), request(3, 60000), request(4, 60000)].map(
      outcomeOf,
    );
    // Three polls within 0.6 seconds show that the rest of a backlog doesn't wait for the usual
    // delay.
    await runFor(0.6);
    expect(touches(server)).toEqual([[1, 3], [4], []]);
    expect(await Promise.all(outcomes)).toEqual([
      'reply 1',
      expect.stringContaining('message too large(size is 131141)'),
      'reply 3',
      'reply 4',
    ]);
  });

  test('keeps a batch until the server confirms it, and shows the lag meanwhile', async () => {
    const { server, manager, request } = await connect('Http');
    const lagging: boolean[] = [];
    (manager.connection as HttpConnection).pendingHandler.onUpdatePending.add((pending) =>
      lagging.push(pending),
    );
    // Idle polling comes first. If it counted as lag, there would be further entries in lagging.
    await runFor(5);
    // The next eight polls fail with status 500 before the server takes one.
    server.script('/game/touch', ...Array<number>(8).fill(500));
    server.replies[1] = () => [];
    await finish(request(1));
    await runFor(1);
    // Message 1 is carried by nine polls, the eight that failed and the one that succeeded, but
    // the server receives it once. The lag is shown once and cleared once.
    expect([touches(server).flat().length, server.received.length, lagging]).toEqual([9, 1, [true, false]]);
    expect(logText()).toContain('touch response error,xhr.status=500');
  });

  test('neither hurries nor loses a message while a login page responds in place of the server', async () => {
    const { server, request, reports } = await connect('Http');
    server.replies[1] = () => [];
    const page = '<!DOCTYPE html><title>Please sign in to the Wi-Fi</title>'.repeat(9);
    // Twenty pages used up in more than 10 seconds come to over half a second per poll on average,
    // so an unreadable response doesn't set off a rush of polls.
    server.script('/game/touch', ...Array<string>(20).fill(page));
    const outcome = outcomeOf(request(1));
    expect(await runUntil(() => server.received.length > 0)).toBeGreaterThan(10_000);
    expect([await finish(outcome), reports]).toEqual(['reply 1', ['open']]);
  });

  test('sends no message twice when a response is lost, and keeps later ones until the line is back', async () => {
    const { server, request } = await connect('Http');
    server.replies[2] = () => [];
    // The server handles the poll but the client never sees the response, so it can't know from
    // this whether message 1 has arrived.
    server.loseNextResponse('/game/touch');
    const lost = outcomeOf(request(1));
    await runUntil(() => server.received.length > 0);
    // Enough for a repeated message to arrive.
    await runFor(1);
    // Six more polls are cut off, which forces message 2 to wait until the line works again.
    server.script('/game/touch', ...Array<typeof DROP>(6).fill(DROP));
    const later = outcomeOf(request(2));
    expect(await finish(Promise.all([lost, later]))).toEqual([
      expect.stringContaining('no reply'),
      'reply 2',
    ]);
    // Message 1 is listed once although its response was lost. Its request still times out, since
    // the server has no reply set for it.
    expect(server.received.map(({ id }) => id)).toEqual([1, 2]);
  });

  test('waits for a slow server, but not for a silent one', async () => {
    const { server, request, reports } = await connect('Http');
    server.replies[1] = () => [];
    // A response that takes 16 seconds is still accepted, so slowness alone doesn't end the
    // connection.
    server.delay('/game/touch', 16);
    expect(await finish(outcomeOf(request(1)))).toBe('reply 1');
    server.routes['/game/touch'] = () => SILENCE;
    expect(await finish(outcomeOf(request(2)))).toContain('no reply');
    // The request gives up first, and the connection is closed only later, within these 17
    // seconds. Message 2 was put into a single poll and not repeated in the meantime.
    await runFor(17);
    expect([touches(server).flat(), reports]).toEqual([
      [1, 2],
      ['open', 'close 4500'],
    ]);
  });

  test.each<[string, (manager: ConnectionManager) => void]>([
    ['no reply', () => {}],
    ['connection closed', (manager) => manager.close()],
  ])('a request that has failed with "%s" is not sent any more', async (error, end) => {
    const { server, manager, request } = await connect('Http');
    // Keeps the working route so that it can be restored once the request has failed.
    const respond = server.routes['/game/touch'];
    server.routes['/game/touch'] = () => 500;
    const outcome = outcomeOf(request(1));
    // At least one poll must have carried the message, so that it sits in a batch that the server
    // hasn't confirmed.
    await runUntil(() => touches(server).length > 0);
    end(manager);
    expect(await finish(outcome)).toContain(error);
    server.routes['/game/touch'] = respond;
    // The server would accept the message now. That it receives nothing in ten seconds shows that
    // the failed request was taken out of the batch.
    await runFor(10);
    expect(server.received).toEqual([]);
  });
});

describe('a WebSocket', () => {
  test('is closed after 15 seconds without a ping reply, not counting time in the background', async () => {
    const { server, manager, reports, request } = await connect('WebSocket');
    await runFor(20);
    server.answersPings = false;
    await runFor(10);
    // The count begins anew here. The close comes 18 seconds after this call and 28 seconds after
    // the last ping replies, so the 10 seconds before it did not count.
    manager.connection!.onAppResume();
    // Made after the resume, so that its own limit of 30 seconds isn't reached before the
    // connection closes.
    const outcome = outcomeOf(request(1));
    expect(await runUntil(() => !manager.connected)).toBe(18000);
    expect([await finish(outcome), reports.at(-1)]).toEqual([
      'Error: connection closed(code=3000,reason=connection timeout)',
      'close 3000 connection timeout',
    ]);
  });

  test("echoes the server's pings and keeps internal messages to itself", async () => {
    const { server, reports } = await connect('WebSocket');
    const ping = { type: 30000, id: 3, values: [4, BIG] };
    // The message with id 3 is sent back with its values unchanged. Ids 2 and 9 of the same type
    // cause neither an answer nor a report.
    server.send({ type: 30000, id: 2 }, { type: 30000, id: 9 }, ping);
    server.socket!.send('text');
    await runFor(0.2);
    expect([server.received, reports]).toMatchObject([[ping], ['open', 'Error: unexpected text frame']]);
  });

  test('passes frames through a send queue, which shows in the round-trip time', async () => {
    const { manager } = await connect('WebSocket');
    // The consumer is empty until the connection takes over the queue and fills it in, which must
    // happen before the first frame falls due.
    const slow: FrameQueue<Bytes> = {
      consumer: null,
      enqueue: (frame) => clock.after(200, () => slow.consumer!(frame)),
    };
    (manager.connection as WebsocketConnectionImpl).sendQueue = slow;
    await runFor(4);
    // Only the way out is delayed, and by 200 ms. The measured time equals that exactly, so the
    // waiting in the queue is counted as part of the round trip.
    expect(manager.rtt).toBe(200);
  });

  // Replaces the next socket with one that stays unopened until the test emits 'open'. The opening
  // promise is returned still pending, and send and close are mocks whose calls can be read.
  function openSlowly(timeoutMillis?: number) {
    const socket = new (class extends Socket {
      send = vi.fn<(frame: string | Bytes) => void>();
      close = vi.fn<() => void>();
    })();
    vi.spyOn(sockets, 'open').mockReturnValueOnce(socket);
    const endpoint = new InetEndpoint({ type: 'WebSocket', hostname: 'host', port: 1 });
    const client = createManager();
    return { ...client, socket, opening: client.manager.connect(endpoint, {}, { timeoutMillis }) };
  }

  test('that never opens is given up after the timeout', async () => {
    const { manager, socket, opening } = openSlowly(800);
    await expect(finish(opening)).rejects.toThrow('connect timeout');
    // The socket opens after the timeout. The manager must not take it up again, and it has been
    // closed exactly once.
    socket.emit('open');
    expect([manager.connected, socket.close.mock.calls.length]).toEqual([false, 1]);
  });

  test('that opens late sends no request that has failed meanwhile', async () => {
    const { socket, request } = openSlowly();
    const outcome = outcomeOf(request(5));
    // Makes request 6 a second younger than request 5, so that it is still waiting when 5 runs
    // into its timeout.
    await runFor(1);
    void outcomeOf(request(6));
    expect(await finish(outcome)).toContain('no reply');
    socket.emit('open');
    const sent = socket.send.mock.calls.flatMap(([frame]) =>
      decodeAll(Buffer.from(frame)).map(({ id }) => id),
    );
    const ping = 2;
    // On opening, a ping goes out first and then the waiting request 6. Request 5 has failed by
    // then and is left out.
    expect(sent).toEqual([ping, 6]);
  });
});

// The last column is the message of the error that connect rejects with, which is the URL unless
// the type is unknown. Slashes around the path don't matter, an HTTP URL omits its default port
// while a WebSocket URL keeps it, and an empty WebSocket path becomes '/websocket'.
test.each([
  ['Http', 443, '/a', { ssl: true }, 'https://host/a/open'],
  ['Http', 8443, '', { https: 1 }, 'https://host:8443/open'],
  ['Http', 80, 'a/', {}, 'http://host/a/open'],
  ['WebSocket', 443, '', { ssl: true }, 'wss://host:443/websocket'],
  ['WebSocket', 80, 'a/b', {}, 'ws://host:80/a/b'],
  ['Tcp', 80, '', {}, 'unknown connection type Tcp'],
])(
  'a %s endpoint on port %i with the path "%s" and %o leads to %s',
  async (type, port, path, data, expected) => {
    // Throwing the URL carries it to the test as the rejection of connect, before any network is
    // used.
    const fail = (url: string): never => {
      throw new Error(url);
    };
    const spies = [
      vi.spyOn(sockets, 'open').mockImplementation(fail),
      vi.spyOn(http, 'transport').mockImplementation(async ({ url }) => fail(url)),
    ];
    // Restores the engine's functions even if the assertion fails, so that later tests don't get
    // the throwing ones.
    onTestFinished(() => spies.forEach((spy) => spy.mockRestore()));
    const endpoint = new InetEndpoint({ type, hostname: 'host', port, path, data });
    await expect(new ConnectionManager().connect(endpoint)).rejects.toMatchObject({ message: expected });
  },
);
