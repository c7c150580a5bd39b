/*
 * Exercises the engine's contact with the outside: HTTP requests against a real local server, and
 * text storage over a disk that may fail. The server starts once on a free port, echoes what it
 * receives, and is shared by the request tests. Timeouts run on the engine clock, which a test
 * moves by hand, while the network itself runs in real time.
 */
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { clock, http } from '@/engine';
import { MemoryDisk, TextStorage } from '@/engine/storage';

let server: Server;
let address: string;

beforeAll(async () => {
  server = createServer((request, response) => {
    // Leaving the request unanswered keeps it open until the client's own timeout ends it.
    if (request.url === '/slow') return;
    const body: Buffer[] = [];
    request.on('data', (chunk: Buffer) => body.push(chunk));
    request.on('end', () => {
      response.writeHead(request.url === '/gone' ? 404 : 200, { 'X-Method': request.method });
      // The reply is the X-Id header, a colon and the raw body, so id 7 with the three bytes of 好
      // reads as "7:好". The two leading bytes are why the test compares from index 2.
      response.end(Buffer.concat([Buffer.from(`${request.headers['x-id']}:`), ...body]));
    });
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});

afterAll(() => {
  // close() alone waits for open connections, and the /slow one was not answered.
  server.closeAllConnections();
  server.close();
});

test("a request reports every outcome as a status, and rejects only if it can't be sent", async () => {
  const bytes = new Uint8Array([0xe5, 0xa5, 0xbd]);
  const put = await http.send({
    url: `${address}/`,
    method: 'PUT',
    headers: { 'X-Id': '7' },
    body: bytes,
    timeout: 60_000,
  });
  expect([put.status, put.ok, put.text, put.headers['x-method']]).toEqual([200, true, '7:好', 'PUT']);
  expect(put.bytes.slice(2)).toEqual(bytes);
  const gone = await http.send({ url: `${address}/gone` });
  expect([gone.status, gone.ok]).toEqual([404, false]);
  // A refused connection counts as an outcome with status 0, unlike the malformed address below,
  // which rejects.
  expect((await http.send({ url: 'http://127.0.0.1:1/' })).status).toBe(0);
  await expect(http.send({ url: 'no address' })).rejects.toThrow();
});

test('a request times out in time in use, however long the page was hidden', async () => {
  const response = http.send({ url: `${address}/slow`, timeout: 50 });
  // The race yields undefined if 100 real milliseconds pass first. That is expected although the
  // timeout is 50, because the engine clock has not moved yet.
  const outcome = () =>
    Promise.race([response.then(({ status, isTimeout }) => [status, isTimeout]), wait(100)]);
  expect(await outcome()).toBeUndefined();
  clock.advance(50);
  expect(await outcome()).toEqual([0, true]);
});

test('full or blocked storage keeps values in memory and reports the failure', () => {
  const disk = new MemoryDisk();
  const storage = new TextStorage(disk);
  expect(storage.set('a', 'old')).toBe(true);
  const { setItem } = disk;
  disk.setItem = () => {
    throw new Error('The quota is exceeded');
  };
  // After a failed write the memory copy is the newer one, so get returns 'new' while the disk
  // still holds 'old'. The next successful set brings both into line.
  expect([storage.set('a', 'new'), storage.get('a'), disk.getItem('a')]).toEqual([false, 'new', 'old']);
  disk.setItem = setItem;
  expect([storage.set('a', 'newer'), disk.getItem('a'), storage.keys()]).toEqual([true, 'newer', ['a']]);
  storage.remove('a');
  expect(storage.get('a')).toBe(null);

  // With no disk at all, set reports false but the value can still be read, listed and cleared.
  const forbidden = new TextStorage(null);
  expect([forbidden.set('b', ''), forbidden.get('b'), forbidden.keys()]).toEqual([false, '', ['b']]);
  forbidden.clear();
  expect(forbidden.get('b')).toBe(null);
});
