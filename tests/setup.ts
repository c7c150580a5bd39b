/* Runs before every test file in Node. */
import { afterEach, beforeEach, expect } from 'vitest';
import { clock } from '@/engine/clock';
import { faults } from '@/engine/faults';
import { random } from '@/engine/random';
import { LogMgr } from '@/core/LogMgr';

// Neither the day of a run nor its luck has a say.
clock.setDate(new Date(2027, 0, 5, 9).getTime());
random.seed(1);
LogMgr.quiet = true;

// An error that the engine catches fails its test. One that provokes it puts a sink of its own in place.
const caught: string[] = [];
faults.sink = (message, error) => caught.push(`${message} ${error instanceof Error ? error.stack : error}`);
beforeEach(() => void (faults.count = 0));
afterEach(() => expect(caught.splice(0)).toEqual([]));
