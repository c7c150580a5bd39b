/*
 * Runs the server client inside a page against servers that the test starts itself. The page's
 * clientPage object logs in, buys and sends messages, while the test reads and changes the
 * server's state directly.
 */
import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import type { BrowserHost } from '../../tools/browser';
import { serve } from '../framework/server/Loopback';
import { MessageServer, TRANSPORTS } from '../framework/server/MessageServer';
import { PASSWORD, PlatformServer } from '../framework/server/PlatformServer';
import { hostSite } from './game';
import { cantBrowse } from './limits';

const PAGE = 'tests/browser/client.html';

describe.skipIf(cantBrowse)('the server client in a page, against a server on another origin', () => {
  let host: BrowserHost;

  beforeAll(async () => (host = await hostSite('pages')));
  afterAll(() => host?.close());

  test('logs in, pays with vouchers and delivers once, also across a reload', async () => {
    const server = Object.assign(await serve(new PlatformServer()), { vouchers: 1000 });
    const { page, errors } = await host.open(PAGE);
    const lines: Promise<string>[] = [];
    // Arguments are read as JSON, so that the contents of logged objects can be searched too. If a
    // value can't be read any more, the line's text is used.
    page.on('console', (line) =>
      lines.push(
        Promise.all(line.args().map((arg) => arg.jsonValue())).then(JSON.stringify, () => line.text()),
      ),
    );
    const start = () =>
      page.evaluate(([url, password]) => window.clientPage.start(url, password), [server.url, PASSWORD]);

    const before = await start();
    expect(await page.evaluate(() => window.clientPage.buyPack())).toBe(before + 250);
    // Reports an order as undelivered, which the check in start finds after the reload. The
    // balance must stay at before + 250 and the record must go. The pack cost 600 of the 1000
    // vouchers.
    server.records.push({ orderId: 'o1', merchandiseId: 'zuanshi_1', shopId: 5 });
    await page.reload();
    expect([await start(), server.vouchers, server.orders.length, server.records]).toEqual([
      before + 250,
      400,
      1,
      [],
    ]);

    const log = (await Promise.all(lines)).join('\n');
    expect([log.includes('正式登录了'), /secret-|propMap/.test(log), errors]).toEqual([true, false, []]);
    await page.close();
  });

  test.each(TRANSPORTS)('matches replies that arrive out of order over %s', async (transport) => {
    const server = await serve(new MessageServer());
    // These lie just beyond the integers that a JavaScript number holds exactly: 9007199254740993
    // would turn into 9007199254740992. Hence the strings.
    const [id, numbers] = [777, ['9007199254740993', '-9007199254740993']];
    server.replies[id] = () => {
      const requests = server.received.filter((message) => message.id === id);
      // Holds back the first reply until both requests are in, then answers in reverse order.
      if (requests.length === numbers.length) server.send(...requests.toReversed());
    };
    const { page, errors } = await host.open(PAGE);
    const echoed = await page.evaluate(
      ({ endpoint, id, numbers }) => window.clientPage.echo(endpoint, id, numbers),
      { endpoint: server.endpoint(transport), id, numbers },
    );
    expect([echoed, errors]).toEqual([numbers, []]);
    await page.close();
  });
});
