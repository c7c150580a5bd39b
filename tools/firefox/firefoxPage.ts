/*
 * Translates calls in the style of Playwright's `Page` into WebDriver BiDi commands for one
 * browsing context. Functions travel as source text and run inside the page, and `waitForFunction`
 * repeats such a call until it yields something. Mouse calls become pointer actions, and request
 * events come in through the session's listeners.
 */
import type { Page } from 'playwright-core';
import { PAGE_TIMEOUT_MS } from '../browser';
import type { BiDiSession } from './BiDiSession';

const POLL_MS = 50;

/** Playwright's names for a request's events. */
const REQUEST_EVENTS: Readonly<Record<string, string | undefined>> = {
  request: 'network.beforeRequestSent',
  requestfinished: 'network.responseCompleted',
  requestfailed: 'network.fetchError',
};

/** The result of `script.callFunction` for a function that returns a text. */
interface Outcome {
  readonly result?: { readonly value: string };
  readonly exceptionDetails?: { readonly text: string };
}

/**
 * Playwright can't control an installed Firefox, so this supplies what a `Fighter` uses of its `Page`. A call of anything
 * else throws.
 */
export function firefoxPage(session: BiDiSession, context: string): Page {
  /** Both ways, values travel as JSON. An object that has none, because it refers to itself, arrives as `true`. */
  async function evaluate(work: string | (() => unknown), argument: unknown = null): Promise<unknown> {
    // `work` is inserted as source, so it can't see variables outside itself; what it needs must
    // come in as `argument`. A string must hold a function expression, because it is called too. A
    // missing result becomes null, since `undefined` has no JSON text.
    const { result, exceptionDetails } = await session.send<Outcome>('script.callFunction', {
      functionDeclaration: `async (text) => {
        const value = (await (${work})(JSON.parse(text))) ?? null;
        try {
          return JSON.stringify(value);
        } catch {
          return 'true';
        }
      }`,
      arguments: [{ type: 'string', value: JSON.stringify(argument) }],
      target: { context },
      awaitPromise: true,
    });
    // Without a result, the function has thrown in the page.
    if (!result) throw new Error(exceptionDetails!.text);
    return JSON.parse(result.value);
  }

  async function waitForFunction(work: () => unknown, argument?: unknown): Promise<unknown> {
    const end = Date.now() + PAGE_TIMEOUT_MS;
    for (;;) {
      // Navigation interrupts a call.
      const value = await evaluate(work, argument).catch(() => null);
      // Only a truthy value ends the wait; 0 and false count as "not yet".
      if (value) return { jsonValue: async () => value };
      // Checked after the attempt, so the condition is tried at least once.
      if (Date.now() > end) throw new Error(`Still not: ${work}`);
      await page.waitForTimeout!(POLL_MS);
    }
  }

  const point = async (...actions: object[]): Promise<void> => {
    // The browser keeps a pointer's state under its id. With the same id each time, `down` presses
    // where the last `move` ended.
    const mouse = { type: 'pointer', id: 'mouse', actions };
    await session.send('input.performActions', { context, actions: [mouse] });
  };
  const press = { type: 'pointerDown', button: 0 };
  const release = { type: 'pointerUp', button: 0 };
  const at = (x: number, y: number) => ({ type: 'pointerMove', x: Math.round(x), y: Math.round(y) });

  const page: Partial<Page> = {
    on(event: string, listener: (request: never) => void) {
      // Events outside the table are ignored. The listener receives the request's id, a text,
      // instead of a Playwright request; it is the same in all events of one request.
      const name = REQUEST_EVENTS[event];
      if (name)
        void session.listen<{ request: { request: string } }>(name, ({ request }) =>
          listener(request.request as never),
        );
      return page as Page;
    },
    evaluate: evaluate as Page['evaluate'],
    waitForFunction: waitForFunction as Page['waitForFunction'],
    async addInitScript(work: unknown, argument?: unknown) {
      // Without an argument, `JSON.stringify` gives undefined, which the template writes as the
      // valid expression `undefined`.
      const functionDeclaration = `() => (${work})(${JSON.stringify(argument)})`;
      await session.send('script.addPreloadScript', { functionDeclaration, contexts: [context] });
      return { dispose: async () => {}, [Symbol.asyncDispose]: async () => {} };
    },
    waitForTimeout: (milliseconds) => new Promise((end) => setTimeout(end, milliseconds)),
    async reload() {
      // Waits until the page has loaded completely, so callers can go on with the new document.
      await session.send('browsingContext.reload', { context, wait: 'complete' });
      return null;
    },
    mouse: {
      move: (x, y) => point(at(x, y)),
      down: () => point(press),
      up: () => point(release),
      click: (x, y) => point(at(x, y), press, release),
    } as Page['mouse'],
  };
  return page as Page;
}
