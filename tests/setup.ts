/* Runs before every test file in Node. */
import { afterEach, beforeEach, expect } from 'vitest';
import { clock } from '@/engine/clock';
import { faults } from '@/engine/faults';
import { random } from '@/engine/random';
import { LogMgr } from '@/core/LogMgr';

// A fixed date and seed make tests reproducible.
clock.setDate(new Date(2027, 0, 5, 9).getTime());
random.seed(1);
LogMgr.quiet = true;

// An error caught by the engine fails the test. A test that expects errors installs its own sink.
const caught: string[] = [];
faults.sink = (message, error) => caught.push(`${message} ${error instanceof Error ? error.stack : error}`);
beforeEach(() => void (faults.count = 0));
afterEach(() => expect(caught.splice(0)).toEqual([]));
