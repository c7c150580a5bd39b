/*
 * Drives the shared application through engine updates while its clients and coroutines come and
 * go, and checks the clean-up callbacks. One step is one update of 1/60 second, in which clients
 * are called and waiting coroutines can go on.
 */
import { expect, test, vi } from 'vitest';
import { faults, step, world } from '@/engine';
import { application, type Client } from '@/core/application';
import { RebootCleaner } from '@/core/RebootCleaner';
import { steps } from '../time';

test('a client that unregisters during its update does not make another skip theirs', async () => {
  // The client removes itself in the middle of the update loop. It is registered first, so a plain
  // loop by index would then step over the client that moved into its place.
  const leaver: Client = { id: 1, timeUpdate: () => application.removeClient(leaver) };
  const stayer = { id: 2, timeUpdate: vi.fn<(dt: number) => void>() };
  application.addClient(leaver);
  application.addClient(stayer);
  await step();
  expect(stayer.timeUpdate).toHaveBeenCalledExactlyOnceWith(1 / 60);
  expect([application.allClients(), application.getClient(1), application.getClient(2)]).toEqual([
    [stayer],
    null,
    stayer,
  ]);
});

test('coroutines can await each other, and are cancelled with clean-up when the application ends', async () => {
  const calls: unknown[] = [];
  const first = application.startCoroutine(function* () {
    yield 7;
  });
  const second = application.startCoroutine(function* () {
    try {
      calls.push(yield first);
      // This object keeps answering false, so the coroutine stays suspended here until the
      // application is destroyed.
      yield { updateControlStub: () => false };
    } finally {
      calls.push('cleaned');
    }
  });
  await steps(3);
  expect([calls, application.allCoroutines()]).toEqual([[7], [second]]);
  world.find('Application')!.destroy();
  // Destroying the node must run the finally block of the suspended generator. A cancelled
  // coroutine also counts as done, so code that needs the difference must read cancelled.
  expect([calls, second.done, second.cancelled]).toEqual([[7, 'cleaned'], true, true]);
  expect(application.allCoroutines()).toEqual([]);
});

test('a failing clean-up is logged, and the next one still runs', () => {
  const told = vi.spyOn(faults, 'sink').mockImplementation(() => {});
  const next = vi.fn<() => void>();
  RebootCleaner.setCallback('first', () => {
    throw new Error('broken');
  });
  RebootCleaner.setCallback('second', next);
  RebootCleaner.clean();
  // The sink was told once about the thrown error, and the second callback ran despite it.
  expect([told.mock.calls.length, next.mock.calls.length]).toEqual([1, 1]);
});
