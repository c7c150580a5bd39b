/*
 * Drives a CoroutineExecutor by hand and checks how coroutines nest, fail, wait for events and
 * end. A new executor is started before each test and advanced by a chosen number of updates, so
 * how many updates something takes is part of what is tested. The outcome is read from the
 * coroutine handles, from allCoroutines() and from the captured log.
 */
import { beforeEach, expect, test } from 'vitest';
import { CoroutineCancelledError, EventWaitStub } from '@/framework/coroutine/ControlStub';
import { CoroutineExecutor } from '@/framework/coroutine/CoroutineExecutor';
import { logLines, logText, useLogCapture } from './network';

// Also empties logLines before each test, which the silent-stop test relies on when it expects no
// lines.
useLogCapture();

/**
 * A wait that reports itself over as soon as it is asked, yet still holds its coroutine until a
 * later update.
 */
const nextUpdate = { updateControlStub: () => true };
let executor: CoroutineExecutor;

beforeEach(() => {
  executor = new CoroutineExecutor();
  executor.start();
});

function update(times: number): void {
  for (let i = 0; i < times; i++) executor.update(0.1);
}

test('nested bodies run in place, and the result is the last plain value since the last wait', () => {
  const steps: unknown[] = [];
  function* inner() {
    steps.push('inner');
    yield nextUpdate;
    yield 2;
  }
  const outer = executor.startCoroutine(
    function* () {
      yield 1;
      yield inner();
      steps.push(outer.ctx.get('name'));
      return 3;
    },
    { name: 'outer' },
  );
  // One update passes the plain value 1 and enters inner, stopping only at its wait.
  update(1);
  expect([steps, outer.done]).toEqual([['inner'], false]);
  update(1);
  // The result is 2: the 1 came before the wait, and the returned 3 does not count.
  expect([steps, outer.result, executor.allCoroutines()]).toEqual([['inner', 'outer'], 2, []]);
});

test('a failure reaches the waiting coroutines; one that does not handle it fails too', () => {
  const failure = new Error('broken');
  const failing = executor.startCoroutine(function* () {
    yield nextUpdate;
    throw failure;
  });
  const careless = executor.startCoroutine(function* () {
    yield failing;
  });
  const careful = executor.startCoroutine(function* () {
    try {
      yield failing;
    } catch {
      yield nextUpdate;
    }
    yield 'recovered';
  });
  update(3);
  expect([failing.error, careless.error, careful.error, careful.result]).toEqual([
    failure,
    failure,
    undefined,
    'recovered',
  ]);
  expect(logText()).toContain('coroutine error caught');
});

test('an event resumes only the coroutines whose predicate accepts it', () => {
  const [small, large] = [5, 50].map((minimum) =>
    executor.startCoroutine(function* () {
      // The inner yield evaluates to the event's value, which the outer yield then makes the
      // result.
      yield yield new EventWaitStub('score', (score) => Number(score) >= minimum);
    }),
  );
  update(2);
  // 99 would satisfy both predicates, so small ending with 10 shows that the event name must match
  // too.
  executor.triggerEvent('other', 99);
  executor.triggerEvent('score', 10);
  expect([small.result, executor.allCoroutines()]).toEqual([10, [large]]);
});

test('stopping the executor, even from inside a body, ends every coroutine silently', () => {
  let cleaned = false;
  const waiting = executor.startCoroutine(function* () {
    try {
      yield new EventWaitStub('never');
    } finally {
      cleaned = true;
    }
  });
  const stopper = executor.startCoroutine(function* () {
    executor.stop();
    yield nextUpdate;
  });
  update(1);
  expect([cleaned, stopper.done, executor.allCoroutines(), logLines]).toEqual([true, true, [], []]);
  // The cancelled coroutine still carries an error, although nothing was logged.
  expect(waiting.error).toEqual(new CoroutineCancelledError('CoroutineExecutor stopped'));
  expect(() => executor.startCoroutine(function* () {})).toThrow('not started');
});

test('yielding nothing is an error, not an endless loop', () => {
  const coroutine = executor.startCoroutine(function* () {
    // If undefined passed as a plain value, this loop would never leave the update.
    for (;;) yield;
  });
  update(1);
  expect([coroutine.done, String(coroutine.error)]).toEqual([true, 'Error: a coroutine yielded no value']);
});
